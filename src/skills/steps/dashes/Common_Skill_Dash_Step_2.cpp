#include "skills/steps/dashes/Common_Skill_Dash_Step_2.h"

#include "actions/animator/ActionDefine.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/dashes/Common_Skill_Dash_Step_3.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_Dash_Step_2::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mRangeId = RangeParam();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_Dash_Step_2::OnStateChange() {
  PATCHABLE(this);
  ISkillStep::OnStateChange();
  Force(ActionDefine::skill2_3);
  HandOverTo<Common_Skill_Dash_Step_3>();
}

void Common_Skill_Dash_Step_2::OnUpdate() {
  PATCHABLE(this);
  if (!Advance() || EndIf(Sender->IsDead()) || !HasAnimator()) return;
  if (IsInState(ActionDefine::skill2_3)) {
    if (IsOwn() && !mNextPlayed) {
      EndMovement();
      ReportNextStage();
    }
    HandOverTo<Common_Skill_Dash_Step_3>();
  } else if (CheckTarget(Sender->Position(), mRangeId) && IsOwn()) {
    Force(ActionDefine::skill2_3);
    EndMovement();
  } else {
    EndIf(IsInState(ActionDefine::Idle));
  }
}

void Common_Skill_Dash_Step_2::OnDestroy() {
  PATCHABLE(this);
  ResetOwnFields(*this);
  CommonStep::OnDestroy();
}

}  // namespace game
