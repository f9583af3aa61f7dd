/*
 * Plays short UI clips through the shared source of GameSoundManager and offers null-tolerant
 * activity checks. PlaySound remembers the last accepted clip and its time to suppress quick
 * repeats.
 */
#include "audio/ui/UGUITool.h"

#include "audio/GameSoundManager.h"
#include "audio/SoundRules.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace game {

AudioSource* UGUITool::PlaySound(AudioClip* clip, float volume, float pitch) {
  PATCHABLE(clip, volume, pitch);
  constexpr float kRepeatSeconds = 0.1f;
  GameSoundManager* sounds = GameSoundManager::Instance.Get();
  auto now = float(Time::Game());
  // Only the last clip is held back: played at 5.00 s, it is dropped at 5.06 and accepted at 5.12.
  // A dropped call doesn't renew the time, and a different clip in between lifts the block.
  if (!sounds || sounds->MuteAudio() || (clip == mLastClip.Get() && now < mLastTimestamp + kRepeatSeconds))
    return nullptr;
  mLastClip = clip;
  mLastTimestamp = now;
  volume = SoundRules::UiVolume(volume);
  if (volume > kAudible && clip) sounds->AudioS->PlayOnce(ShareOwnership(clip), volume);
  return nullptr;
}

bool UGUITool::GetActive(const Component* behaviour) {
  PATCHABLE(behaviour);
  return behaviour && behaviour->IsRunning();
}

bool UGUITool::GetActive(const SceneObject* go) {
  PATCHABLE(go);
  return go && go->IsActive();
}

}  // namespace game
