#pragma once

#include "engine/core/math/Math.h"

namespace engine {

// clang-format off
enum class Alignment {
  UpperLeft, UpperCenter, UpperRight,
  MiddleLeft, MiddleCenter, MiddleRight,
  LowerLeft, LowerCenter, LowerRight
};
// clang-format on

// The shares of the spare room that lie to the left of and above what is aligned.
inline Vector2 RoomBefore(Alignment alignment) {
  return {float(int(alignment) % 3) / 2, float(int(alignment) / 3) / 2};
}

}  // namespace engine
