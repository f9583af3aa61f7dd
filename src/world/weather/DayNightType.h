/*
 * Times of day; messages and scene rows are cast to these, so their values must stay.
 */
#pragma once

namespace game {

enum DayNightType : int { DayNightType_None, DayNightType_Day, DayNightType_Night };

}  // namespace game
