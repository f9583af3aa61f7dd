#pragma once

#include <cstdint>
#include <unordered_map>

namespace game {

// The cells that groups of NPCs bar. Scripts fill it, and a new level empties it.
class OcclusionNpcGroup {
 public:
  static inline std::unordered_map<int, uint8_t> mOcclusionNpcGroupData;  // markers by cell code; 64 bars

  static bool IsOccPoint(int xz);
  static void Clear();
};

}  // namespace game
