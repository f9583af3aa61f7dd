#include "skills/steps/ball/Kelvaro_DYMobrelith_Step_2.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "skills/steps/ball/Kelvaro_DYMobrelith_Step_3.h"
#include "skills/steps/shared/StepEffects.h"
#include "skills/tables/SkillEffectInfo.h"

namespace game {

void Kelvaro_DYMobrelith_Step_2::OnDestroy() {
  PATCHABLE(this);
  GiveBack(mClone);
  Kelvaro_Mobrelith_Step_2::OnDestroy();
}

const std::string& Kelvaro_DYMobrelith_Step_2::PathOf(const SkillEffectInfo& row) const {
  return StepEffects::Path(row, row.mIsSkill);
}

void Kelvaro_DYMobrelith_Step_2::ForceStrike() {
  Kelvaro_Mobrelith_Step_2::ForceStrike();
  Transform* figure = Held(mClone) ? mClone->GetTransform().FindChild("3a/avatar1") : nullptr;
  if (auto* animator = figure ? figure->GetSceneObject().Get<Animator>() : nullptr)
    animator->Play("Skill_2_3_avatar");
}

bool Kelvaro_DYMobrelith_Step_2::WaitsNearEnemies() const {
  return true;
}

Own<Kelvaro_Mobrelith_Step_3> Kelvaro_DYMobrelith_Step_2::TakeStrike() {
  Own<Kelvaro_DYMobrelith_Step_3> strike = Take<Kelvaro_DYMobrelith_Step_3>();
  PassOn(mClone, *strike, strike->mClone);
  return strike;
}

}  // namespace game
