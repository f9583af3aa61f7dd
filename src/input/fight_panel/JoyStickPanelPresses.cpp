#include "input/fight_panel/JoyStickPanel.h"
#include "net/values/VarType.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/links/LinkNpcManager.h"
#include "actions/movement/MoveComponent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/scene/Time.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "input/fight_panel/PanelParts.h"
#include "input/joystick/TouchButton.h"
#include "input/joystick/VirtualJoystick.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/Var.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/EffectManager.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/ISkillStep.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillInfoData.h"
#include "skills/tables/SkillPanelRows.h"
#include "skills/tables/SkillRows.h"
#include "units/kinds/RoleObject.h"

namespace game {

bool JoyStickPanel::MayPress() const {
  return GetRole() && mCanControl && !CheckFlyState();
}

bool JoyStickPanel::HasHandsFull() const {
  return GetRole()->isCarryState() || GetRole()->CheckEmbraceStatus() || GetRole()->CheckBEmbraceStatus();
}

int JoyStickPanel::GetSkillRangeType(int64_t skillId) const {
  PATCHABLE(this, skillId);
  SkillInfoDataItem* row = SkillInfoData::GetSkillInfo(skillId);
  return row ? row->skillRangeType : 0;
}

bool JoyStickPanel::IsAimed(int index) const {
  return GetRole() && !HasHandsFull() && !CheckFlyState() && GetSkillRangeType(GetSkillIdByIndex(index)) > 0;
}

bool JoyStickPanel::MayUse(int index) {
  return CheckSkillState(index) &&
         (!GetRole()->CantUseSkill() || GetSkillIgnoreControl(GetSkillIdByIndex(index)));
}

void JoyStickPanel::PressSkill(int index) {
  if (!GetRole()) return;
  Control().CheckOtherPlayerInfo();
  HideStickRange();
  const Vector3 aim = GetRole()->SetSkillRangeStickOver();
  if (!MayPress()) return;
  if (!MayUse(index) || mIsCancelSkill) return PlayDefaultUIEffect(mSlots[index].root.Get());
  if (IsAimed(index)) GetRole()->Turn2Target(aim);
  Accept(index, GetSkillIdByIndex(index), aim);
}

void JoyStickPanel::OnSkill5() {
  PATCHABLE(this);
  if (InBellBattle() || !MayPress() || GetRole()->IsDead()) return;
  if (mSkill6Num < 1 || !CheckSkillState(kStunt)) return PlayDefaultUIEffect(mSlots[kStunt].root.Get());
  Accept(kStunt, GetRole()->mStuntId, GetRole()->Position());
}

void JoyStickPanel::OnSkill6() {
  PATCHABLE(this);
  constexpr double kShortestGap = 0.5;
  if (mSkill6Num < 1 || Time::SinceStart() - mLastSkill6Time < kShortestGap) return;
  mLastSkill6Time = Time::SinceStart();
  if (!MayPress() || GetRole()->IsDead()) return;
  if (!CheckSkillState(kRoll) || GetRole()->CantMove() || GetRole()->AnimatorComponent->isRoll())
    return PlayDefaultUIEffect(mSlots[kRoll].root.Get());
  Accept(kRoll, GetRole()->mRollId, GetRole()->Position());
}

void JoyStickPanel::OnSkill11() {
  PATCHABLE(this);
  if (mAngerImg->FillAmount() < 1) return;
  Control().CheckOtherPlayerInfo();
  if (MayPress() && MayUse(kAnger)) Accept(kAnger, GetSkillIdByIndex(kAnger), GetRole()->Position());
}

void JoyStickPanel::Accept(int index, int64_t skillId, const Vector3& aim) {
  RoleObject& role = *GetRole();
  mOnKeyPress = true;
  role.IsGathering = false;
  role.SetIsTransfer(false);
  if (SkillInfo* skill = SkillData::GetSkillInfo(skillId))
    role.AutoFightComponent->SetWait(skill->mAutoFightWait);
  if (index != kStunt && index != kRoll) role.SkillComponent->StartColliderMove();
  PlaySkill(index, aim, true);
  Raise("JoyStack_Start");
}

void JoyStickPanel::PlaySkill(int index, const Vector3& aim, bool cancelAutoPath) {
  const RoleObject& role = *GetRole();
  const int64_t roll = Control().mIsPress ? role.mRollId : role.mRollBackId;
  TestReleaseSkill(index == kRoll    ? roll
                   : index == kStunt ? role.mStuntId
                                     : GetSkillIdByIndex(index),
                   index + 1, aim, cancelAutoPath);
  PlayPressEffect(index);
}

void JoyStickPanel::TestReleaseSkill(int64_t skillId, int index, const Vector3& vec, bool cancelAutoPath) {
  PATCHABLE(this, skillId, index, vec, cancelAutoPath);
  constexpr int kShortestLock = 5;  // frames
  Ref<RoleObject> role = GetRole();
  Ref<SkillInfo> skill = SkillData::GetSkillInfo(skillId);
  if (!role || !mCanControl || role->MoveComponent->mIsFly || !skill) return;
  mAllSkillCD = mAllSkillCDSkill;
  if (skill->mReleaseTurnRound) Control().SkillRotateXZImmediately();
  Control().mPrepareSkill = true;
  Control().SetUnControl(std::max<int>(skill->mReleaseLockFrame, kShortestLock));
  if (cancelAutoPath) Raise("CancelAutoPath");
  if (skill->mReleaseRange > 0 && !IsPartShown(mSkillJoy)) {
    if (index >= 1 && index <= kPartner2 + 1)
      mSkillJoy->SetAnchoredPosition(mSlots[index - 1].root->AnchoredPosition());
    return ShowPart(mSkillJoy, true);
  }
  CameraManager::Instance->RotatetoTarget();
  if (skill->mSkillFuncType == SkillFuncType_Specail2) Raise("RoleSkill_ButtonUp", skillId);
  if (skill->mSkillFuncType == SkillFuncType_Normal) role->SkillComponent->ReleaseSkill(skillId, vec);
}

void JoyStickPanel::CheckReleaseSpecailSkill(int index) {
  PATCHABLE(this, index);
  SkillInfo* skill = SkillData::GetSkillInfo(GetSkillIdByIndex(index));
  if (mCanControl && skill && skill->mSkillFuncType == SkillFuncType_Specail2)
    Raise("RoleSkill_ButtonUp", skill->mSkillId);
}

bool JoyStickPanel::CheckSkillState(int index) {
  PATCHABLE(this, index);
  constexpr int kUsableWhileBusy = 8;  // an attack type
  Ref<RoleObject> role = GetRole();
  if (!role || !role->DataObject() || !role->AnimatorComponent) return false;
  if ((index != kStunt && role->CantUseSkill()) || role->GetSocialWaitStatus() ||
      (index == kRoll && mSkill6Num < 1))
    return false;
  const int64_t id = GetSkillIdByIndex(index);
  if (id <= 0 || CheckSkillInCD(index) || !CheckStamina(id) || role->ChangeModelState ||
      Control().StopSocialcontact())
    return false;
  Raise("BreakProgress");
  if (!Control().ClientControl()) return false;
  if (HasHandsFull()) {
    Raise("LiftObjDontUseSkillEvent");
    return false;
  }
  const AnimatorComponent& animator = *role->AnimatorComponent;
  if (index == kStunt) return !animator.isSkill() && !animator.isDash();
  if (Ref<ISkillStep> step =
          index == kRoll && animator.isSkill() ? EffectManager::Instance->GetRoleCurrentSkill() : nullptr;
      step && step->SkillCancel) {
    role->SkillComponent->OnSkillMovementCompleteCallback();
    if (step && step->SkillCancelTotally) Raise("Skill_Cancel", ToValue(role->Ident()));
    return true;
  }
  if (!animator.isHurt() && !animator.isSkill() && !animator.isDash()) return true;
  SkillInfo* skill = SkillData::GetSkillInfo(id);
  return skill && skill->mAttackType == kUsableWhileBusy;
}

bool JoyStickPanel::CheckStamina(int64_t skillID) {
  PATCHABLE(this, skillID);
  SkillInfo* skill = SkillData::GetSkillInfo(skillID);
  if (!skill) return true;
  const std::vector<int>& types = skill->mConsumeType();
  const size_t at = std::ranges::find(types, SkillConsumeType_AP) - types.begin();
  if (at >= std::min(types.size(), skill->mConsumeValue().size()) ||
      GetRole()->DataObject()->QueryPropInt("Stamina") >= GameTools::IntParse(skill->mConsumeValue()[at]))
    return true;
  Raise("TipsPanel_ShowTip", TextData::GetSystemText("sys_skill_0065"));
  return false;
}

bool JoyStickPanel::GetSkillIgnoreControl(int64_t skillId) {
  PATCHABLE(this, skillId);
  constexpr int kLevelAt = 2, kKeyAt = 4;  // columns
  std::vector<int64_t> passives;
  GetPassiveSkill(skillId, passives);
  SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (passives.empty()) return skill && skill->mIgnoreControl;
  const GameSceneObj& data = *GetRole()->DataObject();
  for (int64_t passive : passives) {
    const int64_t key = passive * 100 + data.QueryPropInt("SkillGenre") * 10 + data.QueryPropInt("Tricks");
    const int row = data.FindRecordRow("skill_genre_record", kKeyAt, Var(VarType::Int64, key), 0);
    SkillInfoDataItem* info = SkillInfoData::GetSkillInfo(passive);
    if (row < 0 || !info) continue;
    std::istringstream effects(info->PSEffectId);  // "LEVEL,EFFECT;..."
    char separator;
    for (int64_t level, id; effects >> level >> separator >> id; effects >> separator) {
      SkillPSEffect* effect = SkillData::GetSkillPSEffectInfo(id);
      if (level <= data.QueryRecordInt("skill_genre_record", row, kLevelAt) && effect &&
          effect->Script == "IgnoreControl")
        return true;
    }
  }
  return false;
}

void JoyStickPanel::OnAutoFightSkill(const Value& obj) {
  PATCHABLE(this, obj);
  const int index = obj.As<int>();
  Ref<RoleObject> role = GetRole();
  if (!role) return;
  if (index == kAttack) {
    const AnimatorComponent& animator = *role->AnimatorComponent;
    if (role->mIsArrow || !(animator.isAttack1() || animator.isAttack2() || animator.isAttack3()))
      return PlayAttack(Vector3(0), false);
    mAutoFightAttack = true;
  } else if (((index >= 0 && index <= kRoll) || index == kAnger) && !CheckSkillInCD(index)) {
    PlaySkill(index, role->Position(), false);
  }
}

void JoyStickPanel::GuideFightSkill(const Value& obj) {
  PATCHABLE(this, obj);
  OnAutoFightSkill(GameTools::IntParse(obj.As<std::string>()));
}

void JoyStickPanel::CuttingWoodEvent(const Value& org) {
  PATCHABLE(this, org);
  OnAttack();
}

void JoyStickPanel::OnAutoFightAttackCheck(const Value& obj) {
  PATCHABLE(this, obj);
  if (std::exchange(mAutoFightAttack, false)) PlayAttack(Vector3(0), false);
}

void JoyStickPanel::OnDownAttack(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!GetRole()) return;
  if (GetSkillRangeType(GetRole()->mAttackId) > 0)
    return SetStickRange(mAttack->GetTransform().LocalPosition(), 0, STICK_SKILL_TYPE::ATTACK_SKILL);
  mIsCancelSkill = false;
  OnAttack();
}

void JoyStickPanel::OnPressAttack() {
  PATCHABLE(this);
  if (!GetRole()) return;
  Control().CheckOtherPlayerInfo();
  if (GetSkillRangeType(GetRole()->mAttackId) < 1) OnAttack();
}

void JoyStickPanel::OnUpEventAttack() {
  PATCHABLE(this);
  if (GetRole() && GetSkillRangeType(GetRole()->mAttackId) > 0) OnAttack();
}

void JoyStickPanel::OnAttackUp() {
  PATCHABLE(this);
  mAtkUpIndex = 0;
  mOnKeyPress = false;
  CameraManager::Instance->RotatetoTarget();
}

void JoyStickPanel::OnAttack() {
  PATCHABLE(this);
  if (!MayPress()) return;
  RoleObject& role = *GetRole();
  HideStickRange();
  const Vector3 aim = role.SetSkillRangeStickOver();
  AnimatorComponent* animator = role.AnimatorComponent.Get();
  if (mIsCancelSkill || CameraManager::Instance->mIsCameraAnimation || !animator ||
      !role.AutoFightComponent || (!role.isCarryState() && !role.mSelfVisible))
    return;
  if (animator->isJump() || animator->isJumpEnd() || animator->isHurt() || animator->isSkill() ||
      animator->isDash())
    return;
  if ((role.isCarryState() && !role.isLiftState && !role.isLinkHideStatus) || role.CheckEmbraceStatus() ||
      role.CheckBEmbraceStatus()) {
    if (GetAttackPressTime()) Raise("LiftObjDontUseSkillEvent");
    return;
  }
  if (role.mSitDownState || role.ChangeModelState || !Control().ClientControl() ||
      Control().StopSocialcontact())
    return;
  Raise("BreakProgress");
  if (role.CantUseSkill()) return;
  if (GetSkillRangeType(role.mAttackId) > 0) role.Turn2Target(aim);
  role.IsGathering = false;
  role.SetIsTransfer(false);
  mOnKeyPress = role.mAtkPress = true;
  mAtkUpIndex = 0;
  role.AutoFightComponent->SetWait(GameData::AttackAutoFightWait());
  role.SkillComponent->StartColliderMove();
  animator->OnSocialActionEnd();
  PlayAttack(aim, true);
  if (!Control().mIsPress) role.mDisableLockIndex = 0;
  Raise("JoyStack_Start");
}

bool JoyStickPanel::GetAttackPressTime() {
  PATCHABLE(this);
  if (Time::Game() - mLastPressAttackTime <= 1) return false;
  mLastPressAttackTime = Time::Game();
  return true;
}

void JoyStickPanel::PlayAttack(const Vector3& resealePos, bool cancelAutopath) {
  PATCHABLE(this, resealePos, cancelAutopath);
  Ref<RoleObject> role = GetRole();
  if (!role) return;
  if (role->mIsCarrier) {
    LinkNpcManager* link = role->GetTargetLinkObj(role->Ident());
    if (!link || !link->self || !link->self->AnimatorComponent) return;
    if (!link->self->AnimatorComponent->isCarrierAttack())
      TestReleaseSkill(role->mAttackId, 0, resealePos, cancelAutopath);
  } else {
    TestReleaseAttack(role->mAttackId, cancelAutopath);
  }
  if (ShowUIEffect()) Flash("UpLoadAttackEffect", "UI_ZJM_Attackbuttonclick", &mAttack->GetTransform(), 0.2f);
}

void JoyStickPanel::TestReleaseAttack(int64_t skillId, bool cancelAutopath) {
  PATCHABLE(this, skillId, cancelAutopath);
  RoleObject& role = *GetRole();
  if (role.mIsArrow && !role.ChangeResource &&
      (role.AnimatorComponent->isNormalIdle() || role.AnimatorComponent->isRun()))
    role.SkillComponent->ArrowAttackCommand = true;
  if (cancelAutopath) Raise("CancelAutoPath");
  role.SkillComponent->ReleaseAttack(skillId);
}

void JoyStickPanel::SetStickState(PointerEvent& eventData, int index) {
  PATCHABLE(this, eventData, index);
  if (!mSkillStickJoy) return;
  mSkillStickJoy->OnPointerDown(eventData);
  SetStickRange(mSlots.at(index).root->LocalPosition(), index, STICK_SKILL_TYPE::NORMAL_SKILL);
}

void JoyStickPanel::SetStickRange(const Vector3& pos, int index, STICK_SKILL_TYPE skillType) {
  PATCHABLE(this, pos, index, skillType);
  mIsCancelSkill = false;
  if (skillType == STICK_SKILL_TYPE::NORMAL_SKILL)
    SetStickRangeInfomation(GetSkillRangeType(GetSkillIdByIndex(index)), pos);
  if (skillType == STICK_SKILL_TYPE::ATTACK_SKILL)
    SetStickRangeInfomation(GetSkillRangeType(GetRole()->mAttackId), pos);
}

void JoyStickPanel::SetStickRangeInfomation(int skillRangeType, const Vector3& pos) {
  PATCHABLE(this, skillRangeType, pos);
  if (skillRangeType <= 0 || !mSkillStickJoy) return;
  mSkillStickJoy->SetVisibleState(true);
  mSkillStickJoy->GetTransform().SetLocalPosition(pos);
  if (GetRole()) GetRole()->SetSkillRangeStickStart(skillRangeType);
  ShowPart(mSkillStickCancel, !PlayerPrefsManager::Instance->SkillStickCancelState());
}

void JoyStickPanel::OnDragStickRange(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr float kReach = 92, kReachBeforeCancel = 220;  // pixels
  if (!mSkillStickJoy) return;
  mSkillStickJoy->OnDrag(eventData);
  const bool cancelsByDistance = PlayerPrefsManager::Instance->SkillStickCancelState();
  const Vector3 offset(eventData.position - eventData.pressPosition, 0);
  const float share = glm::length(offset) / (cancelsByDistance ? kReachBeforeCancel : kReach);
  if (cancelsByDistance) share > 1 ? InCancelPartnerSkill() : OutCancelPartnerSkill();
  if (GetRole()) GetRole()->UpdateSkillRangeState(Normalized(offset) * std::min(share, 1.0f));
}

void JoyStickPanel::HideStickRange() {
  PATCHABLE(this);
  ShowPart(mSkillStickCancel, false);
  if (!mSkillStickJoy) return;
  mSkillStickJoy->OnUp(true);
  mSkillStickJoy->SetVisibleState(false);
}

void JoyStickPanel::InCancelPartnerSkill() {
  PATCHABLE(this);
  mIsCancelSkill = true;
  if (GetRole()) GetRole()->SetSkillRangeCancel();
}

void JoyStickPanel::OutCancelPartnerSkill() {
  PATCHABLE(this);
  mIsCancelSkill = false;
  if (GetRole()) GetRole()->CancelSkillRangeCancel();
}

void JoyStickPanel::OnDownCanelPartnerSkill() {
  PATCHABLE(this);
  mIsCancelSkill = false;
  HideStickRange();
  if (GetRole()) GetRole()->SetSkillRangeStickOver();
}

}  // namespace game
