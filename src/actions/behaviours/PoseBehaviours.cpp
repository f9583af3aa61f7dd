/*
 * These hooks turn a change of animation state into a change of the unit's logic or of the
 * animator's own parameters. Those that act on logic find the unit first and then use the base
 * class's steps on it, so the lookup has to come before them. Flags are taken back either through
 * the base class, which spares an NPC, or directly on the animator, which does not. The gathering
 * tool and the random variant stand apart and work from the scene hierarchy and from a remembered
 * index.
 */
#include "actions/behaviours/PoseBehaviours.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/gear/LiveComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "engine/core/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "units/base/IUnitObject.h"

namespace game {

void CSController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  DropQueuedShot();
  EnterLogicState(FSMDefine::FSMSTATE_CS);
  // With a run state on the body layer, all flags but kCS are taken back, so that the request for
  // this state survives its own entry.
  if (IsNoNpc() && Driver() && Driver()->HasState(AnimatorComponent::kBodyLayer, ActionDefine::Action_Run))
    ClearFlags(animator, Locomotion::kAll & ~Locomotion::kCS);
}

void CSController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  Locomotion::ClearWithState(animator, Locomotion::kCS);
}

void ActController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  EnterLogicState(FSMDefine::FSMSTATE_ACT);
}

void ClearStateController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  DropQueuedShot();
  Locomotion::ClearWithState(animator, Locomotion::kAll);
  if (animator.HasState(AnimatorComponent::kBodyLayer, ActionDefine::Action_Warning))
    animator.SetInteger(ActionDefine::Action_Warning, 0);
  ResetRemoteStep();
}

void ClearFlagController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  animator.SetBool(flag, false);
}

void SocialNormalIdleController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
}

// The unit is looked up among the parents, so this object needs no AnimatorComponent of its own.
void ToolGatherController::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) {
  UnitObject = animator.GetSceneObject().GetInParents<IUnitObject>();
}

// The tool is asked for at each update, not once on entry, and a state with another name asks for
// nothing.
void ToolGatherController::OnStateUpdate(Animator&, const AnimatorStateInfo& state, int) {
  if (!UnitObject || !UnitObject->LiveComponent) return;
  if (state.IsName("collect4")) {
    UnitObject->LiveComponent->OnCreateLiveTool("CT");
  } else if (state.IsName("fishing") || state.IsName("fishingLoop") || state.IsName("fishingEnd")) {
    UnitObject->LiveComponent->OnCreateLiveTool("YUGAN");
  }
}

// Looks the unit up again and takes the LiveComponent from its children, so this does not depend
// on what the entry has stored.
void ToolGatherController::OnStateExit(Animator& animator, const AnimatorStateInfo&, int) {
  auto* unit = animator.GetSceneObject().GetInParents<IUnitObject>();
  if (auto* tools = unit ? unit->GetSceneObject().GetInChildren<LiveComponent>() : nullptr)
    tools->OnCreateLiveTool("StopGather");
}

void AnimatorRandomState::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // The event carries the variant of the previous entry, so it must be raised before preIndex is
  // overwritten. A first entry has 0 here and raises nothing.
  if (preIndex == 1 || preIndex == 2) RaiseEvent(ClientEventDefine::DragDrawChairRotate, preIndex);
  int variant = 1 + Random::Range(0, randomAnimatorCount);
  // A repeat moves one down and wraps at the bottom: with three variants, a second 3 becomes 2, a
  // second 2 becomes 1 and a second 1 becomes 3.
  if (variant == preIndex) variant = variant > 1 ? variant - 1 : randomAnimatorCount;
  preIndex = variant;
  animator.SetInteger("random", variant);
}

}  // namespace game
