#pragma once

#include "engine/core/Object.h"

namespace game {

// A row of the table of effects.
class SkillEffectInfo : public Object {
 public:
  std::string mSkillEffectPath;
  int mHideKillerBoss = 0;
  bool mIsSkill = false;  // it is in the folder of a quality
};

}  // namespace game
