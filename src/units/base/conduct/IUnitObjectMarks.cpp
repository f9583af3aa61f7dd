/*
 * Takes changes of a unit's name, level, team, guild and fighting state from its mirrored object,
 * keeps copies in fields, and passes them to the label over its head, to events and to the unit
 * manager. Handlers read the property afresh instead of getting the value with the call, and skip
 * the label when there is none. The leader's mark is shared work: OnLeaderChanged, OnPkOpponent
 * and the OnPKStatusChange that takes an object all set it, and the role's mRoleLeaderID remembers
 * whose mark must change when the role leaves its team.
 */
#include "actions/fighting/AutoFightComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/timing/TimerManager.h"
#include "config/texts/TextData.h"
#include "platform/reporting/Analytics.h"
#include "platform/reporting/QXUploadInfoCollector.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/HUDRole.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"

namespace game {

namespace {

using LabelKind = HUDManager::HUDType;

// The two looks of the leader's mark: for the role's own team, and for another.
constexpr int kOwnLeader = 1, kOtherLeader = 2;
// The answers of TeamPlayerType.
constexpr int kStranger = 1, kTeamMate = 2, kTeamLeader = 3;

// Used by the handlers whose property isn't copied to a field: the change matters only because the
// manager has to refresh its units.
void ApplyPlayerLimit() {
  UnitObjectManager::Instance->FreshUnitEmptyRes();
}

// The test for a positive leader matters: a unit with both ids at 0 would otherwise count as its
// own leader.
bool Leads(const IUnitObject& unit) {
  const int64_t leader = MirrorOf(unit).QueryPropInt64("LeaderID");
  return leader > 0 && leader == MirrorOf(unit).QueryPropInt64("RGuid");
}

// The label takes name and position in one call, so a change of either sends both.
void ShowGuild(const IUnitObject& unit) {
  const GameSceneObj& object = MirrorOf(unit);
  if (unit.HudComponent)
    unit.HudComponent->ChangeGuild(object.QueryPropString("GuildName"), object.QueryPropInt("GuildPosition"));
}

}  // namespace

void IUnitObject::OnChangeSFCamp(const std::string& propName) {
  PATCHABLE(this, propName);
  // Without a mirrored object the last known camp stays.
  if (mDataObject) mSFCamp = mDataObject->QueryPropByte("SFCamp");
  if (!AsRole()) return;
  // The role's camp bears on how the other players stand to it, so a change of it makes the
  // players run their own handler too.
  UnitObjectManager::Instance->ForEachUnit([&](IUnitObject& unit) {
    if (PlayerObject* player = unit.AsPlayer()) player->OnChangeSFCamp(propName);
  });
}

// This and the handlers below down to OnGuildGuidChange copy one property each and do nothing
// else. They expect mDataObject to be set.
void IUnitObject::OnGroupPKCampChange(const std::string& propName) {
  PATCHABLE(this, propName);
  GroupPKCamp = mDataObject->QueryPropByte("GroupPKCamp");
}

void IUnitObject::OnTeamPKCampChange(const std::string& propName) {
  PATCHABLE(this, propName);
  TeamPKCamp = mDataObject->QueryPropByte("TeamPKCamp");
}

void IUnitObject::OnPKModelChange(const std::string& propName) {
  PATCHABLE(this, propName);
  PKModel = mDataObject->QueryPropByte("PKModel");
}

void IUnitObject::OnPKOpponentChange(const std::string& propName) {
  PATCHABLE(this, propName);
  PKOpponent = mDataObject->QueryPropInt64("PKOpponent");
}

void IUnitObject::OnRGuidChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RGuid = mDataObject->QueryPropInt64("RGuid");
}

void IUnitObject::OnTeamProtectChange(const std::string& propName) {
  PATCHABLE(this, propName);
  TeamProtect = mDataObject->QueryPropInt("TeamProtect");
}

void IUnitObject::OnTeamIDChange(const std::string& propName) {
  PATCHABLE(this, propName);
  TeamID = mDataObject->QueryPropInt("TeamID");
}

void IUnitObject::OnGuildProtectChange(const std::string& propName) {
  PATCHABLE(this, propName);
  GuildProtect = mDataObject->QueryPropInt("GuildProtect");
}

void IUnitObject::OnGuildGuidChange(const std::string& propName) {
  PATCHABLE(this, propName);
  GuildGuid = mDataObject->QueryPropInt64("GuildGuid");
}

// The guid meant is that of TeamFollowRGUID, not the unit's own, which OnRGuidChange keeps.
void IUnitObject::GetGuid() {
  PATCHABLE(this);
  if (mDataObject) mFollowGuid = mDataObject->QueryPropInt64("TeamFollowRGUID");
}

void IUnitObject::OnForceChange(const std::string& propName) {
  PATCHABLE(this, propName);
  Force = mDataObject->QueryPropInt("Force");
  // Only an NPC's name takes its color from this; for other units just the field changes.
  if (HudComponent && AsNpc()) HudComponent->ChangeNameColorByProperty();
}

void IUnitObject::OnPKStatusChange(const std::string& propName) {
  PATCHABLE(this, propName);
  constexpr float kRetrySeconds = 0.5f;
  PKStatus = mDataObject->QueryPropByte("PKStatus");
  if (AsRole()) RaiseEvent(ClientEventDefine::RolePKStatesChange);
  if (!IsPlayer) return;
  // The label may not exist yet when the status arrives. Then the handler runs again every half
  // second until it finds one, and the success removes a retry that is still pending. Each run
  // reads the status afresh, so a late label shows the current one.
  if (HUD* label = HUDManager::Instance->GetHUDByOwner(this)) {
    label->UpdateInfomation();
    return TimerManager::Instance->RemoveTimer(LabelRetryTimer(), true);
  }
  TimerManager::Instance->AddOnceTimer(
      LabelRetryTimer(), kRetrySeconds,
      {this, [this, propName](const ValueList&) { OnPKStatusChange(propName); }});
}

// Holds the unit's ident, so units don't cancel each other's retries, and gives adding and
// removing the same name.
std::string IUnitObject::LabelRetryTimer() const {
  return "updateHUD" + mIdent.ToString();
}

void IUnitObject::OnLevelChange(const std::string& propName) {
  PATCHABLE(this, propName);
  Level = mDataObject->QueryPropInt("Level");
  // Only the player's own level goes to the reporting services.
  if (!AsRole()) return;
  Analytics::Attribute("af_level_achieved", {{"af_level", std::to_string(Level)}});
  QXUploadInfoCollector::Instance().UploadRoleInfo("levelUp");
}

void IUnitObject::OnNameChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // Stored before the check for a label, so a unit without one still knows its name.
  XName = mDataObject->QueryPropString("Name");
  if (!HudComponent) return;  // which also counts out of view
  // A role marked by PlayerTemp shows a stock name. This must come before the label is told, which
  // gets Name() after XName is final.
  if (AsRole() && mDataObject->QueryPropInt("PlayerTemp") == 1) XName = TextData::GetText(kNamelessHero);
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->OnChangeNameSuccess(Name());
  HudComponent->UpdateInfomation();
}

void IUnitObject::OnHpChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // The label gets the ratio, not the health itself.
  if (HudComponent) HudComponent->UpdateHp(mDataObject->QueryPropInt("HpRatio"));
}

void IUnitObject::OnBannerChange(const std::string& propName) {
  PATCHABLE(this, propName);
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->ChangeBannerId(mDataObject->QueryPropInt("Banner"));
}

void IUnitObject::OnStudentNameChange(const std::string& propName) {
  PATCHABLE(this, propName);
  ApplyPlayerLimit();
}

void IUnitObject::OnMarryNameChange(const std::string& propName) {
  PATCHABLE(this, propName);
  ApplyPlayerLimit();
}

void IUnitObject::OnComradeTeamGuidChange(const std::string& propName) {
  PATCHABLE(this, propName);
  ApplyPlayerLimit();
}

void IUnitObject::OnForceStateChange(const std::string& propName) {
  PATCHABLE(this, propName);
  ApplyPlayerLimit();
}

void IUnitObject::OnLinkStateChange(const std::string& propName) {
  PATCHABLE(this, propName);
  ApplyPlayerLimit();
}

void IUnitObject::OnInChaseChange(const std::string& propName) {
  PATCHABLE(this, propName);
  ApplyPlayerLimit();
}

void IUnitObject::OnPKStatusChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->UpdatePKMode();
  // A unit that still has a team is done here. What follows takes back the marks of a team that
  // was left.
  if (!mDataObject || mDataObject->QueryPropInt("TeamID") != 0) return;
  if (HudComponent) HudComponent->IsLeader(false, kOwnLeader);
  RoleObject* role = AsRole();
  // Only the role remembers a leader, and an id below 1 means that there is none to reset.
  if (!role || role->mRoleLeaderID < 1) return;
  // Looked up before the id is cleared two lines on. The unit may be null when the leader isn't
  // around, but the id is still cleared.
  IUnitObject* formerLeader = UnitObjectManager::Instance->FindUnitObjectByRGuid(role->mRoleLeaderID);
  UnitObjectManager::Instance->RemoveTeamPlayerStatus(role->mRoleLeaderID);
  role->mRoleLeaderID = 0;
  if (formerLeader && formerLeader->HudComponent)
    formerLeader->HudComponent->IsLeader(Leads(*formerLeader), kOtherLeader);
}

void IUnitObject::OnPKModelChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  int mode = mDataObject->QueryPropByte("PKModel");
  // Only mode 0 raises the event and only mode 1 shows the sign; other modes hide the sign and
  // raise nothing.
  if (mode == 0) RaiseEvent(ClientEventDefine::MainPanel_OhterPlayerPKInfoMsg, ToValue(mIdent));
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->ShowPK(mode == 1);
}

void IUnitObject::OnEvilValueChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->UpdatePKMode();
}

void IUnitObject::OnRMForceChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  using State = ClientConstDefine::RM_FORCE_STATE;
  if (!mDataObject || !UnitObjectManager::Role()) return;
  // Stored before the range check, so a state outside NONE to FIGHT is kept in the field but
  // leaves the label as it is.
  mRMForce = mDataObject->QueryPropInt("RMForce");
  auto state = State(mRMForce);
  if (!IsPlayer || !HudComponent || state < State::NONE || state > State::FIGHT) return;
  // Guild comes before state: a member of the role's guild gets the team label even in FIGHT.
  if (UnitObjectManager::Instance->CheckIsSameGuild(*Ref(UnitObjectManager::Role()), *this)) {
    HudComponent->ChangeTeam(LabelKind::TEAM_PLAYER, true);
  } else {
    HudComponent->ChangeTeam(state == State::FIGHT ? LabelKind::ENEMY_PLAYER : LabelKind::PLAYER,
                             state == State::FIGHT);
  }
}

void IUnitObject::OnRealSexChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!mDataObject) return;
  mRoleRealSex = mDataObject->QueryPropByte("RealSex");
  // The event carries the new value and is raised for the role alone.
  if (IsRole) RaiseEvent(ClientEventDefine::RoleRealSexChange, mRoleRealSex);
}

void IUnitObject::OnRoleTitleChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (HudComponent) HudComponent->ChangeTitle();
}

void IUnitObject::OnLeaderChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  GameSceneObj* roleData = UnitObjectManager::RoleData();
  if (!mDataObject || !roleData) return;
  // Kept for all units, with or without a label, since the role's part below needs it too.
  mLeaderID = mDataObject->QueryPropInt64("LeaderID");
  int64_t guid = mDataObject->QueryPropInt64("RGuid");
  bool leads = guid == mLeaderID;
  bool isOwn = guid == roleData->QueryPropInt64("RGuid");
  if (HudComponent) {
    // If the role's guid is 7, a unit with guid and leader both 7 is the role leading, with the
    // own look. One with 9 and 9 leads another team and gets the other look. One with 8 and 9
    // leads nobody, and its mark goes off.
    HudComponent->IsLeader(leads, leads && !isOwn ? kOtherLeader : kOwnLeader);
    // A leader of 0 means no team, so the label also falls back to the plain kind for the role or
    // for a player.
    if (mLeaderID == 0) {
      HudComponent->IsLeader(false, kOwnLeader);
      HudComponent->ChangeTeam(isOwn ? LabelKind::ROLE : LabelKind::PLAYER, true);
    }
  }
  if (!AsRole()) return;
  // The role is a member, so the mark goes on its leader's unit, if that is around.
  if (!leads) {  // also when the role hears of its team only after this
    IUnitObject* leader = UnitObjectManager::Instance->FindUnitObjectByRGuid(mLeaderID);
    if (leader && leader->HudComponent) {
      leader->HudComponent->ChangeTeam(LabelKind::TEAM_PLAYER, false);
      leader->HudComponent->IsLeader(true, kOwnLeader);
    }
  }
  // A 0 isn't stored, because OnPKStatusChange still needs the old id to find the former leader,
  // and clears it itself.
  if (mLeaderID > 0) AsRole()->mRoleLeaderID = mLeaderID;
}

void IUnitObject::OnChangeGuildName(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ShowGuild(*this);
}

void IUnitObject::OnChangeGuildPosition(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ShowGuild(*this);
}

void IUnitObject::OnPkOpponent(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!mDataObject || !HudComponent) return;
  GameSceneObj* roleData = UnitObjectManager::RoleData();
  int64_t opponent = mDataObject->QueryPropInt64("PKOpponent");
  // The unit names the role as its opponent: with a role guid of 7, a PKOpponent of 7 makes it an
  // enemy and takes its leader's mark away. An opponent of 0 or any other guid goes on to the team
  // standing.
  if (opponent > 0 && roleData && opponent == roleData->QueryPropInt64("RGuid")) {
    HudComponent->IsLeader(false, AsRole() ? kOwnLeader : kOtherLeader);
    return HudComponent->ChangeTeam(AsRole() ? LabelKind::ROLE : LabelKind::ENEMY_PLAYER, true);
  }
  HudComponent->SetType(LabelKind::NONE);  // an enemy's label would refuse the change
  // Needs a start value, because TeamPlayerType leaves it untouched for a plain member of another
  // team.
  bool isLeader = false;
  int standing = TeamPlayerType(*this, isLeader);
  HudComponent->IsLeader(isLeader, standing == kStranger ? kOtherLeader : kOwnLeader);
  // The role is asked for first, since it can also be its own team mate or leader and would then
  // get the wrong label.
  LabelKind kind = AsRole()                ? LabelKind::ROLE
                   : standing != kStranger ? LabelKind::TEAM_PLAYER
                                           : LabelKind::PLAYER;
  HudComponent->ChangeTeam(kind, true);
}

// With the role's leader at 7, a target with leader 7 and guid 7 gives 3 and sets isLeader. Leader
// 7 and guid 8 gives 2, leader 9 and guid 9 gives 1 but still sets isLeader, and leader 0 gives 1
// and clears it.
int IUnitObject::TeamPlayerType(IUnitObject& targetUnit, bool& isLeader) {
  PATCHABLE(this, targetUnit, isLeader);
  GameSceneObj* roleData = UnitObjectManager::RoleData();
  // Without role data the leader counts as 0, and the tests below then stop before they use
  // roleData.
  int64_t leader = roleData ? targetUnit.mDataObject->QueryPropInt64("LeaderID") : 0;
  bool leads = leader >= 1 && leader == targetUnit.mDataObject->QueryPropInt64("RGuid");
  bool isMate = leader >= 1 && leader == roleData->QueryPropInt64("LeaderID");
  if (leads || isMate || leader < 1) isLeader = leads;  // of another team's member it says nothing
  return !isMate ? kStranger : leads ? kTeamLeader : kTeamMate;
}

void IUnitObject::OnOtherPlayerInfoChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // The event only says whose data changed, so a listener has to fetch the values by the ident.
  RaiseEvent(ClientEventDefine::MainPanel_OhterPlayerInfoMsg, ToValue(mIdent));
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->UpdateRiskTitle();
}

void IUnitObject::OnOtherPlayerLevelChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  OnOtherPlayerInfoChange(sceneObj);
  RaiseEvent(ClientEventDefine::MainPanel_OhterPlayerInfoMsg, ToValue(mIdent));
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->UpdatePKMode();
}

void IUnitObject::OnAdventureBookChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!mDataObject) return;
  // Set before the label is updated, so the field is current if the label reads it.
  RiskLevel = mDataObject->QueryPropInt("AdventureBookDivision");
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->UpdateRiskTitle();
}

void IUnitObject::OnPlayerHPChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // Health itself isn't sent, just whose it is. The label's bar is fed by OnHpChange instead.
  if (mDataObject) RaiseEvent(ClientEventDefine::MainPanel_OhterPlayerInfoMsg, ToValue(mIdent));
}

void IUnitObject::OnPlayerMPChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  RaiseEvent(ClientEventDefine::MainPanel_OhterPlayerInfoMsg, ToValue(mIdent));
  GameSceneObj* roleData = UnitObjectManager::RoleData();
  // Asks only whether the role has a team, not whether this unit is in it, so the listener has to
  // match the guid that it gets.
  if (mDataObject && roleData && roleData->QueryPropInt("TeamID") >= 1)
    RaiseEvent(ClientEventDefine::UpdatePlayerMP, mDataObject->QueryPropInt64("RGuid"));
}

void IUnitObject::SetPKFlag(bool flag) {
  PATCHABLE(this, flag);
  pkFlag = flag;
  if (HudComponent) HudComponent->ChangeTeam(LabelKind::ENEMY_PLAYER, true);
}

// The field set here differs by its first letter from GroupPKCamp, which follows the property; the
// same goes for teamPKCamp below.
void IUnitObject::SetgroupPKCampFlag(int camp) {
  PATCHABLE(this, camp);
  groupPKCamp = camp;
}

void IUnitObject::SetTeamPKCampFlag(int camp) {
  PATCHABLE(this, camp);
  teamPKCamp = camp;
}

// Sets the mark in the look of the role's own team, whichever unit it is called on.
void IUnitObject::IsLeader(bool val) {
  PATCHABLE(this, val);
  if (HudComponent) HudComponent->IsLeader(val, kOwnLeader);
}

void IUnitObject::ChangeTeam(int type) {
  PATCHABLE(this, type);
  // Any type but 0 counts as a team mate, so 1 and 2 give the same label.
  if (HudComponent) HudComponent->ChangeTeam(type != 0 ? LabelKind::TEAM_PLAYER : LabelKind::PLAYER, true);
}

void IUnitObject::FightRelationChange(int state) {
  PATCHABLE(this, state);
  if (HudComponent) HudComponent->ChangeProperty(state);
}

bool IUnitObject::AutoFight() const {
  PATCHABLE(this);
  // A unit without the component never fights by itself, so the answer is false.
  return AutoFightComponent && AutoFightComponent->AutoFight();
}

// Has the form of a callback with arguments but reads none. It only raises the flag, and calling
// it again changes nothing.
void IUnitObject::WaitRedCallback(const ValueList& args) {
  PATCHABLE(this, args);
  waitRedCDCallback = true;
}

void IUnitObject::WaitBlueCallback(const ValueList& args) {
  PATCHABLE(this, args);
  waitBlueCDCallback = true;
}

}  // namespace game
