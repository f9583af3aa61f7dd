/*
 * Receives the server's custom messages and passes each to the part of the game that deals with
 * it. Init registers the handlers with CustomSystem and Uninit takes back those listed in Routes;
 * in between, a message's id decides which method gets its VarList. Many handlers hand the whole
 * list to UnitObjectManager, while others read single values and raise an event or change a
 * setting. Where values are read here, they start at index 2. The managers are reached through
 * their Instance without a check, so they must exist before messages arrive.
 */
#include "session/commands/ServerCustomMsgManager.h"

#include "app/events/RaiseEvent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "engine/core/ValueConversion.h"
#include "features/guilds/guild/GuildHostileDataManager.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "input/role_control/RoleControlManager.h"
#include "net/messages/CallbackDefine.h"
#include "render/quality/SettingInfo.h"
#include "session/connection/DataBackManager.h"
#include "session/connection/NetManager.h"
#include "session/hubs/CustomSystem.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

using Manager = ServerCustomMsgManager;

// All but the system information, which stays registered.
std::vector<std::pair<int, CallBack>> Routes(Manager* manager) {
  // Init and Uninit both walk this table, so an entry added here is registered and removed alike.
  // The table is built anew each time and DataBackManager::Instance is read with it, so that
  // object has to exist by Init and still be the same at Uninit for the two handlers to match.
  return {
      {CallbackDefine::SERVER_CUSTOMMSG_USE_SKILL, {manager, &Manager::OnPlayerAction}},
      {CallbackDefine::SERVER_CUSTOMMSG_SWITCH_LOCATION, {manager, &Manager::OnPlayerSwitchLocation}},
      {CallbackDefine::SERVER_CUSTOMMSG_SKILL_SUCCESS, {manager, &Manager::OnSkillSuccess}},
      {CallbackDefine::SERVER_CUSTOMMSG_EFFECT, {manager, &Manager::OnEffectCreate}},
      {CallbackDefine::SERVER_CUSTOMMSG_MULTI_SKILL, {manager, &Manager::OnMutiSkillCallback}},
      {CallbackDefine::SERVER_CUSTOMMSG_STOPSOCIALACTION, {manager, &Manager::OnStopSocialAtion}},
      {CallbackDefine::SERVER_CUSTOMMSG_INTERRUPT_SKILL, {manager, &Manager::OnCancelSkill}},
      {CallbackDefine::SERVER_CUSTOMMSG_SYNC_IK, {manager, &Manager::OnSyncIK}},
      {CallbackDefine::SERVER_CUSTOMMSG_MORPH, {manager, &Manager::OnChangeResource}},
      {CallbackDefine::SERVER_CUSTOMMSG_PLAYER_ACTION, {manager, &Manager::OnPlayerPlayAction}},
      {CallbackDefine::SERVER_CUSTOMMSG_GUILD, {manager, &Manager::OnGuildHistileCallBack}},
      {CallbackDefine::SERVER_CUSTOMMSG_OPTION_MODULE, {manager, &Manager::OnGetScreenNum}},
      {CallbackDefine::SERVER_CUSTOM_DATA_BACK,
       {DataBackManager::Instance.Get(), &DataBackManager::OnCustomMsg}},
      {CallbackDefine::SERVER_CUSTOMMSG_SKILL_CONSUME, {manager, &Manager::OnSkillConsume}},
      {CallbackDefine::SERVER_CUSTOMMSG_PARTNER_PLAY, {manager, &Manager::OnpPartnerPlayCallback}},
      {CallbackDefine::SERVER_CUSTOMMSG_RECHOOSE_ROLE, {manager, &Manager::OnReChooseRole}},
  };
}

}  // namespace

void ServerCustomMsgManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void ServerCustomMsgManager::Init() {
  PATCHABLE(this);
  CustomSystem::RegistCustomCallback(CallbackDefine::SERVER_CUSTOMMSG_SYSINFO,
                                     {this, &Manager::OnSystemInfo});
  for (const auto& [id, handler] : Routes(this)) CustomSystem::RegistCustomCallback(id, handler);
}

void ServerCustomMsgManager::Uninit() {
  PATCHABLE(this);
  // Removal names both the id and the handler, so it has to run on the same object that Init ran
  // on.
  for (const auto& [id, handler] : Routes(this)) CustomSystem::UnRegistCustomCallback(id, handler);
}

void ServerCustomMsgManager::OnSystemInfo(const VarList& args) {
  PATCHABLE(this, args);
}

// Serves SERVER_CUSTOMMSG_USE_SKILL; despite the similar name, SERVER_CUSTOMMSG_PLAYER_ACTION goes
// to OnPlayerPlayAction.
void ServerCustomMsgManager::OnPlayerAction(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnUnitObjectAction(args);
}

void ServerCustomMsgManager::OnPlayerSwitchLocation(const VarList& args) {
  PATCHABLE(this, args);
  // A count of frames and not a time: 30 last one second at 30 frames per second, but half a
  // second at 60.
  constexpr int kBlockedFrames = 30;
  CameraManager::Instance->SetmSmooth(true);
  RoleControlManager::Instance->SetUnControl(kBlockedFrames);
}

void ServerCustomMsgManager::OnSkillSuccess(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnUnitSkillSuccess(args);
}

void ServerCustomMsgManager::OnEffectCreate(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnEffectCreate(args);
}

void ServerCustomMsgManager::OnMutiSkillCallback(const VarList& args) {
  PATCHABLE(this, args);
  // Listeners get three values in this order: the whole numbers at 2 and 3, then the object at 4,
  // which ToValue makes fit for a ValueList.
  RaiseEvent("Role_Muti_Skill", ValueList{args.GetInt64(2), args.GetInt64(3), ToValue(args.GetObject(4))});
}

void ServerCustomMsgManager::OnStopSocialAtion(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnStopSocialAction(args);
}

// Serves the message SERVER_CUSTOMMSG_INTERRUPT_SKILL.
void ServerCustomMsgManager::OnCancelSkill(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnCancelSkill(args);
}

void ServerCustomMsgManager::OnSyncIK(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnSyncIK(args);
}

// Serves the message SERVER_CUSTOMMSG_MORPH.
void ServerCustomMsgManager::OnChangeResource(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnChangeResource(args);
}

void ServerCustomMsgManager::OnPlayerPlayAction(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnPlayerPlayAction(args);
}

void ServerCustomMsgManager::OnGuildHistileCallBack(const VarList& args) {
  PATCHABLE(this, args);
  constexpr int kHostile = 75, kToKill = 84;
  // Index 2 tells which of the two lists the text at index 3 belongs to. The constants differ, so
  // at most one update runs, and a message with another number is ignored.
  if (args.GetInt(2) == kToKill) GuildHostileDataManager::UpdateToKillData(args.GetString(3));
  if (args.GetInt(2) == kHostile) GuildHostileDataManager::UpdateHostileData(args.GetString(3));
}

// The server proposes how many other players are shown; the device's tier has the last word.
void ServerCustomMsgManager::OnGetScreenNum(const VarList& args) {
  PATCHABLE(this, args);
  PlayerPrefsManager& prefs = *PlayerPrefsManager::Instance;
  const SettingInfo* tier = prefs.GetSettingConf();
  // Without a tier the limit is 0, so a proposal above zero then ends as 0.
  int proposed = args.GetInt(2), most = tier ? tier->ScreenPlayer : 0;
  // With a limit of 20, a proposal of 30 is cut to 20, while 15, or 20 itself, is kept as
  // proposed.
  if (proposed > most) {
    prefs.SetScreenPlayer(most);
  } else {
    prefs.KeepScreenPlayer(proposed);  // an answer would bring the same proposal again
  }
}

void ServerCustomMsgManager::OnSkillConsume(const VarList& args) {
  PATCHABLE(this, args);
  // The event carries only the whole number at index 3, read as 64 bits.
  RaiseEvent("Role_SkillCharge", args.GetInt64(3));
}

void ServerCustomMsgManager::OnpPartnerPlayCallback(const VarList& args) {
  PATCHABLE(this, args);
  PartnerBattleDataManager::ServerMsg(args);
}

void ServerCustomMsgManager::OnReChooseRole(const VarList& args) {
  PATCHABLE(this, args);
  NetManager& session = *NetManager::Instance;
  // Both flags are set before LeaveForLogin, so they already hold while it runs; keep this order.
  session.SetReconnectFaild(true);
  session.SetBClear(true);
  session.LeaveForLogin(false);
}

void ServerCustomMsgManager::OnUnitObjectSituDead(const VarList& args) {
  PATCHABLE(this, args);
  // Ends in the same call as OnUnitSituDead, so both names lead to one handling of the message.
  UnitObjectManager::Instance->OnUnitObjectSituDead(args);
}

void ServerCustomMsgManager::OnUnitSituDead(const VarList& args) {
  PATCHABLE(this, args);
  UnitObjectManager::Instance->OnUnitObjectSituDead(args);
}

}  // namespace game
