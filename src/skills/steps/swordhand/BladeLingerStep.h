#pragma once

#include "skills/steps/shared/ImpactStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// The blade lingers at a point, and then has its impact once more. Only scripts start it.
class BladeLingerStep : public ImpactStep {
 public:
  Ref<SceneObject> mEffect;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect();
  void LoadEffectComplete(const Own<Object>& o, const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual Own<ImpactStep> TakeImpact();
};

}  // namespace game
