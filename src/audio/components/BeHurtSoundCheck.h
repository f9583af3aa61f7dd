#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/scene/Component.h"

namespace game {

// Counts its hit effect's sound while that plays, so that a burst of hits doesn't pile sounds up.
class UNPATCHABLE BeHurtSoundCheck : public Component {
 public:
  static inline int MAX_SOUND_CHECK = 3;
  Ref<engine::AudioSource> AudioSource;

  static bool IsMax();
  static void Add(BeHurtSoundCheck& sound);

  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  static void Remove(BeHurtSoundCheck& sound);

  static inline std::vector<Ref<BeHurtSoundCheck>> mSoundList;
};

}  // namespace game
