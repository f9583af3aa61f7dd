#pragma once

#include "actions/behaviours/UnitBehaviour.h"

// In states that take the head far from its place, these move the point that the unit's label follows after
// it. A model without the bone or the point keeps its label where it is.

namespace game {

class HeadBehaviour : public UnitBehaviour {
 public:
  Ref<Transform> HeadBip;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void FindHead(Animator& animator);
  HIDDEN void HoldAboveHead(float height, bool sidewaysToo = false);
};

class HeadPointController : public HeadBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Follows the head sideways too.
class HUDXYZController : public HeadBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Leaves the point where it is for the next state, as does the next.
class AttackHeadPointController : public HeadBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// For a unit that is knocked into the air; its lock-on marker follows the chest.
class GetFlyHeadPointController : public HeadBehaviour {
 public:
  Ref<Transform> TargetBip;
  Vector3 TargetOffset{0};
  Ref<SceneObject> TargetEffect;

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void HoldMarkerAtChest();
};

}  // namespace game
