#pragma once

#include "session/containers/ViewItem.h"

namespace game {

// A skill that the role has learned.
class SkillItemInfo : public ViewItem {
 public:
  int64_t skillId = -1;
  int skillLevel = 0;
};

}  // namespace game
