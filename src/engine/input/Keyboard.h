#pragma once

#include <string_view>

#include "engine/input/KeyCode.h"

namespace engine {

// The keys that are held down, as the system or a test reports them.
class Keyboard {
 public:
  static bool IsDown(KeyCode key);
  static void SetDown(KeyCode key, bool down);

  // Two pairs of keys as a number from -1 to 1: "Horizontal" from left to right, "Vertical" from down to up.
  static float Axis(std::string_view name);
};

}  // namespace engine
