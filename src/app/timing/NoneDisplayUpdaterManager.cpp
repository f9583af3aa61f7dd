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
  for (const ExcuteUpdate& call : onExcute.Singles()) Guarded([&] { call(); });
}

}  // namespace game
