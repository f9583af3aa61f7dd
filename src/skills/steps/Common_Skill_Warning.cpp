/*
 * Ends the step once its time reaches mCompleteTime, and returns its effect to the pool when the
 * step is destroyed.
 */
#include "skills/steps/Common_Skill_Warning.h"

#include "engine/scene/SceneObject.h"
#include "skills/steps/ISkillStep.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void Common_Skill_Warning::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  ISkillStep::OnInit(sender, skillId, step);
}

void Common_Skill_Warning::OnUpdate() {
  PATCHABLE(this);
  ISkillStep::OnUpdate();
  if (mTime >= mCompleteTime) End();
}

void Common_Skill_Warning::OnDestroy() {
  PATCHABLE(this);
  // Comes before the fields are reset, while mEffect still names the effect.
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  ISkillStep::OnDestroy();
}

}  // namespace game
