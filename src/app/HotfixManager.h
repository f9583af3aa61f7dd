#pragma once

#include "engine/core/Object.h"

namespace game {

// Takes scripts from a developer's tool while the client runs.
class HotfixManager : public Object {
 public:
  static HotfixManager& Instance();
  void StartConnectSocketServer(const std::string& ip, int port);
  void Update();
};

}  // namespace game
