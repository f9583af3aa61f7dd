#pragma once

#include "engine/scene/Component.h"

namespace engine {
class AudioSource;
}  // namespace engine

namespace game {

// Music that plays while its panel is shown.
class UNPATCHABLE UGUIPlayBGM : public Component {
 public:
  Ref<AudioSource> mSound;

  void PlayBGM();
  void StopBGM();

 private:
  OPEN_TO_SCRIPTS;

  void TakeVolume();
};

}  // namespace game
