/*
 * Keeps the registry of units and drives them each frame. OnUpdate takes in one waiting unit every
 * third frame, updates the registered units and the story copies, and then runs the checks around
 * the role. The lookup by identity and the static accessors of the role return null where there is
 * nothing to give. ClearAllUnit ends the units and empties the registry and the queue.
 */
#include "units/manager/UnitObjectManager.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/ClientEventManager.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void UnitObjectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  IResManager::Instance->LoadAsset(ResourcesDefine::GetCommonEffectPath() + "EnableCollect",
                                   {this, &UnitObjectManager::OnLoadEnableCollectEffect}, {},
                                   IResExtend::Prefab, true, false);
  ClientEventManager::Instance->AddEventListener(ClientEventDefine::GameOption_QualityChange,
                                                 {this, &UnitObjectManager::ChangeCharacterOutline});
}

RoleObject* UnitObjectManager::Role() {
  return Instance ? Instance->mRoleObject.Get() : nullptr;
}

GameSceneObj* UnitObjectManager::RoleData() {
  RoleObject* role = Role();
  return role ? role->DataObject().Get() : nullptr;
}

void UnitObjectManager::OnUpdate() {
  PATCHABLE(this);
  constexpr int kFramesPerQueuedUnit = 3;
  if (std::exchange(mPlayersHaveLeft, false)) FreshUnitEmptyRes();  // others may be shown in their stead
  if (EveryFrames(kFramesPerQueuedUnit) && !mAddObjList.empty()) {
    ObjID next = mAddObjList.front();
    // Taken off the queue before AddObj runs, so that this entry isn't handled again in a later
    // frame.
    mAddObjList.pop_front();
    AddObj(next);
  }

  ForEachUnit([](IUnitObject& unit) { unit.OnUpdate(); });
  std::erase(UnitObjectList, nullptr);  // copies that have walked off
  // An update may add or drop copies, so this goes by index: appended ones lie beyond the starting
  // count and wait, and the smaller size guards against a shrunken list.
  for (size_t i = 0, count = UnitObjectList.size(); i < std::min(count, UnitObjectList.size()); ++i)
    if (IUnitObject* copy = UnitObjectList[i].Get()) copy->OnUpdate();

  CheckBigWorldEventNpc();
  Check15V15GatherNpc();
  AdventureGroupSceneEntry();
  AdventureWorldSceneEntry();
  UpdateFrameObject();
}

void UnitObjectManager::OnFixedUpdate() {
  PATCHABLE(this);
  CheckLingDangNpc();
}

void UnitObjectManager::ClearAllUnit() {
  PATCHABLE(this);
  mAddObjList.clear();
  // The list is swapped for an empty one first, so a DestroyObject that touches it can't disturb
  // this loop.
  for (const Ref<IUnitObject>& copy : std::exchange(UnitObjectList, {}))
    if (copy) copy->DestroyObject();
  ForEachUnit([](IUnitObject& unit) { unit.DestroyObject(); });
  mRoleObject = nullptr;
  UnitObjectDic.clear();
  BornUnitObjectDic.clear();
  mNotLoadCacheNpcList.clear();
  addOrRemoveObj = nullptr;
  for (const Ref<SceneObject>& wreck : std::exchange(worldDestroyObj, {}))
    if (wreck) wreck->Destroy();
}

void UnitObjectManager::Unload() {
  PATCHABLE(this);
  // ClearAllUnit doesn't touch the list of rung bells; it is emptied here.
  mLingDangList.clear();
}

void UnitObjectManager::Quit() {
  PATCHABLE(this);
  Start(DelayQuit());
}

Routine UnitObjectManager::DelayQuit() {
  PATCHABLE_ROUTINE(this);
  for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
  Loop::Quit();
}

tsl::ordered_map<ObjID, Ref<IUnitObject>>& UnitObjectManager::UnitObjects() {
  PATCHABLE(this);
  return UnitObjectDic;
}

IUnitObject* UnitObjectManager::FindUnitObject(const ObjID& ident) const {
  PATCHABLE(this, ident);
  auto found = UnitObjectDic.find(ident);
  // Null also for an entry that has outlived its unit.
  return found == UnitObjectDic.end() ? nullptr : found->second.Get();
}

bool UnitObjectManager::GetBornedUnitObject(const ObjID& ident) {
  PATCHABLE(this, ident);
  // Asking leaves the mark: the first call inserts the entry and returns false, a second finds it
  // and returns true, until ClearAllUnit empties the dictionary.
  return !BornUnitObjectDic.try_emplace(ident, true).second;
}

void UnitObjectManager::AddAddOrRemoveObjCall(const AddOrRemoveObj& call) {
  PATCHABLE(this, call);
  addOrRemoveObj += call;
}

void UnitObjectManager::RemoveAddOrRemoveObjCall(const AddOrRemoveObj& call) {
  PATCHABLE(this, call);
  addOrRemoveObj -= call;
}

}  // namespace game
