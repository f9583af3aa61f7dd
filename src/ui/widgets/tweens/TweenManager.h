#pragma once

#include "engine/scene/Component.h"

namespace game {

// Tweens of UI objects.
class TweenManager : public Component {
 public:
  static inline Ref<TweenManager> Instance;

  void OnCreated() override;
};

}  // namespace game
