#pragma once

#include <cstdint>

namespace game {

// The column "MonsterType" of an NPC's row, which is 0 for all others.
enum class MonsterType : uint8_t { ConvoyNpc = 1, SealBoss = 2 };

}  // namespace game
