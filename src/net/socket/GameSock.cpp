/*
 * Joins a socket, a sender and a receiver into one connection and keeps it alive. Each
 * ProcessMessage first sends a beat when one is due and checks for silence, then lets the socket
 * tell what has happened. SockCall hears this, ignores a socket that is no longer the current one,
 * and passes connection events to the ISockCallee or else to the registered callbacks, and
 * messages to the receiver. Init has to come first, since Connect, Connected, Disconnect and
 * GetState use the socket without a check.
 */
#include "net/socket/GameSock.h"

#include "app/helpers/EnumUtils.h"
#include "app/log/LogManager.h"
#include "engine/core/WallClock.h"

namespace game {

// What the server wants to hear, see GameReceiver::GetBeatType.
static constexpr uint32_t kBeatWhenQuiet = 1, kTraceAlways = 2;

// Rounds down to whole seconds, so a difference may be off by nearly one: from 10.9 to 12.0 it is
// 2.
static int64_t NowInSeconds() {
  return std::chrono::floor<std::chrono::seconds>(WallClock::Now()).time_since_epoch().count();
}

// Hears of all sockets of a GameSock and passes on what the current one says.
class GameSock::SockCall : public IUserSockCallee {
 public:
  explicit SockCall(GameSock* gamesock) : m_gamesock(gamesock) {}

  void OnSockConnected(UserSock& sock, const std::string& addr, int32_t port) override {
    if (!IsCurrent(sock, "OnSockConnected")) return;
    // The state changes before anyone is told, so that a callee or callback already finds the new
    // one.
    m_gamesock->SetConnected(true);
    if (Own<ISockCallee> callee = m_gamesock->m_lgsockcall) {
      callee->on_connected(addr, port);
    } else {
      m_gamesock->Announce(SocketEvent::E_ON_CONNECTED, addr, port);
    }
  }
  void OnSockConnectFail(UserSock& sock, const std::string& addr, int32_t port) override {
    if (!IsCurrent(sock, "OnSockConnectFail")) return;
    LogManager::LogWarning("OnSockConnectFail:", "UserSock", " ", addr, " ", port);
    m_gamesock->SetConnected(false);
    if (Own<ISockCallee> callee = m_gamesock->m_lgsockcall) {
      callee->on_connect_failed(addr, port);
    } else {
      m_gamesock->Announce(SocketEvent::E_ON_CONNECT_FAIL, addr, port);
    }
  }
  void OnSockClose(UserSock& sock) override {
    if (!IsCurrent(sock, "OnSockClose")) return;
    m_gamesock->SetConnected(false);
    if (Own<ISockCallee> callee = m_gamesock->m_lgsockcall) {
      callee->on_close();
    } else {
      m_gamesock->Announce(SocketEvent::E_ON_CLOSE);
    }
  }
  void OnSockReceive(UserSock& sock, std::span<const uint8_t> data, int32_t size) override {
    if (IsCurrent(sock)) m_gamesock->ProcessMsg(data, size);
  }
  void OnSockSend(UserSock&, int32_t) override {}
  void OnSockLog(UserSock&, const std::string& msg) override { LogManager::Log("OnSockLog ", msg); }
  void OnSockError(UserSock&, int32_t error_type, const std::string& error_msg) override {
    LogManager::LogWarning("Error, OnSockError error_type: ", error_type, " error_msg:", error_msg);
  }

 private:
  bool IsCurrent(const UserSock& sock, const char* operation = nullptr) const {
    // Only a caller that names its operation gets the warning; OnSockReceive names none and drops
    // its data silently.
    if (!m_gamesock && operation) LogManager::LogWarning("Error, ", operation, " gamesock is null");
    return m_gamesock && m_gamesock->m_scoket.Get() == &sock;
  }
  Ref<GameSock> m_gamesock;
};

GameSock::GameSock() = default;
GameSock::~GameSock() = default;

bool GameSock::Init(const Own<ISockCallee>& sockcall) {
  m_lgsockcall = sockcall;
  m_sockcall = Make<SockCall>(this);
  m_gameSender = Make<GameSender>();
  m_gameReceiver = Make<GameReceiver>();
  // The new socket is given m_sockcall and is itself given to the sender, so both are made before
  // this.
  InitUserSock();
  m_gameSender->SetReceiver(m_gameReceiver.Get());
  return true;
}

void GameSock::InitUserSock() {
  m_scoket = Make<UserSock>(m_sockcall);
  if (!m_gameSender) m_gameSender = Make<GameSender>();
  m_gameSender->SetSocket(m_scoket);
}

Ref<GameSender> GameSock::GetGameSender() const {
  return m_gameSender;
}

Ref<GameReceiver> GameSock::GetGameReceiver() const {
  return m_gameReceiver;
}

bool GameSock::Connect(const std::string& addr, int32_t port) {
  return m_scoket->Open(addr, port);
}

bool GameSock::Connected() const {
  // Asks the socket and not mbConnected, which CheckSilence clears without closing the socket.
  return m_scoket->Connected();
}

bool GameSock::Disconnect(bool bShutDown) {
  // Stops the heartbeat and the silence check at once, before the close is reported.
  mbConnected = false;
  return m_scoket->Close(bShutDown);
}

SockState GameSock::GetState() const {
  return m_scoket->GetSockState();
}

bool GameSock::IsNetBlock() const {
  return mbSocketBlock;
}

bool GameSock::RegisterCallBack(SocketEvent e, const CallBack& callBack) {
  return m_CallBacks.Register(e, callBack);
}

bool GameSock::RemoveCallBack(SocketEvent e) {
  m_CallBacks.Remove(e);
  return true;
}

void GameSock::Excute_CallBack(SocketEvent e, VarList& args) {
  if (m_CallBacks.Has(e)) {
    m_CallBacks.Call(e, args);
  } else {
    LogManager::LogWarning("can find call_function ", EnumUtils::GetString(e));
  }
}

template <class... Values>
void GameSock::Announce(SocketEvent event, const Values&... values) {
  Own<VarList> args = VarList::GetVarList();
  args->Add(values...);
  Excute_CallBack(event, *args);
  // Comes last, because the callback still reads the values.
  args->Collect();
}

void GameSock::SetConnected(bool bConnected) {
  if (bConnected) {
    mbSocketBlock = false;
    // Both times start afresh. With those of an earlier connection, or with 0, CheckSilence could
    // report a silence right after the connect.
    miRecvLastMsgTime = miCheckTime = NowInSeconds();
  }
  mbConnected = bConnected;
}

void GameSock::ProcessMsg(std::span<const uint8_t> data, int32_t size) {
  // Every message counts as a sign of life, whatever it holds.
  miRecvLastMsgTime = NowInSeconds();
  Own<GameReceiver> receiver = m_gameReceiver;  // a callback may put another in its place
  receiver->ProcessMsg(data, size);
}

void GameSock::ProcessMessage() {
  if (!m_scoket || !m_gameReceiver || !m_gameSender) return;
  uint32_t type = m_gameReceiver->GetBeatType();
  // With another beat type there is neither a heartbeat nor a silence check, but the socket is
  // still served below.
  if (mbConnected && (type == kBeatWhenQuiet || type == kTraceAlways)) {
    Beat(type);
    CheckSilence();
  }
  Own<UserSock> socket = m_scoket;  // a callback may put another in its place
  socket->ProcessMessage();
}

void GameSock::Beat(uint32_t type) {
  int64_t now = NowInSeconds(), interval = m_gameReceiver->GetBeatInterval();
  if (now - miLastSendBeatTime < interval) return;
  if (type == kTraceAlways) {
    miLastSendBeatTime = now;
    m_gameSender->SendTracert(0);
  } else if (now - miRecvLastMsgTime >= interval) {
    // Reached only when the server has been quiet for the interval as well; until then the last
    // beat time stays and each tick tests again. With an interval of 10, a beat at 100 and a
    // message at 105, nothing goes out at 110 and the beat follows at 115.
    miLastSendBeatTime = now;
    m_gameSender->SendBeat();
  }
}

void GameSock::CheckSilence() {
  int64_t now = NowInSeconds(), interval = m_gameReceiver->GetCheckInterval();
  // Both times have to be more than the interval ago: with an interval of 30 and both at 100,
  // nothing happens at 130 and the block is announced at 131.
  if (now - miRecvLastMsgTime <= interval || now - miCheckTime <= interval) return;
  miCheckTime = now;
  // Keeps ProcessMessage from coming here again until SetConnected(true), so that one silence is
  // announced once.
  mbConnected = false;
  mbSocketBlock = true;
  Announce(SocketEvent::E_ON_CONNECT_BLOCK);
}

}  // namespace game
