/*
 * Applies the server's movement and link messages to the mirrored objects in m_gameClient and
 * announces each change. A handler reads the message body, looks the object up by its ObjID,
 * changes it and only then calls Announce, so a listener sees the new state. Single moves and the
 * bulk message share StartMove, and both link messages share SetLink. Exceptions end in LogFailure
 * and don't reach the caller.
 */
#include "app/log/LogManager.h"
#include "net/receiving/RecvPacket.h"
#include "net/values/OuterDest.h"
#include "net/values/OuterPost.h"
#include "session/mirror/GameClient.h"

namespace game {

// One entry on the wire, read in the order of its members; recvAllDest reads a run of them.
struct RecvPacket::Move {
  ObjID object;
  OuterDest destination;
};

// Stands still where it is, all at once.
void RecvPacket::recvOnLocation(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    ObjID object;
    OuterPost position;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!m_gameClient || !m_receiver) return;
  if (!ReadFields(ar, message, {"read object failed", "init outer post failed"})) return;
  GameSceneObj* object = m_gameClient->GetSceneObj(message.object);
  if (!object) return;
  const auto& [x, y, z, orient] = message.position;
  object->SetLocation(x, y, z, orient);
  // Replaces the destination of an earlier move, which would otherwise remain. A position of (10,
  // 0, 5, 1.5) becomes the destination too, with 0 for the move, rotate and jump speeds and for
  // gravity.
  object->SetDestination(x, y, z, orient, 0, 0, 0, 0);
  Announce(SocketEvent::E_ON_LOCATION, &IGameMsgHander::OnLocation, message.object);
} catch (...) {
  LogFailure();
}

// Announces last, so the object isn't touched after a listener has run.
void RecvPacket::StartMove(GameSceneObj& object, const Move& move) {
  const OuterDest& to = move.destination;
  object.SetDestination(to.x, to.y, to.z, to.orient, to.MoveSpeed, to.RotateSpeed, to.JumpSpeed, to.Gravity);
  object.SetMode(to.Mode);
  Announce(SocketEvent::E_ON_MOVING, &IGameMsgHander::OnMoving, move.object);
}

void RecvPacket::recvOnMoving(GlobalServerMsg id, Bytes args, int32_t iLen) try {
  Move move;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!HasMirror() || !ReadFields(ar, move, {"loadAr.ReadObject error", "initOuterDest failed"})) return;
  if (GameSceneObj* object = m_gameClient->GetSceneObj(move.object)) {
    StartMove(*object, move);
  } else {
    LogManager::LogWarning("function recvOnMoving() sceneObj is null", "GlobalServerMsg : ", int32_t(id),
                           "ident : ", move.object.ToString());
  }
} catch (...) {
  LogFailure();
}

void RecvPacket::recvAllDest(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    int16_t count;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!HasMirror() || !ReadFields(ar, message, {"loadAr.ReadInt16 error"})) return;
  // Without a scene the entries stay unread, but the count is still announced below.
  if (HasScene()) {
    for (int16_t i = 0; i < message.count; ++i) {
      Move move;
      // If the third of five entries can't be read, the first two moves stand and were announced,
      // but E_ON_ALL_DEST isn't raised.
      if (!ReadFields(ar, move, {"read object failed", "initOuterDest failed"})) return;
      // Looked up anew for each entry. An unknown object is skipped without harm to the next
      // entry, since its fields are already read.
      if (GameSceneObj* object = m_gameClient->GetSceneObj(move.object)) StartMove(*object, move);
    }
  }
  Announce(SocketEvent::E_ON_ALL_DEST, &IGameMsgHander::OnAllDestination, message.count);
} catch (...) {
  LogFailure();
}

void RecvPacket::SetLink(Bytes args, int32_t iLen, SocketEvent event,
                         int (IGameMsgHander::*operation)(const ObjID&, const ObjID&, float, float, float,
                                                          float)) try {
  struct {
    ObjID object;
    ObjID link;
    OuterPost position;  // on the object that it is linked to
  } message;
  if (!Read(args, iLen, message) || !HasMirror()) return;
  GameSceneObj* object = m_gameClient->GetSceneObj(message.object);
  if (!object) return;
  const auto& [x, y, z, orient] = message.position;
  object->SetLinkIdent(message.link);
  object->SetLinkPos(x, y, z, orient);
  Announce(event, operation, message.object, message.link, x, y, z, orient);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvLinkTo(GlobalServerMsg, Bytes args, int32_t iLen) {
  SetLink(args, iLen, SocketEvent::E_ON_LINK_TO, &IGameMsgHander::OnLinkTo);
}

void RecvPacket::recvLinkMove(GlobalServerMsg, Bytes args, int32_t iLen) {
  // Checked before SetLink too, so that without a mirror the message isn't even read.
  if (HasMirror()) SetLink(args, iLen, SocketEvent::E_ON_LINK_MOVE, &IGameMsgHander::OnLinkMove);
}

void RecvPacket::recvUnLink(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    ObjID object;
  } message;
  if (!Read(args, iLen, message) || !HasMirror()) return;
  GameSceneObj* object = m_gameClient->GetSceneObj(message.object);
  if (!object) return;
  // The zero identity stands for no link; the link position stays as SetLink left it.
  object->SetLinkIdent(ObjID::zero);
  Announce(SocketEvent::E_ON_UN_LINK, &IGameMsgHander::OnUnlink, message.object);
} catch (...) {
  LogFailure();
}

}  // namespace game
