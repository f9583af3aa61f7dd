/*
 * Finds the game server and connects it. ConnectTo asks a text server for the address; the
 * socket's handlers merely note the answer in miRecieveMemberType, and CheckConnectToMember, run
 * by a timer, acts on it and hands a named address to TakeMember. From there ConnecToMember opens
 * the connection, and with a stored login DelayReconnect sends it after half a second.
 * on_connected starts DelayOnConnected beside it, whose event tells the scripts. Both routines
 * compare mConnection with the number they noted, so neither acts on a later connection.
 */
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "session/connection/NetManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"

namespace game {

bool NetManager::ConnectTo(const std::string& strServerIP, int iPort, bool fightServer) {
  PATCHABLE(this, strServerIP, iPort, fightServer);
  LogManager::LogError("ConnectTo:", strServerIP, " port:", iPort);
  // An ordinary address clears both flags. For a fight server they stay as the caller has set
  // them, and TakeMember later goes by mConnectFightServer.
  if (!fightServer) mbFightServer = mConnectFightServer = false;
  // The former request's socket and answer go first, or an old answer could be taken for this
  // request's.
  mTextSock = nullptr;
  miRecieveMemberType = Waiting;
  mTextServerAsked = mLastCall = Time::SinceStart();
  if (!CanLogInAgain()) mVainCycles = 0;  // a new player's
  // An empty address starts neither timer nor socket, so the caller learns of it by the false
  // alone.
  if (strServerIP.empty()) return false;
  // Looks for an answer twice a second until CheckConnectToMember removes the timer by its name.
  TimerManager::Instance->AddRepeatTimer(
      "CheckServerListen", 0.5f, -1,
      TimerCallback(this, [this](const ValueList&) { CheckConnectToMember(); }));
  mTextSock = Make<TextSock>(OnConnected(this, &NetManager::OnTextSockConnected),
                             OnConnectFailed(this, &NetManager::OnTextSockConnectFailed),
                             OnRecieveData(this, &NetManager::OnTextSockRecieveData));
  return mTextSock->Connect(strServerIP, iPort);
}

void NetManager::OnTextSockConnected(TextSock& textSock) {
  PATCHABLE(this, textSock);
  // A request that can't be sent counts as a failure at once, without waiting out the silence.
  if (!textSock.Send("svrlist")) miRecieveMemberType = Failed;
}

void NetManager::OnTextSockConnectFailed(TextSock& textSock) {
  PATCHABLE(this, textSock);
  textSock.Disconnect();
  if (!mReLogining) miRecieveMemberType = Failed;  // the cycle of a new login goes on by itself
}

void NetManager::OnTextSockRecieveData(TextSock& textSock, const VarList& args) {
  PATCHABLE(this, textSock, args);
  const std::string word = args.GetString(0);
  // An answer without arguments is a failure; an unknown word leaves the state alone, and the wait
  // goes on.
  if (args.GetCount() == 0) {
    miRecieveMemberType = Failed;
  } else if (word == "svrlist") {
    const std::string address = args.GetString(1);
    int port = args.GetInt(2);
    LogManager::LogWarning(address, "|", port);
    textSock.Disconnect();
    // An empty address or a port above 65535, such as 70000, is no address to connect to.
    miRecieveMemberType = address.empty() || port > UINT16_MAX ? NoAddress : Named;
    if (miRecieveMemberType == NoAddress) return;
    mTextIp = address;
    mTextPort = port;
  } else if (word == "version_error") {
    // Unlike the other failures, this one raises no TextServer_Connect_Failed later.
    miRecieveMemberType = OldClient;
  }
}

void NetManager::CheckConnectToMember() {
  PATCHABLE(this);
  constexpr int kLongestSilence = 10;  // seconds; a later answer would tear the role out of its game
  LogManager::LogError("CheckConnectToMember:", miRecieveMemberType);
  // For a request made at 100 seconds, the first look after 110 ends the wait, and the answer,
  // still Waiting, is treated as a failure. During a new login's cycle the silence isn't counted
  // here, as that cycle has its own timer.
  bool isSilent = !mReLogining && Time::SinceStart() - mTextServerAsked > kLongestSilence;
  if (miRecieveMemberType == Waiting && !isSilent) return;

  int answer = std::exchange(miRecieveMemberType, Waiting);
  mTextSock = nullptr;
  // Removed before the calls below, which can lead to a new request: that one would start a timer
  // of the same name, and a later removal would hit it.
  TimerManager::Instance->RemoveTimer("CheckServerListen", true);
  if (answer == Named) return TakeMember(mTextIp, mTextPort);
  GUIManager::Instance->DestroyView("ReconnectionWaitPanel");
  // The role goes no further; who was sent to a fight server may have left the own one already.
  bool wasSentAway = std::exchange(mConnectFightServer, mbFightServer);
  // If the role was on its way from its own server to a fight server, mConnectFightServer was true
  // and mbFightServer false. The exchange then yields true and sets the flag back to false, so a
  // lost connection is restored with the flag pointing to the own server.
  if (wasSentAway && GameSock() && !GameSock()->Connected()) ReConnect();
  if (answer != OldClient) RaiseEvent("TextServer_Connect_Failed");  // last, as a listener may leave the game
}

// Connects the game server that the text server has named. A text server on the same machine knows only its
// local address, which is of no use here.
void NetManager::TakeMember(const std::string& address, int port) {
  PATCHABLE(this, address, port);
  PlayerPrefsManager& prefs = *PlayerPrefsManager::Instance;
  PlayerPrefsManager::ServerInfo server = mConnectFightServer ? prefs.FightServer() : prefs.Server();
  // A local address leaves server_ip as it was, and the port alone is taken over.
  if (address != "0.0.0.0" && address != "127.0.0.1") server.server_ip = address;
  server.server_port = port;
  if (mConnectFightServer) {
    prefs.SetFightServer(server);
    ConnectFightServer(server.server_ip, port, GlobalData::FightLoginStr, GlobalData::FightServerId, false);
  } else {
    prefs.SetServer(server);
    ConnecToMember(server.server_ip, port, GlobalData::UserAccount, GlobalData::LoginStr, 2);
  }
}

void NetManager::ReConnectTextServer() {
  PATCHABLE(this);
  PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->Server();
  ConnectTo(server.server_ip, server.server_port, false);
}

bool NetManager::ConnecToMember(const std::string& strServerIP, int iPort, const std::string& strUserName,
                                const std::string& strPassword, int iReconnect) {
  PATCHABLE(this, strServerIP, iPort, strUserName, strPassword, iReconnect);
  GlobalData::FirstLogin = false;
  if (!GameSock()) {
    engine::Log::Warning("Error!! ConnectState::ConnectTo (game or game.mGameSock) is null");
    return false;
  }
  UserLoginClear();
  // Without a stored login it is the scripts' turn to log in, so the watch over a silent server
  // has to begin here; with one, this method leaves the heartbeat as it is.
  if (!CanLogInAgain()) AwaitEntry();
  if (iPort <= 0 || strServerIP.empty() || !Connect(strServerIP, iPort)) return false;
  // The false doesn't mean a failure here: the connection has been begun, but no login will follow
  // by itself. The scripts send it after Connect_Succeed_Msg.
  if (!CanLogInAgain()) {
    TimerManager::Instance->RemoveTimer("OnReconnectTimer", true);
    return false;
  }
  mReLogining = false;
  Start(DelayReconnect());
  return true;
}

bool NetManager::CanLogInAgain() {
  PATCHABLE();
  return !GlobalData::UserChargeAccount.empty() && !GlobalData::LoginStr.empty();
}

// Each connection gets a fresh socket, so that nothing more is heard of the one before.
bool NetManager::Connect(const std::string& address, int port) {
  PATCHABLE(this, address, port);
  SockState state = GameSock()->GetState();
  // A socket in use is left undisturbed, so whoever wants another server must break the connection
  // first.
  if (state == SockState::Connecting || state == SockState::Connected) return false;
  GameSock()->InitUserSock();
  // Raised before the callers start their routine, which thus notes the new number, while routines
  // of the former connection find theirs outdated.
  ++mConnection;
  mLastCall = Time::SinceStart();
  return GameSock()->Connect(address, port);
}

void NetManager::ConnectGameServer() {
  PATCHABLE(this);
  PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->Server();
  // Has to come before ConnecToMember, since Connect turns down a socket that is still connected.
  SelfBreakNet();
  RegisterCallback();
  ConnecToMember(server.server_ip, server.server_port, GlobalData::UserAccount, GlobalData::LoginStr, 0);
}

void NetManager::SendTokenOnce() {
  PATCHABLE(this);
  // DelayReconnect and DelayOnConnected can both get here for the same connection; whichever comes
  // first sends the token.
  if (!GameSender()->TokenSended()) GameSender()->SendToken();
}

Routine NetManager::DelayReconnect() {
  PATCHABLE_ROUTINE(this);
  const int connection = mConnection;
  co_await Seconds(0.5);
  // If the routine noted 4 and the connection was replaced within the half second, mConnection is
  // 5 by now, and the login isn't sent over a connection it wasn't meant for.
  if (connection != mConnection) co_return;
  mIsBreakNet = false;  // on_connected leaves it set after a vain way to a fight server
  SendTokenOnce();
  GameSender()->LoginReconnect(GlobalData::UserChargeAccount, GlobalData::LoginStr, GlobalData::DeviceUID());
  // Counts from the login itself and no longer from the connecting before it.
  mLastCall = Time::SinceStart();
}

Routine NetManager::DelayOnConnected() {
  PATCHABLE_ROUTINE(this);
  const int connection = mConnection;
  co_await Seconds(0.5);
  if (connection != mConnection) co_return;
  mIsBreakNet = false;
  if (!GameSock()->Connected()) co_return;  // lost again, which on_close sees to
  SendTokenOnce();
  // Raised after the token has been sent, because the scripts may answer with their login at once.
  RaiseEvent("Connect_Succeed_Msg");
}

void NetManager::on_connected(const VarList& args) {
  PATCHABLE(this, args);
  LogManager::LogError("on_connected...");
  // On the way to a fight server the event is left out, as it is the sign for the scripts' first
  // login.
  if (!mConnectFightServer) Start(DelayOnConnected());
}

void NetManager::on_set_encode(const VarList& args) {
  PATCHABLE(this, args);
  GameSender()->ClientRetEncode();
}

void NetManager::on_set_login_string(const VarList& args) {
  PATCHABLE(this, args);
  // The two belong together, as DelayReconnect sends both. Once neither is empty, CanLogInAgain
  // holds and the session can come back without the scripts.
  GlobalData::LoginStr = args.GetString(0);
  GlobalData::UserChargeAccount = args.GetString(1);
}

void NetManager::on_queue(const VarList& args) {
  PATCHABLE(this, args);
  GUIManager& panels = *GUIManager::Instance;
  int position = args.GetInt(1);
  // A position below 1 ends the wait. If the panel was open, AwaitEntry replaces the -1 set
  // further down, and the server's silence counts again; if the player wasn't queued, nothing
  // changes.
  if (position < 1) {
    if (!panels.HasView("QueuePanel")) return;
    panels.DestroyView("QueuePanel");
    return AwaitEntry();
  }
  // Another attempt to come back would cost the player his place, and so would a heartbeat without an answer.
  EndReconnect();
  SetBeatDuration(-1);
  if (panels.HasView("ReconnectionWaitPanel")) panels.DestroyView("ReconnectionWaitPanel");
  // Opened with the first position; later ones reach it through the event.
  if (!panels.HasView("QueuePanel")) OpenPanel("QueuePanel");
  RaiseEvent("OnLoginQueue", position);
}

void NetManager::on_server_msg_version(const VarList& args) {
  PATCHABLE(this, args);
}
void NetManager::on_msg_tracert(const VarList& args) {
  PATCHABLE(this, args);
}
void NetManager::on_terminate(const VarList& args) {
  PATCHABLE(this, args);
}

}  // namespace game
