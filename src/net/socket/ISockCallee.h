#pragma once

#include <string>

#include "engine/core/Object.h"

namespace game {

// Takes the connection events of the game socket in place of its callbacks. Scripts may implement it.
class ISockCallee : public Object {
 public:
  virtual bool on_connected(const std::string& addr, int port) = 0;
  virtual bool on_connect_failed(const std::string& addr, int port) = 0;
  virtual bool on_close() = 0;
};

}  // namespace game
