#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/areas/Common_Skill_AOE1.h"

namespace game {

class IUnitObject;

// An effect at each of several points. In client PvE it strikes round the first of them.
class Common_Skill_MutiPositionAOE : public Common_Skill_AOE1 {
 public:
  STEP_TYPE(Common_Skill_MutiPositionAOE, "Skill_MutiPositionAOE");

  Nullable<std::vector<Vector3>> mPositions;

  HIDDEN void AimAtPoints(const std::vector<Vector3>& positions) override;
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect() override;
};

}  // namespace game
