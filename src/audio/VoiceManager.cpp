#include "audio/VoiceManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void VoiceManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void VoiceManager::OnUpdate() {
  NOT_BUILT_YET();
}

void VoiceManager::OnPause() {
  NOT_BUILT_YET();
}

void VoiceManager::OnResume() {
  NOT_BUILT_YET();
}

}  // namespace game
