#pragma once

#include "config/Column.h"

namespace game {

// Places as tables write them. They go through the parsers of StringParseUntil, which scripts may replace.
HIDDEN Vector3 PlaceIn(const Column& column);                       // "1.5,0,-3"
HIDDEN Vector3 PlaceOnGround(const Column& column);                 // "1.5,-3"
HIDDEN Nullable<std::vector<Vector3>> WayIn(const Column& column);  // "1.5,0,-3;2,0,-3"

}  // namespace game
