#pragma once

#include "engine/scene/Component.h"

namespace game {

// Sounds and music of the sound engine.
class WwiseAudioManager : public Component {
 public:
  static inline Ref<WwiseAudioManager> Instance;

  void OnCreated() override;

  void SwitchSceneStopAll();
};

}  // namespace game
