#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Camera;

// The root of a tree of UI objects, or a part of one with a drawing order of its own.
class Canvas : public Component {
 public:
  int32_t sortingOrder = 0;
  Ref<Camera> camera;  // absent: drawn straight onto the screen

  void OnEnabled() override;  // a root canvas takes the size of the screen
};

}  // namespace engine
