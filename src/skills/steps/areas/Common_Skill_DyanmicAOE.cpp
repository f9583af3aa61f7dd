/*
 * Strikes an area that lies mForward ahead of the sender. OnInit reads the rows, works out the
 * place and starts the show, and OnUpdate reports the hits and ends the step. For a role or player
 * the effect is loaded with a callback that fills mEffect, so that OnUpdate can later detach it
 * from its transform; for other senders mEffect stays empty and nothing is detached.
 */
#include "skills/steps/areas/Common_Skill_DyanmicAOE.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "skills/effects/EffectManager.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

constexpr float kFollowSeconds = 0.1f;

}  // namespace

void Common_Skill_DyanmicAOE::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHits();
  mEffectId = mStepInfo->mSkillEffect;
  mForward = mStepParamInfo->Forward;
  mPos = Ahead(mForward);
  if (sender->IsRoleOrPlayer()) GetSkillPassive(skillId);
  PlayAction();
  PlayAudio();
  PlayEffect();
  PlayEffect1();
}

void Common_Skill_DyanmicAOE::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  ReportDueHit();
  // The exchange stands last, so the flag is set only when there is an effect to detach. One that
  // loads at 0.3 seconds, long after the 0.1, is still detached at the next update, and later
  // updates leave it alone.
  if (mTime >= kFollowSeconds && mEffect && Sender->IsRoleOrPlayer() && !std::exchange(mUnBand, true))
    if (auto* effect = mEffect->Get<ISkillEffect>()) effect->BandTransform = nullptr;
  EndIf(mTime >= mCompleteTime);
}

void Common_Skill_DyanmicAOE::OnDestroy() {
  PATCHABLE(this);
  TimedHitStep::OnDestroy();
  ResetOwnFields(*this);
}

void Common_Skill_DyanmicAOE::PlayEffect() {
  PATCHABLE(this);
  if (!SkillData::GetSkillEffectInfo(mEffectId)) return;
  if (Sender->IsRoleOrPlayer()) {
    EffectManager::Instance->PlayEffect(mPos, mEffectId, Sender.Get(), Sender.Get(), true, true,
                                        ForThisCast<&Common_Skill_DyanmicAOE::LoadEffectComplete>());
  } else {
    EffectManager::Instance->PlayEffect(mPos, mEffectId, Sender.Get(), Sender.Get());
  }
}

void Common_Skill_DyanmicAOE::PlayEffect1() {
  PATCHABLE(this);
  PlayOnSender(mStepInfo->mSkillEffect1);
}

void Common_Skill_DyanmicAOE::GetSkillPassive(int64_t skillId) {
  PATCHABLE(this, skillId);
}

void Common_Skill_DyanmicAOE::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect = go;
}

}  // namespace game
