/*
 * Flies a missile and hands over to the burst where it is, on a hit, a state change or the end of
 * its time. Only the own role's looks for targets and reports.
 */
#include "skills/steps/staged/Common_Skill_Remote4_Step_2.h"

#include "engine/scene/SceneObject.h"
#include "net/values/ObjID.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/staged/Common_Skill_Remote4_Step_3.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_Remote4_Step_2::OnStateChange() {
  PATCHABLE(this);
  ISkillStep::OnStateChange();
  PlayNext();
  End();
}

void Common_Skill_Remote4_Step_2::OnUpdate() {
  PATCHABLE(this);
  if (!AdvanceFlight()) return;
  const Vector3 at = Missile()->Position();
  if (IsOwn() && CheckTarget(at, mRangeId)) {
    ReportNextStage();
    // Without a `from`, the struck reel from where they stand.
    StrikeRegion(at, mRangeId, std::nullopt, 0);
  } else if (mTime < mCompleteTime) {
    return Fly();
  }
  PlayNext();
  End();
}

void Common_Skill_Remote4_Step_2::PlayNext() {
  PATCHABLE(this);
  if (!Missile()) return;
  Own<Common_Skill_Remote4_Step_3> burst = Take<Common_Skill_Remote4_Step_3>();
  // Set before StartNext, whose OnInit already plays the burst's effect at mPos.
  burst->mPos = Missile()->Position();
  if (Receiver) burst->mTarget = Receiver->Ident();
  StartNext(burst);
}

}  // namespace game
