#include "input/fight_panel/JoyStickPanel.h"

#include "app/settings/PlayerPrefsManager.h"
#include "camera/story/StoryPlayManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "input/fight_panel/PanelParts.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/kinds/RoleObject.h"

namespace game {

bool JoyStickPanel::HasCDObj(int64_t id) const {
  PATCHABLE(this, id);
  return mCDDic.contains(id);
}

void JoyStickPanel::CreateCD(int64_t id) {
  PATCHABLE(this, id);
  SceneObject& copy = SceneObject::Copy(*mCDObj, mCDCache.Get());
  copy.SetName(fmt::format("CD_{}", id));
  copy.SetActive(true);
  Own<CDAdepter> cooldown = mCDDic[id] =
      Make<CDAdepter>(this, *Ref(RectTransform::Of(&copy.GetTransform())), id);
  cooldown->OnCoolCDEnd = {this, &JoyStickPanel::OnCoolEnd};
  Recovery(*cooldown);
}

void JoyStickPanel::StartCD(int64_t id, float _currentTime, float _endTime, float _cdAllTime) {
  PATCHABLE(this, id, _currentTime, _endTime, _cdAllTime);
  if (!HasCDObj(id)) return;
  CDAdepter& cooldown = *mCDDic[id];
  cooldown.SetCD(_currentTime, _endTime, _cdAllTime);
  if (cooldown.mSkillIndex >= 0) cooldown.SetParent(mSlots.at(cooldown.mSkillIndex).cooldown.Get());
}

void JoyStickPanel::Recovery(CDAdepter& cd) {
  PATCHABLE(this, cd);
  cd.SetParent(mCDCache.Get());
}

std::vector<Own<CDAdepter>> JoyStickPanel::SkillCooldowns() const {
  std::vector<Own<CDAdepter>> cooldowns;
  for (const auto& [id, cooldown] : mCDDic)
    if (!IsMedicine(id)) cooldowns.push_back(cooldown);
  return cooldowns;
}

void JoyStickPanel::RecoveryAll() {
  PATCHABLE(this);
  for (const Own<CDAdepter>& cooldown : SkillCooldowns()) cooldown->Recovery();
}

void JoyStickPanel::OnMainRoleClearSkillCD(const Value& obj) {
  PATCHABLE(this, obj);
  for (const Own<CDAdepter>& cooldown : SkillCooldowns()) cooldown->ClearCD();
}

bool JoyStickPanel::CheckSkillInCD(int index) {
  PATCHABLE(this, index);
  const int64_t id = GetSkillIdByIndex(index);
  return HasCDObj(id) && mCDDic.at(id)->InCD;
}

void JoyStickPanel::OnMainRoleSkillCD(const Value& obj) {
  PATCHABLE(this, obj);
  !obj.IsNothing() ? ShowCooldowns(obj, true) : ResetAllSkillCD();
}

void JoyStickPanel::OnVertufySkillCD(const Value& obj) {
  PATCHABLE(this, obj);
  if (!obj.IsNothing()) ShowCooldowns(obj, false);
}

// The cooldown is a list: its type, and in seconds now, its end and its length.
void JoyStickPanel::ShowCooldowns(const Value& cooldown, bool restarts) {
  constexpr int64_t kSharedType = 1;
  const ValueList values = cooldown.As<ValueList>();
  const std::vector<int64_t>* found = SkillData::GetSkillByCoolDownType(values.at(0).AsInt());
  if (values[0].AsInt() == kSharedType || !found || found->empty() || !GetRole()) return;
  const std::vector<int64_t> skills = *found;
  for (int64_t id : skills) {
    const int index = GetIndexBySkillId(id);
    if (id == GetRole()->mRollId || id == GetRole()->mRollBackId || GetSkillIdByIndex(index) <= 0) continue;
    if (!HasCDObj(id)) CreateCD(id);
    // Counted from 0: near the clock's end a float is too coarse for a frame's time.
    if (restarts || !mCDDic[id]->InCD)
      StartCD(id, 0, values.at(2).As<float>() - values.at(1).As<float>(), values.at(3).As<float>());
  }
  if (SkillInfo* first = SkillData::GetSkillInfo(skills.front()); restarts && first && first->mCreateAllCD)
    ResetAllSkillCD();
}

void JoyStickPanel::ResetAllSkillCD() {
  PATCHABLE(this);
  for (int index = 0; index <= kStunt; ++index) {
    const int64_t id = GetSkillIdByIndex(index);
    if (id <= 0) continue;
    if (!HasCDObj(id)) CreateCD(id);
    if (!mCDDic[id]->InCD) StartCD(id, 0, mAllSkillCD, mAllSkillCD);
  }
}

void JoyStickPanel::CheckCD() {
  PATCHABLE(this);
  for (size_t i = 0; i < mCDDic.size(); ++i)
    if (Own<CDAdepter> cooldown = mCDDic.nth(i)->second; cooldown && cooldown->InCD) cooldown->OnUpdate();
}

void JoyStickPanel::VertifyCD() {
  PATCHABLE(this);
  if (GetRole() && GetRole()->BuffComponent) GetRole()->BuffComponent->VertifySkillCD();
}

void JoyStickPanel::RefreshCooldowns() {
  if (GetRole() && GetRole()->BuffComponent) GetRole()->BuffComponent->SetSkillCD();
}

void JoyStickPanel::SetSkillCD(const Value& obj) {
  PATCHABLE(this, obj);
  if (GetRole()) Start(DelaySetSkillCD());
}

Routine JoyStickPanel::DelaySetSkillCD() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(0.1);
  RefreshCooldowns();
}

Routine JoyStickPanel::DelaySetSkillCharge() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(0.1);
  if (GetRole()) GetRole()->OnChargeChange("");
}

void JoyStickPanel::OnCoolEnd(int64_t skillId) {
  PATCHABLE(this, skillId);
  const int index = GetIndexBySkillId(skillId);
  if (index < 0 || PlayerPrefsManager::Instance->GameOptions_Quality() == "Low" ||
      StoryPlayManager::Instance->PlayCGing || mCanvasGroup->Alpha() < 1)
    return;
  if (Transform* holder = mSlots.at(index).root->FindChild("UI_cooldown"))
    Flash(fmt::format("resetEffect{}", index), "UI_cooldown", holder, 0.8f);
}

void JoyStickPanel::OnMainRoleSkillChargeNum(const Value& obj) {
  PATCHABLE(this, obj);
  const int count = obj.As<int>();
  if (count > mSkill6Num && PlayerPrefsManager::Instance->GameOptions_Quality() == "High" &&
      !StoryPlayManager::Instance->PlayCGing)
    Flash("Skill6CDEffect", "UI_ZJM_timecd_shanbi", mSkill6NumTxt->GetTransform().Parent(), 0.3f);
  mSkill6Num = count;
  mSkill6NumTxt->SetContent(std::to_string(count));
}

void JoyStickPanel::OnMainRoleSkillCharge(const Value& obj) {
  PATCHABLE(this, obj);
  constexpr int64_t kDelay = 500;  // milliseconds until the server's count comes
  if (obj.AsInt() > 0) SetSkill6Resume(obj.AsInt() + kDelay);
}

void JoyStickPanel::SetSkill6Resume(int64_t resumeTime) {
  PATCHABLE(this, resumeTime);
  if (StoryPlayManager::Instance->PlayCGing) return;
  if (!mSkill6CD) {
    mSkill6CD = Make<CDFillAmount>();
    mSkill6CD->Init(mSkill6CDImage.Get(), {this, &JoyStickPanel::FillAmountComplete});
  }
  ShowPart(mSkill6CDImage, true);
  mSkill6CDImage->SetFillAmount(0);
  const float seconds = resumeTime / 1000.0f - 0.1f;
  mSkill6CD->Play(seconds, seconds);
}

void JoyStickPanel::FillAmountComplete() {
  PATCHABLE(this);
  ShowPart(mSkill6CDImage, false);
}

}  // namespace game
