/*
 * Joins the quadtree, which decides what comes and goes, to the shared instances. Init wraps each
 * record in a piece and files it in the tree. OnUpdate moves the focus, and a piece's swaps come
 * back through objectSwap to SceneObjSwapInOrOut, which counts users by path and asks for a load
 * when there are none yet. The loaded asset enters through LoadSceneObjCompleted.
 */
#include "world/streaming/SceneObjectManager.h"

#include "app/log/LogManager.h"
#include "app/objects/Singleton.h"
#include "world/streaming/UQtNode.h"

namespace game {

SceneObjectManager& SceneObjectManager::Instance() {
  PATCHABLE();
  return OnlyOne<SceneObjectManager>();
}

SceneObjectDataStruct* SceneObjectManager::CurSceneObjData() const {
  PATCHABLE(this);
  return mCurSceneObjData.Get();
}

UQuadtree* SceneObjectManager::Quadtree() const {
  PATCHABLE(this);
  return mQuadtree.Get();
}

void SceneObjectManager::Init(const Own<Object>& scenData) {
  PATCHABLE(this, scenData);
  auto* list = dynamic_cast<SceneObjectDataStruct*>(scenData.Get());
  if (!list) return;
  mCurSceneObjData = ShareOwnership(list);
  mCurSceneObjRes = Make<SceneObjResManager>();
  mQuadtree = Make<UQuadtree>(list->Bound);
  for (const Own<SceneObjectData>& record : std::vector(list->SceneAllObjData)) {
    if (!record) continue;
    Own<SceneObjectStruct> piece = mSceneObjList.emplace_back(Make<SceneObjectStruct>());
    piece->objectData = record;
    piece->objectSwap = {this, &SceneObjectManager::SceneObjSwapInOrOut};
    // The delegate and the record have to be set by now, as SwapOut calls the one and its receiver
    // reads the other. The piece isn't shown yet, so no count changes.
    piece->SwapOut();
    mQuadtree->Receive(piece.Get());
  }
}

void SceneObjectManager::OnUpdate(const Vector3& position) {
  PATCHABLE(this, position);
  Own<UQuadtree> tree = mQuadtree;  // a script that it calls may end the scene
  if (!tree) return;
  Point = {position.x, position.z};
  tree->Update(Point);
}

void SceneObjectManager::SceneObjSwapInOrOut(bool isIn, SceneObjectStruct* sceneObj) {
  PATCHABLE(this, isIn, sceneObj);
  if (!sceneObj || !sceneObj->objectData || !mCurSceneObjRes) return;
  std::string path = sceneObj->objectData->resPath;
  CloneObjRes* shared = mCurSceneObjRes->GetCloneObjRes(path);
  if (!isIn) {
    // Each of its leaves swaps a piece out, but it was counted once.
    if (sceneObj->isShowObj) mCurSceneObjRes->DestroySceneObj(path);
  } else if (shared && shared->Index > 0) {
    // A load was already asked for. A second piece with the same path brings Index to 2, and the
    // instance goes when both are out.
    ++shared->Index;
  } else if (ReqLoadAsset) {
    // This comes before the request: if that were answered at once, a later AddSceneObj would
    // forget the instance just placed.
    mCurSceneObjRes->AddSceneObj(path);
    ReqLoadAsset(path, {sceneObj});
  } else {
    LogManager::LogError("SceneObjectManager.SceneObjSwapInOrOut 请求加载资源回调为空");
  }
}

void SceneObjectManager::LoadSceneObjCompleted(const Own<Object>& obj, const std::string& objPath) {
  PATCHABLE(this, obj, objPath);
  if (mCurSceneObjRes) mCurSceneObjRes->CloneSceneObj(objPath, obj);
}

void SceneObjectManager::Destroy() {
  PATCHABLE(this);
  for (const Own<SceneObjectStruct>& piece : std::exchange(mSceneObjList, {})) {
    if (!piece) continue;
    // This needs the record and mCurSceneObjRes, since SceneObjSwapInOrOut returns early without
    // them; so both are let go afterwards.
    piece->SwapOut();
    piece->objectSwap = nullptr;
    piece->objectData = nullptr;
  }
  mQuadtree = nullptr;
  if (Own<SceneObjResManager> instances = std::exchange(mCurSceneObjRes, nullptr)) instances->Destroy();
  mCurSceneObjData = nullptr;
}

}  // namespace game
