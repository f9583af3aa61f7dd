#pragma once

#include "engine/core/Object.h"

namespace game {

// A row of the table of skill steps.
class SkillStepInfo : public Object {
 public:
  std::string mSkillSound;
  int mSkillEffect = 0, mSkillEffect1 = 0;
};

}  // namespace game
