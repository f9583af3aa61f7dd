/*
 * Shows the area's effect at each point from AimAtPoints, while the inherited hits stay round
 * mPos, the first of those points. The base's OnInit only reads the data for it.
 */
#include "skills/steps/areas/Common_Skill_MutiPositionAOE.h"

#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_MutiPositionAOE::AimAtPoints(const std::vector<Vector3>& positions) {
  mPositions = positions;
}

void Common_Skill_MutiPositionAOE::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  Common_Skill_AOE1::OnInit(sender, skillId, step);
  if (!HasBegun()) return;
  // Without points the hits fall round the sender, and PlayEffect shows nothing.
  mPos = mPositions.empty() ? sender->Position() : mPositions[0];
  PlayAction();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_MutiPositionAOE::OnUpdate() {
  PATCHABLE(this);
  Common_Skill_AOE1::OnUpdate();
  // The base's update may have ended the step already, so Sender is tested before use.
  EndIf(Sender && Sender->IsDead());
}

void Common_Skill_MutiPositionAOE::OnDestroy() {
  PATCHABLE(this);
  Common_Skill_AOE1::OnDestroy();
  mPositions.clear();
}

void Common_Skill_MutiPositionAOE::PlayEffect() {
  PATCHABLE(this);
  PlayAtEach(mPositions, mStepInfo->mSkillEffect);
}

}  // namespace game
