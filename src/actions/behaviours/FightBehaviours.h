#pragma once

#include "actions/behaviours/UnitBehaviour.h"

// The behaviours of attacks, skills and being hit. Each enters the logic state of its name.

namespace game {

class AttackController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Attacks while running forward, and backward; the clip follows the unit's speed by "SpeedAdd".
class AttackRunController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

class AttackRunBackController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// An archer's shots, on the upper layer. It times the own role's, so that the next can follow.
class ArrowAttackController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

class SkillController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// The way back from a skill, which the own role may already break off as if it were idle.
class BackSkillController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

class HurtController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

class BuffController : public UnitBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Takes back the request for a warning; it enters no logic state, nor does the next.
class WarningController : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

// Applies the driver's hit-stop in its state, also for other players, whom the driver doesn't slow.
class AnimatorStopController : public UnitBehaviour {
 public:
  float mIndex = 0;  // seconds of the stop so far

  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

}  // namespace game
