/*
 * Runs the shared swing with the twin's own flight, and also ends it when the caster has no
 * animator.
 */
#include "skills/steps/swordhand/Kelvaro_Skill2_Step_1.h"

#include "skills/steps/swordhand/Kelvaro_Skill2_Step_2.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Skill2_Step_1::OnUpdate() {
  PATCHABLE(this);
  BladeSwingStep::OnUpdate();
  // Sender is tested again because the base update may just have ended the step.
  EndIf(!Sender || !Sender->AnimatorComponent);
}

Own<ISkillStep> Kelvaro_Skill2_Step_1::TakeFlight() {
  return Take<Kelvaro_Skill2_Step_2>();
}

}  // namespace game
