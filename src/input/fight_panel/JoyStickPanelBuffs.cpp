#include "input/fight_panel/JoyStickPanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/Nearly.h"
#include "engine/core/text/FillPattern.h"
#include "engine/ui/graphics/Text.h"
#include "input/fight_panel/PanelParts.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/IBuff.h"
#include "skills/tables/BuffInfo.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "ui/widgets/tweens/UGUITweenFill.h"
#include "units/kinds/RoleObject.h"

namespace game {

namespace {

const std::string kSkillEffectTimer = "DelayDestroyUIEffect";  // one for all skills

BuffComponent* BuffsOf(const Ref<RoleObject>& role) {
  return role ? role->BuffComponent.Get() : nullptr;
}

// A copy, of those that have their rows.
BuffComponent::Buffs RunningBuffs(const Ref<RoleObject>& role) {
  BuffComponent::Buffs buffs = role->BuffComponent->GetAllBuffList().value_or(BuffComponent::Buffs());
  std::erase_if(buffs, [](const Own<IBuff>& buff) { return !buff || !buff->mBuffInfo; });
  return buffs;
}

}  // namespace

// ---- The row of icons. An icon's slot is named after its buff's unique id.

void JoyStickPanel::OnRoleBuffChange(const Value& obj) {
  PATCHABLE(this, obj);
  ShowPart(mBuffDesc, false);
  if (!BuffsOf(GetRole())) return;
  const BuffComponent::Buffs buffs = BuffsOf(GetRole())->GetAllFightBuff();
  for (size_t i = 0; i < mRoleBuffCDArr.size(); ++i) {
    UGUITweenFill& timeLeft = *mRoleBuffCDArr[i];
    SceneObject& slot = ParentOf(&timeLeft).GetSceneObject();
    timeLeft.Stop();
    slot.SetActive(i < buffs.size());
    if (i >= buffs.size()) continue;
    const IBuff& buff = *buffs[i];
    if (!buff.mIcon.empty()) mRoleBuffArr.at(i)->SetImagePath(ResourcesDefine::mBuffIconPath + buff.mIcon);
    timeLeft.ShowCDImage(buff.ShowTime);
    if (buff.ShowTime) timeLeft.Play(buff.ContinueTime, buff.ExcuteTime());
    slot.SetName(std::to_string(buff.mUnitId));
    mRoleBuffLayerArr.at(i)->SetContent(buff.Lay > 1 ? std::to_string(buff.Lay) : "");
    UGUIEventListener::Get(mRoleBuffArr.at(i)->GetSceneObject()).onPress = {this,
                                                                            &JoyStickPanel::OnPressBuff};
  }
}

void JoyStickPanel::OnDisConnectBuffClear() {
  PATCHABLE(this);
  for (size_t i = 0; i < mRoleBuffCDArr.size() && mRoleBuffCDArr[i]; ++i) {
    ShowPart(&ParentOf(mRoleBuffCDArr[i]), false);
    mRoleBuffCDArr.at(i)->Stop();
    mRoleBuffLayerArr.at(i)->SetContent("");
  }
}

void JoyStickPanel::OnPressBuff(SceneObject* go, bool press) {
  PATCHABLE(this, go, press);
  constexpr int64_t kRewardBonusBuff = 61067012;
  if (!press) return ShowPart(mBuffDesc, false);
  Transform& slot = ParentOf(go);
  BuffComponent* buffs = BuffsOf(GetRole());
  IBuff* buff = buffs ? buffs->HasBuffByUnit(GameTools::LongParse(slot.GetSceneObject().Name())) : nullptr;
  if (!buff || buff->BuffDesc.empty()) return;
  if (buff->mBuffId == kRewardBonusBuff)
    buff->BuffDesc =
        FillPattern(TextData::GetText("Buff_Des_61067012"),
                    ValueList{ToWhole(std::trunc(RoleData().QueryPropFloat("RewardBouns") * 100)), "%"});
  DescribeBuff(*buff, slot);
}

void JoyStickPanel::DescribeBuff(IBuff& buff, Transform& slot) {
  constexpr float kWrapWidth = 250, kNameMargin = 60, kNameHeight = 37, kLineHeight = 16, kAboveSlot = 60;
  constexpr Vector2 kTimePlace{12.5f, -32.7f}, kPadding{40, 36};
  auto child = [&](const char* name) { return Widgets::At<Text>(mBuffDesc.Get(), name); };
  Text &name = *child("BuffName"), &description = *child("BuffDesc"), &time = *child("BuffTime");
  ShowPart(mBuffDesc, true);
  RectOf(&description).SetSizeDelta({kWrapWidth, 20});
  description.SetHorizontalOverflow(Text::Overflow::Wrap);
  ShowPart(&time, buff.ShowTime);
  name.SetContent(buff.BuffName);
  description.SetContent(buff.BuffDesc);
  time.SetContent(buff.GetTimeStr());
  mBuffDesc->SetParent(&slot, false);

  const float nameWidth = name.PreferredWidth() + kNameMargin;
  const float width =
      std::max({nameWidth, std::min(description.PreferredWidth(), kWrapWidth), time.PreferredWidth()});
  const float height = description.PreferredHeight() + time.PreferredHeight() + name.PreferredHeight();
  RectOf(&time).SetAnchoredPosition(kTimePlace - Vector2(0, description.PreferredHeight() - kLineHeight));
  RectOf(mBuffDesc->FindChild("_Bg")).SetSizeDelta({nameWidth, kNameHeight});
  RectOf(mBuffDesc->FindChild("Bg")).SetSizeDelta(Vector2(width, height) + kPadding);
  mBuffDesc->SetAnchoredPosition({-width, kAboveSlot});
}

// ---- What buffs put on the slots of the skills that they strengthen

void JoyStickPanel::OnShowRoleBuffSkillUI(const Value& obj) {
  PATCHABLE(this, obj);
  const bool show = obj.As<bool>();
  if (!BuffsOf(GetRole())) return;
  bool anySkill = false;
  for (int index = 0; index < kMainSlots; ++index) {
    const int64_t skillId = GetSkillIdByIndex(index);
    if (!GetSkillStudy(skillId)) continue;
    MarkBuffedSlot(index, show);
    anySkill |= skillId != 0;
  }
  const std::string shared = show && anySkill ? SharedBuffEffect() : "";
  shared.empty() ? ClearSkill123BuffUIEffect() : PlaySkillBuffUIEffect(shared);
}

void JoyStickPanel::MarkBuffedSlot(int index, bool show) {
  constexpr int kMarks = 4;
  const int64_t skillId = GetSkillIdByIndex(index);
  Ref<Transform> marks = GetSkillBuffTransByIndex(index);
  if (skillId == 0) return ShowPart(marks, false);
  bool marked = false, glows = false;
  for (const Own<IBuff>& buff : RunningBuffs(GetRole())) {
    const BuffInfo& row = *buff->mBuffInfo;
    if (row.mUIStarSkillId == skillId) {
      marked = true;
      if (marks) ShowMarks(*marks, buff->Lay, kMarks);
    }
    if (row.mUIEffectSkillId1 == skillId || row.mUIEffectSkillId2 == skillId) {
      glows = true;
      if (show) PlaySkillUIEffect(skillId, buff->ContinueTime);
    }
  }
  ShowPart(marks, marked);
  if (!glows) DropSkillEffect(skillId);
}

void JoyStickPanel::DropSkillEffect(int64_t skillId) {
  if (DropEffect(mSkillUIEffectDic, skillId)) TimerManager::Instance->RemoveTimer(kSkillEffectTimer);
}

void JoyStickPanel::PlaySkillUIEffect(int64_t skillId, float time) {
  PATCHABLE(this, skillId, time);
  if (!ShowUIEffect()) return;
  DropSkillEffect(skillId);
  SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (!skill || skill->mUIEffect.empty()) return;
  const int index = GetIndexBySkillId(skillId);
  LoadEffect(skill->mUIEffect, index >= 0 && index < kMarkedSlots ? &Slot(index) : nullptr,
             &JoyStickPanel::LoadSkillUIEffectComplete, ValueList{skillId, time}, false);
}

void JoyStickPanel::LoadSkillUIEffectComplete(SceneObject* go, const Value& obj) {
  PATCHABLE(this, go, obj);
  constexpr float kShortestTime = 0.5f;
  const ValueList request = obj.As<ValueList>();
  if (!mSkillUIEffectDic.emplace(request.at(0).AsInt(), go).second) UIEffectManager::DestoryEffect(go);
  if (const float time = request.at(1).As<float>(); time > kShortestTime)
    TimerManager::Instance->AddOnceTimer(kSkillEffectTimer, time,
                                         {this, &JoyStickPanel::DelayDestroyUIEffect}, {request[0]});
}

void JoyStickPanel::DelayDestroyUIEffect(const ValueList& args) {
  PATCHABLE(this, args);
  TimerManager::Instance->RemoveTimer(kSkillEffectTimer);
  DropEffect(mSkillUIEffectDic, args.at(0).AsInt());
}

// The effect on all of the first three slots: the last that a buff names.
std::string JoyStickPanel::SharedBuffEffect() const {
  std::string effect;
  for (const Own<IBuff>& buff : RunningBuffs(GetRole()))
    if (!buff->mBuffInfo->mUI123Effect.empty()) effect = buff->mBuffInfo->mUI123Effect;
  return effect;
}

void JoyStickPanel::OnShowRoleBuffSkill123UI(const Value& obj) {
  PATCHABLE(this, obj);
  if (!BuffsOf(GetRole())) return;
  const std::string shared = GetRole()->ChangeResource ? "" : SharedBuffEffect();
  shared.empty() ? ClearSkill123BuffUIEffect() : PlaySkillBuffUIEffect(shared);
}

void JoyStickPanel::PlaySkillBuffUIEffect(const std::string& effectName) {
  PATCHABLE(this, effectName);
  for (int index = 0; index < kMarkedSlots && !effectName.empty(); ++index) {
    const int64_t skillId = GetSkillIdByIndex(index);
    if (skillId != 0 && GetSkillStudy(skillId) && !mSkillUIBuffEffectDic.contains(index))
      LoadEffect(effectName, &Slot(index), &JoyStickPanel::LoadSkillBuffUIEffectComplete, ValueList{index});
  }
}

void JoyStickPanel::LoadSkillBuffUIEffectComplete(SceneObject* go, const Value& obj) {
  PATCHABLE(this, go, obj);
  if (!mSkillUIBuffEffectDic.emplace(obj.As<ValueList>().at(0).As<int>(), go).second)
    UIEffectManager::DestoryEffect(go);
}

void JoyStickPanel::ClearSkill123BuffUIEffect() {
  PATCHABLE(this);
  for (int index = 0; index < kMarkedSlots; ++index) DropEffect(mSkillUIBuffEffectDic, index);
}

void JoyStickPanel::ShowBuffUIEffect(bool show) {
  PATCHABLE(this, show);
  for (const auto& [skillId, effect] : std::unordered_map(mSkillUIEffectDic)) ShowPart(effect, show);
  for (int index = 0; index < kMarkedSlots; ++index) ShowPart(GetSkillBuffTransByIndex(index), false);
}

}  // namespace game
