#pragma once

namespace game {

// The guilds that the role's guild fights.
class GuildHostileDataManager {
 public:
  static void UpdateHostileData(const std::string& dataStr);
  static void UpdateToKillData(const std::string& dataStr);
};

}  // namespace game
