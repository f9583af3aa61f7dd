/*
 * Holds a unit's one current logic state and replaces it by name. EnterState takes out and
 * destroys the old state before it creates the next, then gives that one the unit and its
 * animator. The queries compare the name stored in the state, and OnUpdate passes each update on
 * to it. Clear drops the state and the unit, after which EnterState does nothing until a unit is
 * set again.
 */
#include "actions/states/FSMComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMDefine.h"
#include "units/base/IUnitObject.h"

namespace game {

template <class... Names>
static bool IsAny(const Own<IFSMState>& state, const Names&... names) {
  return state && ((state->FSMSTATE == names) || ...);
}

void FSMComponent::Init() {
  PATCHABLE(this);
  mState = nullptr;
}

void FSMComponent::EnterState(const std::string& name) {
  PATCHABLE(this, name);
  if (!UnitObject || !UnitObject->AnimatorComponent) return;
  Own<IFSMState> last = std::exchange(mState, nullptr);  // held, as the name may be its own
  if (last) last->Destroy();
  Own<IFSMState> next = IFSMState::CreateIFSMState(name);  // held, as its entry may enter another
  mState = next;
  if (!next) return;
  // Set before the entry, since the states clear animator flags there only when they have a unit.
  next->UnitObject = UnitObject;
  next->EnterState(UnitObject->AnimatorComponent->mAnimator.Get());
}

bool FSMComponent::InState(const std::string& name) const {
  PATCHABLE(this, name);
  return mState && mState->FSMSTATE == name;
}

std::optional<std::string> FSMComponent::GetCurrentState() const {
  PATCHABLE(this);
  if (!mState) return std::nullopt;
  return mState->FSMSTATE;
}

bool FSMComponent::InSkillMovingState() const {
  PATCHABLE(this);
  return IsAny(mState, FSMDefine::FSMSTATE_ATTACK, FSMDefine::FSMSTATE_SKILL);
}

// Having no state counts as not fighting, whereas the other queries answer false for it.
bool FSMComponent::InNotFightingState() const {
  PATCHABLE(this);
  return !mState || IsAny(mState, FSMDefine::FSMSTATE_IDLE, FSMDefine::FSMSTATE_RUN, FSMDefine::FSMSTATE_CS);
}

bool FSMComponent::IsIdleOrRunning() const {
  return InState(FSMDefine::FSMSTATE_IDLE) || InState(FSMDefine::FSMSTATE_RUN);
}

void FSMComponent::OnUpdate() {
  PATCHABLE(this);
  // The local reference keeps the state alive should its own update enter another one.
  if (Own<IFSMState> state = mState) state->Excute();
}

void FSMComponent::Clear() {
  PATCHABLE(this);
  if (Own<IFSMState> last = std::exchange(mState, nullptr)) last->Destroy();
  UnitObject = nullptr;
}

}  // namespace game
