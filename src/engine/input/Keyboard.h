#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/input/KeyCode.h"

namespace engine {

// A key that was typed, with the character that it gave, if any. A held key is typed again and again.
struct HIDDEN KeyStroke {
  KeyCode key = KeyCode::None;
  char32_t character = 0;
  bool shift = false, control = false;
};

// The keys, as the system or a test reports them.
class Keyboard {
 public:
  static bool IsDown(KeyCode key);
  static void SetDown(KeyCode key, bool down);
  // True all through the frame after the report.
  static bool WentDown(KeyCode key);
  static bool WentUp(KeyCode key);

  // What was typed before this frame.
  HIDDEN static const std::vector<KeyStroke>& Strokes();
  HIDDEN static void Strike(const KeyStroke& stroke);
  // Types a text, in which "\b" is Backspace, "\t" Tab and "\n" Return.
  static void Type(std::string_view text);

  // Two pairs of keys as a number from -1 to 1: "Horizontal" from left to right, "Vertical" from down to up.
  // "Mouse ScrollWheel" is a tenth for each notch of the wheel, "Mouse X" and "Mouse Y" for each pixel that
  // the first finger has moved.
  static float Axis(std::string_view name);

  HIDDEN static void BeginFrame();
  HIDDEN static void Reset();
};

}  // namespace engine
