/*
 * Handlers here decode server messages about beat settings, trace hops, entry into a scene, scene
 * reset and movement on the scene's grid. Fields are read from the message body in the order in
 * which the structs declare them, so that order is the wire format. State in the receiver or the
 * mirrored client is changed first and the event announced afterwards, so listeners find the new
 * state. Objects named by a message are looked up in the receiver and may be absent: a warning is
 * logged then, but the event still goes out.
 */
#include "app/log/LogManager.h"
#include "net/receiving/RecvPacket.h"
#include "net/sending/GameSender.h"
#include "session/mirror/GameClient.h"

namespace game {

// Bytes may end after the version. If there are more, the further text and number must be
// complete, or the message is dropped before a setting has changed.
void RecvPacket::recvServerMsgVersion(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    uint8_t isSimple;
    uint8_t beatInterval;
    uint8_t checkInterval;
    Unused<1> unused;
    uint8_t beatType;
    std::string unusedText;
    std::string version;
  } message;
  struct {
    std::string text;
    int32_t number;
  } unused;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadFields(ar, message) || (ar.GetRemain() > 0 && !ReadFields(ar, unused))) return;
  uint8_t check = message.checkInterval;
  // Zero or a value equal to the beat interval is replaced by the beat interval plus 5: a beat of
  // 20 with a check of 0 or 20 gives 25. Other values are taken as sent.
  bool isTooShort = check == 0 || check == message.beatInterval;
  m_receiver->SetBeatType(message.beatType);
  m_receiver->SetBeatInterval(message.beatInterval);
  m_receiver->SetCheckInterval(isTooShort ? message.beatInterval + 5 : check);
  m_receiver->SetSimpleProtocal(message.isSimple);
  if (!m_gameMsgHandle) Raise(SocketEvent::E_ON_SERVER_MSG_VERSION, message.version);
}

// The event is raised even for a short message; the list then holds just what could be read: the
// elapsed time, then two values for each hop.
void RecvPacket::recvServerMsgTraceRT(GlobalServerMsg, Bytes args, int32_t iLen) {
  uint32_t sendTime;
  struct {
    Unused<5> traceTypeAndSerial;
    uint16_t hops;
  } route{};
  StreamByteReader ar(BodyOf(args, iLen));
  RaiseIn(m_argList, SocketEvent::E_ON_MSG_TRACERT, [&](VarList& list) {
    // Both times are milliseconds of the trace clock: 5000 now and 4880 in the message give 120.
    // Widening to 64 bits first makes the subtraction signed.
    if (ReadField(ar, sendTime)) list.AddInt64(int64_t(GameSender::TraceClock()) - sendTime);
    // The result isn't checked. The struct starts zeroed, as otherwise the loop could run on an
    // indeterminate count when the body ends early.
    ReadField(ar, route);
    for (uint16_t i = 0; i < route.hops; ++i) {
      struct {
        uint8_t number;
        uint32_t value;
      } hop;
      if (!ReadFields(ar, hop)) break;
      list.Add(int32_t(hop.number), int64_t(hop.value));
    }
  });
}

void RecvPacket::recvServerVoiceKey(GlobalServerMsg, Bytes, int32_t) {}

namespace {

// The one layout of the entry, entry finish and reset messages. The unused members hold the places
// around the identity, so they can't be removed.
struct PlayerMessage {
  Unused<4> unused;
  ObjID player;
  Unused<2> unusedToo;
};

// A cell of the scene's grid, and the orientation in hundredths in the lowest 10 bits.
struct GridPlace {
  // A word of 5277 is 5 * 1024 + 157: cell 5 and orientation 1.57. Ten bits allow orientations
  // from 0 to 10.23.
  int32_t word;
  int32_t Cell() const { return word >> 10; }
  float Orient() const { return float((word & 0x3FF) / 100.0); }
};

}  // namespace

void RecvPacket::recvServerEntryLine(GlobalServerMsg, Bytes args, int32_t iLen) {
  PlayerMessage message;
  if (!HasMirror() || !Read(args, iLen, message)) return;
  // Stored before the announcement, so a listener can already ask the client for its player.
  m_gameClient->SetPlayerIdent(message.player);
  Announce(SocketEvent::E_ON_ENTRY_LINE, &IGameMsgHander::OnEntryLine, message.player);
}

void RecvPacket::recvServerEntryLineFinish(GlobalServerMsg, Bytes args, int32_t iLen) {
  PlayerMessage message;
  if (!HasMirror() || !Read(args, iLen, message)) return;
  Announce(SocketEvent::E_ON_ENTRY_LINE_FINISH, &IGameMsgHander::OnEntryLineFinish, message.player);
}

// Empties the current scene but keeps the scene itself. The player identity in the message isn't
// used.
void RecvPacket::recvServerResetScene(GlobalServerMsg, Bytes args, int32_t iLen) {
  PlayerMessage message;
  if (!HasMirror() || !Read(args, iLen, message) || !m_gameClient->GetCurrentScene()) return;
  Own<GameScene> scene(m_gameClient->GetCurrentScene());
  VarList objects;
  // The identities are copied to a list first, so removing objects doesn't disturb the loop.
  scene->GetSceneObjList(nullptr, objects);
  for (int32_t i = 0; i < objects.GetCount(); ++i) {
    ObjID object = objects.GetObject(i);
    // Called while the object is still in the scene; OnRemoveObject follows once it is gone. The
    // handler is fetched anew for each object, since a callback may have changed it.
    if (Own<IGameMsgHander> handler = m_gameMsgHandle) handler->OnBeforeRemoveObject(object);
    scene->RemoveSceneObj(object);
    Announce(SocketEvent::E_ON_REMOVE_OBJECT, &IGameMsgHander::OnRemoveObject, object);
  }
  Announce(SocketEvent::E_ON_RESET_SCENE, &IGameMsgHander::OnResetScene);
}

void RecvPacket::recvServerLocationGrid(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    ObjID object;
    GridPlace place;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadFields(ar, message, {"read object failed", "read posigrid_t failed"})) return;
  if (GameSceneObj* object = m_receiver->GetSceneObj(message.object)) {
    object->SetLocation(message.place.Cell(), message.place.Orient());
    // The destination becomes the same place at speed 0, which replaces one set by an earlier grid
    // move.
    object->SetDestination(message.place.Cell(), message.place.Orient(), 0);
  } else {
    LogManager::LogWarning("(GameReceiver::ServerLocationGrid)no object");
  }
  Announce(SocketEvent::E_ON_LOCATION_GRID, &IGameMsgHander::OnLocationGrid, message.object);
}

struct RecvPacket::GridMove {
  ObjID object;
  GridPlace place;
  // 25 means a speed of 2.5; the largest is 25.5.
  uint8_t tenthsOfSpeed;
  int32_t mode;
};
// One text for each field of GridMove, in the same order; a new field needs its text here.
static constexpr auto kMissingInGridMove = {"read object failed", "read destgrid_t failed",
                                            "read MoveSpeed failed", "read Mode failed"};

void RecvPacket::StartGridMove(const GridMove& move) {
  if (GameSceneObj* object = m_receiver->GetSceneObj(move.object)) {
    object->SetDestination(move.place.Cell(), move.place.Orient(), float(move.tenthsOfSpeed / 10.0));
    object->SetMode(move.mode);
  } else {
    LogManager::LogWarning("(GameReceiver::recvServerMovingGrid)no object");
  }
  Announce(SocketEvent::E_ON_MOVING_GRID, &IGameMsgHander::OnMovingGrid, move.object);
}

void RecvPacket::recvServerMovingGrid(GlobalServerMsg, Bytes args, int32_t iLen) {
  GridMove move;
  StreamByteReader ar(BodyOf(args, iLen));
  if (ReadFields(ar, move, kMissingInGridMove)) StartGridMove(move);
}

// Moves take effect and are announced one by one as they are read. With a count of 3 and only two
// complete moves, those two stay in force and the closing event is left out.
void RecvPacket::recvServerAllDestGrid(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    uint32_t count;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadFields(ar, message, {"read destgrid_t failed"})) return;
  for (uint32_t i = 0; i < message.count; ++i) {
    GridMove move;
    if (!ReadFields(ar, move, kMissingInGridMove)) return;
    StartGridMove(move);
  }
  Announce(SocketEvent::E_ON_ALL_DEST_GRID, &IGameMsgHander::OnAllDestinationGrid, int32_t(message.count));
}

}  // namespace game
