#pragma once

namespace game {

enum DayNightType { DayNightType_None, DayNightType_Day, DayNightType_Night };

}  // namespace game
