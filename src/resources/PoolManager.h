#pragma once

#include <deque>
#include <string>
#include <unordered_map>

#include "engine/scene/Component.h"

namespace game {

// The parked instances of one name.
struct CacheGameObject : Object {
  float mLastRefTime = 0;                   // when one was last parked, in real time since start
  std::deque<Ref<SceneObject>> mCacheList;  // the oldest first
  bool mDontDestroy = false;                // they stay however long nobody wants them
};

// Parks instances that their users are done with, for the next ones. An instance has the resource path of its
// template for its name, under which it also holds the template in the asset cache:
//
//   SceneObject* effect = PoolManager::ParkedInstance(path);
//   if (!effect) ...load the template, and then: effect = PoolManager::NewInstance(loaded, path);
//   ...
//   pools.AddPool(effect, false);
class PoolManager : public Component {
 public:
  using Pools = std::unordered_map<std::string, Own<CacheGameObject>>;

  static inline Ref<PoolManager> Instance;
  static constexpr int COUNT_MAX = 10;  // a pool is kept below it

  Ref<Transform> mParent;  // of the parked instances; it survives level loads
  bool mInited = false;
  Pools mPoolDic;

  void OnCreated() override;
  void OnFrame() override;

  bool InPool(const std::string& path);
  // The instance parked first, active and at the place where it is made; null when there is none.
  SceneObject* GetPool(const std::string& path);
  // The same for the client's own code. A script's GetPool is only asked for what InPool has promised.
  HIDDEN static SceneObject* ParkedInstance(const std::string& path);
  // Null when the asset is no template of objects, as after a load that failed.
  HIDDEN static SceneObject* NewInstance(const Own<Object>& asset, const std::string& path);
  void AddPool(SceneObject* go, bool dontDestroy);

  // Ends an instance instead of parking it; `changeRefCount` says whether it held its template.
  void DestroyGameObject(SceneObject* go, bool changeRefCount);
  void ClearAll();  // the asset cache too
  void ClearPool(Pools& pools);
  void CheckCacheRelease();  // ends what has been parked for longer than the global setting CacheReleaseTime

 private:
  OPEN_TO_SCRIPTS;

  static void Release(const std::string& path, int count);
};

}  // namespace game
