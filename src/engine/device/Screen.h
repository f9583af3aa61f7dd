#pragma once

#include <filesystem>

#include "engine/core/Delegate.h"

namespace engine {

// The screen's size in pixels, as the system or a test sets it.
class Screen {
 public:
  static int Width();
  static int Height();
  static void SetResolution(int width, int height);
  HIDDEN static inline Delegate<void()> onResized;
  // Whether the screen neither dims nor sleeps.
  static bool StaysOn();
  static void SetStaysOn(bool staysOn);
  // Writes what the screen shows as a PNG image. Nothing is drawn here, so it is black.
  static void Capture(const std::filesystem::path& file);
};

}  // namespace engine
