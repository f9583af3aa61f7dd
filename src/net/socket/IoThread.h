#pragma once

namespace asio {
class io_context;
}

namespace game {

// The one thread on which connects, sends and receives complete. It starts with the first connection and ends
// with the program, after what was begun before that.
class HIDDEN IoThread {
 public:
  static asio::io_context& Context();
};

}  // namespace game
