#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/projectiles/ProjectileStep.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// A homing shot. Its first effect is the charge, the second replaces it (mNextPlayed), the third is the
// impact.
class Common_Skill_Remote3 : public ProjectileStep {
 public:
  STEP_TYPE(Common_Skill_Remote3, "Skill_Remote3");

  float mNextStepTime = 0;  // the end of the charge
  Ref<IUnitObject> mFollowTarget;
  int mRange = 0;             // within which it has arrived
  Ref<SceneObject> mEffect1;  // for scripts
  Ref<Transform> mTrans;      // from which it leaves

  HIDDEN void AimAt(IUnitObject* target, const Vector3& pos) override;
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect1();
  void PlayEffect2(const Vector3& pos);
  void PlayShake();
  void LoadEffectComplete(SceneObject* go) override;
  void LoadEffectComplete1(SceneObject* go);
  void Fly() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Burst(IUnitObject* reached);
};

}  // namespace game
