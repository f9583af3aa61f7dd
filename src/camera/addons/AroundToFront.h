#pragma once

#include "engine/scene/Component.h"

namespace game {

// Swings its camera past the target's right side to its front, each time that it is enabled.
class AroundToFront : public Component {
 public:
  Ref<Transform> target;  // absent: the role
  float distance = 4;
  Vector3 offset{0, 1, 0};  // of the point that it looks at from the target; while it runs, that point itself
  Vector3 dest{0}, right{0};
  int index = 0;  // 1 on the way to `right`, 2 to `dest`
  bool running = false;
  Vector3 tempOffset{0};  // `offset` as it was authored

  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
};

}  // namespace game
