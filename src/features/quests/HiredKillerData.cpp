/*
 * Gives IsChaseScene a body made up of the NOT_BUILT_YET macro.
 */
#include "features/quests/HiredKillerData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

bool HiredKillerData::IsChaseScene(int) {
  NOT_BUILT_YET();
}

}  // namespace game
