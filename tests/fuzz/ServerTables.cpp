#include "app/GlobalData.h"
#include "net/GameReceiver.h"
#include "net/ServerMessage.h"
#include "session/GameClient.h"

// Four parts of the input, a byte each for the lengths of the first three: the property table, the record
// table, an object's properties, and rows of its record 0.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  GlobalData::isTrace = false;
  if (size < 3) return 0;
  std::span<const uint8_t> rest(data + 3, size - 3);
  auto part = [&](size_t length) {
    std::span<const uint8_t> taken = rest.first(std::min(length, rest.size()));
    rest = rest.subspan(taken.size());
    return taken;
  };
  Own<GameClient> client = Make<GameClient>();
  Own<GameReceiver> receiver = Make<GameReceiver>();
  receiver->SetGameClient(client.Get());
  auto receive = [&](ServerMessage message, std::span<const uint8_t> content) {
    receiver->ProcessMsg(message.Bytes(content.data(), content.size()));
  };
  receive(ServerMessage(102), part(data[0]));
  receive(ServerMessage(103), part(data[1]));
  receive(ServerMessage(104).Object(1, 1).I32(0), part(data[2]));
  receive(ServerMessage(116).U8(2).Object(0, 0).I16(0).I16(0).I16(20), rest);
  receive(ServerMessage(118).U8(2).Object(0, 0).I16(0).I16(20), rest);
  return 0;
}
