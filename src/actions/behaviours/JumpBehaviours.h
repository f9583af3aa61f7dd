#pragma once

#include "actions/behaviours/UnitBehaviour.h"

// The behaviours of a jump's states.

namespace game {

class UNPATCHABLE JumpEnterController : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// The second rise.
class UNPATCHABLE JumpTwoUpController : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// The landing, which also ends a player's running skill.
class UNPATCHABLE JumpExitController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Keeps the unit's shadow on the ground below it.
class UNPATCHABLE JumpShadowController : public StateBehaviour {
 public:
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

}  // namespace game
