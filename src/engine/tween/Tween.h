#pragma once

#include <functional>

#include "engine/scene/Routine.h"

namespace engine {

// How a tween's progress runs; the numbers stand in authored content.
enum class Ease { Linear = 1, OutQuad = 6, OutBounce = 30 };

// The share of the way at a share of the time, both 0 to 1.
float Eased(Ease ease, float time);

// Calls `apply` each frame with the share of the way done, over `seconds` of game time, and ends with 1.
Routine Tween(double seconds, Ease ease, std::function<void(float)> apply);

}  // namespace engine
