#pragma once

#include "skills/steps/ball/BallRunStep.h"
#include "skills/steps/shared/CommonStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;
class SkillEffectInfo;

// The opening of the ball skill, until the sender's animator runs. The ball goes down the chain.
class BallOpeningStep : public CommonStep {
 public:
  Ref<SceneObject> mEffect;  // the ball
  std::string mSenderModelName;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect(int effectId, bool isBall);
  void LoadEffectComplete(const Own<Object>& o, const Value& obj);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual const std::string& PathOf(const SkillEffectInfo& row) const;
  HIDDEN virtual void Store(SceneObject* effect, bool isBall);
  HIDDEN virtual void GiveAllBack();
  HIDDEN virtual Own<BallRunStep> TakeRun();
  HIDDEN virtual void PassEffectsOn(BallRunStep& run);
};

}  // namespace game
