#pragma once

#include "engine/scene/Component.h"

namespace game {

// A jagged line between two objects.
class VXRUVDynamicLine : public Component {
 public:
  Ref<Transform> end, start;
};

}  // namespace game
