#pragma once

#include <array>
#include <string>
#include "engine/core/math/Math.h"

namespace game {

// A picture in a rich text. Corners go round from the upper left one.
struct SpriteTagInfo {
  int _ID = 0;  // of its atlas
  std::string _Tag;
  Vector2 _Size{0};
  std::array<Vector3, 4> _Pos{};  // in the text's space
  std::array<Vector2, 4> _UV{};   // of its first frame
  Vector3 _Offect{0};
};

}  // namespace game
