#pragma once

namespace engine {

// The screen's size in pixels, as the system or a test sets it.
class Screen {
 public:
  static int Width();
  static int Height();
  static void SetResolution(int width, int height);
  // Whether the screen neither dims nor sleeps.
  static bool StaysOn();
  static void SetStaysOn(bool staysOn);
};

}  // namespace engine
