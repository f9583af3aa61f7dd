#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/Delegate.h"
#include "engine/core/Nullable.h"
#include "world/streaming/IQtUserData.h"

namespace game {

// A piece of a scene that is there only while the role is near.
class SceneObjectData : public Object {
 public:
  Nullable<std::string> resPath;
  Vector3 extents{0};  // half the size of its box
  Vector3 center{0};
};

// A scene's pieces as an asset; docs/world.md shows how one is authored.
class SceneObjectDataStruct : public Asset {
 public:
  Rectangle Bound;
  std::vector<Own<SceneObjectData>> SceneAllObjData;
};

class SceneObjectStruct;
using ObjectSwapInOrOut = Delegate<void(bool isIn, SceneObjectStruct* sceneObj)>;

// A piece in the quadtree. It counts as in once it is asked for.
class SceneObjectStruct : public Object, public IQtUserData {
 public:
  ObjectSwapInOrOut objectSwap;  // called before isShowObj changes
  Own<SceneObjectData> objectData;
  bool isShowObj = false;

  Vector3 GetCenter() override;
  Vector3 GetExtends() override;
  void SwapIn() override;
  void SwapOut() override;
  bool IsSwapInCompleted() override;
  bool IsSwapOutCompleted() override;
};

}  // namespace game
