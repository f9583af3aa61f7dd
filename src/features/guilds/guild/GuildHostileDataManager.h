#pragma once

namespace game {

// The guilds that the role's guild fights, and those that it has marked to be killed.
class GuildHostileDataManager {
 public:
  static inline std::vector<int64_t> mHostileData, mToKillData;

  // Each takes the ids of a whole list, separated by commas, and has all labels drawn anew.
  static void UpdateHostileData(const std::string& dataStr);
  static void UpdateToKillData(const std::string& dataStr);
  static bool CheckHostileStateByGuid(int64_t guildGuid);
  static bool CheckToKillStateByGuid(int64_t guildGuid);
  static void ClearData();
};

}  // namespace game
