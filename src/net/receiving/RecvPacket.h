#pragma once

#include "net/codec/FirstBytes.h"
#include "net/messages/GlobalServerMsg.h"
#include "net/messages/MessageLayout.h"
#include "net/receiving/GameReceiver.h"

namespace game {

class GameClient;
class GameRecord;
class GameScene;

// Reads the server's messages: each operation decodes one kind, applies it to the mirror and announces it, to
// the message handler when there is one, else as a socket event. A message that ends too early is dropped
// there without a word, and what was applied by then stays, unless the operation says otherwise.
// A callback takes what it needs of an event's values at once: they are gone after the call.
class RecvPacket {
 public:
  using Bytes = std::span<const uint8_t>;  // its first iLen are the message, its id in front

  static void SetGameReceiver(GameReceiver* receiver);
  static void SetGameClient(GameClient* client);
  static void SetMsgHandle(const Own<IGameMsgHander>& handler);
  static IGameMsgHander* GetMsgHandle();
  static void SetCustomHandle(const Own<ICustomHandler>& handler);
  static ICustomHandler* GetCustomHandle();

  // Login and session (RecvPacketSession.cpp)
  static void recvLoginSuccess(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvSetVerify(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void setEncode(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvErrorCode(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvWorldInfo(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvIdle(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvQueue(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvTerminate(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvWarning(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvFromGmcc(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvLoginString(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvSetQR(GlobalServerMsg id, Bytes args, int32_t iLen);

  // Scene, objects and properties (RecvPacketScene.cpp, RecvPacketProperty.cpp)
  static void recvPropertyTable(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvEntryScene(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvExitScene(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvAddObj(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvAddMoreObject(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvRemoveObj(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvRemoveMoreObject(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvSceneProperty(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvObjectProperty(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvViewProperty(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvAllProp(GlobalServerMsg id, Bytes args, int32_t iLen);

  // Records (RecvPacketRecord.cpp)
  static void recvRecordTable(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvRecordAddRow(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvRecordDelRow(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvRecordGrid(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvRecordClear(GlobalServerMsg id, Bytes args, int32_t iLen);

  // Views (RecvPacketView.cpp)
  static void recvCreateView(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvDeleteView(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvViewAdd(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvViewRemove(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvViewChange(GlobalServerMsg id, Bytes args, int32_t iLen);

  // Movement and links (RecvPacketMovement.cpp)
  static void recvOnLocation(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvOnMoving(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvAllDest(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvLinkTo(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvUnLink(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvLinkMove(GlobalServerMsg id, Bytes args, int32_t iLen);

  // Custom messages, speech and menus (RecvPacketCustom.cpp)
  static void recvCustom(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerFightReConnect(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvSpeech(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvSystemInfo(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvMenu(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvClearMenu(GlobalServerMsg id, Bytes args, int32_t iLen);

  // No id of the message table leads here (RecvPacketUnrouted.cpp): the server version, the trace of a
  // heartbeat, the change of lines and the movement over grid cells. Scripts can give them an id.
  static void recvServerMsgVersion(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerMsgTraceRT(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerVoiceKey(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerEntryLine(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerEntryLineFinish(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerResetScene(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerLocationGrid(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerMovingGrid(GlobalServerMsg id, Bytes args, int32_t iLen);
  static void recvServerAllDestGrid(GlobalServerMsg id, Bytes args, int32_t iLen);

 private:
  OPEN_TO_SCRIPTS;

  // What follows the id.
  static Bytes BodyOf(Bytes args, int32_t iLen) { return FirstBytes(args, iLen).subspan(iLen > 0); }

  template <class... Values>
  static void Raise(SocketEvent event, const Values&... values) {
    RaiseIn(m_argList, event, [&](VarList& list) { list.Add(values...); });
  }
  // Raises it with what `fill` puts into the list, or into another while a listener still reads from a shared
  // one: it has handed in this message.
  HIDDEN static void RaiseIn(VarList& shared, SocketEvent event, auto fill) {
    struct Raising {
      ~Raising() { mIsRaising = before; }
      const bool before = std::exchange(mIsRaising, true);
    } raising;
    Own<VarList> other = raising.before ? VarList::GetVarList() : nullptr;
    VarList& list = other ? *other : shared;
    list.Clear();
    fill(list);
    if (m_receiver) m_receiver->Excute_CallBack(event, list);
    if (other) other->Collect();
  }

  // Hands the values to the message handler's operation, or raises the event with them.
  template <class... Parameters, class... Values>
  static void Announce(SocketEvent event, int (IGameMsgHander::*operation)(Parameters...),
                       const Values&... values) {
    if (Own<IGameMsgHander> handler = m_gameMsgHandle) {
      (handler.Get()->*operation)(values...);
    } else {
      Raise(event, values...);
    }
  }

  // Reads a message that does no more than announce its fields.
  template <class Layout, class... Parameters>
  static void Relay(Bytes args, int32_t iLen, Layout& message, SocketEvent event,
                    int (IGameMsgHander::*operation)(Parameters...)) {
    if (!Read(args, iLen, message)) return;
    std::apply([&](const auto&... fields) { Announce(event, operation, fields...); }, TieFields(message));
  }
  template <class Layout>
  static bool Read(Bytes args, int32_t iLen, Layout& message) {
    StreamByteReader ar(BodyOf(args, iLen));
    return ReadFields(ar, message);
  }

  struct Move;
  struct GridMove;
  static void StartMove(GameSceneObj& object, const Move& move);
  static void StartGridMove(const GridMove& move);
  static void SetLink(Bytes args, int32_t iLen, SocketEvent event,
                      int (IGameMsgHander::*operation)(const ObjID& ident, const ObjID& link_ident, float x,
                                                       float y, float z, float orient));

  static void DeliverCustom(VarList& list);

  // Announces a change of a record, in the way of the record's holder.
  static void AnnounceRecord(const auto& change, const RecordTarget& target, const std::string& record,
                             auto... numbers);
  static Own<GameObj> FindHolder(const RecordTarget& target);

  // In the `catch` of an operation: its error goes no further than the log.
  HIDDEN static void LogFailure(const char* words = "");

  // Each logs what is missing.
  static bool HasMirror(const char* noClient = "GameClient is null");  // and a receiver
  static bool HasScene();

  // Reads properties into an object of the mirror, with an event for each.
  static void ReadProperties(GameObj* object, StreamByteReader& ar, int32_t count);

  static inline Ref<GameReceiver> m_receiver;
  static inline Ref<GameClient> m_gameClient;
  static inline Own<IGameMsgHander> m_gameMsgHandle;
  static inline Own<ICustomHandler> m_cusMsgHandle;
  HIDDEN static inline bool mIsRaising = false;
  static inline VarList m_argList;        // the values of the event being raised
  static inline VarList m_argBeforeList;  // the same for E_ON_RECORD_REMOVE_BEFORE_ROW
};

}  // namespace game
