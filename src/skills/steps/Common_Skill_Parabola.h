#pragma once

#include "engine/core/Math.h"
#include "skills/steps/ISkillStep.h"

namespace game {

// Something that is thrown in an arc.
class Common_Skill_Parabola : public ISkillStep {
 public:
  bool mLeft = false, mRight = false;
  Ref<IUnitObject> mFollowTarget;
  Vector3 mEndPos{0};
  float mDiatancePer = 0, mMaxDistance = 0;
};

}  // namespace game
