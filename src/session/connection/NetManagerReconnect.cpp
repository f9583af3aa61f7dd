/*
 * Brings a lost connection back, or gives up and leads to the login. A close starts ReConnect
 * after half a second, and its repeating timer tries the current server; ReLogin runs a second
 * timer that logs in afresh through the selected server. Both cycles count their ticks in
 * mReconnectCount, and both ask IsAttemptAlive before they break an attempt that may still be
 * answered. SelfBreakNet marks a break as wanted, so that it isn't taken for a loss.
 */
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "audio/WwiseAudioManager.h"
#include "config/texts/TextData.h"
#include "engine/core/ValueConversion.h"
#include "engine/scene/Time.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "platform/login/LoginManager.h"
#include "session/connection/ErrCode.h"
#include "session/connection/NetManager.h"
#include "session/hubs/Guarded.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

const char* const kWaitPanel = "ReconnectionWaitPanel";
// The presence of a timer under its name is what tells that a cycle is running, and removing it
// ends the cycle.
const char* const kReconnectTimer = "OnReconnectTimer";
const char* const kReLoginTimer = "OnReconnectLoginTimer";

}  // namespace

// Ends the connection on purpose. mIsBreakNet keeps DelayReConnect from answering the close, and
// the raised mConnection makes waiting routines give up. Both are set before the socket is looked
// at, so they hold even when there is none.
void NetManager::SelfBreakNet() {
  PATCHABLE(this);
  LogManager::LogError("SelfBreakNet");
  if (auto* joystick = dynamic_cast<JoyStickPanel*>(GUIManager::Instance->GetView("JoyStickPanel")))
    joystick->OnDisConnectBuffClear();
  SetBeatDuration(-1);
  mIsBreakNet = true;
  ++mConnection;
  if (!GameSock()) return;
  LogManager::LogError("SelfBreakNet");
  GameSender()->ResetToken();
  GameSock()->Disconnect(true);
}

void NetManager::ReConnect() {
  PATCHABLE(this);
  SetBClear(false);
  SetBeatDuration(-1);
  // A cycle that is already running keeps its timer and its count, however often a loss is
  // reported.
  if (TimerManager::Instance->HasTimer(kReconnectTimer)) return;
  // A cycle ends early before the first login, with its first attempt, and in the queue of a full server: so
  // the cycles have to be bounded too.
  if (++mVainCycles > GlobalData::ReConnectCount) {
    // With a ReConnectCount of 3, for example, three cycles may start and the fourth call ends up
    // here. The count is cleared so that a later loss gets its full number of cycles.
    mVainCycles = 0;
    return GiveUpReconnect();
  }
  mReconnectCount = 0;
  TimerManager::Instance->AddRepeatTimer(
      kReconnectTimer, GlobalData::ReConnectInterval, -1,
      TimerCallback(this, [this](const ValueList&) { OnReconnectTimer(); }));
  OnReconnectTimer();
}

// False when a listener has ended the cycle, as by a return to the login.
bool NetManager::ShowReconnecting(const std::string& timer) {
  PATCHABLE(this, timer);
  // Looked up before and after the event: only a timer that was there and has gone means that a
  // listener ended the cycle.
  bool isInCycle = TimerManager::Instance->HasTimer(timer);
  if (!GUIManager::Instance->HasView(kWaitPanel)) OpenPanel(kWaitPanel);
  Guarded([] { RaiseEvent("ReconnectCount"); });  // whoever fails in it, the attempt is made
  return !isInCycle || TimerManager::Instance->HasTimer(timer);
}

void NetManager::OnReconnectTimer() {
  PATCHABLE(this);
  // With a ReConnectCount of 5 the sixth tick gives up. Ticks that merely wait for a living
  // attempt count too, so waiting is bounded as well.
  if (++mReconnectCount > GlobalData::ReConnectCount) return GiveUpReconnect();
  if (IsAttemptAlive()) return;
  mReLogining = false;
  if (!ShowReconnecting(kReconnectTimer)) return;
  // Also stops the login routine of the earlier attempt, which would otherwise log in on the new
  // connection.
  SelfBreakNet();
  if (mbFightServer) {
    PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->FightServer();
    ConnectFightServer(server.server_ip, server.server_port, GlobalData::FightLoginStr,
                       GlobalData::FightServerId, false);
  } else {
    PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->Server();
    ConnecToMember(server.server_ip, server.server_port, GlobalData::UserAccount, GlobalData::LoginStr, 2);
  }
}

// Whether the attempt before this one waits for an answer, of the text server or to its login: a new one
// would lose that, and a slow server would let nobody back in. A refusal ends the wait, and so does a long
// pause of the client, which few connections outlive.
bool NetManager::IsAttemptAlive() const {
  PATCHABLE(this);
  bool asksTextServer = mReLogining && mTextSock;
  bool isConnected = asksTextServer ? mTextSock->Connected() || miRecieveMemberType == Named : IsConnected();
  // The first tick of a cycle has no earlier attempt to wait for, hence the count above 1. With a
  // TimeoutBeat of 30 and a last call at second 100, an attempt is left alone up to second 130.
  return mReconnectCount > 1 && isConnected && GUIManager::Instance->HasView(kWaitPanel) &&
         Time::SinceStart() - mLastCall <= GlobalData::TimeoutBeat;
}

// On the normal server this is the end, and listeners are told so. On a fight server the player
// falls back to a fresh login, which gets a full count of its own.
void NetManager::GiveUpReconnect() {
  PATCHABLE(this);
  mReconnectCount = 0;
  TimerManager::Instance->RemoveTimer(kReconnectTimer, true);
  GUIManager::Instance->DestroyView(kWaitPanel);
  if (!mbFightServer) return RaiseEvent("Server_Reconnect_Failed");
  // Cleared before ReLogin, because on_connect_fail starts ReConnect for as long as it is set.
  mbFightServer = false;
  // Has to be sent before SelfBreakNet, which disconnects the socket.
  if (GameSender()) GameSender()->CheckedRole();
  SelfBreakNet();
  ReLogin();
  RaiseEvent("SwitchFightServer", mbFightServer);  // last, as a listener may leave the game
}

void NetManager::ReLogin() {
  PATCHABLE(this);
  SetReconnectFaild(true);
  SetBClear(false);
  // Needed before the first tick: with 0 or more and a live connection, OnReconnectLoginTimer
  // would end the cycle at once.
  SetBeatDuration(-1);
  // Leaves before the count is reset, so that a repeated call can't prolong a running cycle.
  if (TimerManager::Instance->HasTimer(kReLoginTimer)) return;
  mReLogining = true;
  mReconnectCount = 0;
  TimerManager::Instance->AddRepeatTimer(
      kReLoginTimer, GlobalData::ReConnectInterval, -1,
      TimerCallback(this, [this](const ValueList&) { OnReconnectLoginTimer(); }));
  OnReconnectLoginTimer();
}

void NetManager::OnReconnectLoginTimer() {
  PATCHABLE(this);
  bool isInGame = m_BeatDuration >= 0 && IsConnected();
  if (isInGame) return EndReLogin();
  auto giveUp = [&] {
    EndReLogin();
    GUIManager::Instance->DestroyView(kWaitPanel);
  };
  if (++mReconnectCount > GlobalData::ReConnectCount) {
    mReconnectCount = 0;
    giveUp();
    SelfBreakNet();
    return RaiseEvent("Server_Reconnect_Failed");
  }
  if (IsAttemptAlive()) return;
  if (!ShowReconnecting(kReLoginTimer)) return;
  if (GameSender()) GameSender()->CheckedRole();
  SelfBreakNet();
  std::string address = PlayerPrefsManager::Instance->SelectServerIp();
  int port = PlayerPrefsManager::Instance->SelectServerPort();
  // Without a selected server further ticks would fail in the same way, so the cycle ends now.
  if (port == 0 || address.empty()) {
    giveUp();
    return RaiseEvent("Server_Reconnect_Failed");
  }
  ConnectTo(address, port, false);
  // Set after ConnectTo, whatever the calls before have left in it, so that the next tick's
  // IsAttemptAlive looks at the text socket.
  mReLogining = true;
}

void NetManager::EndReconnect() {
  PATCHABLE(this);
  for (const char* timer : {kReconnectTimer, "CheckServerListen"})
    TimerManager::Instance->RemoveTimer(timer, true);
  EndReLogin();
}

void NetManager::EndReLogin() {
  PATCHABLE(this);
  mReLogining = false;
  TimerManager::Instance->RemoveTimer(kReLoginTimer, true);
}

void NetManager::on_connect_fail(const VarList& args) {
  PATCHABLE(this, args);
  if (BeatDuration() == 0 || !CanLogInAgain()) {  // nobody will try again
    SetBeatDuration(0);
    ShowTip(TextData::GetSystemByLua("sys_network_001"));
    for (const char* panel : {kWaitPanel, "QueuePanel"}) GUIManager::Instance->DestroyView(panel);
  }
  // During a running cycle this changes no count, as ReConnect returns when it finds its timer.
  if (mbFightServer) ReConnect();
}

void NetManager::on_connect_block(const VarList& args) {
  PATCHABLE(this, args);
  ReConnect();
}

void NetManager::on_close(const VarList& args) {
  PATCHABLE(this, args);
  LogManager::LogError("on_close");
  if (!mAccountBlock) Start(DelayReConnect());
}

// The server's last message may say why it has closed the connection, and is heard only now.
Routine NetManager::DelayReConnect() {
  PATCHABLE_ROUTINE(this);
  const int connection = mConnection;
  co_await Seconds(0.5);
  // Half a second is enough for things to change: if a kick-out code arrives in between, mKickOut
  // is set and no reconnect starts. A raised mConnection means that somebody else has already
  // broken or replaced this connection.
  if (connection == mConnection && !mIsBreakNet && !mAccountBlock && !mKickOut) ReConnect();
}

// Cases that return leave the wait panel as it is; those that break close it and show the code's
// text.
void NetManager::on_error_code(const VarList& args) {
  PATCHABLE(this, args);
  auto code = ErrCode(args.GetInt(0));
  switch (code) {
    case ErrCode::MGS_ERR_KICK_OUT:
      mKickOut = true;
      return RaiseEvent("CommonErrorCode", ToValue(code));
    case ErrCode::MGS_ERR_LOGIN_STRING_INVALID:
      return RaiseEvent("CommonErrorCode", ToValue(code));
    case ErrCode::MGS_ERR_ROLE_INDEX:
      if (BeatDuration() != kBeatUntilLetIn) return;  // only who waits for a role has to know
      break;
    case ErrCode::MGS_ERR_NAME_INVALID:
      ShowTip(TextData::GetSystemText(ErrorName(code)));
      return RaiseEvent("CommonErrorCode", ToValue(code));
    case ErrCode::MGS_ERR_ROLE_BLOCKED:
      RaiseEvent("ERR_ROLE_LOCKED");
      break;
    case ErrCode::MGS_ERR_LOGON_FAILED:
      RaiseEvent("Login_Over_Time");
      break;
    case ErrCode::CAS_ERR_ACCOUNT_BLOCK:
      // Keeps on_close and DelayReConnect from reconnecting until a login succeeds.
      mAccountBlock = true;
      break;
    default:
      break;
  }
  GUIManager::Instance->DestroyView(kWaitPanel);
  ShowTip(TextData::GetSystemText(ErrorName(code)));
  RaiseEvent("CommonErrorCode", ToValue(code));
}

void NetManager::KickOutRole() {
  PATCHABLE(this);
  if (GlobalData::mAntiKickOut && GameSender()) Back2LoginPanel();
}

void NetManager::Back2LoginPanel() {
  PATCHABLE(this);
  LeaveForLogin(true);
}

// The order matters: the server is told while the connection stands, then the connection is
// broken, then the timers go. A timer left running would connect again behind the login scene.
void NetManager::LeaveForLogin(bool tellServer) {
  WwiseAudioManager::Instance->SwitchSceneStopAll();
  LoginManager::Instance->SetAntiRecordTime(false);
  GUIManager& panels = *GUIManager::Instance;
  panels.ClearDelayShowViews();
  panels.DestroyAllView();
  for (const char* panel :
       {"SerialCGPanel", "BarragePanel", "LoginPanel", "LoginRolePanel", "ItemPromptPanel", kWaitPanel})
    panels.DestroyView(panel);
  GameSceneManager::Instance->Clear();
  if (tellServer && GameSender()) GameSender()->CheckedRole();
  SelfBreakNet();
  if (GameSock()) GameSock()->InitUserSock();  // or a connection that was just made would be heard of yet
  EndReconnect();
  UnitObjectManager::Instance->ClearAllUnit();
  panels.HideView("LoadingPanel");
  if (tellServer) mConnectFightServer = false;
  ShowLoginScene(false);
}

void NetManager::Back2ChooseRolePanel() {
  PATCHABLE(this);
  GameSceneManager::Instance->Clear();
}

void NetManager::change_2_create_role() {
  PATCHABLE(this);
  GUIManager::Instance->HideView("LoginPanel");
  IView* panel = GUIManager::Instance->GetView("LoginRolePanel");
  if (!panel) return RaiseEvent("LoginCreateRolePanel");
  // A panel that exists but is hidden is left alone; a missing one is asked for above.
  if (panel->InShow()) RaiseEvent("ChoosePanelUpdata");
}

}  // namespace game
