/*
 * Gives state behaviours their unit and the guarded steps they take on it. FindUnit stores the
 * unit that the animator's driver belongs to, and each other method reads that reference, so a
 * behaviour calls it before the rest. The questions about the unit's kind decide which steps
 * apply: flags are cleared for units other than NPCs, while halting and the remote step concern
 * the own role. SpeedRatio keeps its last result until the unit's properties change.
 */
#include "actions/behaviours/UnitBehaviour.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/states/FSMComponent.h"
#include "engine/core/Lists.h"
#include "engine/scene/SceneObject.h"
#include "input/role_control/RoleControlManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/runtime/SkillComponent.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/PlayerObject.h"

namespace game {

void UnitBehaviour::FindUnit(Animator& animator) {
  if (auto* driver = animator.GetSceneObject().Get<AnimatorComponent>()) UnitObject = driver->UnitObject;
  // The edition belongs to the former unit's properties. Forgetting it makes SpeedRatio compute
  // afresh instead of giving this unit the other's ratio.
  mSpeedEdition.reset();
}

Ref<AnimatorComponent> UnitBehaviour::Driver() const {
  return UnitObject ? UnitObject->AnimatorComponent : nullptr;
}

bool UnitBehaviour::IsOwnRole() const {
  return UnitObject && UnitObject->AsRole();
}

bool UnitBehaviour::IsOtherPlayer() const {
  return UnitObject && UnitObject->AsPlayer();
}

bool UnitBehaviour::IsNoNpc() const {
  return UnitObject && !UnitObject->AsNpc();
}

void UnitBehaviour::EnterLogicState(const std::string& state) {
  if (UnitObject && UnitObject->FSMComponent) UnitObject->FSMComponent->EnterState(state);
}

void UnitBehaviour::ClearFlags(Animator& animator, Locomotion::Flags flags) {
  if (IsNoNpc()) Locomotion::Clear(animator, flags);
}

void UnitBehaviour::DropQueuedShot() {
  if (UnitObject && UnitObject->FSMComponent && UnitObject->SkillComponent)
    UnitObject->SkillComponent->ArrowAttackCommand = false;
}

void UnitBehaviour::TakeOver(Animator& animator, const std::string& state) {
  // This must come first, as the three steps after it act on UnitObject.
  FindUnit(animator);
  DropQueuedShot();
  EnterLogicState(state);
  ClearFlags(animator, Locomotion::kAll);
}

void UnitBehaviour::EndOwnRun() {
  // A role that follows a path is left to it, and no halt is reported.
  if (!IsOwnRole() || UnitObject->IsFindingPath()) return;
  const Ref movement = UnitObject->MoveComponent;
  if (movement && !movement->IsPushed()) RoleControlManager::Instance->ReportHalt();
}

void UnitBehaviour::ResetRemoteStep() {
  if (IsOwnRole() && UnitObject->SkillComponent) UnitObject->SkillComponent->RemoteStep = 0;
}

void UnitBehaviour::ResetHeadPoint() {
  if (UnitObject && UnitObject->HeadPoint)
    UnitObject->HeadPoint->SetLocalPosition(UnitObject->HeadPointLocalPos);
}

// For a unit that is neither a player nor an NPC, both arguments keep the values the caller gave
// them.
void UnitBehaviour::FindMarker(Ref<SceneObject>& marker, Vector3& offset) const {
  if (!UnitObject) return;
  if (PlayerObject* player = UnitObject->AsPlayer()) {
    marker = player->TargetEffect();
    offset = player->TargetOffset();
  } else if (NpcObject* npc = UnitObject->AsNpc()) {
    marker = npc->TargetEffect();
    offset = npc->TargetOffset();
  }
}

std::optional<float> UnitBehaviour::SpeedRatio(const std::string& base, const std::string& bonus,
                                               std::initializer_list<std::string_view> scripts) {
  Ref<GameSceneObj> data = UnitObject ? UnitObject->DataObject() : nullptr;
  if (!data) return std::nullopt;
  if (UnitObject->AsNpc() && !Contains(scripts, UnitObject->Script())) return std::nullopt;
  if (data->mPropSet.HasChangedSince(mSpeedEdition)) {
    float speed = data->QueryPropFloat(base);
    // A base of 4 with a bonus of 1 gives 1.25. A base of 0 gives 1, which also avoids the
    // division by zero.
    mSpeedRatio = speed == 0 ? 1 : 1 + data->QueryPropFloat(bonus) / speed;
  }
  return mSpeedRatio;
}

}  // namespace game
