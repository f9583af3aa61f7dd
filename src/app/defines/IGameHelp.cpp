/*
 * Reads and writes four static flags that the whole program shares. Each setter changes its own
 * flag alone, so code that waits for a change has to ask again.
 */
#include "app/defines/IGameHelp.h"

namespace game {

bool IGameHelp::GetGamePause() {
  PATCHABLE();
  return mGamePause;
}

void IGameHelp::SetGamePause(bool b) {
  PATCHABLE(b);
  mGamePause = b;
}

bool IGameHelp::GetEnemyPause() {
  PATCHABLE();
  return mEnemyPause;
}

void IGameHelp::SetEnemyPause(bool b) {
  PATCHABLE(b);
  mEnemyPause = b;
}

// Ends nothing itself: it reports what SetBattleEnd stored last.
bool IGameHelp::BattleEnd() {
  PATCHABLE();
  return mBattleEnd;
}

void IGameHelp::SetBattleEnd(bool value) {
  PATCHABLE(value);
  mBattleEnd = value;
}

bool IGameHelp::Skip() {
  PATCHABLE();
  return mSkipLoading;
}

void IGameHelp::SetSkip(bool value) {
  PATCHABLE(value);
  mSkipLoading = value;
}

}  // namespace game
