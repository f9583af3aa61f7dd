#pragma once

#include "engine/core/Markers.h"

namespace game {

// Flags that battle code and scripts share.
class IGameHelp {
 public:
  static bool GetGamePause();
  static void SetGamePause(bool b);
  static bool GetEnemyPause();  // enemies are held still
  static void SetEnemyPause(bool b);

  READABLE static bool BattleEnd();
  static void SetBattleEnd(bool value);
  READABLE static bool Skip();  // of the loading
  static void SetSkip(bool value);

 private:
  OPEN_TO_SCRIPTS;

  static inline bool mGamePause = false;
  static inline bool mEnemyPause = false;
  static inline bool mBattleEnd = false;
  static inline bool mSkipLoading = false;
};

}  // namespace game
