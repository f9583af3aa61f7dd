#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "engine/core/Log.h"
#include "net/socket/TextSock.h"
#include "net/values/VarType.h"
#include "session/connection/NetManager.h"
#include "ui/panels/GUIManager.h"

namespace game {

struct NetManager::TextServerAnswer {
  enum State { Unreachable = -3, NoAddress, Failed, Waiting, Named, OldClient };

  std::mutex lock;
  State state = Waiting;
  std::string address;
  int port = 0;
  std::shared_ptr<TextSock> sock;  // for the main thread

  void Set(State newState) {
    std::lock_guard guard(lock);
    state = newState;
  }

  void OnTextSockConnected(TextSock& to) {
    if (!to.Send("svrlist")) Set(Failed);
  }

  void OnTextSockConnectFailed() { Set(Unreachable); }

  void OnTextSockRecieveData(TextSock& from, const VarList& reply) {
    std::lock_guard guard(lock);
    if (state == Named || state == NoAddress) return;  // what follows the answer doesn't count
    const std::string& word = reply.GetString(0);
    if (reply.GetCount() == 0) {
      state = Failed;
    } else if (word == "svrlist") {
      address = reply.GetString(1);
      port = reply.GetInt(2);
      state = address.empty() || port > UINT16_MAX ? NoAddress : Named;
      from.Disconnect();
    } else if (word == "version_error") {
      state = OldClient;
    }
  }
};

bool NetManager::ConnectTo(const std::string& strServerIP, int iPort, bool fightServer) {
  PATCHABLE(this, strServerIP, iPort, fightServer);
  LogManager::LogError("ConnectTo:", strServerIP, " port:", iPort);
  if (!fightServer) mbFightServer = mConnectFightServer = false;
  mAnswer = nullptr;
  mCyclesWithoutLogin = 0;
  if (strServerIP.empty()) return false;
  TimerManager::Instance->AddRepeatTimer(
      "CheckServerListen", 0.5f, -1,
      TimerCallback(this, [this](const ValueList&) { CheckConnectToMember(); }));

  // The socket's callbacks run on the I/O thread and touch only the answer.
  auto answer = std::make_shared<TextServerAnswer>();
  std::weak_ptr<TextServerAnswer> notes = answer;
  answer->sock = std::make_shared<TextSock>(
      [notes](TextSock& sock) {
        if (auto answer = notes.lock()) answer->OnTextSockConnected(sock);
      },
      [notes](TextSock&) {
        if (auto answer = notes.lock()) answer->OnTextSockConnectFailed();
      },
      [notes](TextSock& sock, VarList& reply) {
        if (auto answer = notes.lock()) answer->OnTextSockRecieveData(sock, reply);
      });
  mAnswer = answer;
  return answer->sock->Connect(strServerIP, iPort);
}

void NetManager::CheckConnectToMember() {
  PATCHABLE(this);
  using Answer = TextServerAnswer;
  Answer::State state = Answer::Waiting;
  std::string address;
  int port = 0;
  if (mAnswer) {
    std::lock_guard guard(mAnswer->lock);
    state = mAnswer->state;
    address = mAnswer->address;
    port = mAnswer->port;
  }
  // The cycle of a new login goes on by itself.
  if (state == Answer::Unreachable) state = mReLogining ? Answer::Waiting : Answer::Failed;
  LogManager::LogError("CheckConnectToMember:", int(state));
  if (state == Answer::Waiting) return;

  mAnswer->sock->Disconnect();
  mAnswer = nullptr;
  TimerManager::Instance->RemoveTimer("CheckServerListen", true);
  if (state == Answer::Named) return TakeMember(address, port);
  GUIManager::Instance->DestroyView("ReconnectionWaitPanel");
  if (state != Answer::OldClient) RaiseEvent("TextServer_Connect_Failed");
}

// Connects the game server that the text server has named. A text server on the same machine knows only its
// local address, which is of no use here.
void NetManager::TakeMember(const std::string& address, int port) {
  PATCHABLE(this, address, port);
  LogManager::LogWarning(address, "|", port);
  PlayerPrefsManager& prefs = *PlayerPrefsManager::Instance;
  PlayerPrefsManager::ServerInfo server = mConnectFightServer ? prefs.FightServer() : prefs.Server();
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
  if (iPort <= 0 || strServerIP.empty() || !Connect(strServerIP, iPort)) return false;
  if (!CanLogInAgain()) {
    TimerManager::Instance->RemoveTimer("OnReconnectTimer", true);
    return false;
  }
  mReLogining = false;
  Start(DelayReconnect(mConnection));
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
  if (state == SockState::Connecting || state == SockState::Connected) return false;
  GameSock()->InitUserSock();
  ++mConnection;
  return GameSock()->Connect(address, port);
}

void NetManager::ConnectGameServer() {
  PATCHABLE(this);
  PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->Server();
  SelfBreakNet();
  RegisterCallback();
  ConnecToMember(server.server_ip, server.server_port, GlobalData::UserAccount, GlobalData::LoginStr, 0);
}

void NetManager::SendTokenOnce() {
  PATCHABLE(this);
  if (!GameSender()->TokenSended()) GameSender()->SendToken();
}

Routine NetManager::DelayReconnect(int connection) {
  PATCHABLE_ROUTINE(this, connection);
  co_await Seconds(0.5);
  if (connection != mConnection) co_return;
  SendTokenOnce();
  GameSender()->LoginReconnect(GlobalData::UserChargeAccount, GlobalData::LoginStr, GlobalData::DeviceUID());
}

Routine NetManager::DelayOnConnected(int connection) {
  PATCHABLE_ROUTINE(this, connection);
  co_await Seconds(0.5);
  if (connection != mConnection) co_return;
  mIsBreakNet = false;
  if (!GameSock()->Connected()) co_return;  // lost again, which on_close sees to
  SendTokenOnce();
  RaiseEvent("Connect_Succeed_Msg");
}

void NetManager::on_connected(const VarList& args) {
  PATCHABLE(this, args);
  LogManager::LogError("on_connected...");
  if (!mConnectFightServer) Start(DelayOnConnected(mConnection));
}

void NetManager::on_set_encode(const VarList& args) {
  PATCHABLE(this, args);
  GameSender()->ClientRetEncode();
}

void NetManager::on_set_login_string(const VarList& args) {
  PATCHABLE(this, args);
  mCyclesWithoutLogin = 0;
  GlobalData::LoginStr = args.GetString(0);
  GlobalData::UserChargeAccount = args.GetString(1);
}

void NetManager::on_queue(const VarList& args) {
  PATCHABLE(this, args);
  GUIManager& panels = *GUIManager::Instance;
  int position = args.GetInt(1);
  if (position < 1) return panels.DestroyView("QueuePanel");
  if (panels.HasView("ReconnectionWaitPanel")) panels.DestroyView("ReconnectionWaitPanel");
  if (!panels.HasView("QueuePanel")) panels.CreateView("QueuePanel", true);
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
