#include "features/guilds/guild/GuildHostileDataManager.h"

#include "engine/core/Lists.h"
#include "engine/core/text/DelimitedText.h"
#include "ui/hud/HUDManager.h"

namespace game {

namespace {

void ReplaceGuilds(std::vector<int64_t>& guilds, const std::string& ids) {
  guilds = ReadDelimited<std::vector<int64_t>>(ids, ",");
  if (HUDManager::Instance) HUDManager::Instance->ResetAllHudInfomation();
}

}  // namespace

void GuildHostileDataManager::UpdateHostileData(const std::string& dataStr) {
  PATCHABLE(dataStr);
  ReplaceGuilds(mHostileData, dataStr);
}

void GuildHostileDataManager::UpdateToKillData(const std::string& dataStr) {
  PATCHABLE(dataStr);
  ReplaceGuilds(mToKillData, dataStr);
}

bool GuildHostileDataManager::CheckHostileStateByGuid(int64_t guildGuid) {
  PATCHABLE(guildGuid);
  return Contains(mHostileData, guildGuid);
}

bool GuildHostileDataManager::CheckToKillStateByGuid(int64_t guildGuid) {
  PATCHABLE(guildGuid);
  return Contains(mToKillData, guildGuid);
}

void GuildHostileDataManager::ClearData() {
  PATCHABLE();
  mHostileData.clear();
  mToKillData.clear();
}

}  // namespace game
