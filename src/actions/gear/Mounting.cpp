/*
 * Hangs instances of assets on bones, taking one parked in the pool before loading. A parked
 * instance and a fresh copy both go through PutOnBone, so they get the same placement. With
 * nothing parked, Fetch passes the bone along as the load's data, for the callback to read back
 * with BoneOf and give to Copy.
 */
#include "actions/gear/Mounting.h"

#include "app/objects/ObjectIn.h"
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/PoolManager.h"

namespace game {

namespace {

SceneObject* PutOnBone(SceneObject& instance, Transform* bone, const Vector3& angles) {
  Transform& place = instance.GetTransform();
  place.SetParent(bone, false);
  place.SetLocalPosition(Vector3(0));
  place.SetLocalAngles(angles);
  // A parked one still has its last unit's layer, which may have been hidden.
  if (bone) GameTools::SetLayer(place, bone->GetSceneObject().Layer());
  return &instance;
}

}  // namespace

void Mounting::Fetch(Ref<SceneObject>& instance, const std::string& path, Transform* bone,
                     const LoadComplete& loaded, const Vector3& angles) {
  if (SceneObject* parked = PoolManager::ParkedInstance(path)) {
    instance = PutOnBone(*parked, bone, angles);
    return;
  }
  IResManager::Instance->LoadAsset(path, loaded, bone, IResExtend::Prefab, true, false);
  // The load has run its callback by now, so a null here means that it made no instance.
  if (instance) instance->SetName(path);  // under which the pool keeps it
}

SceneObject* Mounting::Copy(const Own<Object>& asset, Transform* bone, const Vector3& angles) {
  SceneObject* instance = CopyTemplate(asset.Get());
  return instance ? PutOnBone(*instance, bone, angles) : nullptr;
}

Transform* Mounting::BoneOf(const Value& loadData) {
  return ObjectIn<Transform>(loadData);
}

}  // namespace game
