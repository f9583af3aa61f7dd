#include "features/guilds/guild/GuildHostileDataManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void GuildHostileDataManager::UpdateHostileData(const std::string&) {
  NOT_BUILT_YET();
}

void GuildHostileDataManager::UpdateToKillData(const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
