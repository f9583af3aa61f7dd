/*
 * Runs the callbacks of onExcute once per update, each under its own guard, from a list that is
 * rebuilt only when the chain has changed.
 */
#include "app/timing/NoneDisplayUpdaterManager.h"

#include "session/hubs/Guarded.h"

namespace game {

void NoneDisplayUpdaterManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  onExcute = {this, &NoneDisplayUpdaterManager::Test};
}

void NoneDisplayUpdaterManager::Test() {
  PATCHABLE(this);
}

void NoneDisplayUpdaterManager::OnUpdate() {
  PATCHABLE(this);
  if (mCallsOf != onExcute) {
    mCallsOf = onExcute;
    mCalls = onExcute.Singles();
  }
  // A callback that adds or removes others changes onExcute, not this list, so the change shows at
  // the next update.
  for (size_t i = 0; i < mCalls.size(); ++i) {
    const ExcuteUpdate call = mCalls[i];
    Guarded([&] { call(); });
  }
}

}  // namespace game
