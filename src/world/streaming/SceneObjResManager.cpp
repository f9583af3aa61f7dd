/*
 * Counts the users of each path and keeps one placed instance for them. AddSceneObj starts the
 * count, CloneSceneObj places the loaded asset, and DestroySceneObj takes the instance away with
 * the last user. The entry itself stays in the map at 0 and is used again by the next AddSceneObj.
 */
#include "world/streaming/SceneObjResManager.h"

#include "config/RowMap.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"

namespace game {

static void DropInstance(CloneObjRes& shared) {
  shared.Index = 0;
  // CloneObj is emptied before the call, so code that runs during Destroy finds no instance here.
  if (Ref<SceneObject> instance = std::exchange(shared.CloneObj, nullptr)) instance->Destroy();
}

CloneObjRes* SceneObjResManager::GetCloneObjRes(const std::string& path) const {
  PATCHABLE(this, path);
  return LookupRow(mCurSceneAllCloneObjRes, path);
}

void SceneObjResManager::AddSceneObj(const std::string& path) {
  PATCHABLE(this, path);
  Own<CloneObjRes>& shared = mCurSceneAllCloneObjRes[path];
  if (!shared) shared = Make<CloneObjRes>();
  shared->Index = 1;
  shared->CloneObj = nullptr;
}

void SceneObjResManager::DestroySceneObj(const std::string& path) {
  PATCHABLE(this, path);
  CloneObjRes* shared = GetCloneObjRes(path);
  if (shared && --shared->Index <= 0) DropInstance(*shared);
}

void SceneObjResManager::CloneSceneObj(const std::string& path, const Own<Object>& obj) {
  PATCHABLE(this, path, obj);
  const auto* original = dynamic_cast<const SceneObject*>(obj.Get());
  if (!original || path.empty()) return;
  if (!GetCloneObjRes(path)) AddSceneObj(path);
  Ref<CloneObjRes> shared = GetCloneObjRes(path);
  // All users may have left while the asset was loading; then Index is 0 and nothing is placed.
  if (shared->Index > 0 && !shared->CloneObj) shared->CloneObj = &SceneObject::Copy(*original);
}

void SceneObjResManager::Destroy() {
  PATCHABLE(this);
  for (const auto& [path, shared] : std::exchange(mCurSceneAllCloneObjRes, {}))
    if (shared) DropInstance(*shared);
}

}  // namespace game
