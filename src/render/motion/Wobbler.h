#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RigidBody;
class Transform;
}  // namespace engine

namespace game {

// A spring that pulls a body to a point, which it follows with a lag.
class Wobbler : public Component {
 public:
  bool bActive = false;
  Vector3 centerPos{0};
  Ref<Transform> point;
  Ref<RigidBody> rig;
  float hardness = 200;  // force for each metre
  float moveSpeed = 10;
  float maxForce = 10;

  void OnFirstFrame() override;
  void OnPhysicsStep() override;
  void OnFrame() override;
};

}  // namespace game
