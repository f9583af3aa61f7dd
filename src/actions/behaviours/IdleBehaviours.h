#pragma once

#include "actions/behaviours/UnitBehaviour.h"

// The behaviours of standing and running.

namespace game {

// It also tells the server that the own role stands.
class IdleController : public UnitBehaviour {
 public:
  Vector3 TargetOffset{0};
  Ref<SceneObject> TargetEffect;  // the unit's lock-on marker

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

class FightIdleController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

class NormalIdleController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// The clip follows the unit's speed by "SpeedRatio".
class RunController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// On the upper layer's empty state: an archer has stopped shooting. Another player whose legs stay in a
// running attack for mMaxTime seconds all the same is made to stand.
class EmptyController : public UnitBehaviour {
 public:
  float mMaxTime = 1, mCurrentTime = 0;

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

}  // namespace game
