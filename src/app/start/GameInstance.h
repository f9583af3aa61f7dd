#pragma once

#include "engine/core/Value.h"

namespace game {

// What is reset for each run of the game within the app, and the way out.
class GameInstance {
 public:
  static inline bool mFirstInGame = true;       // the next entry into a game scene is the first of this run
  static inline bool mFirstCreateRole = false;  // the next entry follows a role's creation

  static void ResetGame();
  static void ClearRoleStatus();  // ends the role's flight
  static void QuitGame();         // asks the player first
  static void OnOkBtn(const engine::Value& o);
};

}  // namespace game
