#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Material;

// Draws something on its object. Only its state is kept here.
class Renderer : public Component {
 public:
  int32_t sortingOrder = 0;  // what is drawn later covers what is drawn earlier
  Ref<Material> material;
};

}  // namespace engine
