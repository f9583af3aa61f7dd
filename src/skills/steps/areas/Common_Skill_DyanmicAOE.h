#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/TimedHitStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// An area in front of the sender. A player's effect follows him for a moment, while he still turns.
class Common_Skill_DyanmicAOE : public TimedHitStep {
 public:
  STEP_TYPE(Common_Skill_DyanmicAOE, "Skill_DynamicAOE");

  float mForward = 0;
  Ref<SceneObject> mEffect;  // ends with its lifetime
  bool mUnBand = false;      // it no longer follows
  int mEffectId = 0;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  virtual void PlayEffect();
  virtual void PlayEffect1();
  void GetSkillPassive(int64_t skillId);  // does nothing; scripts patch it
  void LoadEffectComplete(SceneObject* go);
};

}  // namespace game
