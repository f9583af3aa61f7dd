/*
 * Puts drops on the ground as objects. A list goes through Scatter, which picks a landing point
 * for each drop, and on to AddItemPickUP, which takes a parked object of the same model or asks
 * for the asset. Both ways end in SetGameObjectData, the second through the load callback.
 * StaticList has the items that were set up and mItemObjects the parked objects by model path,
 * both by Ref, so an object may be gone when its entry is read.
 */
#include "world/drops/ItemPickUpManager.h"

#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "config/RowIn.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/core/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "net/messages/CustomHeader.h"
#include "net/values/VarList.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "session/hubs/CustomSystem.h"
#include "world/drops/DropJumpOut.h"
#include "world/drops/ItemPickUp.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

constexpr float kDropLift = 0.3f;

// A drop from the cache has its parts already.
template <class Part>
static Part& RestartOrAdd(SceneObject& drop, bool useRecycle) {
  // useRecycle reaches a new part only; one that is already there isn't given the value again.
  if (auto* part = drop.Get<Part>()) {
    part->ReStart();
    return *part;
  }
  auto& part = drop.Add<Part>();
  part.SetUseRecycle(useRecycle);
  return part;
}

void ItemPickUpManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void ItemPickUpManager::OnDestroyed() {
  PATCHABLE(this);
  DestroyAll();
}

void ItemPickUpManager::Init() {
  PATCHABLE(this);
  // A second Init without an UnInit in between ends here, so the message isn't registered twice.
  if (std::exchange(mInited, true)) return;
  CustomSystem::RegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_ITEM_DROP,
                                     {this, &ItemPickUpManager::OnDropItemMsg});
}

void ItemPickUpManager::UnInit() {
  PATCHABLE(this);
  mInited = false;
  CustomSystem::UnRegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_ITEM_DROP,
                                       {this, &ItemPickUpManager::OnDropItemMsg});
}

void ItemPickUpManager::AddItemBoxPickUP(const Drops& list) {
  PATCHABLE(this, list);
  Scatter(list, 2, 8);
}

void ItemPickUpManager::AdditemPickUP(const Drops& list) {
  PATCHABLE(this, list);
  Scatter(list, 1, 4);
}

void ItemPickUpManager::Scatter(const Drops& list, float minDis, float maxDis) {
  for (const Own<PickUpData>& drop : list) {
    // The point is stored in the drop itself, since the next call takes a list of values with
    // nothing but the drop in it.
    drop->dropItemEndPos = GetRandomPosAndCanStand(drop->npcPos, minDis, maxDis);
    OnAddItemPickUPTimer({ToValue(drop)});
  }
}

Vector3 ItemPickUpManager::GetRandomPos(const Vector3& pos, float minDis, float maxDis) const {
  PATCHABLE(this, pos, minDis, maxDis);
  float distance = Random::Range(minDis, maxDis);
  return pos + FromEuler({0, Random::Range(0, 359), 0}) * kForward * distance + kUp * kDropLift;
}

Vector3 ItemPickUpManager::GetRandomPosAndCanStand(const Vector3& pos, float minDis, float maxDis) const {
  PATCHABLE(this, pos, minDis, maxDis);
  Vector3 point = GetRandomPos(pos, minDis, maxDis);
  point.y = NavMeshDataManager::Instance->GetGroundHeight(point);
  return point;
}

Vector3 ItemPickUpManager::GetBoxObjectPos(const Vector3& pos, const Quaternion& rotation, int z,
                                           int x) const {
  PATCHABLE(this, pos, rotation, z, x);
  // The offset turns with the rotation: without one, from (10, 0, 10), z 2 and x 1 lead to x 11
  // and z 12.
  Vector3 point = pos + rotation * Vector3(x, 0, z);
  point.y = NavMeshDataManager::Instance->GetGroundHeight(point) + kDropLift;
  return point;
}

void ItemPickUpManager::OnAddItemPickUPTimer(const ValueList& args) {
  PATCHABLE(this, args);
  if (Own<PickUpData> drop = args.empty() ? nullptr : RowIn<PickUpData>(args[0]))
    AddItemPickUP(drop, drop->dropItemEndPos);
}

void ItemPickUpManager::AddItemPickUP(const Own<PickUpData>& data, const Vector3& pos, int state,
                                      float offsetY, float time, float npcHeight) {
  PATCHABLE(this, data, pos, state, offsetY, time, npcHeight);
  // Without either row the next line would read through a null eInfo.
  if (!data || !data->Row()) return;
  data->path = data->iInfo ? data->iInfo->Resource : data->eInfo->Resource;
  if (SceneObject* parked = GetFromCache(data->path)) return SetGameObjectData(parked, data);
  // The drop travels with the request and comes back as obj in OnLoadDropEffectComplete.
  IResManager::Instance->LoadAsset(data->path, {this, &ItemPickUpManager::OnLoadDropEffectComplete},
                                   ToValue(data), IResExtend::Prefab, true, true);
}

void ItemPickUpManager::OnLoadDropEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<PickUpData> drop = RowIn<PickUpData>(obj);
  SceneObject* object = CopyTemplate(o.Get());
  if (!object) return LogManager::Log("AssembleWeapon LoadAsset", drop->path, "is null");
  object->GetTransform().SetPosition(Vector3(0));
  object->GetTransform().SetRotation(kNoRotation);
  SetGameObjectData(object, drop);
}

void ItemPickUpManager::SetGameObjectData(SceneObject* go, const Own<PickUpData>& data) {
  PATCHABLE(this, go, data);
  constexpr float kMoneyRange = 5, kItemRange = 10, kSecondsBeforePickUp = 3;
  if (!go) return;
  // The identifier is part of the object's name; without one the object is destroyed, even if it
  // came from the cache.
  if (data->strPickupIdent.empty()) return go->Destroy();
  go->SetName(fmt::format("{}:{}", data->Row() ? data->Row()->ID : data->ItemId, data->strPickupIdent));
  if (data->bMoney) go->GetTransform().SetRotation(FromEuler({0, Random::Range(0, 360), 0}));
  go->GetTransform().SetPosition(data->npcPos);

  auto& item = RestartOrAdd<ItemPickUp>(*go, data->bMoney);
  item.mItemPath = data->path;
  item.mPickUpData = data;
  RestartOrAdd<DropJumpOut>(*go, true).SetData(data, data->bMoney ? kMoneyRange : kItemRange,
                                               kSecondsBeforePickUp, true);

  item.SetEnabled(false);
  item.Reset();
  item.SetEnabled(true);
  // A reused item may still be listed from its last drop, and must not be listed twice.
  if (!Contains(StaticList, Ref(&item))) AddObj(&item);
}

SceneObject* ItemPickUpManager::GetFromCache(const std::string& path) {
  PATCHABLE(this, path);
  std::deque<Ref<SceneObject>>* parked = Lookup(mItemObjects, path);
  while (parked && !parked->empty()) {
    // The object leaves the queue before it is handed out, so that two drops don't get it. A Ref
    // whose object was destroyed while parked is dropped, and the next one is tried.
    SceneObject* object = parked->front().Get();
    parked->pop_front();
    if (!object) continue;
    object->SetActive(true);
    return object;
  }
  return nullptr;
}

void ItemPickUpManager::CollectObject(const std::string& path, SceneObject& go) {
  PATCHABLE(this, path, go);
  go.SetActive(false);
  std::deque<Ref<SceneObject>>& parked = mItemObjects[path];
  // Parked twice, the object could be given to two drops at once.
  AddOnce(parked, Ref(&go));
}

bool ItemPickUpManager::AddObj(ItemPickUp* item) {
  PATCHABLE(this, item);
  if (item) StaticList.push_back(item);
  return item;
}

bool ItemPickUpManager::DestroyObj(ItemPickUp& item) {
  PATCHABLE(this, item);
  bool listed = std::erase(StaticList, Ref(&item)) > 0;
  // Letting go of the rows makes Row() null, so AddItemPickUP would ignore this drop from then on.
  // An item that isn't listed keeps its data, but its object is destroyed all the same.
  if (PickUpData* drop = listed ? item.mPickUpData.Get() : nullptr) {
    if (drop->effect) drop->effect->Destroy();
    drop->iInfo = nullptr;
    drop->eInfo = nullptr;
  }
  item.GetSceneObject().Destroy();
  return listed;
}

void ItemPickUpManager::DestroyAll() {
  PATCHABLE(this);
  // The member is emptied first, so the loop walks a separate list that stays whole even if
  // destroying an item changes StaticList.
  for (const Ref<ItemPickUp>& item : std::exchange(StaticList, {}))
    if (item) item->GetSceneObject().Destroy();
  mItemObjects.clear();
}

}  // namespace game
