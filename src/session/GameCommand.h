#pragma once

#include "engine/core/Value.h"

namespace game {

// The one place that sends requests to the game server.
class GameCommand {
 public:
  // A custom message; the first object is its value list.
  static bool SendCustom(int iMSG, const ValueList& objects);
  static void SendQuality(int dType, int sType);
};

}  // namespace game
