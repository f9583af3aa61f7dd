#include "app/settings/GlobalData.h"
#include "net/messages/ServerMessage.h"
#include "net/receiving/RecvPacket.h"
#include "session/mirror/GameClient.h"

// Messages, each with its length in front, to a client that has the tables, a scene with an object and a view
// with an item. The first byte switches the compact forms on.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  GlobalData::isTrace = false;
  static const std::vector<ServerMessage> before = {
      ServerMessage(102)
          .I16(4)
          .Text0("Level")
          .U8(3)
          .Text0("Name")
          .U8(7)
          .Text0("Byte")
          .U8(1)
          .Text0("Master")
          .U8(9),
      ServerMessage(103).I16(2).Text0("Items").I16(2).U8(2).U8(7).Text0("Empty").I16(0),
      ServerMessage(104).Object(1, 1).I32(0).I16(0),
      ServerMessage(106).Object(1, 1).I32(0).Position(0, 0, 0, 0).Destination(0, 0, 0, 0, 0, 0, 0, 0).I16(0),
      ServerMessage(110).I16(1).I16(50).I16(0),
      ServerMessage(113).I16(1).I16(1).I32(0).I16(0),
  };
  Own<GameClient> client = Make<GameClient>();
  Own<GameReceiver> receiver = Make<GameReceiver>();
  receiver->SetGameClient(client.Get());
  // Ids for the readers that the message table has none for.
  static constexpr void (*unrouted[])(GlobalServerMsg, std::span<const uint8_t>, int32_t) = {
      &RecvPacket::recvServerMsgVersion, &RecvPacket::recvServerMsgTraceRT,
      &RecvPacket::recvServerEntryLine,  &RecvPacket::recvServerEntryLineFinish,
      &RecvPacket::recvServerResetScene, &RecvPacket::recvServerLocationGrid,
      &RecvPacket::recvServerMovingGrid, &RecvPacket::recvServerAllDestGrid,
  };
  for (int i = 0; i < int(std::size(unrouted)); ++i)
    receiver->m_RecvHandle->AddEvent(GlobalServerMsg(i), unrouted[i]);
  for (const ServerMessage& message : before) receiver->ProcessMsg(message);

  std::span<const uint8_t> rest(data, size);
  if (rest.empty()) return 0;
  receiver->SetSimpleProtocal(rest[0] & 1);
  rest = rest.subspan(1);
  while (rest.size() >= 2) {
    size_t length = std::min<size_t>(rest[0], rest.size() - 1);
    receiver->ProcessMsg(std::vector<uint8_t>(rest.begin() + 1, rest.begin() + 1 + length));
    rest = rest.subspan(1 + length);
  }
  return 0;
}
