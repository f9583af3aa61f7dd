/*
 * Runs timed hits round a turning caster and can release a follow-up skill when the button is let
 * go. OnInit reads the range and hit times, then OnUpdate reports due hits and the facing for the
 * own role until mCompleteTime. The joystick switch set at the start is undone in OnDestroy.
 */
#include "skills/steps/areas/RoleSkill_BrokenWater_Step_1.h"

#include "engine/scene/SceneObject.h"
#include "input/role_control/RoleControlManager.h"
#include "session/commands/GameCommand.h"
#include "skills/battle/ClientBattleManager.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void RoleSkill_BrokenWater_Step_1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadSkillRanges(mRangeId);
  mSendTime = mStepParamInfo->SendTimes();
  ComplainWithoutHits();
  PlayAction();
  PlayAudio();
  PlayEffect();
  if (IsOwn()) LetJoystickTurn(true);
}

void RoleSkill_BrokenWater_Step_1::OnUpdate() {
  PATCHABLE(this);
  ISkillStep::OnUpdate();
  // The position is read anew at each update, so the hits follow a caster who moves.
  if (IsOwn()) ReportDueHit(Sender->Position(), Sender->Position());
  if (IsOwn())  // a script may have ended it at the hit
    GameCommand::RequstRoleCustomStop(Sender->Position(), ClientBattleManager::Facing(*Sender), 1);
  EndIf(mTime >= mCompleteTime);
}

void RoleSkill_BrokenWater_Step_1::OnDestroy() {
  PATCHABLE(this);
  // mTurning remembers that the switch was set, so it is released even if IsOwn no longer holds by
  // now.
  if (mTurning || IsOwn()) LetJoystickTurn(false);
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  TimedHitStep::OnDestroy();
}

void RoleSkill_BrokenWater_Step_1::PlayEffect() {
  PATCHABLE(this);
  PlayFromBone(mStepInfo->mSkillEffect, false,
               ForThisCast<&RoleSkill_BrokenWater_Step_1::LoadEffectComplete>());
}

void RoleSkill_BrokenWater_Step_1::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect = go;
}

void RoleSkill_BrokenWater_Step_1::OnRoleSkillButtonUp(const Value& obj) {
  PATCHABLE(this, obj);
  // A step lying in the pool, or the button of another skill, must not release anything.
  if (!IsPooled && obj.As<int64_t>() == mSkillId) SendUseSkill();
}

void RoleSkill_BrokenWater_Step_1::SendUseSkill() {
  PATCHABLE(this);
  // The limits belong to the lower level: held for exactly 1 gives level 1, 1.5 gives 2, and 2.1
  // gives 3. With mSkillId 500, holding for 1.5 releases skill 502.
  const int level = mTime <= 1 ? 1 : mTime <= 2 ? 2 : 3;
  ClientBattleManager::Instance().ReleaseSkill(Sender.Get(), mSkillId + level, Sender->Position());
  End();
}

void RoleSkill_BrokenWater_Step_1::LetJoystickTurn(bool on) {
  mTurning = on;
  if (RoleControlManager::Instance) RoleControlManager::Instance->mJoystickPress = on;
}

}  // namespace game
