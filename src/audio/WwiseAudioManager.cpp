#include "audio/WwiseAudioManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void WwiseAudioManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void WwiseAudioManager::SwitchSceneStopAll() {
  NOT_BUILT_YET();
}

}  // namespace game
