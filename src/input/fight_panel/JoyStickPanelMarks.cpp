/*
 * Marks the slots in answer to events: bans while the role cannot cast or is hurt, highlights for
 * follow-up skills, and effects on skills that help against a boss's cast. An offered follow-up is
 * stored under the id of the bar's skill, highlighted, and taken out again when UseFollowUp
 * releases it. Break effects load asynchronously, so mBreakStarting and the count of casts decide
 * whether a late one is still wanted.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "actions/animator/AnimatorComponent.h"
#include "engine/scene/Routine.h"
#include "engine/ui/RectTransform.h"
#include "input/fight_panel/FightPanelSteps.h"
#include "input/joystick/TouchButton.h"
#include "net/values/ObjID.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/tweens/UGUITweenColor.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void JoyStickPanel::OnRoleUseSkillChange(const Value& obj) {
  PATCHABLE(this, obj);
  if (!UnitObjectManager::RoleData()) return;
  const bool cantCast = GetRole()->CantUseSkill();
  for (int index = 0; index < kSlots; ++index) {
    // Potions follow CantUseItem instead, further down.
    if (index == kRedMedicine || index == kBlueMedicine) continue;
    Transform& ban = *mBanList.at(index);
    // SetPartnerBanStatus is asked first for the stunt and the roll as well. If it returns false,
    // those two still keep their ban as it is.
    if (!SetPartnerBanStatus(ban) && index != kStunt && index != kRoll) Activate(&ban, cantCast);
  }
  const bool cantDrink = GetRole()->CantUseItem();
  for (int index : {kRedMedicine, kBlueMedicine}) Activate(mBanList.at(index), cantDrink);
}

void JoyStickPanel::OnMainRoleHpHurt(const Value& obj) {
  PATCHABLE(this, obj);
  Ref<UGUITweenColor> blood = obj.As<bool>() ? mBloodDeadImage : mBloodImage;
  Activate(blood, true);
  blood->Reset();
}

// While the role is hurt, only the stunt and the roll get it out.
void JoyStickPanel::OnMainRoleBeHurt(const Value& obj) {
  PATCHABLE(this, obj);
  if (InBellBattle() || !GetRole() || !GetRole()->AnimatorComponent) return;
  const bool hurt = obj.As<bool>();
  RectTransform& stunt = Slot(kStunt);
  // Acts on a change alone, so further blows while the role is hurt do not replay the effect or
  // lay out the stunt button again.
  if (hurt != IsActivated(&stunt)) {
    if (hurt) {
      PlaySkill5Effect();
      Activate(mSkill5, true);
      SetScale(mTSkill5CD, 0.64f);
      stunt.SetLocalPosition({-372.6f, 167.1f, 0});
      SetScale(&stunt, 1.53f);
    }
    ShowSlot(kStunt, hurt);
    ShowSlot(kRoll, !isNoRollBtn);
  }
  if (!hurt) {
    ShowAttack();
    return OnRoleUseSkillChange({});  // a silence may outlast the blow
  }
  // Outside the check for a change, so each blow puts the bans back if something lifted them
  // meanwhile.
  for (int index = 0; index < kSlots; ++index) {
    Transform& ban = *mBanList.at(index);
    if (!IsOneOf(index, {kStunt, kRoll, kRedMedicine, kBlueMedicine})) Activate(&ban, true);
  }
}

// The offer is a list: the bar's skill, its follow-up and the target.
void JoyStickPanel::OnRoleMutiSkill(const Value& arg) {
  PATCHABLE(this, arg);
  const ValueList offer = arg.As<ValueList>();
  // Keeps the target twice, as the latest one and under the bar's skill. An offer of 101, 205 and
  // a target makes 205 the follow-up of 101 and highlights the slot of 101.
  mMutiIdent = mMutiTargets[offer[0].AsInt()] = offer.at(2).As<ObjID>();
  mMutiSkillId[offer[0].AsInt()] = offer[1].AsInt();
  SetSkillHigh(offer[0].AsInt());
}

Transform* JoyStickPanel::GetSkillHigh(int64_t skillId) const {
  PATCHABLE(this, skillId);
  const int index = GetIndexBySkillId(skillId);
  // A skill that is not on the bar or sits beyond the main slots has no highlight, and callers get
  // null.
  return index >= 0 && index < kMainSlots ? Slot(index).FindChild("High") : nullptr;
}

void JoyStickPanel::SetSkillHigh(int64_t skillId) {
  PATCHABLE(this, skillId);
  Transform* highlight = GetSkillHigh(skillId);
  if (!highlight) return;
  Activate(highlight, true);
  // The index is in range here, since GetSkillHigh found a highlight. Each main slot has its own
  // entry, so highlights run out independently.
  mHighEnds.at(size_t(GetIndexBySkillId(skillId))).Start(*this, DelayHideHigh(highlight));
}

Routine JoyStickPanel::DelayHideHigh(Ref<Transform> t) {
  PATCHABLE_ROUTINE(this, t);
  co_await Seconds(3);
  // Hides the highlight alone; the stored follow-up remains until HideSkillHigh erases it.
  Activate(t, false);
}

void JoyStickPanel::HideSkillHigh(int64_t skillId) {
  PATCHABLE(this, skillId);
  Activate(GetSkillHigh(skillId), false);
  mMutiSkillId.erase(skillId);
}

void JoyStickPanel::UseFollowUp(int index) {
  const int64_t skillId = SkillIn(index);
  if (!mMutiSkillId.contains(skillId)) return;
  // Read before HideSkillHigh, which erases the entry. The target stays in mMutiTargets and can be
  // read afterwards.
  const int64_t followUp = mMutiSkillId[skillId];
  HideSkillHigh(skillId);
  ClientBattleManager::Instance().ReleaseSkill(GetRole().Get(), followUp, mMutiTargets[skillId]);
}

// Marks the skills that help to break the boss's cast.
void JoyStickPanel::OnBossBreakSkillStart(const Value& obj) {
  PATCHABLE(this, obj);
  mBreakStarting = true;
  // Casts can overlap, so they are counted: after two starts, the first end leaves the marks and
  // the second removes them.
  ++mCastsToBreak;
  for (const auto& [index, id] : tsl::ordered_map(mSkillIds)) {
    SkillInfo* skill = SkillData::GetSkillInfo(id);
    if (!skill || skill->mSkillAddLayer <= 0) continue;
    DropEffect(mBossSkillBreakEffectDic, index);
    if (Transform* button = GetSkillTransByIndex(index))
      LoadEffect("UI_CJ_selected", button, &JoyStickPanel::LoadBossSkillBreakEffectComplete, index);
  }
}

void JoyStickPanel::LoadBossSkillBreakEffectComplete(SceneObject* go, const Value& obj) {
  PATCHABLE(this, go, obj);
  // The cast may have ended while the effect was loading, and then it goes straight back.
  if (!mBreakStarting) return UIEffectManager::GiveBack(go);
  // Two loads for one slot may both arrive, so the earlier effect is dropped before the new one
  // takes its place.
  DropEffect(mBossSkillBreakEffectDic, obj.As<int>());
  mBossSkillBreakEffectDic[obj.As<int>()] = go;
}

void JoyStickPanel::OnBossBreakSkillEnd(const Value& obj) {
  PATCHABLE(this, obj);
  mCastsToBreak = std::max(mCastsToBreak - 1, 0);  // it may have begun before the panel was there
  if (mCastsToBreak > 0) return;
  mBreakStarting = false;
  for (const auto& [index, mark] : std::exchange(mBossSkillBreakEffectDic, {}))
    UIEffectManager::GiveBack(mark);
}

}  // namespace game
