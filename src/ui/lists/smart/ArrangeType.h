#pragma once

#include <cstdint>

namespace game {

// The direction in which one cell follows the other. In a grid of fixed cells that is the direction within a
// line, so a Horizontal one scrolls up and down.
enum class ArrangeType : int32_t { Horizontal, Vertical };

}  // namespace game
