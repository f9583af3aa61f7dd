#include "session/NetManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void NetManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void NetManager::OnUpdate() {
  NOT_BUILT_YET();
}

void NetManager::Back2LoginPanel() {
  NOT_BUILT_YET();
}

void NetManager::UnInitNetWork() {
  NOT_BUILT_YET();
}

int NetManager::BeatDuration() const {
  NOT_BUILT_YET();
}

void NetManager::SetBeatDuration(int) {
  NOT_BUILT_YET();
}

}  // namespace game
