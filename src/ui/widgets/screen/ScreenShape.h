#pragma once

#include "engine/core/Markers.h"

namespace game {

// The screen as it is now, the same whichever way the phone is held.
struct HIDDEN ScreenShape {
  ScreenShape();

  float Aspect() const { return longSide / shortSide; }
  float FitFactor() const;  // below 1 on a screen that is wider than the standard one

  float longSide, shortSide;
};

}  // namespace game
