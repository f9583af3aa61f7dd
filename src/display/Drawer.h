#pragma once

#include "engine/assets/Picture.h"

namespace display {

// Turns what the engine holds into pixels: the draws of the last frame, with the objects as they are now, and
// then the canvases that have no camera. docs/rendering.md tells what it shows and what it leaves out.
class HIDDEN Drawer {
 public:
  static void Paint(engine::Picture& picture);  // for Screen::painter
};

}  // namespace display
