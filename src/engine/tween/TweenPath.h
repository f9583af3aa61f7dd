#pragma once

#include <vector>

#include "engine/core/math/Curve.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tweens.h"

namespace engine {

// A path that is authored with its object. It does nothing until it is played.
class TweenPath : public Component {
 public:
  std::vector<Vector3> wayPoints;
  float duration = 1;
  Ease ease = Ease::OutQuad;
  Curve easeCurve;  // counts with Ease::Curve
  bool curved = true;
  int32_t resolution = 10;
  bool closed = false;
  bool local = false;
  PathOptions::Orientation orientation = PathOptions::Orientation::None;
  Ref<Transform> lookAt;
  Vector3 lookAtPosition{0};

  Tween& Play();  // moves its own transform
};

}  // namespace engine
