#pragma once

#include <string>

namespace game {

// The global table: values by key, and the scenes.
class GameData {
 public:
  static std::string GetGameData(const std::string& key);  // empty when there is none
};

}  // namespace game
