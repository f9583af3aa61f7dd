#pragma once

#include "skills/steps/shared/ImpactStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// Hits round where the sender stood, whose navigation agent is off meanwhile. Only scripts start it.
class Kelvaro_Skill1_Step_1 : public ImpactStep {
 public:
  Ref<SceneObject> mEffect;  // never pooled

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayAction();
  void PlayEffect();
  void LoadEffectComplete(const Own<Object>& o, const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void SwitchAgent(bool on);
};

}  // namespace game
