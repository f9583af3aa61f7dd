/*
 * Throws a blade along a path and starts an impact where it meets a target or where the path ends.
 * The effect arrives at once or through LoadEffectComplete, and both ways lead through Throw to
 * PlayChannel, which starts the tween. From then on OnUpdate looks for a target while the tween
 * moves the blade. Either outcome goes through Land, which hands its point to the impact and ends
 * the step.
 */
#include "skills/steps/swordhand/BladeFlightStep.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "engine/tween/Tweens.h"
#include "net/values/ObjID.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/steps/swordhand/Kelvaro_Swordhand.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kThrowDistance = 12, kWayBend = 2;
constexpr int kWayPieces = 2;

}  // namespace

void BladeFlightStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mRangeId = RangeParam();
  // Must be read before PlayEffect, since an effect that is ready starts its tween within that
  // call, with this as its duration.
  mChannelTime = mStepParamInfo->ExuteTime;
  PlayAudio();
  PlayEffect();
}

void BladeFlightStep::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  Transform* missile = PlaceOf(mEffect);
  if (!missile) return void(EndIf(HasWaitedInVain()));
  // The turn grows with the frame's length: at twice kUsualFrame, the default mTranslate of -0.2
  // gives -0.4 degrees.
  if (Transform* blade = Blade())
    blade->SetLocalRotation(blade->LocalRotation() *
                            FromEuler(kForward * mTranslate * float(Time::Delta() / Time::kUsualFrame)));
  if (CheckTarget(missile->Position(), mRangeId)) Land(missile->Position());
}

void BladeFlightStep::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  // Stops the tween's callbacks into this step, and has to happen before the reset clears Tweener.
  if (Tweener) Tweener->Kill();
  const Vector3 end = mEndPos;
  ResetOwnFields(*this);
  mEndPos = end;
  CommonStep::OnDestroy();
}

void BladeFlightStep::PlayEffect() {
  PATCHABLE(this);
  if (const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(mStepInfo->mSkillEffect))
    Throw(StepEffects::TakeOrLoad(StepEffects::Path(*row), Sender->Position(), ISkillEffect::kEndless,
                                  ForThisCast<&BladeFlightStep::LoadEffectComplete>()));
}

void BladeFlightStep::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The load can complete after the cast has let go of its sender, and then nothing is thrown.
  if (Sender) Throw(StepEffects::MakeAt(o, obj, Sender->Position()));
}

void BladeFlightStep::PlayChannel() {
  PATCHABLE(this);
  mEndPos = Ahead(kThrowDistance);
  const std::vector<Vector3>& way =
      GameTools::GetRandomLockYPathBetween2Points(Sender->Position(), mEndPos, kWayPieces, kWayBend);
  Tweener = &Tweens::Path(mEffect->GetTransform(), way, mChannelTime, {})
                 .OnUpdate(ForThisCast<&BladeFlightStep::OnUpdate>())
                 .OnComplete(ForThisCast<&BladeFlightStep::OnComplete>());
}

void BladeFlightStep::OnComplete() {
  PATCHABLE(this);
  Land(mEndPos);
}

Own<ImpactStep> BladeFlightStep::TakeImpact() {
  return Take<Kelvaro_Swordhand_Step_3>();
}

Transform* BladeFlightStep::Blade() const {
  return mEffect ? mEffect->GetTransform().FindChild("High/GameObject") : nullptr;
}

void BladeFlightStep::Throw(SceneObject* missile) {
  // Null while the effect is still loading; LoadEffectComplete calls again with the loaded one.
  if (!missile) return;
  mEffect = missile;
  PlayChannel();
}

void BladeFlightStep::Land(const Vector3& at) {
  // Meeting a target and completing the path can both lead here, but only the first starts an
  // impact.
  if (!mNextPlayed && Sender) {
    // Undoes the spin before OnDestroy gives the effect to the pool, so that its next user does
    // not get a tilted blade.
    if (Transform* blade = Blade()) blade->SetLocalRotation(kNoRotation);
    Own<ImpactStep> impact = TakeImpact();
    // Set before the start, because the impact plays its effect at mPos from its OnInit.
    impact->mPos = at;
    StartNext(impact);
  }
  End();
}

}  // namespace game
