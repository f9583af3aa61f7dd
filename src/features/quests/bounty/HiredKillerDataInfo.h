#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// The player whom the role's bounty quest is after.
class HiredKillerDataInfo : public Object {
 public:
  int64_t TargetRguid = 0;  // below 1: nobody
  Nullable<std::string> TargetName;
  int TargetPower = 0;
  int TargetScene = 0;  // above 0 while he can be chased
  int CanFollow = 0;
  int AcceptTime = 0;  // seconds since the bounty was taken
};

}  // namespace game
