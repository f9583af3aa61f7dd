#pragma once

#include "engine/scene/Component.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// Shows parts of an effect later.
class NcDelay : public Component {
 public:
  float mDelayTime = 0;
  std::vector<Ref<SceneObject>> mDelayTarget;

  void ResetDelay();
};

}  // namespace game
