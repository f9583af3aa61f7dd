#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// What a model aims a bone at. The goal is kept as state: no bone is bent for it.
class AimSolver : public Component {
 public:
  Ref<Transform> bone;
  Vector3 axis{0, 0, 1};  // of the bone, in its own space
  Vector3 aimPoint{0};    // in the world
  float weight = 1;
  Ref<Transform> target;  // the aim point follows it, when there is one

  void OnAfterFrame() override;
};

// Aims a solver at a target, with full weight while there is one.
class AimController : public Component {
 public:
  Ref<AimSolver> solver;
  Ref<Transform> target;

  void OnAfterFrame() override;
};

}  // namespace engine
