#pragma once

#include "engine/scene/Component.h"

namespace game {

// Plays stories and cutscenes.
class StoryPlayManager : public Component {
 public:
  static inline Ref<StoryPlayManager> Instance;

  void OnCreated() override;
};

}  // namespace game
