/*
 * Posts sounds for a scene object when it is enabled, disabled and destroyed, with the event name
 * prefixed by the kind of unit it belongs to. The enabling sound waits in OnFrame until enough
 * frames have been counted, while the other two are posted at once. FindSender fills senderType,
 * which PostWwiseEvent turns into the prefix.
 */
#include "audio/components/AKObjEventSounds.h"

#include "audio/WwiseAudioManager.h"
#include "engine/scene/Time.h"
#include "units/base/IUnitObject.h"

namespace game {

void AKObjEventSounds::OnEnabled() {
  PATCHABLE(this);
  // The first enabling stops here, since the counters are still fresh and OnFirstFrame looks up
  // the sender. Later enablings must reset them, or the sound would not play again.
  if (!bInit) return;
  ResetFrameSet();
  FindSender();
}

void AKObjEventSounds::OnFirstFrame() {
  PATCHABLE(this);
  FindSender();
  bInit = true;
}

void AKObjEventSounds::OnFrame() {
  PATCHABLE(this);
  // The flag is set only once the count is reached, because the comparison is tested first. With
  // frameIndex 3 and one frame passed per call, the third call plays and later ones return.
  if ((curFrameIndex += Time::UsualFramesPassed()) < frameIndex || std::exchange(bPlayedAudio, true)) return;
  FindSender();  // an effect from the pool is told whose it is only after it was enabled
  PostWwiseEvent(senderType, OnEnableSound);
}

void AKObjEventSounds::OnDisabled() {
  PATCHABLE(this);
  PostWwiseEvent(senderType, OnDisableSound);
}

void AKObjEventSounds::OnDestroyed() {
  PATCHABLE(this);
  PostWwiseEvent(senderType, OnDestrySound);
}

void AKObjEventSounds::ResetFrameSet() {
  PATCHABLE(this);
  bPlayedAudio = false;
  curFrameIndex = 0;
}

void AKObjEventSounds::FindSender() {
  unit = WwiseAudioManager::Instance->GetUnit(&GetSceneObject());
  // Without a unit the former senderType stays.
  if (unit) senderType = WwiseAudioManager::Instance->TranslateSenderType(unit.Get(), true);
}

// Sender "NPC" and event "Born" post "NPC_Born". An empty sender posts the event unchanged, and a
// sender with a nameless event posts nothing.
void AKObjEventSounds::PostWwiseEvent(const std::string& sender, const SoundEvent& akEvent) {
  PATCHABLE(this, sender, akEvent);
  WwiseAudioManager* audio = WwiseAudioManager::Instance.Get();
  if (!audio) return;
  if (sender.empty()) {
    audio->PostEvent(akEvent, &GetSceneObject());
  } else if (!akEvent.name.empty()) {
    audio->PostEvent(sender + "_" + akEvent.name, &GetSceneObject());
  }
}

}  // namespace game
