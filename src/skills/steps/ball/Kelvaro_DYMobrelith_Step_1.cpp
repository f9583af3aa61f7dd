/*
 * Adds a clone to the opening of the ball skill. The base keeps its flow, while the overrides here
 * store the clone beside the ball, give both back on a break-off, and pass both to a run that
 * knows the clone.
 */
#include "skills/steps/ball/Kelvaro_DYMobrelith_Step_1.h"

#include "engine/scene/SceneObject.h"
#include "skills/steps/ball/Kelvaro_DYMobrelith_Step_2.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/shared/Surroundings.h"

namespace game {

void Kelvaro_DYMobrelith_Step_1::OnDestroy() {
  PATCHABLE(this);
  BallOpeningStep::OnDestroy();
  ResetOwnFields(*this);
}

const std::string& Kelvaro_DYMobrelith_Step_1::PathOf(const SkillEffectInfo& row) const {
  return StepEffects::Path(row, row.mIsSkill);
}

void Kelvaro_DYMobrelith_Step_1::Store(SceneObject* effect, bool isBall) {
  if (effect) (isBall ? mEffect : mEffect1) = effect;
}

void Kelvaro_DYMobrelith_Step_1::GiveAllBack() {
  GiveToPool(mEffect);
  GiveToPool(mEffect1);
}

Own<BallRunStep> Kelvaro_DYMobrelith_Step_1::TakeRun() {
  return Take<Kelvaro_DYMobrelith_Step_2>();
}

void Kelvaro_DYMobrelith_Step_1::PassEffectsOn(BallRunStep& run) {
  BallOpeningStep::PassEffectsOn(run);
  // The cast relies on TakeRun, which supplies this very type; the two have to change together.
  static_cast<Kelvaro_DYMobrelith_Step_2&>(run).mClone = std::exchange(mEffect1, nullptr);
}

}  // namespace game
