/*
 * Holds the bodies of the two static senders, both made of the NOT_BUILT_YET macro.
 */
#include "session/GameCommand.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

bool GameCommand::SendCustom(int, const ValueList&) {
  NOT_BUILT_YET();
}

void GameCommand::SendQuality(int, int) {
  NOT_BUILT_YET();
}

}  // namespace game
