#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Transform;
}  // namespace engine

namespace game {

// Throws its object from one point down to another, and disables itself there.
class Parabola : public Component {
 public:
  float time = 3;
  Vector3 pointA{0}, pointB{0};
  float g = -5;
  float stopDistance = 0.2f;

  void OnFirstFrame() override;
  void OnPhysicsStep() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  Vector3 speed{0};    // at the start
  Vector3 Gravity{0};  // what falling has added since
  Ref<Transform> mTrans;
  float dTime = 0;
};

}  // namespace game
