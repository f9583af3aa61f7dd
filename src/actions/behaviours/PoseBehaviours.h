#pragma once

#include "actions/behaviours/UnitBehaviour.h"

// The behaviours of what a unit does outside a fight.

namespace game {

// The cast before a teleport.
class CSController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

class ActController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Takes back all requests for standing and running, an NPC's too, and leaves the logic state as it is.
class ClearStateController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Takes back the flag that has led to its state, where no code does.
class ClearFlagController : public StateBehaviour {
 public:
  std::string flag;

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Only finds the unit, for scripts.
class SocialNormalIdleController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Has the tool for gathering or fishing in the unit's hand while its state plays.
class UNPATCHABLE ToolGatherController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Sets the parameter "random" to one of the state's variants, from 1, and never to the same twice in a row.
class AnimatorRandomState : public StateBehaviour {
 public:
  int randomAnimatorCount = 3;
  int preIndex = 0;

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

}  // namespace game
