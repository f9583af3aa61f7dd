/*
 * Receives the table of property definitions and the property values of the scene, its objects,
 * views and view items. Value messages begin with a count, and the values that follow are read by
 * m_receiver from the same StreamByteReader, so the reader's position carries over from the header
 * to the values. ReadProperties does this for all holders but view items.
 */
#include "app/log/LogManager.h"
#include "net/receiving/RecvPacket.h"
#include "session/mirror/GameClient.h"

namespace game {

void RecvPacket::recvPropertyTable(GlobalServerMsg, Bytes args, int32_t iLen) {
  // The old table goes before the new one is read, so a message cut short leaves only the entries
  // read so far and isn't announced.
  m_receiver->ClearPropertyTable();
  m_receiver->SetPropertyTableMd5(FirstBytes(args, iLen));
  StreamByteReader ar(BodyOf(args, iLen));
  int16_t count;
  if (!ReadField(ar, count)) return;
  for (int16_t i = 0; i < count; ++i) {
    struct {
      Text0 name;
      uint8_t type;
    } entry;
    if (!ReadFields(ar, entry)) return;
    m_receiver->AddPropData(i, PropData(entry.name, entry.type, 0));
  }
  Announce(SocketEvent::E_ON_PROPERTY_TABLE, &IGameMsgHander::OnPropertyTable, count);
}

void RecvPacket::recvSceneProperty(GlobalServerMsg, Bytes args, int32_t iLen) try {
  if (!HasMirror()) return;
  StreamByteReader ar(BodyOf(args, iLen));
  int16_t count;
  if (!ReadField(ar, count)) return;
  // Without a scene the values stay unread, but the count is still announced.
  if (HasScene()) ReadProperties(m_gameClient->GetCurrentScene(), ar, count);
  Announce(SocketEvent::E_ON_SCENE_PROPERTY, &IGameMsgHander::OnSceneProperty, count);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvObjectProperty(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    uint8_t isViewItem;
    ObjID object;  // of a view item: the view's number and the item's slot
    int16_t count;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadFields(ar, message) || !HasMirror()) return;
  if (!message.isViewItem) {
    GameSceneObj* object = m_receiver->GetSceneObj(message.object);
    if (!object) return;
    ReadProperties(object, ar, message.count);
    Announce(SocketEvent::E_ON_OBJECT_PROPERTY, &IGameMsgHander::OnObjectProperty, message.object,
             message.count);
    return;
  }
  // The identity is reused as two numbers: m_nIdent 3 and m_nSerial 12 mean slot "12" of view "3".
  std::string view = std::to_string(message.object.m_nIdent);
  std::string slot = std::to_string(message.object.m_nSerial);
  // The item is held until the end of the whole if chain, while its properties are read. Both
  // failures are only logged, and the announcement follows anyway.
  if (Own<GameViewObj> item(m_receiver->GetViewObj(view, slot)); !item) {
    LogManager::LogWarning("view obj is null");
  } else if (!m_receiver->RecvViewProperty(view, item.Get(), &ar, message.count, true)) {
    LogManager::LogWarning("property error");
  }
  Announce(SocketEvent::E_ON_VIEW_OBJECT_PROPERTY, &IGameMsgHander::OnViewObjProperty, view, slot,
           message.count);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvViewProperty(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    int16_t view;
    int16_t count;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadFields(ar, message) || !HasMirror()) return;
  std::string name = std::to_string(message.view);
  if (GameView* view = m_gameClient->GetViewByIdent(name)) {
    ReadProperties(view, ar, message.count);
  } else {
    LogManager::LogWarning("no view");
  }
  Announce(SocketEvent::E_ON_VIEW_PROPERTY, &IGameMsgHander::OnViewProperty, name, message.count);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvAllProp(GlobalServerMsg, Bytes args, int32_t iLen) try {
  if (!HasMirror()) return;
  StreamByteReader ar(BodyOf(args, iLen));
  int16_t count;
  if (!ReadField(ar, count) || !HasScene()) return;
  for (int16_t i = 0; i < count; ++i) {
    struct {
      ObjID object;
      int16_t count;
    } entry;
    if (!ReadFields(ar, entry)) return;
    GameSceneObj* object = m_gameClient->GetSceneObj(entry.object);
    // Ends the message, because this object's values are still unread and the next entry begins
    // after them.
    if (!object) return;
    ReadProperties(object, ar, entry.count);
    Announce(SocketEvent::E_ON_OBJECT_PROPERTY, &IGameMsgHander::OnObjectProperty, entry.object, entry.count);
  }
  Announce(SocketEvent::E_ON_ALL_PROP, &IGameMsgHander::OnAllProperty, count);
} catch (...) {
  LogFailure();
}

// Logs a failure without reporting it, so callers announce the count they were sent, not the
// number applied. The object must not be null.
void RecvPacket::ReadProperties(GameObj* object, StreamByteReader& ar, int32_t count) {
  Own<GameObj> held(object);  // a callback may remove it
  if (!m_receiver->RecvProperty(object, &ar, count, true)) LogManager::LogWarning("property error");
}

}  // namespace game
