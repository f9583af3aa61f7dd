#pragma once

#include "engine/scene/Component.h"

namespace game {

// Runs the checks that belong to the current scene mode.
class SceneFuncChecker : public Component {
 public:
  static inline Ref<SceneFuncChecker> Instance;

  void OnCreated() override;

  void OnUpdate();
};

}  // namespace game
