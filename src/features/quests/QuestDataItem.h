#pragma once

#include "engine/core/Object.h"

namespace game {

// A quest that the role has taken, and one of its steps.
class QuestDataItem : public Object {};
class SubQuestDataItem : public Object {
 public:
  int64_t subTaskId = 0;
  int subTaskState = 0;
};

}  // namespace game
