#pragma once

#include "features/guilds/guild/GuildBuildRows.h"

namespace game {

// The role's guild.
class GuildDataProvider {
 public:
  static std::vector<Own<GuildBuildDataInfo>> GetGuildBuildDataList();
};

}  // namespace game
