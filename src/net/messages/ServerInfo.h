#pragma once

namespace game {

// What holds for every server.
struct ServerInfo {
  static constexpr int ROLENAME_MAX_LENGTH = 32;
};

// For scripts to keep figures of messages with; the library keeps none.
struct MsgStat {};

}  // namespace game
