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

void WwiseAudioManager::PlaySceneBGM(int) {
  NOT_BUILT_YET();
}

void WwiseAudioManager::ClearAllVoiceAudio() {
  NOT_BUILT_YET();
}

void WwiseAudioManager::SetGlobalAudioLitener(bool) {
  NOT_BUILT_YET();
}

void WwiseAudioManager::PlayAudio(int, Transform*, bool, const Delegate<void(const std::string&)>&) {
  NOT_BUILT_YET();
}

void WwiseAudioManager::PlayAudio(int, IUnitObject*, bool, const Delegate<void(const std::string&)>&) {
  NOT_BUILT_YET();
}

void WwiseAudioManager::PlayAudio(int, SceneObject*) {
  NOT_BUILT_YET();
}

void WwiseAudioManager::SetState(const std::string&, const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
