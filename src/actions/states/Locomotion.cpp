/*
 * Switches off the animator's bool parameters named by a set of flags, one bit for each parameter.
 */
#include "actions/states/Locomotion.h"

#include "actions/animator/ActionDefine.h"
#include "engine/animation/Animator.h"

namespace game {

namespace {

// By the bit of their flag.
constexpr std::array kLocomotionParameters{ActionDefine::Action_Run,     ActionDefine::Action_FightRun,
                                           ActionDefine::Action_RunStop, ActionDefine::Action_FightRunStop,
                                           ActionDefine::Action_Idle,    ActionDefine::Action_NormalIdle,
                                           ActionDefine::Action_CS};

}  // namespace

// The table's order must match the flag values: flags 5 has bits 0 and 2, so it clears Action_Run
// and Action_RunStop.
void Locomotion::Clear(Animator& animator, Flags flags) {
  for (size_t bit = 0; bit < kLocomotionParameters.size(); ++bit)
    if (flags >> bit & 1) animator.SetBool(kLocomotionParameters[bit], false);
}

void Locomotion::ClearWithState(Animator& animator, Flags flags) {
  // The shift binds tighter than the mask, so each call passes on one flag at most.
  for (size_t bit = 0; bit < kLocomotionParameters.size(); ++bit)
    if (animator.HasState(0, kLocomotionParameters[bit])) Clear(animator, flags & 1u << bit);
}

}  // namespace game
