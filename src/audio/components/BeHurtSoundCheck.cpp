/*
 * Keeps a shared list of the hit sounds now playing. Callers ask IsMax before Add, since Add
 * doesn't check the limit, and OnFrame takes a sound off once its source falls silent.
 */
#include "audio/components/BeHurtSoundCheck.h"

#include "engine/core/Lists.h"

namespace game {

bool BeHurtSoundCheck::IsMax() {
  std::erase(mSoundList, nullptr);  // those that were destroyed
  // With a limit of 3, two entries leave room and three don't.
  return std::ssize(mSoundList) >= MAX_SOUND_CHECK;
}

void BeHurtSoundCheck::Add(BeHurtSoundCheck& sound) {
  AddOnce(mSoundList, Ref(&sound));
}

void BeHurtSoundCheck::Remove(BeHurtSoundCheck& sound) {
  std::erase(mSoundList, Ref(&sound));
}

void BeHurtSoundCheck::OnFrame() {
  if (AudioSource && !AudioSource->IsPlaying()) Remove(*this);
}

}  // namespace game
