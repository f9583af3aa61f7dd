/*
 * Defines a static function that takes a text key.
 */
#include "config/GameData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

std::string GameData::GetGameData(const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
