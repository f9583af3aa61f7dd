#pragma once

#include <cstdint>
#include <string>

namespace game {

// One end of a connection: a numeric address and a port.
struct IPEndPoint {
  std::string Address;
  int32_t Port = 0;
};

}  // namespace game
