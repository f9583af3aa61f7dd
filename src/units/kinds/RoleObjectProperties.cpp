/*
 * Connects the role's mirrored properties to the rest of the client. Two tables pair property
 * names with handlers: RegisterProperties lists the handlers that take the property's name,
 * BindProperties those that take the scene object. A handler that needs a value queries it at the
 * moment of the call, and then updates the camera, the HUD, a component or shared state, or raises
 * an event for the panels. Several properties can share one handler, and no handler branches on
 * the name it receives, so it has to give the right result whichever of its properties changed.
 */
#include "actions/fighting/AutoFightComponent.h"
#include "actions/fighting/FightComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/settings/GlobalData.h"
#include "camera/CameraManager.h"
#include "input/role_control/RoleControlManager.h"
#include "platform/reporting/FireBaseManager.h"
#include "session/commands/GameCommand.h"
#include "ui/hud/HUDRole.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"

namespace game {

// One property may have several entries: Level has three, for the base unit's reaction, the role's
// own and the level-up tracking. Entries that point to IUnitObject use the handling declared for
// units in general, the others what this class adds. A handler listed here must take the
// property's name; one that takes the scene object belongs in BindProperties.
void RoleObject::RegisterProperties() {
  RegisterHandlers(*this, {
                              {"Level", &IUnitObject::OnLevelChange},
                              {"Level", &RoleObject::OnRoleLevelChange},
                              {"Level", &RoleObject::OnAppTrack_LevelUp, kOnlyChanges},
                              {"HpRatio", &IUnitObject::OnHpChange},
                              {"MoveSpeed", &IUnitObject::OnMoveSpeedChange},
                              {"Gathering", &IUnitObject::OnGatheringChange},
                              {"LogicState", &RoleObject::OnLogicState},
                              {"ChuangongStatus", &IUnitObject::OnChuangongChange, kOnlyChanges},
                              {"ActionState", &IUnitObject::OnSocialActionChange, kOnlyChanges},
                              {"SkillStar", &RoleObject::OnSkillStarChange},
                              {"Ang", &RoleObject::OnAngerChange, kOnlyChanges},
                              {"MaxAng", &RoleObject::OnAngerChange, kOnlyChanges},
                              {"MaxAngAdd", &RoleObject::OnAngerChange},
                              {"TeamFollowRGUID", &RoleObject::OnFollowHeader},
                              {"FightState", &RoleObject::OnFightStateChange},
                              {"BeAttackState", &RoleObject::OnBeAttackStateChange},
                              {"MaxCharge", &RoleObject::OnChargeChange, kOnlyChanges},
                              {"Charge", &RoleObject::OnChargeChange, kOnlyChanges},
                              {"MaxChargeAdd", &RoleObject::OnChargeChange},
                              {"GroupID", &RoleObject::OnGroupIDChange},
                              {"IsInChaseMode", &RoleObject::OnChaseChange},
                              {"ChaseTargetRGuid", &RoleObject::OnChaseChange},
                              {"BeChaseKillerRGuid", &RoleObject::OnChaseChange},
                              {"GroupPKRuvashent", &RoleObject::OnRuvashentChange},
                              {"NatureEnergy", &RoleObject::OnNatureEnergyChange, kOnlyChanges},
                              {"ZhanlingLevel", &RoleObject::OnZLLevelChange},
                              {"ZhanlingExp", &RoleObject::OnZLExpChange},
                              {"ZhanlingIsOpen", &RoleObject::OnZLSeasonChange},
                              {"ContinuousSign", &RoleObject::OnContSignChange},
                              {"ShootDiceStep", &RoleObject::OnShootDiceChange},
                              {"SPAwardFlag", &RoleObject::OnSPChange},
                              {"SP", &RoleObject::OnSPChange},
                              {"EventFlowerStep", &RoleObject::OncurrPlantStateChange},
                              {"ClientFightMode", &RoleObject::OnClientFightModeChange},
                          });
}

// MoveSpeed and Level stand in both tables, so one change of either reaches handlers from both.
// The OnMoveSpeedChange bound here is the overload with a GameSceneObj, not the IUnitObject one
// that RegisterProperties lists. The current value, the maximum and the added maximum of Hp and Mp
// are bound separately, because a change of one of them is enough to make the display stale.
void RoleObject::BindProperties() {
  BindHandlers(*this, {
                          {"MoveSpeed", &RoleObject::OnMoveSpeedChange},
                          {"Hp", &RoleObject::OnRoleInfoChange},
                          {"MaxHp", &RoleObject::OnRoleInfoChange},
                          {"MaxHpAdd", &RoleObject::OnRoleInfoChange},
                          {"Mp", &RoleObject::OnRoleMpChanged},
                          {"MaxMp", &RoleObject::OnRoleMpChanged},
                          {"MaxMpAdd", &RoleObject::OnRoleMpChanged},
                          {"Level", &RoleObject::OnRoleInfoChange},
                          {"FightingCapacity", &RoleObject::OnRoleInfoChange},
                          {"MaxFightingCapacity", &RoleObject::OnRoleInfoChange},
                          {"CantUseSkill", &RoleObject::OnRoleCantUseSkillChange},
                          {"CantUseSkillAdd", &RoleObject::OnRoleCantUseSkillChangeAdd},
                          {"CantUseItem", &RoleObject::OnRoleCantUseSkillChange},
                          {"CantUseItemAdd", &RoleObject::OnRoleCantUseSkillChangeAdd},
                          {"RoleHide", &RoleObject::OnRoleHideChange},
                          {"PKModel", &RoleObject::OnPKModelChange},
                          {"ConvoyLordGuildStatus", &RoleObject::OnUpdateGuildHostile, kOnlyChanges},
                          {"SitDownObject", &RoleObject::OnSitDownChange, kOnlyChanges},
                      });
}

void RoleObject::OnRoleLevelChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // Cleared by the first call and not set again here, so code that reads the flag can tell the
  // initial level from later ones.
  mFirstLevelChange = false;
  RaiseEvent(ClientEventDefine::TaskChanged);
}

// Reports chosen levels through two channels with different lists. Level 10 is in both, so it is
// logged as event_level_10 and also raised as an event; level 5 is only logged, and level 4 is
// only raised.
void RoleObject::OnAppTrack_LevelUp(const std::string& propName) {
  PATCHABLE(this, propName);
  int level = MirrorOf(*this).QueryPropInt("Level");
  // The level must match exactly: a jump from 9 to 11 reports nothing for 10.
  if (IsOneOf(level, {5, 10, 15, 20, 25, 28, 30, 40, 45}))
    FireBaseManager::Instance->AnalyticsLog(fmt::format("event_level_{}", level));
  if (IsOneOf(level, {4, 6, 10, 15, 20, 25, 30})) RaiseEvent(ClientEventDefine::AppTrack_LevelUp, level);
}

// Stores the new state in LogicState before anything else, so that listeners of InFightEvent
// already find it up to date.
void RoleObject::OnLogicState(const std::string& propName) {
  PATCHABLE(this, propName);
  LogicState = MirrorOf(*this).QueryPropInt("LogicState");
  CameraManager& camera = *CameraManager::Instance;
  bool facesBoss = camera.CameraAct() == CameraAction::CameraAction_Boss;
  if (LogicState == GameDefine::LS_FIGHTING) {
    // A boss camera keeps its act when a fight starts; any other act gives way to the attack act.
    // The event and the zoom that follow happen in both cases.
    if (!facesBoss) camera.SetCameraAct(CameraAction::CameraAction_Attack);
    RaiseEvent(ClientEventDefine::InFightEvent);
    camera.FightZoomIn();
  } else {
    if (facesBoss) camera.FightZoomOut();
    camera.StopFloat();
  }
}

// The captain's id has to be stored first, because CheckFollowSpeed looks the captain up by
// mCaptainID.
void RoleObject::OnFollowHeader(const std::string& propName) {
  PATCHABLE(this, propName);
  SetCaptainID(MirrorOf(*this).QueryPropInt64("TeamFollowRGUID"));
  CheckFollowSpeed();
}

// Asks for a fast run when the captain is running fast and has got more than 3 units ahead; at
// exactly 3 nothing is sent. The method only sends the command and leaves mIsFastRun as it is.
void RoleObject::CheckFollowSpeed() {
  PATCHABLE(this);
  constexpr float kCloseBehind = 3;
  // An id of zero or less means that there is no captain to follow. A role that already runs fast,
  // flies or has no MoveComponent sends nothing either.
  if (!DataObject() || mCaptainID <= 0 || mIsFastRun || !MoveComponent || MoveComponent->mIsFly) return;
  IUnitObject* captain = UnitObjectManager::Instance->FindUnitObjectByRGuid(mCaptainID);
  // The captain may not be among the known units, or may be there without a data object, so both
  // are tested before its state and position are used.
  if (captain && captain->DataObject() && captain->mIsFastRun &&
      distance(captain->Position(), Position()) > kCloseBehind)
    GameCommand::SendFastRun();
}

// The change of FightState is just the trigger: what is passed on is WillRecoverTime, read at this
// moment.
void RoleObject::OnFightStateChange(const std::string& propName) {
  PATCHABLE(this, propName);
  SetWillInfo(MirrorOf(*this).QueryPropInt("WillRecoverTime"));
}

void RoleObject::OnBeAttackStateChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // The comparison relies on the order of the state numbers: the hit-down state and all above it
  // count as being hurt, lower ones raise nothing.
  if (MirrorOf(*this).QueryPropInt("BeAttackState") >= GameDefine::BE_ATTACK_STATE_HIT_DOWN)
    RaiseEvent(ClientEventDefine::Role_BeHurt, true);
}

// Serves Charge and both of its maximums. The event carries Charge alone, so a changed maximum
// sends the current charge once more.
void RoleObject::OnChargeChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::Role_SkillChargeNum, MirrorOf(*this).QueryPropInt("Charge"));
}

void RoleObject::OnGroupIDChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // Without a data object the last known group is kept rather than reset.
  if (DataObject()) mGroupID = DataObject()->QueryPropInt("GroupID");
}

// A change in the role's own chase can alter how any other player has to be marked, so the whole
// set of units is walked. AsPlayer gives null for units of other kinds, which are passed over.
void RoleObject::OnChaseChange(const std::string& propName) {
  PATCHABLE(this, propName);
  UnitObjectManager::Instance->ForEachUnit([](IUnitObject& unit) {
    if (PlayerObject* player = unit.AsPlayer()) player->SetChaseHud();
  });
}

void RoleObject::OnClientFightModeChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // CPVE is shared state outside this object. Any positive mode turns it on; zero and negative
  // values turn it off.
  GlobalData::CPVE = MirrorOf(*this).QueryPropInt("ClientFightMode") > 0;
}

// Copies the speed to the control manager, which holds its own value; without a data object the
// old copy stays.
void RoleObject::OnMoveSpeedChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (DataObject()) RoleControlManager::Instance->mMoveSpeed = DataObject()->QueryPropFloat("MoveSpeed");
}

// The event carries the role's identity and none of the changed values, so one handler can serve
// health, level and fighting capacity alike.
void RoleObject::OnRoleInfoChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  RaiseEvent(ClientEventDefine::MainPanel_RoleInfoMsg, ToValue(Ident()));
}

// Updates the HUD first and then raises the same event as the other role values. A missing HUD
// skips just the bar, while a missing data object ends the call before the event too.
void RoleObject::OnRoleMpChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!DataObject()) return;
  if (HudComponent)
    HudComponent->UpdateMp(int(DataObject()->QueryPropInt64("Mp")),
                           int(DataObject()->QueryPropInt64("MaxMp")));
  OnRoleInfoChange(sceneObj);
}

// The new visibility comes from IsHiddenByServer, not from the argument, and is applied through
// the FightComponent if there is one.
void RoleObject::OnRoleHideChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (DataObject() && FightComponent) FightComponent->SetInvisible(IsHiddenByServer(*this));
}

// Any change of the mode, whatever the new value, drops the current locks and stops automatic
// fighting, since both were begun under the old mode. The label shows the PK mark for the value 1
// and hides it for others.
void RoleObject::OnPKModelChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  EndEveryLock();
  if (AutoFightComponent) AutoFightComponent->SetAutoFight(false);
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->ShowPK(MirrorOf(*this).QueryPropByte("PKModel") == 1);
}

// The relation to the guilds affects the display of other units, so the manager refreshes them
// instead of this role alone.
void RoleObject::OnUpdateGuildHostile(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  UnitObjectManager::Instance->SetGuildHostileHud();
}

void RoleObject::OnSitDownChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  OnSitDownObjChange(sceneObj);
}

// The rest only tell the panels.

void RoleObject::OnRoleCantUseSkillChange(GameSceneObj* sceneObj) {
  // Bound to both CantUseSkill and CantUseItem. The event has no argument, so a listener can't
  // tell which of them changed.
  PATCHABLE(this, sceneObj);
  RaiseEvent(ClientEventDefine::RoleUseSkillChange);
}

// Raises the same event for the added parts of the two values, so that a change in either part
// reaches the listeners.
void RoleObject::OnRoleCantUseSkillChangeAdd(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  RaiseEvent(ClientEventDefine::RoleUseSkillChange);
}

void RoleObject::OnSkillStarChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::SkillEnergy_Change);
}

// Shared by the current anger and both of its maximums; listeners get no number and have to query
// what they need.
void RoleObject::OnAngerChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::SkillAnger_Change);
}

void RoleObject::OnRuvashentChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::RuvashentChangeEvent);
}

void RoleObject::OnNatureEnergyChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::NatureEnergyChange);
}

void RoleObject::OnZLLevelChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::ZhanLingLevelChangeEvent);
}

void RoleObject::OnZLExpChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::ZhanLingExpChangeEvent);
}

void RoleObject::OnZLSeasonChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::ZhanLingSeasonChangeEvent);
}

void RoleObject::OnContSignChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::ContSignChangeEvent);
}

void RoleObject::OnShootDiceChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::ShootDiceEvent);
}

// SP and SPAwardFlag both end in this one event, so a listener has to be ready for either to have
// changed.
void RoleObject::OnSPChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::SPAwardFlagChange);
}

void RoleObject::OncurrPlantStateChange(const std::string& propName) {
  PATCHABLE(this, propName);
  RaiseEvent(ClientEventDefine::EventFlowerStep);
}

}  // namespace game
