/*
 * Feeds the input to a socket object in pieces, as a connection would deliver it, so that frames
 * are split and joined at many places. The socket reports what it finds to a Counter, and the
 * total may not exceed the bytes that were put in.
 */
#include "net/socket/UserSock.h"

#include "net/codec/KRV.h"

namespace game {
namespace {

struct Counter : IUserSockCallee {
  void OnSockConnected(UserSock&, const std::string&, int32_t) override {}
  void OnSockConnectFail(UserSock&, const std::string&, int32_t) override {}
  void OnSockReceive(UserSock&, std::span<const uint8_t> data, int32_t) override {
    // A frame counts 8 bytes besides its data, so two frames with 10 bytes each make 36.
    frames += 8 + data.size();
    for (uint8_t byte : data) sum += byte;  // reads all of it
  }
  void OnSockSend(UserSock&, int32_t) override {}
  void OnSockClose(UserSock&) override {}
  void OnSockLog(UserSock&, const std::string&) override {}
  void OnSockError(UserSock&, int32_t, const std::string&) override {}

  size_t frames = 0;
  uint32_t sum = 0;
};

}  // namespace
}  // namespace game

// The bytes of a connection, in pieces of the size that the first one says.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  // Being static, it runs once per process and before the first socket is made.
  static const int32_t status [[maybe_unused]] = KRV::Krv_init(0, REGIONTYPE::CN);
  if (size == 0) return 0;
  std::span<const uint8_t> rest(data + 1, size - 1);
  Own<Counter> counter = Make<Counter>();
  UserSock sock(counter);
  while (!rest.empty()) {
    // The size is 1 to 256 and never 0, so the loop always advances. With a first byte of 3, ten
    // bytes arrive as 4, 4 and 2.
    std::span<const uint8_t> piece = rest.first(std::min<size_t>(rest.size(), 1 + data[0]));
    sock.ReceiveDataByLen(piece);
    rest = rest.subspan(piece.size());
  }
  if (counter->frames > size) __builtin_trap();
  return 0;
}
