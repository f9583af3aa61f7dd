#include "app/log/LogManager.h"
#include "net/receiving/RecvPacket.h"
#include "net/values/VarType.h"
#include "net/values/WireValue.h"

namespace game {

// Appends `count` values that have their type codes in front; false when one is missing or incomplete, or of
// a type without a wire form, as nobody knows where the next one begins. `typeOnWire` gives the type as which
// a value is really sent, `refuse` logs such a code.
static bool ReadArguments(StreamByteReader& ar, int16_t count, VarList& list, int32_t (*typeOnWire)(uint8_t),
                          void (*refuse)(uint8_t)) {
  for (int16_t i = 0; i < count; ++i) {
    uint8_t code;
    if (!ReadField(ar, code)) return false;
    int32_t type = typeOnWire(code);
    if (!HasWireForm(type)) {
      refuse(code);
      if (type == VarType::Unknown) continue;  // which has no value
      return false;
    }
    const Var* value = ReadWireValue(ar, type);
    if (!value) return false;
    list.AddValue(*value);
  }
  return true;
}

void RecvPacket::recvCustom(GlobalServerMsg, Bytes args, int32_t iLen) {
  StreamByteReader ar(BodyOf(args, iLen));
  int16_t count;
  if (!ReadField(ar, count)) return;
  Own<VarList> list = VarList::GetVarList();
  list->AddInt(count);
  auto typeOnWire = [](uint8_t code) -> int32_t { return code == VarType::Bool ? VarType::Int : code; };
  auto refuse = [](uint8_t code) { LogManager::LogError("error arg type:", code); };
  try {
    if (ReadArguments(ar, count, *list, typeOnWire, refuse)) DeliverCustom(*list);
  } catch (...) {
    LogFailure();
  }
  list->Collect();
}

// To just one receiver.
void RecvPacket::DeliverCustom(VarList& list) {
  if (Own<ICustomHandler> custom = m_cusMsgHandle) {
    custom->Process(list);
  } else if (Own<IGameMsgHander> handler = m_gameMsgHandle) {
    handler->OnCustom(list);
  } else {
    m_receiver->Excute_CallBack(SocketEvent::E_ON_CUSTOM, list);
  }
}

// The hand-over to a fight server.
void RecvPacket::recvServerFightReConnect(GlobalServerMsg, Bytes args, int32_t iLen) {
  // Unlike in a custom message, every small number takes 32 bits here.
  auto typeOnWire = [](uint8_t code) -> int32_t {
    return code >= VarType::Bool && code <= VarType::Int ? VarType::Int : code;
  };
  auto refuse = [](uint8_t) { LogManager::LogError("error arg type"); };
  StreamByteReader ar(BodyOf(args, iLen));
  Own<VarList> list = VarList::GetVarList();
  int16_t count = 0;
  bool complete = ReadField(ar, count);
  list->AddInt(count);
  if (!complete || !ReadArguments(ar, count, *list, typeOnWire, refuse)) list->Clear();
  m_receiver->Excute_CallBack(SocketEvent::E_ON_SERVER_FIGHT_RECONNECT, *list);
  list->Collect();
}

void RecvPacket::recvSpeech(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    ObjID speaker;
    Text0 content;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_SPEECH, &IGameMsgHander::OnSpeech);
}

void RecvPacket::recvSystemInfo(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    int16_t type;
    Text0 info;
  } message;
  Relay(args, iLen, message, SocketEvent::E_ON_SYSTEM_INFO, &IGameMsgHander::OnSystemInfo);
}

void RecvPacket::recvMenu(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    ObjID ident;
    int16_t count;
  } message;
  StreamByteReader ar(BodyOf(args, iLen));
  if (!ReadFields(ar, message)) return;
  if (!m_receiver) {
    LogManager::LogWarning("GameReceiver is null");
    return;
  }
  m_receiver->ClearMunus();
  for (int16_t i = 0; i < message.count; ++i) {
    struct {
      uint8_t type;
      int16_t mark;
      std::string info;
    } entry;
    if (!ReadFields(ar, entry)) return;
    if (!m_receiver->AddMenuData(i, MenuData{entry.type, entry.mark, entry.info})) {
      LogManager::LogWarning("AddMenuData failed");
      return;
    }
  }
  Announce(SocketEvent::E_ON_MENU, &IGameMsgHander::OnMenu, message.ident, message.count);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvClearMenu(GlobalServerMsg, Bytes, int32_t) try {
  m_receiver->ClearMunus();
  Announce(SocketEvent::E_ON_CLEAR_MENU, &IGameMsgHander::OnClearMenu);
} catch (...) {
  LogFailure();
}

}  // namespace game
