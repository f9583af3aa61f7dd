#pragma once

namespace game {

// A showing panel has this many sorting orders, from its own on, for the effects and models within it.
HIDDEN inline constexpr int kOrdersOfPanel = 1000;

}  // namespace game
