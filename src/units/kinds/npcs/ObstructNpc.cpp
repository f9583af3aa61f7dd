/*
 * Keeps a gate's animator in step with the ControllerState property. InstantiateComplete binds the
 * handler and then calls it without an object, which poses the gate at once; later changes go
 * through ControllerState and only set the animator's two flags.
 */
#include "units/kinds/npcs/ObstructNpc.h"
#include "actions/animator/AnimatorComponent.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

Animator* AnimatorOfGate(const ObstructNpc& gate) {
  return gate.AnimatorComponent ? gate.AnimatorComponent->mAnimator.Get() : nullptr;
}

// State 0 sets Closed and clears Opened, 1 and 2 do the reverse; another value, say 3, changes
// neither flag and returns false.
bool Swing(Animator& gate, int state) {
  if (state < 0 || state > 2) return false;
  gate.SetBool("Closed", state == 0);
  gate.SetBool("Opened", state != 0);
  return true;
}

}  // namespace

void ObstructNpc::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
}

void ObstructNpc::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  BindHandlers(*this, {{"ControllerState", &ObstructNpc::OnControllerState, kOnlyChanges}});
  OnControllerState(nullptr);
}

void ObstructNpc::DestroyObject() {
  PATCHABLE(this);
  NpcObject::DestroyObject();
}

void ObstructNpc::OnControllerState(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  constexpr float kLastFrame = 1;
  controllerState = MirrorOf(*this).QueryPropByte("ControllerState");
  if (sceneObj) return ControllerState(controllerState);
  Animator* animator = AnimatorOfGate(*this);
  if (!animator) return;
  if (Swing(*animator, controllerState))
    animator->Play(controllerState == 0 ? "10400010_2" : "10400010_1", Animator::kAnyLayer, kLastFrame);
  // A step of zero seconds applies the pose now without advancing the clip.
  animator->Update(0);
}

void ObstructNpc::ControllerState(int state) {
  PATCHABLE(this, state);
  if (Animator* animator = AnimatorOfGate(*this)) Swing(*animator, state);
}

}  // namespace game
