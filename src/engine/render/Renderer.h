#pragma once

#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace engine {

// Draws something on its object. Only its state is kept here.
class Renderer : public Component {
 public:
  int32_t sortingOrder = 0;  // what is drawn later covers what is drawn earlier
  Own<Material> material;
};

}  // namespace engine
