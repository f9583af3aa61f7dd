#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// A step that flies an effect along its own forward axis, at an even speed.
class ProjectileStep : public CommonStep {
 public:
  float mFlySpeed = 0;  // for each 1/30 s
  Ref<SceneObject> mEffect;

  void OnDestroy() override;
  virtual void PlayEffect();
  virtual void LoadEffectComplete(SceneObject* go);
  virtual void Fly();

 protected:
  OPEN_TO_SCRIPTS;

  // For a shot by itself, which looks its row up once more: scripts may give it another one than the step's.
  // Null when there is nothing to shoot.
  HIDDEN const SkillStepParamInfo* BeginShot(IUnitObject* sender, int64_t skillId, int step);
  HIDDEN void ReadFlight(const SkillStepParamInfo& row);
  HIDDEN Ref<Transform> Missile() const;  // absent until it has come
  HIDDEN Transform* FindEmitPoint(const SkillStepParamInfo& row) const;
  // Without a point it stays at its row's bone.
  HIDDEN void LaunchFrom(const Transform* point, const IUnitObject* target);
};

}  // namespace game
