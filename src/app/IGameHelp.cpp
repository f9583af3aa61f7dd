/*
 * Keeps four independent flags for pausing, the end of a battle and skipping. The setters only
 * store, so code that depends on a flag has to ask for it again.
 */
#include "app/IGameHelp.h"

namespace game {

bool IGameHelp::GetGamePause() {
  return mGamePause;
}

void IGameHelp::SetGamePause(bool b) {
  mGamePause = b;
}

bool IGameHelp::GetEnemyPause() {
  return mEnemyPause;
}

void IGameHelp::SetEnemyPause(bool b) {
  mEnemyPause = b;
}

bool IGameHelp::BattleEnd() {
  return mBattleEnd;
}

void IGameHelp::SetBattleEnd(bool value) {
  mBattleEnd = value;
}

bool IGameHelp::Skip() {
  return mSkipLoading;
}

void IGameHelp::SetSkip(bool value) {
  mSkipLoading = value;
}

}  // namespace game
