#pragma once

#include "net/values/ObjID.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/areas/Common_Skill_AOE1.h"

namespace game {

class IUnitObject;

// An effect on each of several units. In client PvE it strikes round the first of them.
class Common_Skill_MutiTargetAOE1 : public Common_Skill_AOE1 {
 public:
  STEP_TYPE(Common_Skill_MutiTargetAOE1, "Skill_MutiTargetAOE1");

  Nullable<std::vector<ObjID>> mTargetIDs;

  HIDDEN void AimAtUnits(const std::vector<ObjID>& targets) override;
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayEffect() override;
};

}  // namespace game
