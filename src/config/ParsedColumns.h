#pragma once

#include "config/Column.h"

namespace game {

// Columns that go through the parsers of StringParseUntil, which scripts may replace.
HIDDEN Vector3 PlaceIn(const Column& column, char separator = ',');  // "1.5,0,-3"
HIDDEN Vector3 PlaceOnGround(const Column& column);                  // "1.5,-3"
HIDDEN Nullable<std::vector<Vector3>> WayIn(const Column& column);   // "1.5,0,-3;2,0,-3"
HIDDEN std::vector<int> NumbersIn(const Column& column);             // "1,2"
HIDDEN std::vector<int64_t> IdsIn(const Column& column, char separator = ';');

// "501,2;502,1": counts by id; absent when the text is empty.
HIDDEN Nullable<tsl::ordered_map<int64_t, int>> CountsIn(const Column& column);

}  // namespace game
