#pragma once

#include "engine/core/Markers.h"

namespace engine {

class RectTransform;

// What something wants along an axis, 0 for x and 1 for y. A negative number is no wish.
struct LayoutSize {
  float min = -1, preferred = -1;
  float flexible = -1;  // its weight when spare room is shared out
};

// A component that has a size to ask for. Widths are settled before heights are asked for.
class HIDDEN LayoutSource {
 public:
  virtual ~LayoutSource() = default;
  virtual LayoutSize Measure(int axis) = 0;
};

class Layout {
 public:
  // Has the layout that the rectangle takes part in done again, after the frame's calls.
  static void MarkDirty(RectTransform& rectangle);
  static void RebuildNow(RectTransform& rectangle);  // of it and of what it lays out
  // The largest wishes of the running components on it, with a LayoutElement's in their place.
  static LayoutSize SizeOf(RectTransform& rectangle, int axis);
};

}  // namespace engine
