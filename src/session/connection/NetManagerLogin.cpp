/*
 * Decides where a player goes once a login has succeeded. on_login_succeed first deals with a
 * temporary guide role, then settles loginType from the role count and the guide settings, and
 * GoWhereLoginLeads acts on that type. Where a temporary role has to be asked for first, the type
 * is kept and the next successful login carries on from it. Temporary roles are told from others
 * by a mark in their parameters. The guild request at the end is made once the server is ready.
 */
#include "app/events/RaiseEvent.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "audio/WwiseAudioManager.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "net/messages/CustomHeader.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/login/LoginManager.h"
#include "platform/login/LoginSceneManager.h"
#include "platform/reporting/FireBaseManager.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"
#include "session/containers/ViewPortManager.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/loading/SceneDefine.h"

namespace game {

namespace {

void DestroyViews(std::initializer_list<const char*> panels) {
  for (const char* panel : panels) GUIManager::Instance->DestroyView(panel);
}

// Units are left alone here; the cases that need them gone call ClearAllUnit themselves.
void LeaveGame() {
  WwiseAudioManager::Instance->SwitchSceneStopAll();
  LoginManager::Instance->SetAntiRecordTime(false);
  GUIManager::Instance->DestroyAllOpenView();
}

}  // namespace

void NetManager::ShowLoginScene(bool roleLogin) {
  PATCHABLE(this, roleLogin);
  LoginSceneManager::openRoleLogin = roleLogin;
  LoadingManager::Instance->LoadLevel(SceneDefine::Scene_Login);
}

void NetManager::on_login_succeed(const VarList& args) {
  PATCHABLE(this, args);
  using Type = LoginSucceedType;
  // Without this the repeating timer would go on breaking the connection and logging in anew.
  EndReLogin();
  // The cycles so far weren't in vain, so ReConnect may count from zero again.
  mVainCycles = 0;
  ViewPortManager::Instance->ClearData();
  mAccountBlock = false;
  // A guide role was found and dealt with, so there is nothing to decide now, and the next success
  // starts from loginNormal.
  if (GuideTempRoleHandle()) {
    loginType = Type::loginNormal;
    return;
  }

  bool guidePlayed = PlayerPrefsManager::Instance->GuideFight();
  bool hasRole = GameRecv()->GetRoleCount() > 0;
  // Three outcomes. With the guide played or CreateGuide off, a player without a role goes on as
  // LoginFromGuide, unless the type is already one of the three below. With the guide still to
  // play and no role, a guide role is asked for and the rest waits for the next login. With a
  // role, the type stays and the guide is marked as played.
  if (guidePlayed || !GlobalData::CreateGuide) {
    bool fromGuide = loginType == Type::LoginFromGuide || loginType == Type::LoginFromVantor ||
                     loginType == Type::DeleteVantor;
    if (!fromGuide && !hasRole) loginType = Type::LoginFromGuide;
  } else if (!hasRole) {
    CreateGuideRole(0);
    loginType = Type::tempRole;
    return;
  }
  if (!guidePlayed) PlayerPrefsManager::Instance->SetGuideFight(true);
  GameSceneManager::Instance->SceneId = 0;  // the next entry is into a new scene
  // OnReconnectLoginTimer takes 0 or more on a live connection as being back in the game; a broken
  // connection has -1.
  SetBeatDuration(0);
  // With the switch off no temporary role is wanted: LoginFromGuide turns into loginChange, so the
  // units are cleared and the login scene is loaded instead of "CreateVantorRole" being raised.
  if (loginType == Type::LoginFromGuide && !GlobalData::mVantorQOESwitch) {
    DestroyViews({"MainFightPanel", "JoyStickOtherPanel"});
    loginType = Type::loginChange;
    IView::SetUIData("LoginRolePanel2", true);
  }
  if (!GoWhereLoginLeads()) return;
  loginType = Type::loginNormal;
  QuestFlowNpcManager::Instance->RemoveDatas();
  QuestManager::mAlreadyGuideToDoTask = false;
}

// False while a temporary role has to come or go first, for which the login type stays.
bool NetManager::GoWhereLoginLeads() {
  using Type = LoginSucceedType;
  switch (loginType) {
    case Type::loginNormal:
      if (VantorTempRoleHandle()) return false;
      if (UnitObjectManager::Role()) LeaveGame();  // it has left the game while the connection was lost
      DestroyViews({"LoginPanel", "ServerListPanel"});
      ShowLoginScene(true);
      RaiseEvent("LoginCreateRolePanel");
      break;
    case Type::loginChange:
      LeaveGame();
      UnitObjectManager::Instance->ClearAllUnit();
      ShowLoginScene(true);
      break;
    // Goes back to the start scene and drops the connection. SelfBreakNet sets mIsBreakNet, so the
    // close that follows starts no reconnect.
    case Type::loginLogin:
      LeaveGame();
      SelfBreakNet();
      UnitObjectManager::Instance->ClearAllUnit();
      LoginSceneManager::openRoleLogin = false;
      LoadingManager::Instance->LoadLevel(SceneDefine::Scene_Start);
      break;
    case Type::loginCreate:
      RaiseEvent("CreatePanelUpdata");
      ChannelMgr::Instance->LogEvent("Role Creation", {}, 1);
      FireBaseManager::Instance->AnalyticsLog("event_create");
      break;
    case Type::loginDelete:
      RaiseEvent("ChoosePanelUpdata");
      break;
    // The first time there is usually no such role yet: it is asked for, and false keeps the type.
    // The next success comes back to this case, finds the role, enters with it and lets the type
    // be reset.
    case Type::LoginFromGuide:
      WwiseAudioManager::Instance->SwitchSceneStopAll();
      IView::SetUIData("LoadingPanel", true);
      if (VantorTempRoleHandle()) break;
      RaiseEvent("CreateVantorRole");
      return false;
    case Type::LoginFromVantor:
      WwiseAudioManager::Instance->SwitchSceneStopAll();
      LoginSceneManager::openRoleLogin = true;
      IView::SetUIData("LoginRolePanel", true);
      GUIManager::Instance->DestroyAllOpenView();
      UnitObjectManager::Instance->ClearAllUnit();
      LoadingManager::Instance->LoadLevel(SceneDefine::Scene_Login);
      break;
    case Type::DeleteVantor:
      // Changed before the event, so that a type set by a listener isn't overwritten. The next
      // success then takes the loginCreate case.
      loginType = Type::loginCreate;
      RaiseEvent("CreateRoleByVantor");
      return false;
    default:
      break;
  }
  return true;
}

// A guide role that was just asked for enters the game; one left from an earlier run is deleted.
bool NetManager::GuideTempRoleHandle() {
  PATCHABLE(this);
  GameReceiver& roles = *GameRecv();
  int index = 0;
  while (index < roles.GetRoleCount() && !CheckIsTemp(index, RoleTempType::GuideTemp)) ++index;
  if (index == roles.GetRoleCount()) return false;
  std::string name = roles.GetRoleName(index);
  // Still counts as handled: on_login_succeed stops, though no request was sent, and mIsTempCreate
  // keeps its value.
  if (name.empty()) return true;
  if (mIsTempCreate) {
    DestroyViews({"LoginPanel", "ServerListPanel"});
    OpenPanel("LoadingPanel");
    GameSender()->ChooseRole(name);
  } else {
    GameSender()->DeleteRole(name);
  }
  AwaitEntry();
  // The request is used up; a guide role found at a later login is deleted unless CreateGuideRole
  // has run again.
  mIsTempCreate = false;
  return true;
}

void NetManager::CreateGuideRole(int index) {
  PATCHABLE(this, index);
  VarList role;
  role.AddInt(index);
  role.AddString("");
  for (int value : {0, 1, 1, 99}) role.AddInt(value);
  GameSender()->CreateTempRole(role, 1);
  AwaitEntry();
  // Makes GuideTempRoleHandle enter with the new role at the next success rather than delete it.
  mIsTempCreate = true;
}

// Searches from the end, so of several marked roles the last one in the list is chosen. Roles
// without a name are passed over.
bool NetManager::VantorTempRoleHandle() {
  PATCHABLE(this);
  GameReceiver& roles = *GameRecv();
  for (int index = roles.GetRoleCount() - 1; index >= 0; --index) {
    if (!CheckIsTemp(index, RoleTempType::VantopTemp)) continue;
    std::string name = roles.GetRoleName(index);
    if (name.empty()) continue;
    // Saves the role's own index, which needn't be its position in the list.
    PlayerPrefsManager::Instance->SetRoleIndex(roles.GetRoleIndex(index));
    GameSender()->ChooseRole(name);
    AwaitEntry();
    return true;
  }
  return false;
}

// Looks for the item "PlayerTemp" among pairs parted by semicolons. "A,3;PlayerTemp,2", for
// example, gives two items, and the second matches VantopTemp, whose mark is 2. The index is
// checked only against the upper end, so callers have to pass 0 or more.
bool NetManager::CheckIsTemp(int index, RoleTempType type) const {
  PATCHABLE(this, index, type);
  if (index >= GameRecv()->GetRoleCount()) return false;
  int mark = type == RoleTempType::GuideTemp ? 1 : type == RoleTempType::VantopTemp ? 2 : 0;
  std::string parameters = GameRecv()->GetRolePara(index);
  for (std::string_view item : Split(parameters, ';')) {
    std::vector<std::string_view> parts = Split(item, ',');
    if (parts.size() == 2 && parts[0] == "PlayerTemp" && ReadNumber<int>(parts[1]) == mark) return true;
  }
  return false;
}

void NetManager::on_server_ready(const VarList& args) {
  PATCHABLE(this, args);
  // The flag is used up by the first call, even if there is no role data yet to ask with.
  if (!std::exchange(mFirstReady, false)) return;
  if (const IGameObj* role = UnitObjectManager::RoleData()) GetGuildData(*role);
}

void NetManager::GetGuildData(const IGameObj& roleObj) {
  PATCHABLE(this, roleObj);
  constexpr int kGetGuild = 10;
  int64_t guild = roleObj.QueryPropInt64("GuildGuid");
  // Without a guild there is nothing to ask for. Otherwise the request holds two values: for guild
  // 77 they are 10 and 77.
  if (guild == 0) return;
  VarList request;
  request.AddInt(kGetGuild);
  request.AddInt64(guild);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GUILD, {Value(&request)});
}

}  // namespace game
