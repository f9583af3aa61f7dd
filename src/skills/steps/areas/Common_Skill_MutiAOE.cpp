/*
 * Strikes one place ahead of the sender several times, each time with its own region. The hit
 * times and region ids are parallel lists, and mSendIndex walks through both as the hits fall due.
 */
#include "skills/steps/areas/Common_Skill_MutiAOE.h"

#include "skills/effects/EffectManager.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_MutiAOE::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mSendTime = mStepParamInfo->SendTimes();
  mRangeId = mStepParamInfo->RangeIds();
  mForward = mStepParamInfo->Forward;
  mPos = Ahead(mForward);
  PlayAction();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_MutiAOE::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  if (IsOwn() && IsDue(mSendTime, mSendIndex)) {
    ReportHit();
    PlayActionPoint(-1);
    // With 3 times but 2 regions, the third hit is still reported and has its hit-stop, but
    // strikes nothing. CountHit comes last because the region is chosen by the index of the
    // current hit.
    if (mSendIndex < std::ssize(mRangeId))
      StrikeRegion(mPos, RangeOfHit(mRangeId, mSendIndex), Sender->Position(), mSendIndex);
    CountHit(mSendIndex);
  }
  EndIf(mTime >= mCompleteTime);
}

void Common_Skill_MutiAOE::OnDestroy() {
  PATCHABLE(this);
  CommonStep::OnDestroy();
  ResetOwnFields(*this);
}

void Common_Skill_MutiAOE::PlayEffect() {
  PATCHABLE(this);
  if (SkillData::GetSkillEffectInfo(mStepInfo->mSkillEffect))
    EffectManager::Instance->PlayEffect(mPos, mStepInfo->mSkillEffect, Sender.Get(), Sender.Get());
}

}  // namespace game
