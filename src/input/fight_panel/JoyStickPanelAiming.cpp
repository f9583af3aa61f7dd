/*
 * Lets a finger aim a skill before it goes off. A press on a button whose skill has a positive
 * range type puts a range stick over that button, drags steer the range shown on the role, and
 * ending the aim yields the target point, or nothing if it was cancelled. mAiming holds the button
 * that owns the aim, and mIsCancelSkill whether letting go now would drop the skill.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/settings/PlayerPrefsManager.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "input/joystick/TouchButton.h"
#include "input/joystick/VirtualJoystick.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "skills/tables/learning/SkillPanelRows.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"

namespace game {

// Takes either a slot index (below kSlots) or a skill id. Only the slot path asks whether the role
// can act now, so 0 may mean an unaimed skill, an unknown one, or a slot that can't be used at the
// moment.
int JoyStickPanel::GetSkillRangeType(int64_t indexOrSkillId) const {
  PATCHABLE(this, indexOrSkillId);
  int64_t skillId = indexOrSkillId;
  if (indexOrSkillId < kSlots) {
    if (!GetRole() || HasHandsFull() || CheckFlyState()) return 0;
    skillId = SkillIn(int(indexOrSkillId));
  }
  SkillInfoDataItem* row = SkillInfoData::GetSkillInfo(skillId);
  return row ? row->skillRangeType : 0;
}

// An id below kSlots would be read as a slot index, so it is ruled out first; that covers the 0
// that stands for no attack skill.
bool JoyStickPanel::IsAimed(int64_t skillId) const {
  return skillId >= kSlots && GetSkillRangeType(skillId) > 0;
}

int JoyStickPanel::RangeTypeOf(int index, STICK_SKILL_TYPE kind) {
  using enum STICK_SKILL_TYPE;
  if (kind == NORMAL_SKILL) return GetSkillRangeType(index);
  if (kind == PARTNER_SKILL) return GetPartnerRangeType(Place(index).id);
  const int64_t skillId = kind == SPECIAL_SKILL ? mSpecialSkillId : GetRole() ? GetRole()->mAttackId : 0;
  return IsAimed(skillId) ? GetSkillRangeType(skillId) : 0;
}

// True means an aim has begun and the caller must hold the skill back until the lift; on false
// OnDownAttack attacks at once.
bool JoyStickPanel::BeginAim(PointerEvent* press, int index, STICK_SKILL_TYPE kind) {
  const bool counts = press || MayPress();  // nothing would end the aim of a key that doesn't
  if (!counts || RangeTypeOf(index, kind) <= 0) {
    // A stale true would make EndAimOf return nothing, and the unaimed attack that follows would
    // be dropped.
    if (!mAiming) mIsCancelSkill = false;  // the last finger's cancelling isn't this one's
    return false;
  }
  if (press && kind == STICK_SKILL_TYPE::NORMAL_SKILL) {
    SetStickState(*press, index);
  } else {
    ShowAim(press, index, kind);
  }
  return true;
}

void JoyStickPanel::SetStickState(PointerEvent& eventData, int index) {
  PATCHABLE(this, eventData, index);
  ShowAim(&eventData, index, STICK_SKILL_TYPE::NORMAL_SKILL);
}

void JoyStickPanel::ShowAim(PointerEvent* press, int index, STICK_SKILL_TYPE kind) {
  using enum STICK_SKILL_TYPE;
  // Ownership moves before the joystick is checked, so the earlier button is let go even when
  // there is no stick to show.
  GiveAimTo(press);
  if (!mSkillStickJoy) return;
  const bool inSlot = kind == NORMAL_SKILL || kind == PARTNER_SKILL;
  if (press && inSlot) mSkillStickJoy->OnPointerDown(*press);
  const Transform& button = inSlot ? Slot(kind == PARTNER_SKILL ? Place(index).slot : index)
                                   : (kind == ATTACK_SKILL ? mAttack : mThrowBtn)->GetTransform();
  SetStickRange(button.LocalPosition(), index, kind);
}

// There is one aim. The latest finger has it, and no other moves or ends it.
void JoyStickPanel::GiveAimTo(const PointerEvent* press) {
  // A key brings no event, so its aim has no owning button and mAiming becomes null.
  TouchButton* button = press && press->pressed ? press->pressed->Get<TouchButton>() : nullptr;
  const Ref<TouchButton> before = std::exchange(mAiming, button);
  if (before && before.Get() != button) before->LetGo();
}

// Where the button's press goes, unless it was cancelled. Another one's aim goes on.
std::optional<Vector3> JoyStickPanel::EndAimOf(const TouchButton* button) {
  // The role's own position stands in for a target here, and the cancel flag is ignored because it
  // belongs to the other finger. The role must exist.
  if (mAiming && mAiming.Get() != button) return GetRole()->Position();
  // Ending comes before the cancel test, so the stick is hidden for a cancelled press too.
  const Vector3 aim = EndAim();
  if (mIsCancelSkill) return std::nullopt;
  return aim;
}

// Other fingers come and go over the cancel button, too.
void JoyStickPanel::FollowCancel() {
  const PointerEvent* aim = mAiming ? mAiming->Held() : nullptr;
  if (!aim) return;
  const bool cancels = aim->hit && aim->hit->GetTransform().IsChildOf(mSkillStickCancel->GetTransform());
  // Acts only on a change, so the role is told once per crossing of the button's edge.
  if (cancels != mIsCancelSkill) cancels ? InCancelPartnerSkill() : OutCancelPartnerSkill();
}

// Its finger was taken away, or has lifted where the skill couldn't go.
void JoyStickPanel::EndAbandonedAim() {
  if (mAiming && !mAiming->Held()) OnDownCanelPartnerSkill();
}

void JoyStickPanel::SetStickRange(const Vector3& pos, int index, STICK_SKILL_TYPE skillType) {
  PATCHABLE(this, pos, index, skillType);
  mIsCancelSkill = false;
  SetStickRangeInfomation(RangeTypeOf(index, skillType), pos);
}

void JoyStickPanel::SetStickRangeInfomation(int skillRangeType, const Vector3& pos) {
  PATCHABLE(this, skillRangeType, pos);
  if (skillRangeType <= 0 || !mSkillStickJoy) return;
  mSkillStickJoy->SetVisibleState(true);
  mSkillStickJoy->GetTransform().SetLocalPosition(pos);
  if (GetRole()) GetRole()->SetSkillRangeStickStart(skillRangeType);
  // The cancel button shows only when dragging too far doesn't cancel; OnDragStickRange reads the
  // same setting.
  Activate(mSkillStickCancel, !PlayerPrefsManager::Instance->SkillStickCancelState());
}

void JoyStickPanel::OnDragStickRange(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr float kReach = 92, kReachBeforeCancel = 220;
  if (!mSkillStickJoy) return;
  mSkillStickJoy->OnDrag(eventData);
  const bool cancelsByDistance = PlayerPrefsManager::Instance->SkillStickCancelState();
  const Vector3 offset(eventData.Way(), 0);
  // A drag of 110 gives 110 / 220 = 0.5 when distance cancels, so half the range; without it, 46 /
  // 92 gives the same half.
  const float share = glm::length(offset) / (cancelsByDistance ? kReachBeforeCancel : kReach);
  // Exactly 220 still counts as aimed, 230 cancels, and coming back within reach takes the
  // cancelling back.
  if (cancelsByDistance) share > 1 ? InCancelPartnerSkill() : OutCancelPartnerSkill();
  if (GetRole()) GetRole()->UpdateSkillRangeState(Normalized(offset) * std::min(share, 1.0f));
}

void JoyStickPanel::HideStickRange() {
  PATCHABLE(this);
  // mAiming is already empty when the button is let go. mIsCancelSkill stays as it is, since
  // EndAimOf reads it afterwards.
  if (const Ref<TouchButton> aiming = std::exchange(mAiming, nullptr)) aiming->LetGo();
  if (!mSkillStickJoy) return;
  mSkillStickJoy->OnUp(true);
  mSkillStickJoy->SetVisibleState(false);
  Activate(mSkillStickCancel, false);
}

Vector3 JoyStickPanel::EndAim() {
  HideStickRange();
  return AimedPoint();
}

Vector3 JoyStickPanel::AimedPoint() {
  return GetRole() ? GetRole()->SetSkillRangeStickOver() : Vector3(0);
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
  // The point is thrown away, so the aim ends without a skill being released.
  EndAim();
}

}  // namespace game
