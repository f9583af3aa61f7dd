/*
 * Shows the role's buffs on the panel: as a row of icons with a description on press, and as
 * stars, glows and one shared effect on the skill slots. The handlers copy the list of buffs and
 * compare their table rows with the skills in the slots. Effects arrive by callback and are kept
 * in mSkillUIEffectDic by skill id and in mSkillUIBuffEffectDic by slot, one to a key. A glow may
 * also have a timer named after its skill, so effect and timer have to be dropped together.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Nearly.h"
#include "engine/core/text/FillPattern.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "input/fight_panel/FightPanelSteps.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/IBuff.h"
#include "skills/tables/BuffInfo.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "ui/main/BuffRow.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/tweens/UGUITweenFill.h"
#include "units/kinds/RoleObject.h"

namespace game {

namespace {

// Starting and removing the timer both build its name here, so that they agree: skill 42 gives
// "DelayDestroyUIEffect42".
std::string SkillEffectTimer(int64_t skillId) {
  return fmt::format("DelayDestroyUIEffect{}", skillId);
}

BuffComponent* BuffsOf(const Ref<RoleObject>& role) {
  return role ? role->BuffComponent.Get() : nullptr;
}

// A copy, of those that have their rows.
BuffComponent::Buffs RunningBuffs(const Ref<RoleObject>& role) {
  // The role must have a BuffComponent, so callers ask BuffsOf first. After the filter, loops over
  // the result can read mBuffInfo without a test.
  BuffComponent::Buffs buffs = role->BuffComponent->GetAllBuffList();
  std::erase_if(buffs, [](const Own<IBuff>& buff) { return !buff || !buff->mBuffInfo; });
  return buffs;
}

// The effect on all of the first three slots: the last that a buff names.
std::string SharedEffect(const BuffComponent::Buffs& buffs) {
  std::string effect;
  // Buffs naming "A", nothing and "B" give "B". If none names an effect, the result is empty,
  // which callers take as a reason to clear.
  for (const Own<IBuff>& buff : buffs)
    if (!buff->mBuffInfo->mUI123Effect.empty()) effect = buff->mBuffInfo->mUI123Effect;
  return effect;
}

}  // namespace

// ---- The row of icons. An icon's slot is named after its buff's unique id.

void JoyStickPanel::OnRoleBuffChange(const Value& obj) {
  PATCHABLE(this, obj);
  Activate(mBuffDesc, false);
  if (!BuffsOf(GetRole())) return;
  const BuffComponent::Buffs buffs = BuffsOf(GetRole())->GetAllFightBuff();
  // The slots set the limit, not the buffs: with 8 slots and 3 buffs, slots 3 to 7 get null, and
  // buffs beyond the last slot aren't shown.
  for (size_t i = 0; i < mRoleBuffCDArr.size(); ++i) {
    BuffRow::ShowIn(*mRoleBuffArr.at(i), *mRoleBuffCDArr[i], *mRoleBuffLayerArr.at(i),
                    i < buffs.size() ? buffs[i].Get() : nullptr, {this, &JoyStickPanel::OnPressBuff});
    // Whatever hiding a slot has set off, its cooldown stands still.
    if (i >= buffs.size()) mRoleBuffCDArr.at(i)->Stop();
  }
}

void JoyStickPanel::OnDisConnectBuffClear() {
  PATCHABLE(this);
  // Ends at the first missing cooldown, so slots behind a gap stay as they are.
  for (size_t i = 0; i < mRoleBuffCDArr.size() && mRoleBuffCDArr[i]; ++i) {
    Activate(&ParentOf(mRoleBuffCDArr[i]), false);
    mRoleBuffCDArr.at(i)->Stop();
    mRoleBuffLayerArr.at(i)->SetContent("");
  }
}

void JoyStickPanel::OnPressBuff(SceneObject* go, bool press) {
  PATCHABLE(this, go, press);
  constexpr int64_t kRewardBonusBuff = 61067012;
  constexpr float kAboveSlot = 60;
  // Letting go of the icon hides the description again.
  if (!press || !go) return Activate(mBuffDesc, false);
  IBuff* buff = BuffRow::BuffAt(*go, GetRole().Get());
  if (!buff) return;
  // This buff's text depends on a property of the role that may change, so it is built anew at
  // each press. A value of 0.257 becomes 25.7 and is cut to 25.
  if (buff->mBuffId == kRewardBonusBuff)
    buff->BuffDesc =
        FillPattern(TextData::GetText("Buff_Des_61067012"),
                    ValueList{ToWhole(std::trunc(RoleData().QueryPropFloat("RewardBouns") * 100)), "%"});
  const float width = BuffRow::Describe(*mBuffDesc, ParentOf(go), *buff);
  // Moved left by its own width, which is known only after Describe has filled it.
  mBuffDesc->SetAnchoredPosition({-width, kAboveSlot});
}

// ---- What buffs put on the slots of the skills that they strengthen

void JoyStickPanel::OnShowRoleBuffSkillUI(const Value& obj) {
  PATCHABLE(this, obj);
  const bool show = obj.As<bool>();
  if (!BuffsOf(GetRole())) return;
  const BuffComponent::Buffs buffs = RunningBuffs(GetRole());
  std::string shared;
  for (int index = 0; index < kMainSlots; ++index) {
    const int64_t skillId = GetSkillIdByIndex(index);
    if (!GetSkillStudy(skillId)) continue;
    MarkBuffedSlot(index, skillId, buffs, show);
    // The shared effect needs at least one learned skill in the main slots; otherwise it stays
    // empty and is cleared below.
    if (skillId != 0) shared = SharedEffect(buffs);
  }
  // Goes through a copy, because DropSkillEffect removes entries from mSkillUIEffectDic during the
  // loop.
  for (const auto& [skillId, effect] : std::unordered_map(mSkillUIEffectDic)) {
    const int index = GetIndexBySkillId(skillId);
    if (index < 0 || index >= kMainSlots) DropSkillEffect(skillId);  // its genre has gone
  }
  show && !shared.empty() ? PlaySkillBuffUIEffect(shared) : ClearSkill123BuffUIEffect();
}

// Sets the stars and the glow of one slot. If several buffs name the skill for stars, the last
// one's layers stand. With show false no glow starts, but one that a buff still calls for is left
// running.
void JoyStickPanel::MarkBuffedSlot(int index, int64_t skillId, const std::vector<Own<IBuff>>& buffs,
                                   bool show) {
  constexpr int kMarks = 4;
  Ref<Transform> marks = GetSkillBuffTransByIndex(index);
  if (skillId == 0) return Activate(marks, false);
  bool marked = false, glows = false;
  for (const Own<IBuff>& buff : buffs) {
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
  Activate(marks, marked);
  if (!glows) DropSkillEffect(skillId);
}

// The timer is removed along with the effect, or it would later end a newer glow of the same
// skill.
void JoyStickPanel::DropSkillEffect(int64_t skillId) {
  if (DropEffect(mSkillUIEffectDic, skillId))
    TimerManager::Instance->RemoveTimer(SkillEffectTimer(skillId), true);
}

void JoyStickPanel::PlaySkillUIEffect(int64_t skillId, float time) {
  PATCHABLE(this, skillId, time);
  if (!ShowUIEffect()) return;
  // The old glow goes before the new one is asked for, since the arrival keeps whatever is already
  // stored for the skill.
  DropSkillEffect(skillId);
  SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  if (!skill || skill->mUIEffect.empty()) return;
  const int index = GetIndexBySkillId(skillId);
  // A skill outside the first kMarkedSlots slots gets its effect without a parent.
  LoadEffect(skill->mUIEffect, index >= 0 && index < kMarkedSlots ? &Slot(index) : nullptr,
             &JoyStickPanel::LoadSkillUIEffectComplete, ValueList{skillId, time}, false);
}

void JoyStickPanel::LoadSkillUIEffectComplete(SceneObject* go, const Value& obj) {
  PATCHABLE(this, go, obj);
  constexpr float kShortestTime = 0.5f;
  const ValueList request = obj.As<ValueList>();
  // If two loads for one skill overlap, the first to arrive stays and the second is given back.
  if (!mSkillUIEffectDic.emplace(request.at(0).AsInt(), go).second) UIEffectManager::GiveBack(go);
  // With a time of 0.5 or less there is no timer, and the glow stays until DropSkillEffect takes
  // it away.
  if (const float time = request.at(1).As<float>(); time > kShortestTime)
    TimerManager::Instance->AddOnceTimer(SkillEffectTimer(request[0].AsInt()), time,
                                         {this, &JoyStickPanel::DelayDestroyUIEffect}, {request[0]});
}

void JoyStickPanel::DelayDestroyUIEffect(const ValueList& args) {
  PATCHABLE(this, args);
  TimerManager::Instance->RemoveTimer(SkillEffectTimer(args.at(0).AsInt()));
  DropEffect(mSkillUIEffectDic, args.at(0).AsInt());
}

void JoyStickPanel::OnShowRoleBuffSkill123UI(const Value& obj) {
  PATCHABLE(this, obj);
  if (!BuffsOf(GetRole())) return;
  const std::string shared = SharedEffect(RunningBuffs(GetRole()));
  // A role with ChangeResource set loses the shared effect even if a buff names one.
  shared.empty() || GetRole()->ChangeResource ? ClearSkill123BuffUIEffect() : PlaySkillBuffUIEffect(shared);
}

// A slot that already has an effect is passed over, so another name shows there only after
// ClearSkill123BuffUIEffect.
void JoyStickPanel::PlaySkillBuffUIEffect(const std::string& effectName) {
  PATCHABLE(this, effectName);
  for (int index = 0; index < kMarkedSlots; ++index) {
    const int64_t skillId = GetSkillIdByIndex(index);
    if (GetSkillStudy(skillId) && !mSkillUIBuffEffectDic.contains(index) && skillId != 0 &&
        !effectName.empty())
      LoadEffect(effectName, &Slot(index), &JoyStickPanel::LoadSkillBuffUIEffectComplete, ValueList{index});
  }
}

void JoyStickPanel::LoadSkillBuffUIEffectComplete(SceneObject* go, const Value& obj) {
  PATCHABLE(this, go, obj);
  if (!mSkillUIBuffEffectDic.emplace(obj.As<ValueList>().at(0).As<int>(), go).second)
    UIEffectManager::GiveBack(go);
}

void JoyStickPanel::ClearSkill123BuffUIEffect() {
  PATCHABLE(this);
  for (int index = 0; index < kMarkedSlots; ++index) DropEffect(mSkillUIBuffEffectDic, index);
}

// The glows follow show, but the stars are hidden either way and come back when MarkBuffedSlot
// next runs.
void JoyStickPanel::ShowBuffUIEffect(bool show) {
  PATCHABLE(this, show);
  for (const auto& [skillId, effect] : std::unordered_map(mSkillUIEffectDic)) Activate(effect, show);
  for (int index = 0; index < kMarkedSlots; ++index) Activate(GetSkillBuffTransByIndex(index), false);
}

}  // namespace game
