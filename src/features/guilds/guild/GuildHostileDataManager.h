#pragma once

namespace game {

// The guilds that the role's guild fights.
class GuildHostileDataManager {
 public:
  static void UpdateHostileData(const std::string& dataStr);
  static void UpdateToKillData(const std::string& dataStr);
  static bool CheckHostileStateByGuid(int64_t guid);
  static bool CheckToKillStateByGuid(int64_t guid);
  static void ClearData();
};

}  // namespace game
