/*
 * Starts Common_Skill_Remote4_Step_2 at most once, and leaves out the action for an own role whose
 * skill has mIsAttackRelease.
 */
#include "skills/steps/staged/Common_Skill_Remote4_Step_1.h"

#include "skills/steps/staged/Common_Skill_Remote4_Step_2.h"

namespace game {

void Common_Skill_Remote4_Step_1::PlayAction() {
  PATCHABLE(this);
  if (!IsOwn() || !mSkillInfo->mIsAttackRelease) WindUpStep::PlayAction();  // or its release has played it
}

void Common_Skill_Remote4_Step_1::PlayNext() {
  PATCHABLE(this);
  if (!mNextPlayed) StartNext(Take<Common_Skill_Remote4_Step_2>());
}

}  // namespace game
