/*
 * Turns the scene events of the network receiver into changes to the manager's units. One table
 * ties each event to its handler, and both registering and unregistering walk it. A handler that
 * acts finds its unit by the identity in value 0 and hands the change on to that unit. New objects
 * either become units at once or wait in mAddObjList, so a removal has to clear that list as well
 * as the unit.
 */
#include "app/events/ClientEventDefine.h"
#include "camera/CameraManager.h"
#include "net/receiving/GameReceiver.h"
#include "net/values/VarList.h"
#include "session/mirror/GameClient.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/grid/WalkableDataManager.h"

namespace game {

namespace {

using UnitEventHandler = void (UnitObjectManager::*)(const VarList&);

const std::pair<SocketEvent, UnitEventHandler> kUnitEvents[] = {
    {SocketEvent::E_ON_ADD_OBJECT, &UnitObjectManager::on_add_object},
    {SocketEvent::E_ON_REMOVE_OBJECT, &UnitObjectManager::on_remove_object},
    {SocketEvent::E_ON_BEFORE_REMOVE_OBJECT, &UnitObjectManager::on_before_remove_object},
    {SocketEvent::E_ON_OBJECT_PROPERTY, &UnitObjectManager::on_object_property},
    {SocketEvent::E_ON_OBJECT_PROPERTY_CHANGE, &UnitObjectManager::on_object_property_change},
    {SocketEvent::E_ON_MOVING, &UnitObjectManager::on_moving},
    {SocketEvent::E_ON_ALL_DEST, &UnitObjectManager::on_all_dest},
    {SocketEvent::E_ON_LOCATION, &UnitObjectManager::on_location},
    {SocketEvent::E_ON_LINK_TO, &UnitObjectManager::on_link_to},
    {SocketEvent::E_ON_UN_LINK, &UnitObjectManager::on_un_link},
};

}  // namespace

void UnitObjectManager::RegisterCallback(GameReceiver* iRecv) {
  PATCHABLE(this, iRecv);
  if (!iRecv) return;
  for (auto [event, handler] : kUnitEvents) iRecv->RegisterCallBack(event, {this, handler});
}

void UnitObjectManager::UnregisterCallback(GameReceiver* iRecv) {
  PATCHABLE(this, iRecv);
  if (!iRecv) return;
  for (auto [event, handler] : kUnitEvents) iRecv->RemoveCallBack(event);
}

// Gives null for a null identity and for one without a unit. In the second case it also drops
// whatever entry the dictionary still has under that identity, so a lookup here can change
// UnitObjectDic.
IUnitObject* UnitObjectManager::UnitOfEvent(const VarList& args) {
  ObjID ident = args.GetObject(0);
  if (ident.IsNull()) return nullptr;
  IUnitObject* unit = FindUnitObject(ident);
  if (!unit) UnitObjectDic.erase(ident);
  return unit;
}

void UnitObjectManager::on_add_object(const VarList& args) {
  PATCHABLE(this, args);
  ObjID ident = args.GetObject(0);
  const Own<GameClient> mirror(MirrorNow());
  // Null stands for three cases at once: no mirror, a null identity, or an identity that the
  // mirror doesn't know.
  const Own<GameSceneObj> object(mirror && !ident.IsNull() ? mirror->GetSceneObj(ident) : nullptr);
  if (!object) return;
  // An identity that already has a unit gets the new data object and no second unit.
  if (IUnitObject* unit = UnitOfEvent(args)) return unit->SetDataObject(object);

  bool waits = object->QueryPropInt("Type") == GameDefine::UnitObjectType_Player ||
               ScriptHas(object->QueryPropString("Script"), NpcTrait::Queued);
  // Players and Queued NPCs wait their turn, but an identity that the mirror's IsPlayer accepts is
  // added without waiting.
  if (waits && !mirror->IsPlayer(ident) && !Contains(mAddObjList, ident)) {
    mAddObjList.push_back(ident);
  } else {
    AddObj(ident);
  }
}

void UnitObjectManager::on_remove_object(const VarList& args) {
  PATCHABLE(this, args);
  ObjID ident = args.GetObject(0);
  if (ident.IsNull()) return;
  // The waiting list goes first: an identity removed before its turn must not become a unit later.
  std::erase(mAddObjList, ident);
  RemoveObj(ident);
  if (mRoleObject && !mRoleObject->isEnemyLock()) RaiseEvent(ClientEventDefine::RefreshEnemyLockQueue);
}

void UnitObjectManager::on_object_property_change(const VarList& args) {
  PATCHABLE(this, args);
  Ref<IUnitObject> unit = UnitOfEvent(args);
  if (!unit) return;
  std::string name = args.GetString(1);
  unit->OnObjectPropertyChange(name);
  // The Ref is tested again because the unit may have gone while it handled the change.
  if (unit) BindPropManager::CallBackProp(unit.Get(), name);
}

void UnitObjectManager::on_moving(const VarList& args) {
  PATCHABLE(this, args);
  if (!WalkableDataManager::Instance().HaveWalkData) return;
  if (IUnitObject* unit = UnitOfEvent(args)) unit->OnMoving();
}

void UnitObjectManager::on_all_dest(const VarList& args) {
  PATCHABLE(this, args);
  // An arrival is handled as one more move, with the same values.
  if (WalkableDataManager::Instance().HaveWalkData) on_moving(args);
}

void UnitObjectManager::on_location(const VarList& args) {
  PATCHABLE(this, args);
  IUnitObject* unit = UnitOfEvent(args);
  if (!unit) return;
  unit->OnLocation();
  // Only the role moves the camera; the look is reset only when the unit has a point to look at.
  if (!unit->AsRole()) return;
  CameraManager::Instance->mLinerToTarget = true;
  if (unit->LookAtPoint()) CameraManager::Instance->SetLockTargetLookReset();
}

// Value 0 is the unit, 1 the target, 2 to 4 a vector and 5 a last number for StartLink. It looks
// the unit up directly, so an unknown identity leaves the dictionary as it is.
void UnitObjectManager::on_link_to(const VarList& args) {
  PATCHABLE(this, args);
  IUnitObject* unit = FindUnitObject(args.GetObject(0));
  ObjID target = args.GetObject(1);
  if (!unit || target.IsNull()) return;
  unit->StartLink(target, {args.GetFloat(2), args.GetFloat(3), args.GetFloat(4)}, args.GetFloat(5));
}

void UnitObjectManager::on_un_link(const VarList& args) {
  PATCHABLE(this, args);
  if (IUnitObject* unit = FindUnitObject(args.GetObject(0))) unit->UnLink();
}

void UnitObjectManager::on_before_remove_object(const VarList& args) {
  PATCHABLE(this, args);
}

void UnitObjectManager::on_object_property(const VarList& args) {
  PATCHABLE(this, args);
}

void UnitObjectManager::on_add_more_object(const VarList& args) {
  PATCHABLE(this, args);
}

void UnitObjectManager::on_remove_more_object(const VarList& args) {
  PATCHABLE(this, args);
}

}  // namespace game
