#include "net/socket/UserSock.h"

#include <random>

#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/ServiceKeys.h"
#include "engine/core/WallClock.h"
#include "net/codec/KRV.h"

namespace game {

static_assert(std::endian::native == std::endian::little);

// Far above any real message.
static constexpr int32_t kLongestFrame = 32 << 20;
// A server that sends faster than the ticks take it has to wait.
static constexpr int kMostBuffersPerTick = 256;

static uint32_t RandomBelow(uint32_t limit) {
  static std::random_device device;
  return std::uniform_int_distribution<uint32_t>(0, limit - 1)(device);
}

UserSock::UserSock(std::shared_ptr<IUserSockCallee> callee) : m_Callee(std::move(callee)) {
  m_RecvBuf.reserve(10240);
}

UserSock::UserSock(std::shared_ptr<IUserSockCallee> callee, const std::string& addr, int32_t port)
    : UserSock(std::move(callee)) {
  m_sAddr = addr;
  m_nPort = port;
}

bool UserSock::Attach() {
  if (AnnounceAgain()) return true;
  LogManager::LogWarning("ConnectFail()");
  return false;
}

bool UserSock::Open() {
  return Open("", 0);
}

bool UserSock::Open(const std::string& addr, int32_t port) {
  if (IsOpen()) return false;
  DropReceived();
  return StartConnect(addr, port);
}

bool UserSock::Close(bool bShutDown) {
  bool closed = EndConnection(bShutDown);
  DropReceived();
  return closed;
}

bool UserSock::IsOpen() const {
  SockState state = GetSockState();
  return state == SockState::Connecting || state == SockState::Connected;
}

void UserSock::DropReceived() {
  m_AsyncEvent.DropData();
  m_RecvBuf.clear();
  mRead = 0;
  std::lock_guard lock(mLock);
  mBuffersSinceTick = 0;
}

bool UserSock::Send(std::span<const uint8_t> message) {
  if (!IsOpen()) return false;
  size_t head = GlobalData::QXEncode ? 8 : 4;
  size_t check = GlobalData::QuorelEncode ? 4 : 0;
  std::vector<uint8_t> frame(head + check + message.size());
  uint32_t length = uint32_t(frame.size() - 4);
  std::memcpy(frame.data(), &length, 4);
  if (check > 0) {
    uint32_t number = CheckNumber();
    std::memcpy(frame.data() + head, &number, 4);
  }
  std::ranges::copy(message, frame.begin() + head + check);
  if (GlobalData::QXEncode) {
    uint32_t serial = RandomBelow(2147483646);
    std::memcpy(frame.data() + 4, &serial, 4);
    KRV::Krv_encrypt(serial, std::span(frame).subspan(head));
  }
  return StartSend(std::move(frame));
}

bool UserSock::SendPlain(std::vector<uint8_t> bytes) {
  return StartSend(std::move(bytes));
}

// Four bytes by which the server tells messages of this client: the message's number, the second and a random
// byte, and the character of the check table at the place that the three add up to.
uint32_t UserSock::CheckNumber() {
  static const std::string pEncodeRec = ServiceKeys::Get("check_table");
  auto second = std::chrono::floor<std::chrono::seconds>(WallClock::Now()).time_since_epoch().count();
  uint8_t bytes[4] = {uint8_t(MsgIdInc++), uint8_t(second), uint8_t(RandomBelow(256))};
  bytes[3] = pEncodeRec[(bytes[0] + bytes[1] + bytes[2]) % pEncodeRec.size()];
  uint32_t number;
  std::memcpy(&number, bytes, 4);
  return number;
}

void UserSock::NoteEvent(e_SocketEvent event) {
  if (event == e_SocketEvent::E_SOCKETEVENT_CLOSED) {
    m_AsyncEvent.PushEvent(event);
  } else {
    m_AsyncEvent.PushEvent(event, m_sAddr, m_nPort);
  }
}

bool UserSock::OnReceived(const Connection& from, std::span<const uint8_t> bytes) {
  AsyncEvent::Buffer buffer = m_AsyncEvent.GetBufferData();
  std::ranges::copy(bytes, buffer->m_abyRecvBuffer.begin());
  buffer->m_iRecvSize = int32_t(bytes.size());
  std::lock_guard lock(mLock);
  if (!IsCurrent(from)) return false;
  m_AsyncEvent.PushRecvData(std::move(buffer));
  return ++mBuffersSinceTick < kMostBuffersPerTick;
}

void UserSock::OnSent(size_t size) {
  if (m_Callee) m_Callee->OnSockSend(*this, int32_t(size));
}

void UserSock::OnError(int32_t code, const std::string& text) {
  if (m_Callee) m_Callee->OnSockError(*this, code, text);
}

void UserSock::ProcessMessage() {
  AsyncEvent::Buffer data;
  std::optional<EventData> event;
  while (m_AsyncEvent.PeekData(data, event)) {
    if (event) return Deliver(*event);
    ReceiveDataByLen(std::span(data->m_abyRecvBuffer).first(data->m_iRecvSize));
    m_AsyncEvent.PushFreeData(std::move(data));
  }
  std::lock_guard lock(mLock);
  if (std::exchange(mBuffersSinceTick, 0) >= kMostBuffersPerTick) ResumeReceiving();
}

void UserSock::Deliver(const EventData& event) {
  if (!m_Callee) return;
  switch (event.m_eEvent) {
    case e_SocketEvent::E_SOCKETEVENT_CONNECTED:
      return m_Callee->OnSockConnected(*this, event.m_strIP, event.m_iPort);
    case e_SocketEvent::E_SOCKETEVENT_CONNECTFAILED:
      return m_Callee->OnSockConnectFail(*this, event.m_strIP, event.m_iPort);
    case e_SocketEvent::E_SOCKETEVENT_CLOSED:
      return m_Callee->OnSockClose(*this);
  }
}

void UserSock::ReceiveDataByLen(std::span<const uint8_t> bytes) {
  m_RecvBuf.erase(m_RecvBuf.begin(), m_RecvBuf.begin() + mRead);
  mRead = 0;
  m_RecvBuf.insert(m_RecvBuf.end(), bytes.begin(), bytes.end());
  // A frame without a payload waits for the byte behind it.
  while (m_RecvBuf.size() - mRead > 8) {
    std::span<uint8_t> frame = std::span(m_RecvBuf).subspan(mRead);
    int32_t length;
    uint32_t serial;
    std::memcpy(&length, frame.data(), 4);
    std::memcpy(&serial, frame.data() + 4, 4);
    if (length < 4 || length > kLongestFrame) {
      LogManager::LogError("a frame from the server can't have the length ", length);
      Close(true);
      return;
    }
    if (frame.size() - 4 < size_t(length)) return;
    std::span<uint8_t> payload = frame.subspan(8, length - 4);
    mRead += 4 + size_t(length);
    KRV::Krv_decrypt(serial, payload);
    if (m_Callee) m_Callee->OnSockReceive(*this, payload);  // may close the socket, which empties the buffer
  }
}

}  // namespace game
