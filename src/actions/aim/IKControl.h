#pragma once

#include "engine/animation/Animator.h"

namespace game {

// Lets a model look at an object and hold its right hand to a place. Scripts and models set its fields.
class IKControl : public Component {
 public:
  bool enableIK = true;
  Ref<Animator> animator;
  Ref<SceneObject> headTargetObj;
  Ref<SceneObject> handTargetObj;  // without one the hand has the pose of the next two, in the world
  Vector3 handIKPos{0}, handIKEuler{0};
  float weight = 1, bodyWeight = 0.1f, headWeight = 1;  // of the look
  Vector3 targetPos{0};                                 // where it looks now
  float moveSpeed = 4;                                  // the share of the way to the target, each second

  void OnEnabled() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnAnimatorIK();
};

}  // namespace game
