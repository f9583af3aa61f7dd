/*
 * Turns touches on the skill buttons into released skills. A touch either begins an aim or goes
 * straight on as a press; the press is checked, its aim is read, and Accept readies the role
 * before it runs the slot's play method. The play methods for stunt, roll and anger go through
 * TestReleaseSkill, which locks the controls and then shows the aiming stick or releases the
 * skill. Automatic presses join at the play methods, so a check placed earlier doesn't hold for
 * them. Slots count from 0, but TestReleaseSkill takes numbers from 1.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/tools/GameTools.h"
#include "app/tools/ParseNumber.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "input/joystick/TouchButton.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/EffectManager.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/ISkillStep.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillRows.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "skills/tables/learning/SkillPanelRows.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

bool JoyStickPanel::MayPress() const {
  return GetRole() && mCanControl && !CheckFlyState();
}

// Dereferences the role unchecked, so the caller must have made sure that there is one.
bool JoyStickPanel::HasHandsFull() const {
  return GetRole()->isCarryState() || GetRole()->CheckEmbraceStatus() || GetRole()->CheckBEmbraceStatus();
}

// Meant for a real press, not for greying out a button: CheckSkillState raises events, may show a
// tip and can break off a running skill.
bool JoyStickPanel::MayUse(int index) {
  return CheckSkillState(index) && (GetSkillIgnoreControl(SkillIn(index)) || !GetRole()->CantUseSkill());
}

void JoyStickPanel::TouchSkill(int index, PointerEvent& eventData, Press press) {
  if (index >= kMainSlots) Control().CheckOtherPlayerInfo();
  // If BeginAim takes the touch, nothing is pressed yet; otherwise the press runs at once.
  if (!BeginAim(&eventData, index, STICK_SKILL_TYPE::NORMAL_SKILL)) (this->*press)();
}

void JoyStickPanel::PressSkill(int index, Play play) {
  constexpr int kBigSkill = 3;  // its press counts also while the panel is out of control
  if (!GetRole()) return;
  Control().CheckOtherPlayerInfo();
  if ((index == kBigSkill || mCanControl) && !CheckFlyState()) PressAimed(index, play);
}

void JoyStickPanel::PressAimed(int index, Play play) {
  // Read before the checks, so that the aim is ended even when the press is then refused.
  const std::optional<Vector3> aim = EndAimOf(mIcons.at(index).Get());
  const int64_t skillId = SkillIn(index);
  SkillInfo* granted = index == kGranted ? SkillData::GetSkillInfo(skillId) : nullptr;
  // A granted skill with mUIClick 1 skips MayUse, together with its tips and events, and needs no
  // aim: the role's own position stands in for a missing one.
  const bool unchecked = granted && granted->mUIClick == 1;
  if (!unchecked && (!MayUse(index) || !aim)) return PlayDefaultUIEffect(&Slot(index));
  const Vector3 at = aim.value_or(GetRole()->Position());
  if (GetSkillRangeType(index) > 0) GetRole()->Turn2Target(at);
  Accept(index, skillId, at, play);
}

void JoyStickPanel::OnSkill5() {
  PATCHABLE(this);
  if (!GetRole()) return;
  if (InBellBattle()) return OnLingdangSkill1();
  if (GetRole()->IsDead() || !MayPress()) return;
  // The stunt shares mSkill6Num with the roll, so neither works once it is below 1.
  if (mSkill6Num < 1 || !CheckSkillState(kStunt)) return PlayDefaultUIEffect(&Slot(kStunt));
  Accept(kStunt, GetRole()->mStuntId, GetRole()->Position(), &JoyStickPanel::PlaySkill5);
}

void JoyStickPanel::OnSkill6() {
  PATCHABLE(this);
  constexpr double kShortestGap = 0.5;
  // Drops presses that follow too fast. With presses at 10.0, 10.3 and 10.6, the second is dropped
  // without moving the mark, and the third counts because 0.6 has passed since the first.
  if (mSkill6Num < 1 || Time::SinceStart() - mLastSkill6Time < kShortestGap) return;
  // Set before the remaining checks, so a press that they refuse also starts the gap.
  mLastSkill6Time = Time::SinceStart();
  if (!GetRole() || GetRole()->IsDead() || !MayPress()) return;
  if (!CheckSkillState(kRoll) || GetRole()->CantMove() || GetRole()->AnimatorComponent->isRoll())
    return PlayDefaultUIEffect(&Slot(kRoll));
  Accept(kRoll, GetRole()->mRollId, GetRole()->Position(), &JoyStickPanel::PlaySkill6);
}

void JoyStickPanel::OnSkill11() {
  PATCHABLE(this);
  // A gauge that isn't full ignores the press silently, without the refusal effect that other
  // slots show.
  if (mAngerImg->FillAmount() < 1) return;
  Control().CheckOtherPlayerInfo();
  if (MayPress() && MayUse(kAnger))
    Accept(kAnger, SkillIn(kAnger), GetRole()->Position(), &JoyStickPanel::PlaySkill11);
}

// Expects a role and a press that has passed its checks. Gathering and transfer are ended before
// the skill plays, and the passed true makes the play method cancel the auto path.
void JoyStickPanel::Accept(int index, int64_t skillId, const Vector3& aim, Play play) {
  RoleObject& role = *GetRole();
  // Stays set until OnUnlock hears the button's release or loss.
  mOnKeyPress = true;
  role.IsGathering = false;
  role.SetIsTransfer(false);
  if (SkillInfo* skill = SkillData::GetSkillInfo(skillId))
    role.AutoFightComponent->SetWait(skill->mAutoFightWait);
  if (index != kStunt && index != kRoll) role.SkillComponent->StartColliderMove();
  (this->*play)(aim, true);
  // With mBuffSkillType 0 the granted skill works once: it is marked as used and its slot is put
  // away, after the play method has read what it needs.
  if (index == kGranted && mBuffSkillType == 0) {
    mBuffSkillUsed = true;
    SetSkill14AndAttack(false);
  }
  RaiseEvent("JoyStack_Start");
}

void JoyStickPanel::OnUnlock() {
  PATCHABLE(this);
  mOnKeyPress = false;
}

void JoyStickPanel::PlaySkill5(const Vector3& vec, bool cancelAutoPath) {
  PATCHABLE(this, vec, cancelAutoPath);
  TestReleaseSkill(GetRole()->mStuntId, kStunt + 1, vec, cancelAutoPath);
  PlaySkill5Effect();
}

void JoyStickPanel::PlaySkill6(const Vector3& vec, bool cancelAutoPath) {
  PATCHABLE(this, vec, cancelAutoPath);
  if (!GetRole()) return;
  // Asked now: during a blow or a skill the role isn't steered, but the thumb may point aside.
  const bool aside = Control().HeardWithTap() != Vector4(0);
  // Without stick input the role does mRollBackId, although the press was checked under mRollId.
  TestReleaseSkill(aside ? GetRole()->mRollId : GetRole()->mRollBackId, kRoll + 1, vec, cancelAutoPath);
  PlaySkill6Effect();
}

void JoyStickPanel::PlaySkill11(const Vector3& vec, bool cancelAutoPath) {
  PATCHABLE(this, vec, cancelAutoPath);
  TestReleaseSkill(SkillIn(kAnger), kAnger + 1, vec, cancelAutoPath);
  ClickPartnerSkillEffect(0, &mSkill11->GetTransform(), 0, true);
}

// Does nothing without a role, control or a known skill, or in flight. The number in index serves
// to place the aiming stick; the skill comes from skillId alone.
void JoyStickPanel::TestReleaseSkill(int64_t skillId, int index, const Vector3& vec, bool cancelAutoPath) {
  PATCHABLE(this, skillId, index, vec, cancelAutoPath);
  constexpr int kShortestLock = 5;  // frames
  Ref<RoleObject> role = GetRole();
  if (!role || !mCanControl || role->MoveComponent->mIsFly) return;
  Ref<SkillInfo> skill = SkillData::GetSkillInfo(skillId);
  if (!skill) return;
  mAllSkillCD = mAllSkillCDSkill;
  if (skill->mReleaseTurnRound) Control().SkillRotateXZImmediately();
  Control().mPrepareSkill = true;
  // The lock lasts at least 5 frames: a skill that gives 3 locks for 5, one that gives 12 locks
  // for 12.
  Control().SetUnControl(std::max<int>(skill->mReleaseLockFrame, kShortestLock));
  if (cancelAutoPath) RaiseEvent("CancelAutoPath");
  // A ranged skill first shows its stick over the slot and returns unreleased, with the controls
  // already locked. A call made while the stick is active falls through to the release below.
  if (skill->mReleaseRange > 0 && !IsActivated(mSkillJoy)) {
    if (index >= 1 && index <= kPartner2 + 1)
      mSkillJoy->SetAnchoredPosition(Slot(index - 1).AnchoredPosition());
    return Activate(mSkillJoy, true);
  }
  CameraManager::Instance->RotatetoTarget();
  if (skill->mSkillFuncType == SkillFuncType_Specail2) RaiseEvent("RoleSkill_ButtonUp", skillId);
  if (skill->mSkillFuncType == SkillFuncType_Normal) role->SkillComponent->ReleaseSkill(skillId, vec);
}

void JoyStickPanel::CheckReleaseSpecailSkill(int index) {
  PATCHABLE(this, index);
  SkillInfo* skill = mCanControl ? SkillData::GetSkillInfo(SkillIn(index)) : nullptr;
  if (skill && skill->mSkillFuncType == SkillFuncType_Specail2)
    RaiseEvent("RoleSkill_ButtonUp", skill->mSkillId);
}

// Says whether the slot's skill can start now, and clears the way for it. The tests without side
// effects come first, so a press that fails them interrupts nothing.
bool JoyStickPanel::CheckSkillState(int index) {
  PATCHABLE(this, index);
  constexpr int kUsableWhileBusy = 8;  // an attack type
  Ref<RoleObject> role = GetRole();
  if (!role || !role->DataObject() || !role->AnimatorComponent) return false;
  if ((index != kStunt && role->CantUseSkill()) || role->GetSocialWaitStatus() ||
      (index == kRoll && mSkill6Num < 1))
    return false;
  const int64_t id = mSkillIds.contains(index) ? mSkillIds[index] : 0;
  // The cooldown is asked before the stamina, so a cooling skill shows no stamina tip.
  if (!id || !mCDs.contains(index) || IsCooling(GetSkillIdByIndex(index)) || !CheckStamina(id) ||
      role->ChangeModelState || Control().StopSocialcontact())
    return false;
  RaiseEvent("BreakProgress");
  if (!Control().ClientControl()) return false;
  if (HasHandsFull()) {
    RaiseEvent("LiftObjDontUseSkillEvent");
    return false;
  }
  const AnimatorComponent& animator = *role->AnimatorComponent;
  // Being hurt doesn't stop the stunt, only a skill or a dash does.
  if (index == kStunt) return !animator.isSkill() && !animator.isDash();
  const bool breaksSkill = index == kRoll && animator.isSkill() && !role->CantUseSkill();
  // A roll may cut a running skill short if its current step allows that. The step is tested again
  // after the callback, which may have ended it.
  if (Ref<ISkillStep> step = breaksSkill ? EffectManager::Instance->GetRoleCurrentSkill() : nullptr;
      step && step->SkillCancel) {
    role->SkillComponent->OnSkillMovementCompleteCallback();
    if (step && step->SkillCancelTotally) RaiseEvent("Skill_Cancel", ToValue(role->Ident()));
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
  // The position of the stamina cost in the types is also that of its amount in the values. With
  // AP second and values 5 and 30, the role needs 30. A type not found, or one without a value,
  // costs nothing.
  const size_t at = std::ranges::find(types, SkillConsumeType_AP) - types.begin();
  if (at >= std::min(types.size(), skill->mConsumeValue().size()) ||
      RoleData().QueryPropInt("Stamina") >= GameTools::IntParse(skill->mConsumeValue()[at]))
    return true;
  ShowTip(TextData::GetSystemText("sys_skill_0065"));
  return false;
}

// If follow-up skills exist, they alone decide and the skill's own flag isn't read. One effect
// with the right script, reached at the current level, is enough.
bool JoyStickPanel::GetSkillIgnoreControl(int64_t skillId) {
  PATCHABLE(this, skillId);
  constexpr int kLevelAt = 2, kKeyAt = 4;  // columns
  std::vector<int64_t> passives;
  GetPassiveSkill(skillId, passives);
  if (passives.empty()) {
    SkillInfo* skill = SkillData::GetSkillInfo(skillId);
    return skill && skill->mIgnoreControl;
  }
  bool ignores = false;
  const GameSceneObj& data = RoleData();
  for (int64_t passive : passives) {
    // Passive 12 with genre 3 and tricks 4 gives 1234. The key has room for one digit of each.
    const int64_t key = passive * 100 + data.QueryPropInt("SkillGenre") * 10 + data.QueryPropInt("Tricks");
    const int row = data.FindRecordRow("skill_genre_record", kKeyAt, Var(VarType::Int64, key), 0);
    SkillInfoDataItem* info = SkillInfoData::GetSkillInfo(passive);
    if (row < 0 || !info) continue;
    const int level = data.QueryRecordInt("skill_genre_record", row, kLevelAt);
    // Split gives views into this string, so it has to outlive the loop.
    const std::string effects = info->PSEffectId;
    for (std::string_view entry : Split(effects, ';')) {
      const std::vector<std::string_view> parts = Split(entry, ',');  // a level, and an effect from there on
      // At level 3, "1,501;5,502" lets effect 501 count and skips 502.
      if (parts.size() < 2 || ParseNumber<int64_t>(parts[0]) > level) continue;
      SkillPSEffect* effect = SkillData::GetSkillPSEffectInfo(ParseNumber<int64_t>(parts[1]));
      ignores |= effect && effect->Script == "IgnoreControl";
    }
  }
  return ignores;
}

// Automatic presses skip the checks and the aim.
void JoyStickPanel::OnAutoFightSkill(const Value& obj) {
  PATCHABLE(this, obj);
  using P = JoyStickPanel;
  // Indexed by slot number, so the order must follow the slots up to kRoll.
  constexpr Play kPlays[] = {&P::PlaySkill1, &P::PlaySkill2, &P::PlaySkill3,
                             &P::PlaySkill4, &P::PlaySkill5, &P::PlaySkill6};
  const int index = obj.As<int>();
  Ref<RoleObject> role = GetRole();
  if (!role || (index != kAttack && CheckSkillInCD(index))) return;
  if (index >= 0 && index <= kRoll) return (this->*kPlays[index])(role->Position(), false);
  if (index == kPartner1) return OnUpSkill7();
  if (index == kPartner2) return OnUpSkill8();
  if (index == kAnger) return PlaySkill11(role->Position(), false);
  if (index != kAttack) return;
  const AnimatorComponent& animator = *role->AnimatorComponent;
  // A role in the middle of attack 1 to 3 isn't given a second attack; the wish is noted in
  // mAutoFightAttack instead. Arrow roles attack at once.
  if (role->mIsArrow || !(animator.isAttack1() || animator.isAttack2() || animator.isAttack3()))
    return PlayAttack(Vector3(0), false);
  mAutoFightAttack = true;
}

void JoyStickPanel::GuideFightSkill(const Value& obj) {
  PATCHABLE(this, obj);
  OnAutoFightSkill(GameTools::IntParse(obj.As<std::string>()));
}

}  // namespace game
