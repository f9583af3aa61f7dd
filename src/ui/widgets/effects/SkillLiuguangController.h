#pragma once

#include "engine/animation/AnimatorState.h"

namespace game {

// Of the state in which a skill's upgrade shines: withdraws the request for it when the state ends.
class SkillLiuguangController : public StateBehaviour {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;
  void OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) override;
};

}  // namespace game
