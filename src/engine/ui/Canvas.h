#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Camera;

// The root of a tree of UI objects, or a part of one with a drawing order of its own. A root's rectangle has
// the size of the screen, and without a camera also its place.
class Canvas : public Component {
 public:
  int32_t sortingOrder = 0;
  Ref<Camera> camera;  // absent: drawn straight onto the screen

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  void FitScreen();
};

}  // namespace engine
