#pragma once

#include <algorithm>
#include <deque>

#include "engine/core/Delegate.h"

namespace game {

// A pool whose owner says how its objects are made, prepared and ended. OnCreateNewObject must be set.
template <class T>
class ObjectPool {
 public:
  using CreateNewFunc = engine::Delegate<engine::Own<T>()>;
  using UseStatusFunc = engine::Delegate<void(T& inst, bool outThePool)>;
  using DestoryObjFunc = engine::Delegate<void(T& inst)>;

  CreateNewFunc OnCreateNewObject;
  UseStatusFunc OnUseObjectStatus;  // an object leaves the pool or comes back
  DestoryObjFunc OnDestroyObject;

  // The oldest spare or a new object.
  engine::Own<T> GetCacheInstance() {
    engine::Own<T> inst;
    if (cacheInst.empty()) {
      inst = CreateNewInstance();
    } else {
      inst = std::move(cacheInst.front());
      cacheInst.pop_front();
    }
    OnUseObjectStatus(*inst, true);
    return inst;
  }
  engine::Own<T> CreateNewInstance() { return OnCreateNewObject(); }

  void FreeCacheInstance(const engine::Own<T>& inst) {
    OnUseObjectStatus(*inst, false);
    if (std::ranges::find(cacheInst, inst) == cacheInst.end()) cacheInst.push_back(inst);
  }
  // Ends the spares; objects in use stay.
  void Release() {
    for (const engine::Own<T>& inst : std::exchange(cacheInst, {})) OnDestroyObject(*inst);
  }

 private:
  std::deque<engine::Own<T>> cacheInst;
};

}  // namespace game
