#pragma once

#include "engine/scene/Component.h"
#include "render/grading/UserLutComponent.h"

namespace game {

// Bloom and colour lookup of the camera on its object.
class ImageEffectBehaviour : public Component {
 public:
  READABLE UserLutComponent* UserLut();
};

}  // namespace game
