#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// An announced activity.
class ActivtyPanelItem : public engine::Object {
 public:
  int Id = 0;  // its place in the list, from 1
  int activityType = 0;
  Nullable<std::string> imapath;
  Nullable<std::string> key;
  int64_t beginTime = 0;
  int64_t endTime = 0;
  Nullable<std::string> activityName;  // of the first type alone
  bool activityNameShow = false;
  bool activityTimeShow = false;
  int limitLevel = 0;
  int priority = 0;
};

}  // namespace game
