#pragma once

#include "net/values/ObjID.h"

namespace game {

class PartnerUpStage : public Object {
 public:
  tsl::ordered_map<int, std::vector<int64_t>> UpStageInfo;
};

}  // namespace game
