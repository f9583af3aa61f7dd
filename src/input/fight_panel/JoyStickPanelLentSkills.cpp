/*
 * Runs the buttons whose skills are lent to the role: throwing what it carries, getting off a
 * carrier, the squad's skill and a skill granted by a buff. Changes of properties and buffs arrive
 * as events, which set the skill id, the icon and the visibility of the button concerned. The
 * throw, the granted skill and the plain attack compete for room, and ShowAttack settles that from
 * which of the buttons are active, so it must run after any change to mThrowBtn or mTSkill14. The
 * buff part also remembers which buff granted the skill and whether it was used, so that a
 * reconnect does not grant it twice.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/core/text/Text.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "input/fight_panel/FightPanelSteps.h"
#include "input/joystick/TouchButton.h"
#include "input/role_control/RoleControlManager.h"
#include "net/messages/CustomHeader.h"
#include "net/values/ObjID.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/IBuff.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/BuffInfo.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "ui/panels/PanelSteps.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcItem.h"

namespace game {

// ---- Throwing what the role carries

void JoyStickPanel::OnCarryObjChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  CarryObjOperate();
}

void JoyStickPanel::CarryObjOperate() {
  PATCHABLE(this);
  constexpr uint8_t kLifted = 1, kPickedUp = 3;
  const ObjID carried = RoleData().QueryPropObject("CarryObject");
  // An empty hand clears the throw. A carried object whose unit or table row is not found, or
  // whose CarryType is another, leaves the button as it was.
  if (carried.IsNull()) return SetSpecialSkill(false, SpecialSkillType::None, 0);
  IUnitObject* unit = UnitObjectManager::Instance->FindUnitObject(carried);
  NpcItem* row = unit ? NpcData::GetNpcItem(unit->ConfigId()) : nullptr;
  if (row && IsOneOf(row->CarryType, {kLifted, kPickedUp}))
    SetSpecialSkill(true, SpecialSkillType::ThrowSkill, row->SpecialSkillId);
}

void JoyStickPanel::SetSpecialSkill(bool status, SpecialSkillType type, int64_t skillId) {
  PATCHABLE(this, status, type, skillId);
  const bool isSet = type != SpecialSkillType::None && type == mSpecialSkillType;
  // A second call with the type already set is ignored, even with another skill id, so the throw
  // has to be cleared before a new one can be set. Turning it off is not held back by these
  // checks.
  if (status && (isSet || !SkillInfoData::GetSkillInfo(skillId))) return;
  Activate(mThrowBtn, status);
  // Reads the active state of mThrowBtn, so it has to come after the line above.
  ShowAttack();
  mSpecialSkillType = status ? type : SpecialSkillType::None;
  mSpecialSkillId = status ? skillId : 0;
  if (status) LoadIcon(skillId, kThrow);
}

void JoyStickPanel::OnDownThrowBtn(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // If BeginAim declines, the throw happens on the press. Otherwise OnUpEventThrowBtn throws on
  // release, provided the skill is an aimed one.
  if (!BeginAim(&eventData, 0, STICK_SKILL_TYPE::SPECIAL_SKILL)) OnThrow();
}

void JoyStickPanel::OnUpEventThrowBtn() {
  PATCHABLE(this);
  if (IsAimed(mSpecialSkillId)) OnThrow();
}

void JoyStickPanel::OnThrow() {
  PATCHABLE(this);
  constexpr int kLockFrames = 5, kLetGo = 12;
  if (!UnitObjectManager::RoleData()) return;
  RoleObject& role = *GetRole();
  const std::optional<Vector3> aim = EndAimOf(mThrowBtn.Get());
  const bool aimed = IsAimed(mSpecialSkillId);
  // Without an aim nothing is thrown and the button stays, so the role still has its throw.
  if (!aim) return;
  Activate(mThrowBtn, false);
  ShowAttack();
  if (aimed) role.Turn2Target(*aim);
  RaiseEvent("ThrowObj");
  Control().SetUnControl(kLockFrames);
  role.Stop();
  // An aimed skill goes to the chosen spot with an empty target id, after the role has turned
  // there. The other kind is released by the role's own component.
  if (aimed) {
    ClientBattleManager::Instance().ReleaseSkillWithParams(&role, *aim, mSpecialSkillId, ObjID());
  } else {
    role.SkillComponent->ReleaseSkill(mSpecialSkillId, *aim);
  }
  // For a lifted object or a hidden linked one the server is also told what was let go and which
  // way the role faces, in radians. The flags are cleared so that the message is not sent again
  // for the next throw.
  if (role.isLiftState || role.isLinkHideStatus) {
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GLOBAL_EVENT_NPC, kLetGo,
                            RoleData().QueryPropObject("CarryObject"),
                            glm::radians(ToEuler(role.Rotation()).y));
    role.isLiftState = role.isLinkHideStatus = false;
  }
  // Stays last, because it resets mSpecialSkillId, which the release above still needs.
  SetSpecialSkill(false, SpecialSkillType::None, 0);
}

// ---- Riding a carrier

void JoyStickPanel::SetCarrierSkill() {
  PATCHABLE(this);
  if (!GetRole()) return;
  const IUnitObject* carrier = Carrier();
  // On a carrier the panel takes the skills of the carrier's model. Otherwise the null below takes
  // the get-off button away.
  if (carrier && GetRole()->mIsCarrier) return OnRoleChangeResource(carrier->ModelId);
  SetTakeOffSkillImage(nullptr);
}

void JoyStickPanel::SetTakeOffSkillImage(ChangeRoleData* data) {
  PATCHABLE(this, data);
  const int64_t skillId = data ? data->TakeOffSkill : 0;
  // An id without a skill row changes nothing. The get-off button and the enemy lock button
  // otherwise swap, so that one of them is hidden while the other shows.
  if (skillId && !SkillInfoData::GetSkillInfo(skillId)) return;
  ShowSafely(mTTakeOff, skillId != 0);
  ShowSafely(mEnemyLockChangeBtn, skillId == 0);
  if (skillId) LoadIcon(skillId, kTakeOff);
}

void JoyStickPanel::OnDownTakeOff() {
  PATCHABLE(this);
  SendGetOffCarMsg();
}

// Sends the request and leaves the button alone. Nothing is sent while the role waits on a social
// action or has no carrier.
void JoyStickPanel::SendGetOffCarMsg() {
  PATCHABLE(this);
  if (!GetRole() || GetRole()->GetSocialWaitStatus()) return;
  if (const IUnitObject* carrier = Carrier())
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_CARRIER_MSG, int(CarrierOperateType::GetOff),
                            carrier->Ident());
}

bool JoyStickPanel::CheckGetOffCarrier(int64_t skillId) const {
  PATCHABLE(this, skillId);
  const std::string& found = GameData::GetGameData("GetOffTheCar");
  if (IsAbsent(found)) return false;
  const std::string skills = found;  // which a script may change meanwhile
  // Compares whole numbers and not text: in "101,102" the id 102 is found, while 10 is not,
  // although both entries begin with it.
  return std::ranges::any_of(Split(skills, ','), [=](std::string_view id) {
    return GameTools::LongParse(std::string(id)) == skillId;
  });
}

// ---- The squad's skill in a world war

void JoyStickPanel::WorldWarSquadTypeChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  constexpr int kScouts = 1, kHealers = 2;
  if (!UnitObjectManager::RoleData()) return;
  const int squad = RoleData().QueryPropByte("WorldWarSquadType");
  // Any other squad hides the slot. A missing setting, in contrast, returns further down and
  // leaves the slot as it is.
  if (squad != kScouts && squad != kHealers) return ShowSlot(kSquad, false);
  const std::string& skill =
      GameData::GetGameData(squad == kHealers ? "VantorCureSkillId" : "VantorFeelSkillId");
  if (IsAbsent(skill)) return;
  ShowSlot(kSquad, true);
  SetSkill13Icon(GameTools::LongParse(skill));
}

void JoyStickPanel::SetSkill13Icon(int64_t skillId) {
  PATCHABLE(this, skillId);
  // OnBossBreakSkillStart walks mSkillIds too, so the squad's skill is considered for its marks.
  mSkillIds[kSquad] = skillId;
  LoadIcon(skillId, kSquad);
}

// ---- The skill that a buff grants

void JoyStickPanel::OnRoleAddBuff(const Value& obj) {
  PATCHABLE(this, obj);
  if (!obj) return;
  IBuff& buff = obj.As<IBuff>();
  const bool cameAgain = buff.mUnitId == mGrantingBuff;  // with the role, after a lost connection
  // A new buff is passed on regardless. The one already remembered is passed on again just when
  // its skill is unused and the role has no other shape, so a reconnect does not give back a spent
  // skill.
  if (!cameAgain || !(mBuffSkillUsed || ShapeNow())) AddBuffSkill(buff);
}

void JoyStickPanel::OnRoleRemoveBuff(const Value& obj) {
  PATCHABLE(this, obj);
  if (obj) RemoveBuffSkill(obj.As<IBuff>());
}

void JoyStickPanel::AddBuffSkill(IBuff& buff) {
  PATCHABLE(this, buff);
  const Own<BuffInfo> row = buff.mBuffInfo;
  // Buffs without a special skill stop here, which lets callers pass on whatever buff they have.
  if (!row || !row->mSpecialSkillId) return;
  SetSkill14Icon(row->mSpecialSkillId);
  mBuffSkillType = row->mSpecialSkillType;
  mGrantingBuff = buff.mUnitId;
  // A fresh grant replaces the previous one, so the mark of use starts over with it.
  mBuffSkillUsed = false;
}

void JoyStickPanel::RemoveBuffSkill(IBuff& buff) {
  PATCHABLE(this, buff);
  if (buff.mUnitId == mGrantingBuff) mGrantingBuff = 0;
  if (!buff.mBuffInfo || !buff.mBuffInfo->mSpecialSkillId || !IsActivated(mTSkill14)) return;
  // Hides the button even if another buff granted the skill. ShowBuffSkill then grants from the
  // remaining buffs, and it would return at once if the button were still active.
  SetSkill14AndAttack(false);
  mBuffSkillType = 0;
  ShowBuffSkill(&buff);
}

// Of those that were on before the panel came, while the role had another shape, or beside the one that ends.
void JoyStickPanel::ShowBuffSkill(const IBuff* ending) {
  if (mBuffSkillUsed || IsActivated(mTSkill14) || ShapeNow() || !GetRole() || !GetRole()->BuffComponent)
    return;
  // Goes through the whole list, so with several granting buffs the last one decides the skill.
  // The ending buff is left out because the list may still hold it.
  for (const Own<IBuff>& buff : BuffComponent::Buffs(GetRole()->BuffComponent->GetAllBuffList()))
    if (buff && buff.Get() != ending) AddBuffSkill(*buff);
}

void JoyStickPanel::SetSkill14Icon(int64_t skillId) {
  PATCHABLE(this, skillId);
  mSkillIds[kGranted] = skillId;
  SetSkill14AndAttack(true);
  LoadIcon(skillId, kGranted, true);
  if (ShowUIEffect())
    LoadEffect(mSpecialEffectName, mTSkill14.Get(), &JoyStickPanel::LoadSpecialEffectComplete);
}

void JoyStickPanel::LoadSpecialEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  // Gives back the effect that was there before, so loading twice does not leave two. A failed
  // load keeps the old one.
  if (go) UIEffectManager::GiveBack(std::exchange(mSpecialEffect, go));
}

void JoyStickPanel::SetSkill14AndAttack(bool flag) {
  PATCHABLE(this, flag);
  if (!flag) UIEffectManager::GiveBack(std::exchange(mSpecialEffect, nullptr));
  SwitchOn(mTSkill14, flag);
  ShowAttack();
}

// The attack, which some shapes lack, gives way to a skill that a buff grants, and both to a throw.
void JoyStickPanel::ShowAttack() {
  const bool throws = IsActivated(mThrowBtn);
  const ChangeRoleData* shape = ShapeNow();
  // Hidden by scale and not switched off, so that mTSkill14 stays active during a throw. The next
  // line and ShowBuffSkill rely on that state to know that a skill is granted.
  ShowByScale(mTSkill14, !throws && !InBellBattle());
  SwitchOn(mAttack, !throws && !IsActivated(mTSkill14) && (!shape || shape->Attack01));
}

}  // namespace game
