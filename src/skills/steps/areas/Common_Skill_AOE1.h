#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/TimedHitStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// The plain area: an action, up to three effects, and hits round the point aimed at.
class Common_Skill_AOE1 : public TimedHitStep {
 public:
  STEP_TYPE(Common_Skill_AOE1, "Skill_AOE1");

  Ref<SceneObject> mUnBandEffect, mBandEffect;  // they last as long as the step

  HIDDEN void AimAt(IUnitObject* target, const Vector3& pos) override;
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  virtual void PlayEffect();
  virtual void PlayEffect1();
  virtual void PlayEffect2();
  bool CheckBuffLayerEffect(int index);  // whether a buff's effect has played in place of that slot's
  void PlayerEffectById(int effectId);
  void LoadBandEffectComplete(SceneObject* go);
  void LoadUnBandEffectComplete(SceneObject* go);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN bool HasBegun() const;  // for a variant, whose OnInit plays what this one's then leaves to it
  HIDDEN void PlayAtEach(const std::vector<Vector3>& points, int effectId);

 private:
  HIDDEN bool IsVariant() const;
  HIDDEN void KeepToTheEnd(Ref<SceneObject>& slot, SceneObject* effect);
};

}  // namespace game
