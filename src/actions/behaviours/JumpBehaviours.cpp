/*
 * Clears the animator's jump flags from one phase of a jump to the next, so that an old request
 * can't start a phase again. The end of the jump also enters the jump logic state and cancels
 * skills, and a separate behaviour updates the shadow circle.
 */
#include "actions/behaviours/JumpBehaviours.h"

#include "actions/animator/ActionDefine.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "engine/scene/SceneObject.h"
#include "units/base/IUnitObject.h"

namespace game {

void JumpEnterController::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) {
  // The fight run flag is spared, so a fight run can outlast the jump.
  Locomotion::Clear(animator, Locomotion::kAll & ~Locomotion::kFightRun);
  animator.SetBool(ActionDefine::Action_JumpDown, false);  // of a jump that had no end of its own
}

void JumpTwoUpController::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) {
  for (const char* flag : {"JumpStart", "JumpUp", "JumpEnd", "JumpDown"}) animator.SetBool(flag, false);
}

void JumpExitController::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) {
  FindUnit(animator);
  // "JumpDown" is left out here and cleared in OnStateExit. These resets come before the unit
  // test, so they happen without a unit too.
  for (const char* flag : {"JumpStart", "JumpTwoUp", "JumpUp", "JumpEnd"}) animator.SetBool(flag, false);
  animator.SetInteger(ActionDefine::Action_Attack, 0);
  if (!UnitObject || !UnitObject->FSMComponent) return;
  EnterLogicState(FSMDefine::FSMSTATE_JUMP);
  // Carries the unit's ident, so that listeners can tell whose skill is meant.
  if (UnitObject->IsRoleOrPlayer()) RaiseEvent(ClientEventDefine::Skill_Cancel, ToValue(UnitObject->Ident()));
}

void JumpExitController::OnStateExit(Animator& animator, const AnimatorStateInfo&, int) {
  animator.SetBool(ActionDefine::Action_JumpDown, false);
}

void JumpShadowController::OnStateUpdate(Animator& animator, const AnimatorStateInfo&, int) {
  if (auto* unit = animator.GetSceneObject().GetInParents<IUnitObject>()) unit->UpdateShadowCircleScale();
}

}  // namespace game
