#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/projectiles/StraightShotStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// A shot at where its target stands when it leaves.
class Common_Skill_Remote2 : public StraightShotStep {
 public:
  STEP_TYPE(Common_Skill_Remote2, "Skill_Remote2");

  Ref<IUnitObject> mForwardTarget;

  HIDDEN void AimAt(IUnitObject* target, const Vector3& pos) override;
  void OnDestroy() override;
  void LoadEffectComplete(SceneObject* go) override;
};

}  // namespace game
