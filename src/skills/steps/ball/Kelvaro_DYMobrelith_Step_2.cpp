/*
 * Takes the clone through the run of the ball skill. The base decides when to strike; the
 * overrides make the clone's animator strike too, then pass the clone on with the other effects,
 * or give it back when the run breaks off.
 */
#include "skills/steps/ball/Kelvaro_DYMobrelith_Step_2.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "skills/steps/ball/Kelvaro_DYMobrelith_Step_3.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillEffectInfo.h"
#include "units/shared/Surroundings.h"

namespace game {

void Kelvaro_DYMobrelith_Step_2::OnDestroy() {
  PATCHABLE(this);
  // Has to precede the reset of the fields, while mClone still refers to the clone.
  GiveToPool(mClone);
  ResetOwnFields(*this);
  BallRunStep::OnDestroy();
}

const std::string& Kelvaro_DYMobrelith_Step_2::PathOf(const SkillEffectInfo& row) const {
  return StepEffects::Path(row, row.mIsSkill);
}

void Kelvaro_DYMobrelith_Step_2::GiveAllBack() {
  GiveToPool(mClone);
  BallRunStep::GiveAllBack();
}

void Kelvaro_DYMobrelith_Step_2::ForceStrike() {
  BallRunStep::ForceStrike();
  // Without a clone, this child or an Animator on it, only the sender strikes.
  Transform* figure = mClone ? mClone->GetTransform().FindChild("3a/avatar1") : nullptr;
  if (auto* animator = figure ? figure->GetSceneObject().Get<Animator>() : nullptr)
    animator->Play("Skill_2_3_avatar");
}

bool Kelvaro_DYMobrelith_Step_2::WaitsNearEnemies() const {
  return true;
}

Own<BallStrikeStep> Kelvaro_DYMobrelith_Step_2::TakeStrike() {
  return Take<Kelvaro_DYMobrelith_Step_3>();
}

void Kelvaro_DYMobrelith_Step_2::PassEffectsOn(BallStrikeStep& strike) {
  BallRunStep::PassEffectsOn(strike);
  // The cast holds because TakeStrike supplies a Kelvaro_DYMobrelith_Step_3.
  static_cast<Kelvaro_DYMobrelith_Step_3&>(strike).mClone = std::exchange(mClone, nullptr);
}

}  // namespace game
