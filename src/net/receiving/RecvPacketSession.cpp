/*
 * Receives the messages about the session itself: login with its list of roles, verification, the
 * encoding handshake, queue, warnings and other notices. Login refills the roles in m_receiver and
 * empties the client's mirror. The rest change no state here and only pass their fields on, the
 * plain ones through Relay, which needs just a struct in wire order, an event and an operation.
 */
#include "app/log/LogManager.h"
#include "engine/core/Absent.h"
#include "net/receiving/RecvPacket.h"
#include "session/mirror/GameClient.h"

namespace game {

void RecvPacket::recvLoginSuccess(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int32_t is_free;
    int32_t points;
    int32_t year;
    int32_t month;
    int32_t day;
    int32_t hour;
    int32_t minute;
    int32_t second;
    int32_t roles;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  // Emptied before anything is read, so a message that can't be read leaves no roles from an
  // earlier login.
  m_receiver->ClearRoles();
  if (!ReadFields(ar, message)) return;
  // The mirror is emptied only once the fixed fields are read, and before the new roles are
  // stored.
  m_gameClient->ClearAll();
  for (int32_t i = 0; i < message.roles; ++i) {
    struct {
      int32_t index;
      int32_t sysFlags;
      std::string name;
      std::string para;
      int32_t deleted;
      double deleteTime;
      Unused<8> unused;
    } fields;
    // Roles read before the failure stay in m_receiver, but the login isn't announced.
    if (!ReadFields(ar, fields)) {
      LogManager::LogWarning("RecvPacket recvLoginSuccess readLoginRoleData failed");
      return;
    }
    RoleData role;
    role.nRoleIndex = fields.index;
    role.nSysFlags = fields.sysFlags;
    role.name = fields.name;
    role.para = fields.para;
    role.nDeleted = fields.deleted;
    role.dDeleteTime = fields.deleteTime;
    m_receiver->AddRoleData(i, role);
  }
  // The owning copy keeps the handler alive during the call. The two paths differ in is_free: the
  // handler gets the raw integer, the event a bool, so 1 arrives as true. That is why Announce
  // isn't used.
  if (Own<IGameMsgHander> handler = m_gameMsgHandle) {
    std::apply([&](auto... fields) { handler->OnLoginSucceed(fields...); }, TieFields(message));
  } else {
    Raise(SocketEvent::E_ON_LOGIN_SUCCEED, message.is_free != 0, message.points, message.year, message.month,
          message.day, message.hour, message.minute, message.second, message.roles);
  }
}

void RecvPacket::recvSetVerify(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    int32_t width;
    int32_t height;
  } message;
  if (!Read(args, iLen, message)) return;
  if (Own<IGameMsgHander> handler = m_gameMsgHandle) {
    // The operation takes two more arguments than the message has fields, so they are filled in
    // here; the event carries only the size.
    handler->OnSetVerify(message.width, message.height, "", kAbsentBytes);
  } else {
    Raise(SocketEvent::E_ON_SET_VERIFY, message.width, message.height);
  }
} catch (...) {
  LogFailure("RecvPacket.recvSetVerify() Exception:");
}

void RecvPacket::setEncode(GlobalServerMsg, Bytes args, int32_t iLen) try {
  // The server's material for ciphering, which the client only acknowledges.
  struct {
    // These three fields take 60 bytes off the reader and are not kept.
    Unused<32> key;
    Unused<12> numbers;
    Unused<16> digest;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  uint32_t length;  // of the block that begins with it
  // The length counts its own 4 bytes, which are already read, so they are added back to what
  // remains. With 100 bytes left, 104 passes and 105 is refused.
  if (!ReadFields(ar, message) || !ar.ReadUInt32(length) || length > ar.GetRemain() + sizeof(length)) return;
  Announce(SocketEvent::E_ON_SET_ENCODE, &IGameMsgHander::OnSetEncode);
} catch (...) {
  LogFailure("RecvPacket.setEncode() Exception:");
}

void RecvPacket::recvErrorCode(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int32_t error_code;
  } message;
  // The fields become the arguments in the order they are declared, so the struct fixes both the
  // wire layout and the call.
  Relay(args, iLen, message, SocketEvent::E_ON_ERROR_CODE, &IGameMsgHander::OnErrorCode);
}

void RecvPacket::recvWorldInfo(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int16_t info_type;
    Text0 info;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_WORLD_INFO, &IGameMsgHander::OnWorldInfo);
}

void RecvPacket::recvIdle(GlobalServerMsg, Bytes, int32_t) {
  Announce(SocketEvent::E_ON_IDLE, &IGameMsgHander::OnIdle);
}

void RecvPacket::recvQueue(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    // All three are int32_t, so swapping two of them would still compile but pass the wrong
    // values.
    int32_t queue;
    int32_t position;
    int32_t prior_count;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_QUEUE, &IGameMsgHander::OnQueue);
}

void RecvPacket::recvTerminate(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int32_t reason;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_TERMINATE, &IGameMsgHander::OnTerminate);
}

void RecvPacket::recvWarning(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int16_t type;
    Text0 info;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_WARNING, &IGameMsgHander::OnWarning);
}

void RecvPacket::recvFromGmcc(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int32_t gm_id;
    FixedText<66> gm_name;
    Text0 info;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_FROM_GMCC, &IGameMsgHander::OnFromGmcc);
}

void RecvPacket::recvLoginString(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    // Both are strings, so here too only their order tells them apart.
    std::string valid_string;
    std::string login_account;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_SET_LOGIN_STRING, &IGameMsgHander::OnSetLoginString);
}

void RecvPacket::recvSetQR(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    std::string qrstring;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_SET_QR, &IGameMsgHander::OnSetQR);
}

}  // namespace game
