#include "features/guilds/guild/GuildHostileDataManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void GuildHostileDataManager::UpdateHostileData(const std::string&) {
  NOT_BUILT_YET();
}

void GuildHostileDataManager::UpdateToKillData(const std::string&) {
  NOT_BUILT_YET();
}

bool GuildHostileDataManager::CheckHostileStateByGuid(int64_t) {
  NOT_BUILT_YET();
}

bool GuildHostileDataManager::CheckToKillStateByGuid(int64_t) {
  NOT_BUILT_YET();
}

void GuildHostileDataManager::ClearData() {
  NOT_BUILT_YET();
}

}  // namespace game
