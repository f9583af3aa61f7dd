/*
 * Creates logic states by name and gives them their common behaviour, which is to remember the
 * animator on entry and let go of it and the unit on Destroy.
 */
#include "actions/states/IFSMState.h"

#include "actions/states/FSMDefine.h"
#include "actions/states/FSMStates.h"
#include "engine/animation/Animator.h"
#include "units/base/IUnitObject.h"

namespace game {

Own<IFSMState> IFSMState::CreateIFSMState(const std::string& name) {
  PATCHABLE(name);
  Own<IFSMState> state;
// Expands to one comparison for each listed state, so an unlisted name leaves the pointer null.
#define STATE(kind, stateName) \
  if (name == FSMDefine::stateName) state = Make<kind>();
#include "actions/states/FSMStates.def"
  if (state) state->FSMSTATE = name;
  return state;
}

void IFSMState::EnterState(Animator* animator) {
  PATCHABLE(this, animator);
  mAnimator = animator;
}

void IFSMState::ExitState() {
  PATCHABLE(this);
}

void IFSMState::Excute() {
  PATCHABLE(this);
}

void IFSMState::Destroy() {
  PATCHABLE(this);
  mAnimator = nullptr;
  UnitObject = nullptr;
}

// Does nothing before EnterState has set the animator, so states call the base entry first.
void IFSMState::ClearFlags(Locomotion::Flags flags) {
  if (UnitObject && !UnitObject->AsNpc() && mAnimator) Locomotion::Clear(*mAnimator, flags);
}

}  // namespace game
