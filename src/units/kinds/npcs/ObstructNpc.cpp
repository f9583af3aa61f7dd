#include "units/kinds/npcs/ObstructNpc.h"
#include "actions/animator/AnimatorComponent.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

Animator* AnimatorOfGate(const ObstructNpc& gate) {
  return gate.AnimatorComponent ? gate.AnimatorComponent->mAnimator.Get() : nullptr;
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
  ControllerState(controllerState);
  Animator* animator = AnimatorOfGate(*this);
  if (sceneObj || !animator) return;
  if (controllerState <= 2)
    animator->Play(controllerState == 0 ? "10400010_2" : "10400010_1", Animator::kAnyLayer, kLastFrame);
  animator->Update(0);
}

void ObstructNpc::ControllerState(int state) {
  PATCHABLE(this, state);
  Animator* animator = AnimatorOfGate(*this);
  if (!animator || state < 0 || state > 2) return;
  animator->SetBool("Closed", state == 0);
  animator->SetBool("Opened", state != 0);
}

}  // namespace game
