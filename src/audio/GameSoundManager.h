#pragma once

#include "engine/scene/Component.h"

namespace game {

// Sounds and music that the engine plays.
class GameSoundManager : public Component {
 public:
  static inline Ref<GameSoundManager> Instance;

  void OnCreated() override;

  bool UpdateMuteAudio = false;  // while a cutscene plays

  void OnUpdate();
};

}  // namespace game
