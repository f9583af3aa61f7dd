#pragma once

#include <asio/ip/tcp.hpp>
#include <vector>

#include "engine/core/Markers.h"

namespace game {

// The state of one connection of the script channel.
class HIDDEN SocketStateObject {
 public:
  static constexpr int BufferSize = 262144;

  explicit SocketStateObject(std::shared_ptr<asio::ip::tcp::socket> socket) : workSocket(std::move(socket)) {}

  void Dispose();  // closes the connection; from any thread

  const std::shared_ptr<asio::ip::tcp::socket> workSocket;
  std::vector<uint8_t> sendBuffer;
  std::vector<uint8_t> buffer = std::vector<uint8_t>(BufferSize);  // what is being received
};

}  // namespace game
