/*
 * Runs the cooldown displays of the skill slots and the recharging of the Charges slot. A skill's
 * display is a CDAdepter in mCDDic: CreateCD makes it under mCDCache, StartCD starts it and moves
 * it to its slot, and CheckCD advances it. Cooldown lists from events go through ShowCooldowns,
 * and when a display ends, OnCoolEnd flashes an effect that mCdList keeps for the slot. Recharging
 * has its own path: the waiting time goes to mSkill6CD, which works on mSkill6CDImage, while the
 * count arrives separately.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/log/LogManager.h"
#include "app/objects/ObjectIn.h"
#include "engine/core/classes/Collection.h"
#include "engine/scene/Routine.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "input/fight_panel/parts/CDAdepter.h"
#include "input/fight_panel/parts/CDFillAmount.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Null for any other value. A script's list is an object.
const ValueList* ListIn(const Value& value) {
  const bool isList = value.GetKind() == Value::Kind::List || ObjectIn<Collection>(value);
  return isList ? &value.AsList() : nullptr;
}

}  // namespace

bool JoyStickPanel::IsMedicine(int64_t id) {
  return id == kRedMedicineId || id == kBlueMedicineId;
}

// True for an entry that holds null as well; IsCooling and StartCD test for that themselves.
bool JoyStickPanel::HasCDObj(int64_t id) const {
  PATCHABLE(this, id);
  return mCDDic.contains(id);
}

// Replaces whatever the id had in mCDDic, so callers ask HasCDObj first. The new display waits
// under mCDCache until StartCD finds it a slot.
void JoyStickPanel::CreateCD(int64_t id) {
  PATCHABLE(this, id);
  SceneObject& copy = SceneObject::Copy(*mCDObj, mCDCache.Get());
  copy.SetName(fmt::format("CD_{}", id));
  copy.SetActive(true);
  RectTransform& place = RectOf(&copy);
  Own<CDAdepter> cooldown = Make<CDAdepter>(this, place, id);
  cooldown->OnCoolCDEnd = {this, &JoyStickPanel::OnCoolEnd};
  place.SetAnchoredPosition(Vector2(0));
  place.SetLocalScale(Vector3(1));
  mCDDic[id] = cooldown;
}

void JoyStickPanel::StartCD(int64_t id, float _currentTime, float _endTime, float _cdAllTime) {
  PATCHABLE(this, id, _currentTime, _endTime, _cdAllTime);
  const Own<CDAdepter> cooldown = mCDDic.contains(id) ? mCDDic.at(id) : nullptr;
  if (!cooldown) return;
  cooldown->SetCD(_currentTime, _endTime, _cdAllTime);
  // A display whose index has no holder in mCDs keeps its present parent.
  if (mCDs.contains(cooldown->mSkillIndex)) cooldown->SetParent(mCDs[cooldown->mSkillIndex].Get());
}

// Just moves the display back to the cache. It stays in mCDDic and can be started again.
void JoyStickPanel::Recovery(CDAdepter& cd) {
  PATCHABLE(this, cd);
  cd.SetParent(mCDCache.Get());
}

// Gives a copy without the two medicines, so resets of the skills leave the medicines' cooldowns
// running.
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

bool JoyStickPanel::IsCooling(int64_t skillId) const {
  return mCDDic.contains(skillId) && mCDDic.at(skillId) && mCDDic.at(skillId)->InCD;
}

bool JoyStickPanel::CheckSkillInCD(int index) {
  PATCHABLE(this, index);
  return IsCooling(GetSkillIdByIndex(index));
}

void JoyStickPanel::OnMainRoleSkillCD(const Value& obj) {
  PATCHABLE(this, obj);
  const ValueList* cooldown = ListIn(obj);
  // Any value that is no list means that no single cooldown is named, and the slots get the common
  // one.
  cooldown ? ShowCooldowns(*cooldown, true) : ResetAllSkillCD();
}

void JoyStickPanel::OnVertufySkillCD(const Value& obj) {
  PATCHABLE(this, obj);
  // Fills in cooldowns that the panel lacks and leaves running ones alone. Without a list it does
  // nothing, unlike OnMainRoleSkillCD.
  if (const ValueList* cooldown = ListIn(obj)) ShowCooldowns(*cooldown, false);
}

// The cooldown is a list: its type, and in seconds now, its end and its length.
void JoyStickPanel::ShowCooldowns(const ValueList& cooldown, bool restarts) {
  constexpr int64_t kSharedType = 1;
  // The shared type doesn't go through the table of skills and shows nothing here.
  if (cooldown.at(0).AsInt() == kSharedType) return;
  const std::vector<int64_t>* found = SkillData::GetSkillByCoolDownType(cooldown[0].AsInt());
  if (!found || found->empty() || !GetRole()) return;
  // Copied, so the loop doesn't depend on the table's own list while displays are made and
  // started.
  const std::vector<int64_t> skills = *found;
  for (int64_t id : skills) {
    // Rolls are left out, as are skills that sit in no slot of the panel.
    if (id == GetRole()->mRollId || id == GetRole()->mRollBackId || SkillIn(GetIndexBySkillId(id)) <= 0)
      continue;
    if (!HasCDObj(id)) CreateCD(id);
    // The values 10, 14 and 8 after the type mean that it is second 10 and the cooldown ends at
    // 14, so 4 of its 8 seconds are left.
    if (restarts || !IsCooling(id))
      StartCD(id, cooldown.at(1).As<float>(), cooldown.at(2).As<float>(), cooldown.at(3).As<float>());
  }
  // The type's first skill speaks for all of them. The common cooldown comes last, so the ones
  // just started count as running and aren't replaced by it.
  SkillInfo* first = restarts ? SkillData::GetSkillInfo(skills.front()) : nullptr;
  if (first && first->mCreateAllCD) ResetAllSkillCD();
}

void JoyStickPanel::ResetAllSkillCD() {
  PATCHABLE(this);
  for (int index = 0; index <= kStunt; ++index) {
    const int64_t id = GetSkillIdByIndex(index);
    if (id <= 0) continue;
    if (!HasCDObj(id)) CreateCD(id);
    // Starts at 0 and ends at mAllSkillCD, but only where nothing is running, so a longer cooldown
    // isn't cut short.
    if (!IsCooling(id)) StartCD(id, 0, mAllSkillCD, mAllSkillCD);
  }
}

void JoyStickPanel::CheckCD() {
  PATCHABLE(this);
  // Goes by position and reads the size anew at each step, holding its own reference, so entries
  // may come and go during OnUpdate.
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
  // The role may have gone during the wait. RefreshCooldowns asks for it again, so the check in
  // SetSkillCD isn't enough.
  RefreshCooldowns();
}

Routine JoyStickPanel::DelaySetSkillCharge() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(0.1);
  if (GetRole()) GetRole()->OnChargeChange("");
}

// Flashes the slot for 0.8 seconds when its skill is ready. This is skipped at low quality, in a
// cutscene and while the panel is partly transparent.
void JoyStickPanel::OnCoolEnd(int64_t skillId) {
  PATCHABLE(this, skillId);
  constexpr float kSeconds = 0.8f;
  if (QualityIs("Low")) return;
  const int index = GetIndexBySkillId(skillId);
  if (InCutscene() || (mCanvasGroup && mCanvasGroup->Alpha() < 1)) return;
  const Ref<Transform> holder = index < 0 ? nullptr : Slot(index).FindChild("UI_cooldown");
  // Loaded once for a slot and then kept. A failed load stores nothing, so the next cooldown to
  // end asks again.
  if (holder && !mCdList.contains(index))
    UIEffectManager::GetUIEffect("UI_cooldown",
                                 GameObjectDelegate(this,
                                                    [this, index, holder](SceneObject* go) {
                                                      if (!go) return;
                                                      Activate(holder, false);
                                                      Activate(go, false);
                                                      mCdList[index] = go;
                                                    }),
                                 holder.Get(), false, false);
  // A freshly loaded effect has been stored hidden by the callback, and is switched on here if it
  // has already come.
  if (mCdList.contains(index)) {
    Activate(holder, true);
    Activate(mCdList[index], true);
  }
  const std::string timer = fmt::format("resetEffect{}", index);
  // The earlier timer has to stop first, or it would hide the new flash too soon.
  mHeldEffects.Stop(timer);
  mHeldEffects.Start(timer, kSeconds, {this, &JoyStickPanel::OnCoolEndReSet}, {index});
}

void JoyStickPanel::OnCoolEndReSet(const ValueList& args) {
  PATCHABLE(this, args);
  const int index = args.at(0).As<int>();
  mHeldEffects.Forget(fmt::format("resetEffect{}", index));
  if (mCdList.contains(index)) Activate(mCdList[index], false);
}

void JoyStickPanel::OnMainRoleSkillChargeNum(const Value& obj) {
  PATCHABLE(this, obj);
  const int count = obj.As<int>();
  // Compared before the new count is stored: 1 to 2 plays the effect, 2 to 1 doesn't.
  if (count > mSkill6Num && QualityIs("High"))
    LoadEffect(UI_ZJM_timecd_shanbi, &Charges(), &JoyStickPanel::LoadSkill6CDEffectComplete, Value(0.3f));
  mSkill6Num = count;
  LogManager::LogError("OnMainRoleSkillChargeNum:", count);
  if (mSkill6NumTxt) mSkill6NumTxt->SetContent(std::to_string(count));
}

void JoyStickPanel::LoadSkill6CDEffectComplete(SceneObject* go, const Value& obj) {
  PATCHABLE(this, go, obj);
  if (go) go->GetTransform().SetLocalPosition({-35.2f, -9.5f, 0});
  // In a cutscene the effect is destroyed at once. Otherwise the tag, 0.3 seconds, says how long
  // it stays.
  InCutscene() ? UIEffectManager::DestoryEffect(go) : Start(DelayDestroySkill6CDEffect(obj.As<float>(), go));
}

Routine JoyStickPanel::DelayDestroySkill6CDEffect(float t, Ref<SceneObject> go) {
  PATCHABLE_ROUTINE(this, t, go);
  co_await Seconds(t);
  UIEffectManager::GiveBack(go);
}

void JoyStickPanel::OnMainRoleSkillCharge(const Value& obj) {
  PATCHABLE(this, obj);
  constexpr int64_t kDelay = 500;  // milliseconds until the server's count comes
  if (obj.AsInt() > 0) SetSkill6Resume(obj.AsInt() + kDelay);
}

void JoyStickPanel::SetSkill6Resume(int64_t resumeTime) {
  PATCHABLE(this, resumeTime);
  if (InCutscene()) return;
  // Made at the first use and kept, because OnFrame updates it from then on.
  if (!mSkill6CD) {
    mSkill6CD = Make<CDFillAmount>();
    mSkill6CD->Init(mSkill6CDImage.Get(), {this, &JoyStickPanel::FillAmountComplete});
  }
  Activate(mSkill6CDImage, true);
  mSkill6CD->Stop();
  mSkill6CDImage->SetFillAmount(0);
  // A wait of 2000 ms arrives here as 2500 and becomes 2.5 - 0.1 = 2.4 seconds.
  const float seconds = resumeTime / 1000.0f - 0.1f;
  mSkill6CD->Play(seconds, seconds);
}

void JoyStickPanel::FillAmountComplete() {
  PATCHABLE(this);
  Activate(mSkill6CDImage, false);
}

}  // namespace game
