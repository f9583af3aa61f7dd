#pragma once

#include "engine/scene/Component.h"

namespace game {

// Orbits its target by mouse, for the test player of the editor scene. A second finger is the right button,
// which turns the target too.
class WowCamera : public Component {
 public:
  Ref<Transform> Target;
  float Distance = 30, MaxDistance = 30;
  float ScrollFactor = 10, RotateFactor = 10;
  float HorizontalAngle = 45, VerticalAngle = 0;
  Ref<Transform> mCameraTransform;

  void OnFirstFrame() override;
  void OnFrame() override;
};

}  // namespace game
