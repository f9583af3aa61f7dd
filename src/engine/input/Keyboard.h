#pragma once

#include <string>
#include <string_view>

#include "engine/core/Markers.h"
#include "engine/input/KeyCode.h"

namespace engine {

// The keys, as the system or a test reports them.
class Keyboard {
 public:
  static bool IsDown(KeyCode key);
  static void SetDown(KeyCode key, bool down);
  // True all through the frame after the report.
  static bool WentDown(KeyCode key);
  static bool WentUp(KeyCode key);

  // The characters that were typed before this frame; "\b" takes one back and "\n" is Return.
  static const std::string& Typed();
  static void Type(std::string_view text);

  // Two pairs of keys as a number from -1 to 1: "Horizontal" from left to right, "Vertical" from down to up.
  // "Mouse ScrollWheel" is a tenth for each notch of the wheel, "Mouse X" and "Mouse Y" for each pixel that
  // the first finger has moved.
  static float Axis(std::string_view name);

  HIDDEN static void BeginFrame();
  HIDDEN static void Reset();
};

}  // namespace engine
