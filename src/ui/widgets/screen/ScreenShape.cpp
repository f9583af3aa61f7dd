/*
 * Reads the screen's size once, on construction, so each use makes a new one to see the present
 * size.
 */
#include "ui/widgets/screen/ScreenShape.h"

#include "engine/device/Screen.h"
#include "ui/widgets/screen/SDEFINE.h"

namespace game {

ScreenShape::ScreenShape()
    : longSide(float(std::max(Screen::Width(), Screen::Height()))),
      shortSide(float(std::min(Screen::Width(), Screen::Height()))) {}

float ScreenShape::FitFactor() const {
  // The standard aspect over this one: 2000 by 750 gives 1334 / 2000, about 0.67.
  return (float(Suitable::SDEFINE::mStandWidth) / longSide) /
         (float(Suitable::SDEFINE::mStandHeight) / shortSide);
}

}  // namespace game
