/*
 * Gives the one static method of AdventureManualData its definition outside the header.
 */
#include "features/quests/achievements/AdventureManualData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

AdventureManualNinjaLevelItem* AdventureManualData::GetAdventureManualNinjaLevelItem(int) {
  NOT_BUILT_YET();
}

}  // namespace game
