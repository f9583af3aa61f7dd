#pragma once

namespace game {

// Hides units and head-up displays while a panel shows models of its own.
class GameObjectLayerManager {
 public:
  static void ResetIt();
};

}  // namespace game
