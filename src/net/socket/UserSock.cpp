/*
 * Frames and enciphers messages for the game server and cuts the incoming bytes back into messages
 * for the callee. Outgoing messages wait in m_SendQueue while the socket connects; afterwards
 * SendData builds the frame and gives it to the link. ProcessMessage has to be called regularly:
 * it flushes that queue, reports sends and errors, then feeds arrived data to ReceiveDataByLen,
 * which hands on each whole frame through HandOnMessage. While the callee reads a message,
 * mFrameSize is above 0, which holds back further messages and keeps the buffers in place.
 */
#include "net/socket/UserSock.h"

#include <random>

#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/ServiceKeys.h"
#include "engine/core/WallClock.h"
#include "net/codec/FirstBytes.h"
#include "net/codec/KRV.h"
#include "net/socket/TcpLink.h"

namespace game {

// Lengths, serials and check numbers are copied to and from the frames as they lie in memory, so
// the byte order of the machine is that of the protocol.
static_assert(std::endian::native == std::endian::little);

// Far above any real message.
static constexpr int32_t kLongestFrame = 32 << 20;

// The limit itself is never drawn and has to be above 0, or limit - 1 would wrap.
static uint32_t RandomBelow(uint32_t limit) {
  static std::random_device device;
  return std::uniform_int_distribution<uint32_t>(0, limit - 1)(device);
}

UserSock::UserSock(const Own<IUserSockCallee>& callee) : m_Callee(callee) {}

UserSock::UserSock(const Own<IUserSockCallee>& callee, const std::string& addr, int32_t port)
    : UserSock(callee) {
  mLink->SetDestination({addr, port});
}

IUserSockCallee* UserSock::GetSockCallee() const {
  return m_Callee.Get();
}

bool UserSock::Attach() {
  if (mLink->AnnounceAgain()) return true;
  LogManager::LogWarning("ConnectFail()");
  return false;
}

bool UserSock::Open() {
  return Open("", 0);
}

bool UserSock::Open(const std::string& addr, int32_t port) {
  if (!StartConnect(addr, port)) return false;
  // Cleared only after a successful start: an Open that is refused because the socket is in use
  // must leave the messages of that connection alone.
  m_SendQueue.clear();
  ForgetReceived();
  return true;
}

bool UserSock::Close(bool bShutDown) {
  mLink->Close(bShutDown);
  m_SendQueue.clear();
  ForgetReceived();
  return true;
}

bool UserSock::IsOpen() const {
  SockState state = GetSockState();
  return state == SockState::Connecting || state == SockState::Connected;
}

// The frame that the callee is reading is dropped once he is done.
void UserSock::ForgetReceived() {
  // Outside a callback mFrameSize is 0 and this empties the buffer. During one the frame has to
  // stay counted, because DropFrame takes its size off the count afterwards.
  mReceivedCount = mFrameSize;
}

bool UserSock::Send(std::span<const uint8_t> message) {
  if (GetSockState() == SockState::Connecting) {
    m_SendQueue.emplace_back(message.begin(), message.end());
    return true;
  }
  // The connection may have been made since the last ProcessMessage; older messages still have to
  // leave before this one.
  SendQueued();
  return Connected() && SendData(message);
}

void UserSock::SendQueued() {
  while (Connected() && !m_SendQueue.empty()) {
    std::vector<uint8_t> message = std::move(m_SendQueue.front());
    m_SendQueue.pop_front();
    SendData(message);
  }
}

// With both switches on, 10 bytes of data make a frame of 8 + 4 + 10 = 22 bytes whose length field
// says 18, since it doesn't count itself.
bool UserSock::SendData(std::span<const uint8_t> data) {
  size_t head = GlobalData::QXEncode ? 8 : 4;
  size_t check = GlobalData::QuorelEncode ? 4 : 0;
  std::vector<uint8_t> frame(head + check + data.size());
  uint32_t length = uint32_t(frame.size() - 4);
  std::memcpy(frame.data(), &length, 4);
  if (check > 0) {
    uint32_t number = CheckNumber();
    std::memcpy(frame.data() + head, &number, 4);
  }
  std::ranges::copy(data, frame.begin() + head + check);
  if (GlobalData::QXEncode) {
    uint32_t serial = RandomBelow(2147483646);
    std::memcpy(frame.data() + 4, &serial, 4);
    // The check number and the message are enciphered; length and serial stay readable, as the
    // serial is needed to decipher the rest.
    KRV::Krv_encrypt(serial, std::span(frame).subspan(head));
  }
  return mLink->Send(std::move(frame));
}

bool UserSock::SendPlain(const std::vector<uint8_t>& bytes) {
  return mLink->Send(bytes);
}

bool UserSock::Send(std::span<const uint8_t> data, int32_t size) {
  return Send(FirstBytes(data, size));
}

void UserSock::ReceiveDataByLen(std::span<const uint8_t> data, int32_t size) {
  ReceiveDataByLen(FirstBytes(data, size));
}

const std::string& UserSock::pEncodeRec() {
  static const std::string table = ServiceKeys::Get("check_table");
  return table;
}

// Four bytes by which the server tells messages of this client: the message's number, the second and a random
// byte, and the character of the check table at the place that the three add up to.
uint32_t UserSock::CheckNumber() {
  auto second = std::chrono::floor<std::chrono::seconds>(WallClock::Now()).time_since_epoch().count();
  uint8_t bytes[4] = {uint8_t(MsgIdInc++), uint8_t(second), uint8_t(RandomBelow(256))};
  // The sum is taken as an int and doesn't wrap at 256: 250, 10 and 5 give 265, which in a table
  // of 64 characters is place 9.
  bytes[3] = pEncodeRec()[(bytes[0] + bytes[1] + bytes[2]) % pEncodeRec().size()];
  uint32_t number;
  std::memcpy(&number, bytes, 4);
  return number;
}

void UserSock::ProcessMessage() {
  SendQueued();
  Own<IUserSockCallee> callee = m_Callee;
  for (const TcpLink::Report& report : mLink->TakeReports()) {
    if (!callee) continue;
    report.error ? callee->OnSockError(*this, report.error, report.text)
                 : callee->OnSockSend(*this, report.sent);
  }
  ReceiveDataByLen({});  // hands on what an error of the callee has left
  std::optional<RecvBufferData> data;
  std::optional<EventData> event;
  while (m_AsyncEvent->PeekData(data, event)) {
    // Data that came before the event has been handed on by now; what lies behind it waits for the
    // next call.
    if (event) return Deliver(*event);
    ReceiveDataByLen(data->Received());
    m_AsyncEvent->PushFreeData(std::move(*data));
  }
  mLink->TakeMore();
}

void UserSock::Deliver(const EventData& event) {
  Own<IUserSockCallee> callee = m_Callee;
  if (!callee) return;
  switch (event.m_eEvent) {
    case e_SocketEvent::E_SOCKETEVENT_CONNECTED:
      return callee->OnSockConnected(*this, event.m_strIP, event.m_iPort);
    case e_SocketEvent::E_SOCKETEVENT_CONNECTFAILED:
      return callee->OnSockConnectFail(*this, event.m_strIP, event.m_iPort);
    case e_SocketEvent::E_SOCKETEVENT_CLOSED:
      return callee->OnSockClose(*this);
  }
}

void UserSock::ReceiveDataByLen(std::span<const uint8_t> bytes) {
  // mReceivedCount is never above the size, so growing by the new bytes is enough: with 10000 of
  // 10240 in use, 500 more make it 10740.
  if (mReceived.size() < mReceivedCount + bytes.size()) mReceived.resize(mReceived.size() + bytes.size());
  std::ranges::copy(bytes, mReceived.begin() + mReceivedCount);
  mReceivedCount += bytes.size();
  // What the callee gives the socket while he reads a message comes after it.
  if (mFrameSize > 0) return;
  while (HandOnMessage()) continue;
}

bool UserSock::HandOnMessage() {
  // A frame without a payload waits for the byte behind it.
  if (mReceivedCount <= 8) return false;
  int32_t length;
  std::memcpy(&length, mReceived.data(), 4);
  // The length includes the serial, hence at least 4. It is checked while still signed, so that a
  // negative one is refused before it serves as a size.
  if (length < 4 || length > kLongestFrame) {
    LogManager::LogError("a frame from the server can't have the length ", length);
    Close(true);
    return false;
  }
  // A length of 20 means a frame of 24 bytes: nothing happens until all 24 are there, and the
  // message is the last 16.
  if (mReceivedCount - 4 < size_t(length)) return false;

  size_t size = size_t(length) - 4;
  if (mMessage.size() < size) mMessage.resize(size);
  std::copy_n(mReceived.begin() + 4, 4, mSerial.begin());
  std::copy_n(mReceived.begin() + 8, size, mMessage.begin());
  std::span<uint8_t> message = std::span(mMessage).first(size);
  uint32_t serial;
  std::memcpy(&serial, mSerial.data(), 4);
  KRV::Krv_decrypt(serial, message);

  // The destructor drops the frame even when the callee throws, so the same message isn't handed
  // on twice and the next ProcessMessage goes on behind it.
  struct Reading {
    ~Reading() { sock.DropFrame(); }
    UserSock& sock;
  } reading{*this};
  // Has to be set before the callee is called: bytes that he passes in meanwhile are only stored,
  // and mMessage isn't overwritten under him.
  mFrameSize = 8 + size;
  if (Own<IUserSockCallee> callee = m_Callee) callee->OnSockReceive(*this, message, int32_t(size));
  return true;
}

void UserSock::DropFrame() {
  if (mRest.size() < mReceived.size()) mRest.resize(mReceived.size());
  // Moves what follows the frame to the front of the other buffer: of 60 bytes with a frame of 24,
  // 36 remain. After a Close by the callee there is nothing to copy.
  std::copy(mReceived.begin() + mFrameSize, mReceived.begin() + mReceivedCount, mRest.begin());
  std::swap(mReceived, mRest);
  mReceivedCount -= std::exchange(mFrameSize, 0);
}

}  // namespace game
