/*
 * Opens the skill with sound, action and an effect on a bone, then follows the sender's animator.
 * Reaching skill2_2 hands over to the second step; losing the animator or breaking off the opening
 * ends the step.
 */
#include "skills/steps/lead/Kelvaro_SAvatar_Step_1.h"

#include "actions/animator/ActionDefine.h"
#include "skills/steps/lead/Kelvaro_SAvatar_Step_2.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_SAvatar_Step_1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadShake();
  PlayAudio();
  PlayAction();
  PlayEffect(mStepInfo->mSkillEffect);
}

void Kelvaro_SAvatar_Step_1::OnUpdate() {
  PATCHABLE(this);
  if (!Advance() || EndIf(!Sender->AnimatorComponent)) return;
  if (IsInState(ActionDefine::skill2_2)) return HandOverTo<Kelvaro_SAvatar_Step_2>();
  if (!EndIf(IsOpeningBrokenOff())) ShakeWhenDue();
}

void Kelvaro_SAvatar_Step_1::PlayEffect(int effectId) {
  PATCHABLE(this, effectId);
  // The row gives both the bone and the path. An effect that has to be loaded first arrives later,
  // in LoadEffectComplete.
  if (const SkillEffectInfo* row = StepEffects::RowOrError(effectId))
    TakeOrLoadOnBone(*row, StepEffects::Path(*row),
                     ForThisCast<&Kelvaro_SAvatar_Step_1::LoadEffectComplete>());
}

void Kelvaro_SAvatar_Step_1::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  StepEffects::MakeOnBone(o, obj);
}

}  // namespace game
