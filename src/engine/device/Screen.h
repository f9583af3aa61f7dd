#pragma once

#include <filesystem>

#include "engine/core/Delegate.h"

namespace engine {

class Picture;
class Texture;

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

  // What the screen shows now. It is black unless something paints it.
  HIDDEN static Picture Pixels();
  HIDDEN static void Paint(Picture& picture);  // the same; for each frame's, which keeps its memory
  static Own<Texture> Snapshot();
  // As a PNG image. What has just a name goes into the app's persistent folder.
  static void Capture(const std::filesystem::path& file);
  HIDDEN static inline void (*painter)(Picture& picture) = nullptr;
};

}  // namespace engine
