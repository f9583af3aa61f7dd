/*
 * Runs a TCP connection on the I/O thread and keeps what comes of it until another thread fetches
 * it. Connect makes a Connection, whose handlers come back through ConnectEnded, SendEnded and
 * ReceiveEnded; these change the state and queue events, buffers and reports. Both threads share
 * that state under mLock. A handler may arrive after its Connection was let go, so it has to prove
 * current before anything changes. Reading pauses after 256 buffers until TakeMore is called.
 */
#include "net/socket/TcpLink.h"

#include <asio/ip/tcp.hpp>
#include <asio/post.hpp>

#include <deque>

#include "app/log/LogManager.h"
#include "net/socket/AsyncEvent.h"
#include "net/socket/IoThread.h"

namespace game {

// A server that sends faster than the ticks take it has to wait.
static constexpr int kMostBuffersPerTick = 256;

// One connection from its start to its end. After its start it works on the I/O thread alone; the calls from
// outside are passed on to there.
class TcpLink::Connection : public std::enable_shared_from_this<Connection> {
  // Runs the work on the I/O thread. The handler holds a shared_ptr, so the Connection lives at
  // least until the work is done.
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
  // Giving the protocol opens the socket here, as the options need an open one. A failure throws a
  // system_error, which TcpLink::Connect catches.
  Connection(std::weak_ptr<TcpLink> owner, const asio::ip::tcp::endpoint& remote)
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
      // Before the connect is through, messages only gather and Connected sends them. When others
      // are queued already, a SendAll is waiting for the socket and will get to this one.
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
    // Posted ahead of the close, since a closed socket can't be shut down any more.
    if (shutdown) Shut();
    Post([this] {
      std::error_code ignored;
      mSocket.close(ignored);
    });
  }

 private:
  void Connected(std::error_code error) {
    std::shared_ptr<TcpLink> owner = mOwner.lock();
    // Without an owner, or when the connect failed or is no longer wanted, nothing is sent or
    // read.
    if (!owner ||
        !owner->ConnectEnded(*this, error, Named(&Socket::local_endpoint), Named(&Socket::remote_endpoint)))
      return;
    mConnected = true;
    // Lets write_some return would_block when the system's buffer is full, instead of holding up
    // the I/O thread.
    mSocket.non_blocking(true, error);
    SendAll();
    ReceiveNext();
  }
  // Writes at once what the system takes, so that a close right behind a message doesn't overtake it.
  void SendAll(std::error_code error = {}) {
    while (!mSends.empty()) {
      const std::vector<uint8_t>& bytes = mSends.front();
      // Goes on where the last write ended: if 600 of 1000 bytes were taken, the next write starts
      // at byte 600. An error from the wait skips the write and is reported below.
      if (!error) mWritten += mSocket.write_some(asio::buffer(bytes) + mWritten, error);
      // The message stays at the front and mWritten is kept, so SendAll continues with the rest
      // once the socket can be written to.
      if (error == asio::error::would_block)
        return mSocket.async_wait(Socket::wait_write, Bound(&Connection::SendAll));
      if (!error && mWritten < bytes.size()) continue;
      if (std::shared_ptr<TcpLink> owner = mOwner.lock()) owner->SendEnded(*this, error, bytes.size());
      // The failed message stays in the queue, so a later Send finds more than one there and
      // doesn't start writing again.
      if (error) return;
      mSends.pop_front();
      mWritten = 0;
    }
  }
  void ReceiveNext() { mSocket.async_read_some(asio::buffer(mReceived), Bound(&Connection::Received)); }
  void Received(std::error_code error, size_t size) {
    std::shared_ptr<TcpLink> owner = mOwner.lock();
    // The next read starts only after ReceiveEnded has copied the bytes, because it writes into
    // the same mReceived. On false no read is under way until ResumeReceiving.
    if (owner && owner->ReceiveEnded(*this, error, std::span(mReceived).first(size))) ReceiveNext();
  }

  using Socket = asio::ip::tcp::socket;
  IPEndPoint Named(Socket::endpoint_type (Socket::*end)(std::error_code&) const) {
    std::error_code error;
    Socket::endpoint_type found = (mSocket.*end)(error);
    // An end that can't be named, as after a failed connect, gives an empty address and port 0.
    return error ? IPEndPoint() : IPEndPoint{found.address().to_string(), found.port()};
  }

  // Weak, so that pending handlers don't keep a link alive that nobody else holds.
  std::weak_ptr<TcpLink> mOwner;
  asio::ip::tcp::endpoint mRemote;
  Socket mSocket;
  bool mConnected = false;
  std::deque<std::vector<uint8_t>> mSends;  // the first is on its way
  size_t mWritten = 0;                      // of the first
  std::array<uint8_t, ASYNCRECVBUF_LENGTH> mReceived;
};

// Socket errors are told by the numbers that Windows gives them, whatever the system.
static int32_t ErrorNumber(std::error_code error) {
  static constexpr std::pair<int, int32_t> numbers[] = {
      {EACCES, 10013},       {EMFILE, 10024},       {EADDRNOTAVAIL, 10049}, {ENETDOWN, 10050},
      {ENETUNREACH, 10051},  {ECONNABORTED, 10053}, {ECONNRESET, 10054},    {ENOBUFS, 10055},
      {ENOTCONN, 10057},     {EPIPE, 10058},        {ETIMEDOUT, 10060},     {ECONNREFUSED, 10061},
      {EHOSTUNREACH, 10065},
  };
  auto found = std::ranges::find(numbers, error.value(), &std::pair<int, int32_t>::first);
  // ECONNREFUSED, for one, gives 10061, and an error that the table lacks gives -1.
  return found == std::end(numbers) ? -1 : found->second;
}

bool TcpLink::Connect(const IPEndPoint& destination, const std::optional<IPEndPoint>& reachable) {
  std::lock_guard lock(mLock);
  if (mState == SockState::Connecting || mState == SockState::Connected) return false;
  // Unread bytes of an earlier connection would otherwise be taken for the beginning of this one.
  DropReceived();
  mError = 0;
  mDestination = destination;
  // Stands when there is no reachable end point; a failure while setting up the socket replaces
  // it.
  std::error_code error = asio::error::make_error_code(asio::error::network_unreachable);
  if (reachable) try {
      asio::ip::tcp::endpoint remote(asio::ip::make_address(reachable->Address), uint16_t(reachable->Port));
      // The link has to be held by a shared_ptr; otherwise the weak pointer is empty and the
      // handlers find no owner.
      mConnection = std::make_shared<Connection>(weak_from_this(), remote);
      mConnection->Connect();
      // ConnectEnded can't come in between, as it waits for the lock held here.
      mState = SockState::Connecting;
      return true;
    } catch (const std::system_error& failure) {
      error = failure.code();
    }
  mState = SockState::Failed;
  // Queues a report but no connect event; the caller learns of this failure from the false.
  ReportError(error);
  return false;
}

bool TcpLink::Send(std::vector<uint8_t> bytes) {
  std::lock_guard lock(mLock);
  if (mState != SockState::Connecting && mState != SockState::Connected) return false;
  // In both states there is a connection. While it is still connecting, it keeps the message for
  // later.
  mConnection->Send(std::move(bytes));
  return true;
}

void TcpLink::Shut() {
  std::lock_guard lock(mLock);
  if (mState == SockState::Connected) mConnection->Shut();
}

// Lets the connection go; the caller holds the lock.
std::shared_ptr<TcpLink::Connection> TcpLink::Release() {
  // With nothing to let go there is no event either, so one connection isn't announced as closed
  // twice.
  if (!mConnection) return nullptr;
  mState = SockState::Idle;
  mLocal = mRemote = IPEndPoint();
  mEvents.PushEvent(e_SocketEvent::E_SOCKETEVENT_CLOSED);
  return std::exchange(mConnection, nullptr);
}

void TcpLink::Close(bool shutdown) {
  std::lock_guard lock(mLock);
  if (std::shared_ptr<Connection> ended = Release()) ended->Close(shutdown);
  // Done even when the connection had ended before, as its bytes may still wait unread.
  DropReceived();
}

// The caller holds the lock.
void TcpLink::DropReceived() {
  mEvents.DropData();
  mBuffersSinceTick = 0;
}

bool TcpLink::AnnounceAgain() {
  std::lock_guard lock(mLock);
  bool connected = mState == SockState::Connected;
  if (!connected) {
    // Ends an attempt still under way without a closed event; the failed connect is announced
    // instead.
    if (mConnection) std::exchange(mConnection, nullptr)->Close(false);
    mState = SockState::Failed;
  }
  AnnounceConnect(connected);
  return connected;
}

void TcpLink::AnnounceConnect(bool connected) {
  mEvents.PushEvent(
      connected ? e_SocketEvent::E_SOCKETEVENT_CONNECTED : e_SocketEvent::E_SOCKETEVENT_CONNECTFAILED,
      mDestination.Address, mDestination.Port);
}

void TcpLink::TakeMore() {
  std::lock_guard lock(mLock);
  // Only a count of 256 has stopped the reading. Resuming below that would start a second read
  // beside the one under way.
  if (std::exchange(mBuffersSinceTick, 0) >= kMostBuffersPerTick && mConnection)
    mConnection->ResumeReceiving();
}

std::vector<TcpLink::Report> TcpLink::TakeReports() {
  std::lock_guard lock(mLock);
  // Leaves an empty list behind, so each report is handed out once.
  return std::exchange(mReports, {});
}

bool TcpLink::ConnectEnded(const Connection& connection, std::error_code error, IPEndPoint local,
                           IPEndPoint remote) {
  std::unique_lock lock(mLock);
  if (!IsCurrent(connection)) {
    // The log is written without the lock, so the other thread needn't wait for it.
    lock.unlock();
    LogManager::LogWarning("Idle:");
    return false;
  }
  // After a failure mConnection stays in place, so HasSocket is still true until the link is
  // closed or the connection replaced.
  mState = error ? SockState::Failed : SockState::Connected;
  mLocal = std::move(local);
  mRemote = std::move(remote);
  if (error) ReportError(error);
  AnnounceConnect(!error);
  lock.unlock();

  if (!error) return true;
  LogManager::LogError("SocketException e", error.message());
  return false;
}

void TcpLink::SendEnded(const Connection& connection, std::error_code error, size_t size) {
  {
    std::lock_guard lock(mLock);
    if (!IsCurrent(connection)) return;
    // A failed message counts as 0 bytes sent; its error follows as a report of its own from Lost.
    mReports.push_back({.sent = error ? 0 : int32_t(size)});
  }
  // Called outside the block above, because Lost takes the lock itself.
  if (error) Lost(connection, error);
}

bool TcpLink::ReceiveEnded(const Connection& connection, std::error_code error,
                           std::span<const uint8_t> bytes) {
  if (error) {
    Lost(connection, error);
    return false;
  }
  std::lock_guard lock(mLock);
  if (!IsCurrent(connection)) return false;
  RecvBufferData buffer = mEvents.GetBufferData();
  // Fits, since a read brings at most ASYNCRECVBUF_LENGTH bytes, the length of such a buffer.
  std::ranges::copy(bytes, buffer.m_abyRecvBuffer.begin());
  buffer.m_iRecvSize = int32_t(bytes.size());
  mEvents.PushRecvData(std::move(buffer));
  // The 256th buffer gives false and pauses the reading, so at most 256 * 4096 bytes, 1 MiB, come
  // in between two calls of TakeMore.
  return ++mBuffersSinceTick < kMostBuffersPerTick;
}

void TcpLink::Lost(const Connection& connection, std::error_code error) {
  {
    std::lock_guard lock(mLock);
    if (!IsCurrent(connection)) return;  // the end was ours
    // With eof the server has ended the connection in the ordinary way: the closed event still
    // goes out, but no error.
    if (error != asio::error::eof) ReportError(error);
    Release()->Close(true);
  }
  LogManager::LogWarning("StopReceive");
}

// The caller holds the lock.
void TcpLink::ReportError(std::error_code error) {
  mError = ErrorNumber(error);
  mReports.push_back({0, mError, error.message()});
}

SockState TcpLink::State() const {
  std::lock_guard lock(mLock);
  return mState;
}

bool TcpLink::HasSocket() const {
  std::lock_guard lock(mLock);
  return bool(mConnection);
}

int32_t TcpLink::LastError() const {
  std::lock_guard lock(mLock);
  return mError;
}

// Returns a copy made under the lock, as another thread may change the strings right afterwards.
IPEndPoint TcpLink::Destination() const {
  std::lock_guard lock(mLock);
  return mDestination;
}

IPEndPoint TcpLink::Local() const {
  std::lock_guard lock(mLock);
  return mLocal;
}

IPEndPoint TcpLink::Remote() const {
  std::lock_guard lock(mLock);
  return mRemote;
}

void TcpLink::SetDestination(const IPEndPoint& destination) {
  std::lock_guard lock(mLock);
  // Changes only the address that later connect events name; an open connection stays where it is.
  mDestination = destination;
}

}  // namespace game
