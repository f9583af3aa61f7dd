/*
 * Holds lists of equipment ids for one partner, keyed by stage.
 */
#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Object.h"

namespace game {

class PartnerUpStage : public Object {
 public:
  tsl::ordered_map<int, std::vector<int64_t>> UpStageInfo;
};

}  // namespace game
