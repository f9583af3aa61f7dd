#pragma once

#include <span>
#include <unordered_map>
#include <vector>

#include "engine/core/Delegate.h"
#include "net/messages/GlobalServerMsg.h"

namespace game {

// Reads one kind of server message.
using MsgEevent = engine::Delegate<void(GlobalServerMsg id, std::span<const uint8_t> args, int32_t iLen)>;

// Sends each server message to the one operation that reads it, after inflating it and expanding its compact
// form. A script may hand in a message while another is being read.
class SocketRevMsgHandle : public engine::Object {
 public:
  SocketRevMsgHandle();  // with an operation of RecvPacket for every message that has one

  void HandleMessage(std::span<const uint8_t> data);
  void HandleMessage(std::span<const uint8_t> data, int32_t size);  // its first bytes
  bool AddEvent(GlobalServerMsg id, const MsgEevent& msg);  // in place of the earlier one; none takes it away
  void RemoveEvent(GlobalServerMsg id);
  void ExcuteEvent(GlobalServerMsg id, std::span<const uint8_t> args, int32_t iLen);

  // Puts the full form of a message that the server sends compact in its place (SimpleProtocal.cpp). The
  // result is its length.
  int32_t InnerSimpleProtocal(std::vector<uint8_t>& data, int32_t length);
  // The same for each message that has a compact form.
  int32_t proc_server_object_property(std::vector<uint8_t>& data, int32_t length);
  int32_t proc_server_record_addrow(std::vector<uint8_t>& data, int32_t length);
  int32_t proc_server_record_delrow(std::vector<uint8_t>& data, int32_t length);
  int32_t proc_server_record_grid(std::vector<uint8_t>& data, int32_t length);
  int32_t proc_server_location(std::vector<uint8_t>& data, int32_t length);
  int32_t proc_server_moving(std::vector<uint8_t>& data, int32_t length);
  int32_t proc_server_all_dest(std::vector<uint8_t>& data, int32_t length);

  bool m_bSimpleProtocal = false;  // the server sends some messages in their compact form

 private:
  OPEN_TO_SCRIPTS;

  // What messages are inflated or expanded in, one after another.
  struct HIDDEN SharedBuffer {
    std::vector<uint8_t> bytes;
    bool isRead = false;  // a message that lies in it
  };
  class Reading;

  HIDDEN std::span<const uint8_t> Expand(std::span<const uint8_t> data, std::vector<uint8_t>& other);
  int32_t Replace(std::vector<uint8_t>& data, int32_t length, auto expand);
  // The shared buffer, or the other one when that is taken or too short.
  HIDDEN std::vector<uint8_t>& RoomToExpand(size_t size, std::vector<uint8_t>& other);
  // The message with this id and the stream's content; empty when the stream is damaged or too large.
  HIDDEN std::span<const uint8_t> Inflate(GlobalServerMsg id, std::span<const uint8_t> stream,
                                          std::vector<uint8_t>& buffer);

  std::unordered_map<GlobalServerMsg, MsgEevent> m_handlers;
  HIDDEN SharedBuffer mInflated;
  HIDDEN SharedBuffer mExpanded{std::vector<uint8_t>(262'144)};
  READABLE const std::vector<uint8_t>& m_pBuffer_SP() const;  // begins with the last that was expanded in it
};

}  // namespace game
