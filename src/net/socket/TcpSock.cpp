#include "net/socket/TcpSock.h"

#include <asio/ip/tcp.hpp>
#include <asio/post.hpp>

#include "app/log/LogManager.h"
#include "net/socket/IPEndPointTool.h"
#include "net/socket/IoThread.h"

namespace game {

// One connection from its start to its end. After its start it works on the I/O thread alone; the calls from
// outside are passed on to there.
class TcpSock::Connection : public std::enable_shared_from_this<Connection> {
  template <class F>
  void Post(F work) {
    asio::post(mSocket.get_executor(),
               [self = shared_from_this(), work = std::move(work)]() mutable { work(); });
  }
  // A completion handler that keeps the connection.
  template <class... Results>
  auto Bound(void (Connection::*handler)(std::error_code, Results...)) {
    return [self = shared_from_this(), handler](std::error_code error, Results... results) {
      ((*self).*handler)(error, results...);
    };
  }

 public:
  Connection(std::weak_ptr<TcpSock> owner, const asio::ip::tcp::endpoint& remote)
      : mOwner(std::move(owner)), mRemote(remote), mSocket(IoThread::Context(), remote.protocol()) {
    mSocket.set_option(asio::socket_base::receive_buffer_size(65536));
    mSocket.set_option(asio::ip::tcp::no_delay(true));  // a request doesn't wait for the answer to another
  }

  void Connect() {
    Post([this] { mSocket.async_connect(mRemote, Bound(&Connection::Connected)); });
  }
  void Send(std::vector<uint8_t> bytes) {
    Post([this, bytes = std::move(bytes)]() mutable {
      mSends.push_back(std::move(bytes));
      if (mConnected && mSends.size() == 1) SendAll();
    });
  }
  void ResumeReceiving() {
    Post([this] { ReceiveNext(); });
  }
  void Shut() {
    Post([this] {
      std::error_code ignored;  // it is gone already
      mSocket.shutdown(asio::socket_base::shutdown_both, ignored);
    });
  }
  void Close(bool shutdown) {
    if (shutdown) Shut();
    Post([this] {
      std::error_code ignored;
      mSocket.close(ignored);
    });
  }

 private:
  void Connected(std::error_code error) {
    std::shared_ptr<TcpSock> owner = mOwner.lock();
    if (!owner ||
        !owner->ConnectEnded(*this, error, Named(&Socket::local_endpoint), Named(&Socket::remote_endpoint)))
      return;
    mConnected = true;
    mSocket.non_blocking(true, error);
    SendAll();
    ReceiveNext();
  }
  // Writes at once what the system takes, so that a close right behind a message doesn't overtake it.
  void SendAll(std::error_code error = {}) {
    while (!mSends.empty()) {
      const std::vector<uint8_t>& bytes = mSends.front();
      if (!error) mWritten += mSocket.write_some(asio::buffer(bytes) + mWritten, error);
      if (error == asio::error::would_block)
        return mSocket.async_wait(Socket::wait_write, Bound(&Connection::SendAll));
      if (!error && mWritten < bytes.size()) continue;
      if (std::shared_ptr<TcpSock> owner = mOwner.lock()) owner->SendEnded(*this, error, bytes.size());
      if (error) return;
      mSends.pop_front();
      mWritten = 0;
    }
  }
  void ReceiveNext() { mSocket.async_read_some(asio::buffer(mReceived), Bound(&Connection::Received)); }
  void Received(std::error_code error, size_t size) {
    std::shared_ptr<TcpSock> owner = mOwner.lock();
    if (owner && owner->ReceiveEnded(*this, error, std::span(mReceived).first(size))) ReceiveNext();
  }

  using Socket = asio::ip::tcp::socket;
  EndPoint Named(Socket::endpoint_type (Socket::*end)(std::error_code&) const) {
    std::error_code error;
    Socket::endpoint_type found = (mSocket.*end)(error);
    return error ? EndPoint() : EndPoint{found.address().to_string(), found.port()};
  }

  std::weak_ptr<TcpSock> mOwner;
  asio::ip::tcp::endpoint mRemote;
  Socket mSocket;
  bool mConnected = false;
  std::deque<std::vector<uint8_t>> mSends;  // the first is on its way
  size_t mWritten = 0;                      // of the first
  std::array<uint8_t, ASYNCRECVBUF_LENGTH> mReceived;
};

// Socket errors are told by the numbers that Windows gives them, whatever the system.
static int32_t ErrorNumber(std::error_code error) {
  static const std::unordered_map<int, int32_t> numbers = {
      {EACCES, 10013},       {EMFILE, 10024},       {EADDRNOTAVAIL, 10049}, {ENETDOWN, 10050},
      {ENETUNREACH, 10051},  {ECONNABORTED, 10053}, {ECONNRESET, 10054},    {ENOBUFS, 10055},
      {ENOTCONN, 10057},     {EPIPE, 10058},        {ETIMEDOUT, 10060},     {ECONNREFUSED, 10061},
      {EHOSTUNREACH, 10065},
  };
  auto found = numbers.find(error.value());
  return found == numbers.end() ? -1 : found->second;
}

TcpSock::~TcpSock() {
  if (m_Socket) m_Socket->Close(true);
}

bool TcpSock::StartConnect(std::string addr, int32_t port) {
  if (addr.empty()) addr = GetDestAddr(), port = GetDestPort();
  std::optional<asio::ip::tcp::endpoint> remote = IPEndPointTool::GetIPEndPoint(addr, port);
  std::error_code error = asio::error::make_error_code(asio::error::network_unreachable);
  {
    std::lock_guard lock(mLock);
    if (m_State == SockState::Connecting || m_State == SockState::Connected) return false;
    m_nError = 0;
    m_sAddr = addr;
    m_nPort = port;
    if (remote) try {
        m_Socket = std::make_shared<Connection>(weak_from_this(), *remote);
        m_Socket->Connect();
        m_State = SockState::Connecting;
        return true;
      } catch (const std::system_error& failure) {
        error = failure.code();
      }
    m_State = SockState::Failed;
  }
  ReportError(error);
  return false;
}

bool TcpSock::StartSend(std::vector<uint8_t> bytes) {
  std::lock_guard lock(mLock);
  if (m_State != SockState::Connecting && m_State != SockState::Connected) return false;
  m_Socket->Send(std::move(bytes));
  return true;
}

void TcpSock::ResumeReceiving() {
  if (m_Socket) m_Socket->ResumeReceiving();
}

bool TcpSock::Shut() {
  std::lock_guard lock(mLock);
  if (m_State == SockState::Connected) m_Socket->Shut();
  return true;
}

// Lets the connection go; the caller holds the lock.
std::shared_ptr<TcpSock::Connection> TcpSock::Release() {
  if (!m_Socket) return nullptr;
  m_State = SockState::Idle;
  mLocal = mRemote = EndPoint();
  NoteEvent(e_SocketEvent::E_SOCKETEVENT_CLOSED);
  return std::exchange(m_Socket, nullptr);
}

bool TcpSock::EndConnection(bool shutdown) {
  std::lock_guard lock(mLock);
  if (std::shared_ptr<Connection> ended = Release()) ended->Close(shutdown);
  return true;
}

bool TcpSock::ConnectEnded(const Connection& connection, std::error_code error, EndPoint local,
                           EndPoint remote) {
  std::unique_lock lock(mLock);
  if (!IsCurrent(connection)) {
    lock.unlock();
    LogManager::LogWarning("Idle:");
    return false;
  }
  m_State = error ? SockState::Failed : SockState::Connected;
  mLocal = std::move(local);
  mRemote = std::move(remote);
  NoteEvent(error ? e_SocketEvent::E_SOCKETEVENT_CONNECTFAILED : e_SocketEvent::E_SOCKETEVENT_CONNECTED);
  lock.unlock();

  if (error) {
    LogManager::LogError("SocketException e", error.message());
    ReportError(error);
  }
  OnConnectEnded(!error);
  return !error;
}

void TcpSock::SendEnded(const Connection& connection, std::error_code error, size_t size) {
  {
    std::lock_guard lock(mLock);
    if (!IsCurrent(connection)) return;
  }
  OnSent(error ? 0 : size);
  if (error) Lost(connection, error);
}

bool TcpSock::ReceiveEnded(const Connection& connection, std::error_code error,
                           std::span<const uint8_t> bytes) {
  if (!error) return OnReceived(connection, bytes);
  Lost(connection, error);
  return false;
}

void TcpSock::Lost(const Connection& connection, std::error_code error) {
  {
    std::lock_guard lock(mLock);
    if (!IsCurrent(connection)) return;  // the end was ours
    Release()->Close(true);
  }
  if (error != asio::error::eof) ReportError(error);
  LogManager::LogWarning("StopReceive");
  OnEnded();
}

void TcpSock::ReportError(std::error_code error) {
  int32_t number = ErrorNumber(error);
  {
    std::lock_guard lock(mLock);
    m_nError = number;
  }
  OnError(number, error.message());
}

std::shared_ptr<TcpSock::Connection> TcpSock::GetSocket() const {
  std::lock_guard lock(mLock);
  return m_Socket;
}

bool TcpSock::AnnounceAgain() {
  std::lock_guard lock(mLock);
  bool connected = m_State == SockState::Connected;
  if (!connected) {
    if (m_Socket) std::exchange(m_Socket, nullptr)->Close(false);
    m_State = SockState::Failed;
  }
  NoteEvent(connected ? e_SocketEvent::E_SOCKETEVENT_CONNECTED : e_SocketEvent::E_SOCKETEVENT_CONNECTFAILED);
  return connected;
}

std::string TcpSock::GetDestAddr() const {
  std::lock_guard lock(mLock);
  return m_sAddr;
}

int32_t TcpSock::GetDestPort() const {
  std::lock_guard lock(mLock);
  return m_nPort;
}

SockState TcpSock::GetSockState() const {
  std::lock_guard lock(mLock);
  return m_State;
}

int32_t TcpSock::GetSockError() const {
  std::lock_guard lock(mLock);
  return m_nError;
}

std::string TcpSock::GetLocalAddr() const {
  std::lock_guard lock(mLock);
  return mLocal.address;
}

int32_t TcpSock::GetLocalPort() const {
  std::lock_guard lock(mLock);
  return mLocal.port;
}

std::string TcpSock::GetRemoteAddr() const {
  std::lock_guard lock(mLock);
  return mRemote.address;
}

int32_t TcpSock::GetRemotePort() const {
  std::lock_guard lock(mLock);
  return mRemote.port;
}

bool TcpSock::Connected() const {
  return GetSockState() == SockState::Connected;
}

bool TcpSock::VerifyConnect() const {
  return Connected();
}

}  // namespace game
