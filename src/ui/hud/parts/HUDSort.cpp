/*
 * Compares two labels by length, the longer first: 12 against 5 gives -1, equal lengths give 0.
 */
#include "ui/hud/parts/HUDSort.h"

#include "ui/hud/HUD.h"

namespace game {

int HUDSort::Compare(HUD& x, HUD& y) const {
  PATCHABLE(this, x, y);
  float first = x.GetLength(), second = y.GetLength();
  return (first < second) - (first > second);
}

}  // namespace game
