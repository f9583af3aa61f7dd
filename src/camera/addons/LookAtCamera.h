#pragma once

#include "engine/scene/Component.h"

namespace game {

// Turns its object the way that the game camera looks.
class LookAtCamera : public Component {
 public:
  Ref<Transform> mTransform, mCurrCamera;

  void OnFirstFrame() override;
  void OnFrame() override;
};

}  // namespace game
