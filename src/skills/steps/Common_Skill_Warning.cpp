#include "skills/steps/Common_Skill_Warning.h"

#include "engine/scene/SceneObject.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/steps/ISkillStep.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_Warning::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  ISkillStep::OnInit(sender, skillId, step);
  ISkillEffect::Hold(mEffect.Get(), *this);
}

void Common_Skill_Warning::OnUpdate() {
  PATCHABLE(this);
  ISkillStep::OnUpdate();
  if (mTime >= mCompleteTime) End();
}

void Common_Skill_Warning::OnDestroy() {
  PATCHABLE(this);
  ISkillEffect::Release(mEffect, *this);
  ResetOwnFields(*this);
  ISkillStep::OnDestroy();
}

}  // namespace game
