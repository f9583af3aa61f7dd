#include "input/fight_panel/JoyStickPanel.h"

#include "app/settings/PlayerPrefsManager.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "features/partners/tables/PartnerSkillData.h"
#include "input/joystick/TouchButton.h"
#include "input/joystick/VirtualJoystick.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "skills/tables/learning/SkillPanelRows.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"

namespace game {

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

bool JoyStickPanel::IsAimed(int64_t skillId) const {
  return skillId >= kSlots && GetSkillRangeType(skillId) > 0;
}

void JoyStickPanel::SetStickState(PointerEvent& eventData, int index) {
  PATCHABLE(this, eventData, index);
  AimFromSlot(eventData, index, STICK_SKILL_TYPE::NORMAL_SKILL);
}

void JoyStickPanel::AimFromSlot(PointerEvent& eventData, int index, STICK_SKILL_TYPE skillType) {
  if (!mSkillStickJoy) return;
  mSkillStickJoy->OnPointerDown(eventData);
  const RectTransform& slot = ParentOf(&ParentOf(&eventData.hit->GetTransform()));  // the hit icon's
  SetStickRange(slot.LocalPosition(), index, skillType);
}

void JoyStickPanel::SetStickRange(const Vector3& pos, int index, STICK_SKILL_TYPE skillType) {
  PATCHABLE(this, pos, index, skillType);
  using enum STICK_SKILL_TYPE;
  auto aim = [&](const auto* skill) {
    if (skill) SetStickRangeInfomation(skill->skillRangeType, pos);
  };
  mIsCancelSkill = false;
  if (skillType == NORMAL_SKILL) aim(SkillInfoData::GetSkillInfo(SkillIn(index)));
  if (skillType == PARTNER_SKILL) aim(PartnerSkillData::GetPartnerSkill(Place(index).id));
  if (skillType == SPECIAL_SKILL) aim(SkillInfoData::GetSkillInfo(mSpecialSkillId));
  if (skillType == ATTACK_SKILL) aim(SkillInfoData::GetSkillInfo(GetRole()->mAttackId));
}

void JoyStickPanel::SetStickRangeInfomation(int skillRangeType, const Vector3& pos) {
  PATCHABLE(this, skillRangeType, pos);
  if (skillRangeType <= 0 || !mSkillStickJoy) return;
  mSkillStickJoy->SetVisibleState(true);
  mSkillStickJoy->GetTransform().SetLocalPosition(pos);
  if (GetRole()) GetRole()->SetSkillRangeStickStart(skillRangeType);
  Activate(mSkillStickCancel, !PlayerPrefsManager::Instance->SkillStickCancelState());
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
  EndAim();
}

}  // namespace game
