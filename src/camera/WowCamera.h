#pragma once

#include "engine/scene/Component.h"

namespace game {

// Orbits its target by mouse, for the test player of the editor scene.
class WowCamera : public Component {
 public:
  Ref<Transform> Target;
};

}  // namespace game
