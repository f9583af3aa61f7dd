#pragma once

#include "engine/core/Object.h"

// In a table's class: it loads with the tier Base or Extend, in the order of the places.
#define IN_TIER(Table, tier, place)         \
  HIDDEN static inline const bool kInTier = \
      ::game::JoinTier(ConfigTier::tier, place, ::game::MakeTable<Table>)

namespace game {

class IConfigData;

// The tables needed from the login scene on, and those needed in the game world.
enum class HIDDEN ConfigTier { Base, Extend };

using TableMaker = Own<IConfigData> (*)();

template <class Table>
Own<IConfigData> MakeTable() {
  return Make<Table>();
}

bool JoinTier(ConfigTier tier, int place, TableMaker make);

// A new object of each of the tier's tables, for DataManager to load.
std::vector<Own<IConfigData>> MakeTier(ConfigTier tier);

}  // namespace game
