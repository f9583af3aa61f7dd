#pragma once

#include <vector>

#include "engine/core/math/Colors.h"
#include "engine/scene/Component.h"

namespace engine {

// A directional light shines forward from far away.
class Light : public Component {
 public:
  enum class Kind { Directional, Point, Spot };

  // The running directional lights that reach a layer, in the order in which they began to run.
  static std::vector<Light*> Directional(int layer);

  Kind kind = Kind::Directional;
  Color color = kWhite;
  float intensity = 1;
  float range = 10;
  bool castsShadows = false;
  int32_t cullingMask = -1;  // a bit for each layer that it reaches

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
};

// The glare of a light in the camera's lens.
class LensFlare : public Component {
 public:
  float brightness = 1;
};

}  // namespace engine
