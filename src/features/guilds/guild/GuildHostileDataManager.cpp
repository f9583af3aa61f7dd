/*
 * Keeps two lists of guild ids and tells whether a guild is in either. An update replaces a whole
 * list and then refreshes the labels, while ClearData just empties both.
 */
#include "features/guilds/guild/GuildHostileDataManager.h"

#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"
#include "ui/hud/HUDManager.h"

namespace game {

namespace {

// "12,34" gives 12 and 34. An empty text means no guilds and never reaches the number parser.
void ReplaceGuilds(std::vector<int64_t>& guilds, const std::string& ids) {
  guilds.clear();
  if (!ids.empty())
    for (std::string_view id : Split(ids, ',')) guilds.push_back(GameTools::LongParse(std::string(id)));
  // Comes after the list is filled, so that the labels show the new state. There may be no HUD
  // yet, and the list is kept all the same.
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
