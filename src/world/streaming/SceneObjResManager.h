#pragma once

#include <string>
#include <unordered_map>

#include "engine/core/Object.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// The one instance of an asset, which all pieces with its path share.
class CloneObjRes : public Object {
 public:
  int Index = 0;  // how many shown pieces use it
  Ref<SceneObject> CloneObj;
};

class SceneObjResManager : public Object {
 public:
  std::unordered_map<std::string, Own<CloneObjRes>> mCurSceneAllCloneObjRes;

  CloneObjRes* GetCloneObjRes(const std::string& path) const;
  void AddSceneObj(const std::string& path);      // its first user, who waits for the load
  void DestroySceneObj(const std::string& path);  // one user less; the instance goes with the last
  // Places the instance, unless it is there or nobody wants it any more.
  void CloneSceneObj(const std::string& path, const Own<Object>& obj);
  void Destroy();
};

}  // namespace game
