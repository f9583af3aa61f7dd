#include "audio/components/BeHurtSoundCheck.h"

namespace game {

bool BeHurtSoundCheck::IsMax() {
  std::erase(mSoundList, nullptr);  // those that were destroyed
  return std::ssize(mSoundList) >= MAX_SOUND_CHECK;
}

void BeHurtSoundCheck::Add(BeHurtSoundCheck& sound) {
  if (!std::ranges::count(mSoundList, Ref(&sound))) mSoundList.push_back(&sound);
}

void BeHurtSoundCheck::Remove(BeHurtSoundCheck& sound) {
  std::erase(mSoundList, Ref(&sound));
}

void BeHurtSoundCheck::OnFrame() {
  if (AudioSource && !AudioSource->IsPlaying()) Remove(*this);
}

}  // namespace game
