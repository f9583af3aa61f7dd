#pragma once

#include "skills/steps/ball/BallStrikeStep.h"
#include "skills/steps/shared/CommonStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;
class SkillEffectInfo;

// The run of the ball skill, until it meets an enemy or the animator strikes by itself.
class BallRunStep : public CommonStep {
 public:
  int mRangeId = 0;
  Ref<SceneObject> mEffect, mEffect1;  // the ball, and its own
  std::string mSenderModelName;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnStateChange() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect(int effectId);
  void LoadEffectComplete(const Own<Object>& o, const Value& obj);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual const std::string& PathOf(const SkillEffectInfo& row) const;
  HIDDEN virtual void GiveAllBack();
  HIDDEN virtual void ForceStrike();
  HIDDEN virtual bool WaitsNearEnemies() const;  // another unit's run, even when it stands idle
  HIDDEN virtual Own<BallStrikeStep> TakeStrike();
  HIDDEN virtual void PassEffectsOn(BallStrikeStep& strike);

 private:
  HIDDEN void HandOver(bool report);
};

}  // namespace game
