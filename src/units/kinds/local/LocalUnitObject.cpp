/*
 * Runs an NPC that exists on the client alone, on top of NpcObject. The constructor gives it a
 * data object, the setters write properties into that object, and MoveState chooses between
 * running and idling.
 */
#include "units/kinds/local/LocalUnitObject.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/log/LogManager.h"
#include "engine/scene/SceneObject.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "units/manager/client_npcs/ClientAroundNpcBehaviour.h"
#include "units/shared/Surroundings.h"

namespace game {

LocalUnitObject::LocalUnitObject() {
  // Created here so that constructors of derived classes can already write properties.
  SetDataObject(Make<GameSceneObj>());
  PATCHABLE_CONSTRUCTOR(this);
}

void LocalUnitObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
  AddMoveBase();
}

void LocalUnitObject::FreeHUD() {
  PATCHABLE(this);
  NpcObject::FreeHUD();
}

void LocalUnitObject::DestroyObject() {
  PATCHABLE(this);
  // The circling behaviour sits on the model, so it is removed while the base class still has that
  // model.
  if (auto* circling = ModelObject ? ModelObject->Get<ClientAroundNpcBehaviour>() : nullptr)
    SceneObject::Destroy(*circling);
  NpcObject::DestroyObject();
}

void LocalUnitObject::MoveState(bool move) {
  PATCHABLE(this, move);
  if (IsDead() || !AnimatorComponent) return;
  if (move) return ForceAction(*this, "Run", false);
  if (IsTransfer() || (FSMComponent && FSMComponent->InState(FSMDefine::FSMSTATE_HURT))) return;
  const game::AnimatorComponent& plays = *AnimatorComponent;
  // Idle replaces just these standing and moving actions; another one, such as a skill, is left to
  // finish.
  if (plays.isRun() || plays.isIdle() || plays.isFightIdle() || plays.isPatrol() || plays.isBorn() ||
      plays.isLeftWalk() || plays.isRightWalk())
    ForceAction(*this, "Idle", false);
}

void LocalUnitObject::SetCanMove() {
  PATCHABLE(this);
  DataObject()->UpdateProperty("CantMove", Var(VarType::Int, 1));
}

void LocalUnitObject::SetMoveSpeed(float moveSpeed) {
  PATCHABLE(this, moveSpeed);
  LogManager::Log("SetMoveSpeed ", moveSpeed);
  DataObject()->UpdateProperty("MoveSpeed", Var(VarType::Float, moveSpeed));
}

}  // namespace game
