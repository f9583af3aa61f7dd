#pragma once

namespace game {

// What the lower quality tiers leave out.
class QualityCulling {
 public:
  static bool IsGamePlaying();
};

}  // namespace game
