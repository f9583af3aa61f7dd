#pragma once

namespace game {

// The tables of bounty quests.
class HiredKillerData {
 public:
  static bool IsChaseScene(int sceneId);
};

}  // namespace game
