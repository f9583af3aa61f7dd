#include "units/manager/UnitObjectManager.h"

#include "engine/core/NotBuiltYet.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"

namespace game {

void UnitObjectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

RoleObject* UnitObjectManager::Role() {
  return Instance ? Instance->mRoleObject.Get() : nullptr;
}

GameSceneObj* UnitObjectManager::RoleData() {
  RoleObject* role = Role();
  return role ? role->DataObject().Get() : nullptr;
}

void UnitObjectManager::OnUpdate() {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnFixedUpdate() {
  NOT_BUILT_YET();
}

void UnitObjectManager::RegisterCallback(GameReceiver*) {
  NOT_BUILT_YET();
}

void UnitObjectManager::UnregisterCallback(GameReceiver*) {
  NOT_BUILT_YET();
}

void UnitObjectManager::ClearAllUnit() {
  NOT_BUILT_YET();
}

void UnitObjectManager::FreshUnitEmptyRes() {
  NOT_BUILT_YET();
}

void UnitObjectManager::on_object_property_change(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnEffectCreate(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnUnitObjectAction(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnUnitSkillSuccess(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnStopSocialAction(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnCancelSkill(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnSyncIK(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnChangeResource(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnPlayerPlayAction(const VarList&) {
  NOT_BUILT_YET();
}

void UnitObjectManager::OnUnitObjectSituDead(const VarList&) {
  NOT_BUILT_YET();
}

}  // namespace game
