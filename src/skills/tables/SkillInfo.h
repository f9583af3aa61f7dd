#pragma once

#include "engine/core/Object.h"

namespace game {

enum SkillType : int { SkillType_1 = 1, SkillType_2, SkillType_3, SkillType_4, SkillType_5, SkillType_6 };

// A row of the table of skills.
class SkillInfo : public Object {
 public:
  int mSkillType = 0;
  std::string mSkillStepType;
  std::vector<int> mSkillSteps;
  float mNormalizedTime = 0;  // of its clip, after which the next step of a chain may follow
  float mAutoFightDistance = 0;
  bool mShowSpecial = false;  // it may darken the scene

  const std::vector<int>& GetSkillBeHurtEffect();  // by hit
  READABLE const std::vector<int>& mConsumeType();
  READABLE const std::vector<std::string>& mConsumeValue();  // a formula for each type
};

}  // namespace game
