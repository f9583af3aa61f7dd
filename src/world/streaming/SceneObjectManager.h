#pragma once

#include "engine/core/Value.h"
#include "world/streaming/SceneObjResManager.h"
#include "world/streaming/SceneObjectStruct.h"
#include "world/streaming/UQuadtree.h"

namespace game {

using RequestLoadAsset = Delegate<void(const std::string& objPath, const ValueList& args)>;

// Keeps the pieces of the scene near the role in it, and no others. Scripts give it the list and do the
// loading.
class SceneObjectManager : public Object {
 public:
  READABLE static SceneObjectManager& Instance();

  RequestLoadAsset ReqLoadAsset;  // to be answered with LoadSceneObjCompleted
  Vector2 Point{0};               // where the role was last

  READABLE SceneObjectDataStruct* CurSceneObjData() const;
  READABLE UQuadtree* Quadtree() const;

  void Init(const Own<Object>& scenData);  // after Destroy, when there was a scene before
  void OnUpdate(const Vector3& position);
  void LoadSceneObjCompleted(const Own<Object>& obj, const std::string& objPath);
  void Destroy();

 private:
  OPEN_TO_SCRIPTS;

  void SceneObjSwapInOrOut(bool isIn, SceneObjectStruct* sceneObj);

  Own<SceneObjectDataStruct> mCurSceneObjData;
  Own<UQuadtree> mQuadtree;
  Own<SceneObjResManager> mCurSceneObjRes;
  std::vector<Own<SceneObjectStruct>> mSceneObjList;
};

}  // namespace game
