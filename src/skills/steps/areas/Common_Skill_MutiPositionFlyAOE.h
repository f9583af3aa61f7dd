#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/areas/Common_Skill_AOE1.h"
#include "skills/tables/SkillStepInfo.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// After a delay, a missile flies to each of several points, and strikes there.
class Common_Skill_MutiPositionFlyAOE : public Common_Skill_AOE1 {
 public:
  STEP_TYPE(Common_Skill_MutiPositionFlyAOE, "Skill_MutiPositionFlyAOE");

  Nullable<std::vector<Vector3>> mPositions;
  Nullable<std::vector<Ref<SceneObject>>> mEffects;  // the missiles; they end with their lifetime
  Nullable<std::vector<float>> mSpeeds;              // for each frame
  float mFlyTime = 0, mFlyTimeIndex = 0;             // of the flight, and flown so far
  float mDelayTime = 0;
  bool mEffect1Played = false, mEffect2Played = false;  // launched, landed

  HIDDEN void AimAtPoints(const std::vector<Vector3>& positions) override;
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect() override;
  void PlayEffect1() override;
  void PlayEffect2() override;
  void LoadEffectComplete(SceneObject* go);
  void Fly();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Strike(const Vector3& centre,
                     const Vector3& from) override;  // the client's own hits wait for the landing
  HIDDEN void Land();
  HIDDEN int ByGenre(const SkillStepInfo::ByGenre& effects, int otherwise) const;
};

}  // namespace game
