/*
 * Defines the fight panel's member function that takes an enemy unit.
 */
#include "ui/main/MainFightPanel.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void MainFightPanel::BeLockTargetEnemy(IUnitObject*) {
  NOT_BUILT_YET();
}

}  // namespace game
