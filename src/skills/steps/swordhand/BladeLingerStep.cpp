/*
 * Keeps an effect at mPos until mCompleteTime, then starts an impact at the same point and ends.
 * The effect comes from the pool or, later, through LoadEffectComplete; mEffect holds it either
 * way, so that OnDestroy can give it back. Derived steps choose the impact through TakeImpact.
 */
#include "skills/steps/swordhand/BladeLingerStep.h"

#include "engine/scene/SceneObject.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/steps/swordhand/Kelvaro_Swordhand.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void BladeLingerStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  PlayAudio();
  PlayEffect();
}

void BladeLingerStep::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  // Reaching the time exactly already counts as over: with mCompleteTime 2, an update at 1.9
  // reports hits and one at 2.0 starts the impact.
  if (mTime < mCompleteTime) return ReportDueHit();  // only its twin has any
  if (!mNextPlayed) {
    Own<ImpactStep> impact = TakeImpact();
    impact->mPos = mPos;
    StartNext(impact, -1);
  }
  End();
}

void BladeLingerStep::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  ImpactStep::OnDestroy();
}

void BladeLingerStep::PlayEffect() {
  PATCHABLE(this);
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(mStepInfo->mSkillEffect);
  if (!row) return;
  const LoadComplete loaded = ForThisCast<&BladeLingerStep::LoadEffectComplete>();
  // Null means that the effect is still to come, so mEffect is left for the callback to fill.
  if (SceneObject* parked =
          StepEffects::TakeOrLoad(StepEffects::Path(*row), mPos, StepEffects::kLifetime, loaded))
    mEffect = parked;
}

void BladeLingerStep::LoadEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* effect = StepEffects::MakeAt(o, obj, mPos);
  if (!effect) return;
  // A freshly made effect gets the same lifetime that TakeOrLoad was asked for above.
  StepEffects::SetLifetime(*effect, StepEffects::kLifetime);
  mEffect = effect;
}

Own<ImpactStep> BladeLingerStep::TakeImpact() {
  return Take<Kelvaro_Swordhand_Step_3>();
}

}  // namespace game
