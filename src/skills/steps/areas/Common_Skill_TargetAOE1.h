#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/areas/Common_Skill_AOE1.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// An area round the sender's last target, with an effect on the sender and one at the point aimed at.
class Common_Skill_TargetAOE1 : public Common_Skill_AOE1 {
 public:
  STEP_TYPE(Common_Skill_TargetAOE1, "Skill_TargetAOE1");

  Vector3 mTargetPos{0};
  Ref<SceneObject> mEffect, mEffect1;

  HIDDEN void AimAt(IUnitObject* target, const Vector3& pos) override;
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnDestroy() override;
  void PlayEffect() override;
  void PlayEffect1() override;
  void LoadEffectComplete(SceneObject* go);
  void LoadEffect1Complete(SceneObject* go);
};

}  // namespace game
