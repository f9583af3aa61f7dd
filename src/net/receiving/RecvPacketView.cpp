/*
 * Keeps the mirrored client's views and their items in step with the server: views are created and
 * deleted, items added, removed and moved between slots. The numeric ids become decimal texts,
 * which serve as keys in the client and as arguments of the events. A message that can't be read,
 * or that comes while there is no mirror, is dropped silently. If the change itself fails, a
 * warning is logged and the event is announced all the same, so listeners can't take it as proof
 * of success.
 */
#include "app/log/LogManager.h"
#include "net/receiving/RecvPacket.h"
#include "session/mirror/GameClient.h"

namespace game {

// The view is created before its properties are read, so it remains when they fail. An exception
// is logged here and goes no further, but skips the event if thrown before it.
void RecvPacket::recvCreateView(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    uint16_t view;
    int16_t capacity;
    int16_t properties;
  } message;
  // The reader must outlive the fixed fields: RecvProperty goes on from where they end and reads
  // as many properties as the message states.
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadFields(ar, message) || !HasMirror()) return;
  std::string name = std::to_string(message.view);
  Own<GameView> view = Own(m_gameClient.Get())->CreateView(name, message.capacity);
  if (!m_receiver->RecvProperty(view.Get(), &ar, message.properties, false))
    LogManager::LogWarning("RecvProperty failed");
  Announce(SocketEvent::E_ON_CREATE_VIEW, &IGameMsgHander::OnCreateView, name, message.capacity,
           message.properties);
} catch (...) {
  LogFailure("Exception:");
}

void RecvPacket::recvDeleteView(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    uint16_t view;
  } message;
  if (!Read(args, iLen, message) || !HasMirror()) return;
  std::string name = std::to_string(message.view);
  if (!m_gameClient->DeleteView(name)) LogManager::LogWarning("delete failed view id = ", name);
  Announce(SocketEvent::E_ON_DELETE_VIEW, &IGameMsgHander::OnDeleteView, name);
}

void RecvPacket::recvViewAdd(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int16_t view;
    int16_t item;
    Unused<4> unused;
    int16_t properties;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadFields(ar, message) || !HasMirror()) return;
  std::string name = std::to_string(message.view), slot = std::to_string(message.item);
  // An unknown view leaves the properties unread, which harms nothing because the reader belongs
  // to this message alone.
  if (Own<GameView> view(m_gameClient->GetViewByIdent(name)); view) {
    Own<GameViewObj> item = view->AddViewObj(slot);
    if (!m_receiver->RecvProperty(item.Get(), &ar, message.properties, false))
      LogManager::LogWarning("property error");
  } else {
    LogManager::LogWarning("no view ");
  }
  Announce(SocketEvent::E_ON_VIEW_ADD, &IGameMsgHander::OnViewAdd, name, slot, message.properties);
}

void RecvPacket::recvViewRemove(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int16_t view;
    int16_t item;
  } message;
  if (!Read(args, iLen, message) || !HasMirror()) return;
  std::string name = std::to_string(message.view), slot = std::to_string(message.item);
  GameView* view = m_gameClient->GetViewByIdent(name);
  // The null test must come first, as it guards the call. The pointer then tells the two failures
  // apart in the log.
  if (!view || !view->RemoveViewObj(slot)) LogManager::LogWarning(view ? "remove failed" : "no view");
  Announce(SocketEvent::E_ON_VIEW_REMOVE, &IGameMsgHander::OnViewRemove, name, slot);
}

// Moves an item from one slot to another within the same view. As in recvCreateView, exceptions
// end here.
void RecvPacket::recvViewChange(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    int16_t view;
    int16_t oldItem;
    int16_t newItem;
  } message;
  if (!HasMirror() || !Read(args, iLen, message)) return;
  std::string name = std::to_string(message.view);
  std::string oldSlot = std::to_string(message.oldItem), newSlot = std::to_string(message.newItem);
  GameView* view = m_gameClient->GetViewByIdent(name);
  if (!view || !view->ChangeViewObj(oldSlot, newSlot))
    LogManager::LogWarning(view ? "change failed" : "no view");
  Announce(SocketEvent::E_ON_VIEW_CHANGE, &IGameMsgHander::OnViewChange, name, oldSlot, newSlot);
} catch (...) {
  LogFailure();
}

}  // namespace game
