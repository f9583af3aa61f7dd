#pragma once

#include "EngineTest.h"
#include "net/messages/ServerMessage.h"
#include "net/receiving/GameReceiver.h"
#include "net/values/VarType.h"
#include "session/mirror/GameClient.h"
#include "session/mirror/GameRecord.h"

namespace game {

// A receiver with a mirror, which takes messages and notes every event as "number: values". A value shows its
// type: 1 an Int, 1b a Byte, 1w a Word, 1l an Int64, 1f a Float, 1d a Double, "1" a text, 1-0 an identity.
class ReceiverTest : public EngineTest {
 protected:
  ReceiverTest() {
    mReceiver->SetGameClient(mClient.Get());
    for (int event = 1; event <= int(SocketEvent::E_ON_SERVER_FIGHT_RECONNECT); ++event)
      mReceiver->RegisterCallBack(SocketEvent(event), [this, event](VarList& values) {
        mEvents.push_back(fmt::format("{}: {}", event, Shown(values)));
      });
  }
  ~ReceiverTest() override {
    mReceiver->SetGameMsgHander(nullptr);
    mReceiver->SetCustomHandler(nullptr);
  }

  static std::string Shown(const VarList& values) {
    std::vector<std::string> texts;
    for (const Var& value : values.m_Values) texts.push_back(Shown(value));
    return fmt::format("{}", fmt::join(texts, " "));
  }
  static std::string Shown(const Var& value) {
    switch (value.nType) {
      case VarType::Bool:
        return value.GetBool() ? "true" : "false";
      case VarType::Byte:
        return fmt::format("{}b", value.GetByte());
      case VarType::Word:
        return fmt::format("{}w", value.GetWord());
      case VarType::Int:
        return fmt::format("{}", value.GetInt());
      case VarType::Int64:
        return fmt::format("{}l", value.GetInt64());
      case VarType::Float:
        return fmt::format("{}f", value.GetFloat());
      case VarType::Double:
        return fmt::format("{}d", value.GetDouble());
      case VarType::String:
        return fmt::format("\"{}\"", value.GetString());
      case VarType::Object:
        return value.GetObject().ToString();
      default:
        return "?";
    }
  }

  // The events that the message raises, one a line.
  std::string Receive(std::span<const uint8_t> message) {
    mEvents.clear();
    mReceiver->ProcessMsg(message);
    return fmt::format("{}", fmt::join(mEvents, "\n"));
  }

  // Properties 0 to 8, one of each type, and two records: "Items" of an amount, a count and a name, and "Odd"
  // with a column that no message can carry.
  void ReceiveTables() {
    Receive(ServerMessage(102)
                .I16(9)
                .Text0("Byte")
                .U8(1)
                .Text0("Word")
                .U8(2)
                .Text0("Level")
                .U8(3)
                .Text0("Exp")
                .U8(4)
                .Text0("Speed")
                .U8(5)
                .Text0("Score")
                .U8(6)
                .Text0("Name")
                .U8(7)
                .Text0("Wide")
                .U8(8)
                .Text0("Master")
                .U8(9));
    Receive(ServerMessage(103).I16(2).Text0("Items").I16(3).U8(1).U8(2).U8(7).Text0("Odd").I16(1).U8(8));
  }
  void EnterScene() {
    Receive(ServerMessage(104).Object(1, 1).I32(0).I16(0));
    Receive(ServerMessage(106)
                .Object(1, 1)
                .I32(0)
                .Position(0, 0, 0, 0)
                .Destination(0, 0, 0, 0, 0, 0, 0, 0)
                .I16(1)
                .I16(2)
                .I32(10));
  }

  Own<GameClient> mClient = Make<GameClient>();
  Own<GameReceiver> mReceiver = Make<GameReceiver>();
  std::vector<std::string> mEvents;
};

}  // namespace game
