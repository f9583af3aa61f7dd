#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// A step that flies an effect along its own forward axis, by the same distance in each frame.
class ProjectileStep : public CommonStep {
 public:
  float mFlySpeed = 0;  // for each frame
  Ref<SceneObject> mEffect;

  void OnDestroy() override;
  virtual void PlayEffect();
  virtual void LoadEffectComplete(SceneObject* go);
  virtual void Fly();

 protected:
  OPEN_TO_SCRIPTS;

  // Looks up the row of the flight, which scripts may tell from that of the step; null when nothing is to
  // fly.
  HIDDEN const SkillStepParamInfo* BeginFlight(IUnitObject* sender, int64_t skillId, int step);
  HIDDEN Transform* Missile() const;  // null until it has come
  HIDDEN Transform* FindEmitPoint(const SkillStepParamInfo& row) const;
  // Without a point it stays at its row's bone.
  HIDDEN void LaunchFrom(const Transform* point, const IUnitObject* target);
};

}  // namespace game
