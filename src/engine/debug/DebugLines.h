#pragma once

#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

// Lines in the world for a developer's eyes. Each lasts for the frame in which it is drawn.
class DebugLines {
 public:
  struct Line {
    Vector3 from, to;
    Color color;
  };

  static inline bool shown = false;  // somebody looks: components draw their authoring aids

  static void Draw(const Vector3& from, const Vector3& to, const Color& color);
  static std::vector<Line> Lines();
};

}  // namespace engine
