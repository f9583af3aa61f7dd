#include "features/guilds/guild/GuildDataProvider.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

std::vector<Own<GuildBuildDataInfo>> GuildDataProvider::GetGuildBuildDataList() {
  NOT_BUILT_YET();
}

}  // namespace game
