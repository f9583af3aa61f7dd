/*
 * Sends a receiver five messages whose heads are fixed and whose bodies come from the input. The
 * tables go first, then the scene, then the rows, so that the later messages are read by what the
 * earlier ones defined.
 */
#include "app/settings/GlobalData.h"
#include "net/messages/ServerMessage.h"
#include "net/receiving/GameReceiver.h"
#include "session/mirror/GameClient.h"

// The property table, the record table and the scene's properties, each with its length in front, and then
// rows of the scene's record 0.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  GlobalData::isTrace = false;
  std::span<const uint8_t> rest(data, size);
  // Gives the next part and moves past it: of the bytes 2, 7, 8, 9 it returns 7, 8 and leaves 9. A
  // length beyond the end is cut to what is there, and with no bytes left the part is empty.
  auto part = [&] {
    size_t length = rest.empty() ? 0 : std::min<size_t>(rest[0], rest.size() - 1);
    std::span<const uint8_t> taken = rest.subspan(length ? 1 : 0, length);
    rest = rest.subspan(std::min(length + 1, rest.size()));
    return taken;
  };
  Own<GameClient> client = Make<GameClient>();
  Own<GameReceiver> receiver = Make<GameReceiver>();
  receiver->SetGameClient(client.Get());
  auto receive = [&](ServerMessage message, std::span<const uint8_t> content) {
    receiver->ProcessMsg(message.Bytes(content.data(), content.size()));
  };
  receive(ServerMessage(102), part());
  receive(ServerMessage(103), part());
  receive(ServerMessage(104).Object(1, 1).I32(0), part());
  // This message and the next both carry all that is left, as neither takes it from the rest.
  receive(ServerMessage(116).U8(2).Object(0, 0).I16(0).I16(0).I16(20), rest);
  receive(ServerMessage(118).U8(2).Object(0, 0).I16(0).I16(20), rest);
  return 0;
}
