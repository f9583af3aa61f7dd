/*
 * Turns raw server messages into calls of the handlers registered for their ids. The first byte is
 * the id; a compressed message is inflated under its plain id, then expanded if the simple
 * protocol is on, and the result goes to ExcuteEvent. Two buffers are shared between messages to
 * avoid new allocations. Because a handler can cause another message to be handled before it
 * returns, a buffer in use is marked, and the inner message is inflated or expanded elsewhere.
 */
#include "net/receiving/SocketRevMsgHandle.h"

#include "app/helpers/EnumUtils.h"
#include "app/log/LogManager.h"
#include "engine/core/Lookup.h"
#include "net/codec/FirstBytes.h"
#include "net/codec/QuickLZ.h"
#include "net/receiving/RecvPacket.h"

namespace game {

// The message list is included twice in this file, each time with another macro: here it fills the
// handler map, in PlainMessage it yields the switch cases.
SocketRevMsgHandle::SocketRevMsgHandle() {
#define READ(id, name, operation) AddEvent(GlobalServerMsg::name, &RecvPacket::operation);
#include "net/messages/GlobalServerMsg.def"
}

// The message that a compressed one inflates to; any other stands for itself.
static GlobalServerMsg PlainMessage(GlobalServerMsg id) {
  switch (id) {
#define COMPRESSED(id, name, plain) \
  case GlobalServerMsg::name:       \
    return GlobalServerMsg::plain;
#include "net/messages/GlobalServerMsg.def"
    default:
      return id;
  }
}

// Keeps a shared buffer as it is while a message that lies in it is read.
class SocketRevMsgHandle::Reading {
 public:
  // Only the buffer where the message begins is marked. The earlier mark is restored at the end,
  // not cleared, so an inner message can't release a buffer that an outer one still reads.
  Reading(SharedBuffer& buffer, std::span<const uint8_t> message) : mIsRead(buffer.isRead), mBefore(mIsRead) {
    if (message.data() == buffer.bytes.data()) mIsRead = true;
  }
  ~Reading() { mIsRead = mBefore; }

 private:
  bool& mIsRead;
  const bool mBefore;
};

void SocketRevMsgHandle::HandleMessage(std::span<const uint8_t> data) {
  if (data.empty()) {
    LogManager::LogWarning("Error, HandleMessage data is 0 ");
    return;
  }
  GlobalServerMsg id = PlainMessage(GlobalServerMsg(data[0]));
  if (id == GlobalServerMsg::SERVER_IDLE) return;
  // A script may hand in this message while another is read from the shared buffers.
  std::vector<uint8_t> inflated, expanded;
  // The ids differ only for a compressed message, whose stream starts after the id byte.
  if (id != GlobalServerMsg(data[0])) {
    data = Inflate(id, data.subspan(1), mInflated.isRead ? inflated : mInflated.bytes);
    if (data.empty()) {
      LogManager::LogWarning("(GameReceiver::ProcessMessage)decompress size error");
      return;
    }
  }
  if (m_bSimpleProtocal) data = Expand(data, expanded);
  // Marked only after both steps, which look at the marks to choose their buffers. If expansion
  // has moved the message out of mInflated, that buffer stays free for inner messages.
  Reading fromInflated(mInflated, data), fromExpanded(mExpanded, data);
  ExcuteEvent(id, data, int32_t(data.size()));
}

void SocketRevMsgHandle::HandleMessage(std::span<const uint8_t> data, int32_t size) {
  HandleMessage(FirstBytes(data, size));
}

std::span<const uint8_t> SocketRevMsgHandle::Inflate(GlobalServerMsg id, std::span<const uint8_t> stream,
                                                     std::vector<uint8_t>& buffer) {
  constexpr size_t kLargest = 131'072;
  // Checked before inflating, so a stream that states more than 131,072 bytes can't make the
  // buffer grow.
  if (QuickLZ::SizeOf(stream) > kLargest) return {};
  std::span<uint8_t> content = QuickLZ::Inflate(stream, buffer);
  if (content.empty()) return {};
  // The content lies behind a first byte left free for the id: 100 bytes of content give a message
  // of 101, laid out like one that came uncompressed.
  buffer[0] = uint8_t(id);
  return std::span(buffer).first(1 + content.size());
}

bool SocketRevMsgHandle::AddEvent(GlobalServerMsg id, const MsgEevent& msg) {
  if (msg) {
    m_handlers[id] = msg;
  } else {
    m_handlers.erase(id);
  }
  return true;
}

void SocketRevMsgHandle::RemoveEvent(GlobalServerMsg id) {
  m_handlers.erase(id);
}

void SocketRevMsgHandle::ExcuteEvent(GlobalServerMsg id, std::span<const uint8_t> args, int32_t iLen) {
  const MsgEevent* registered = Lookup(m_handlers, id);
  if (!registered) {
    LogManager::LogWarning("DispatchNow: has not id matched for:", EnumUtils::GetString(id));
    return;
  }
  MsgEevent handler = *registered;  // it may be replaced by what it calls
  // A standard exception from one handler is logged, and later messages are still handled.
  // Exceptions of other types pass through to the caller.
  try {
    handler(id, FirstBytes(args, iLen), iLen);
  } catch (const std::exception& error) {
    LogManager::LogError("ExcuteEvent: handler exception:", EnumUtils::GetString(id), " ", error.what());
  }
}

}  // namespace game
