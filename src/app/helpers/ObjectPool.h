#pragma once

#include <deque>

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"

namespace game {

// A pool whose owner says how its elements are made, prepared and ended. OnCreateNewObject must be set.
class ObjectPool : public Object {
 public:
  using CreateNewFunc = Delegate<Value()>;
  using UseStatusFunc = Delegate<void(const Value& inst, bool outThePool)>;
  using DestoryObjFunc = Delegate<void(const Value& inst)>;

  CreateNewFunc OnCreateNewObject;
  UseStatusFunc OnUseObjectStatus;  // an element leaves the pool or comes back
  DestoryObjFunc OnDestroyObject;

  Value GetCacheInstance();  // the oldest spare or a new element
  Value CreateNewInstance();
  void FreeCacheInstance(const Value& inst);
  void Release();  // ends the spares; elements in use stay

 private:
  OPEN_TO_SCRIPTS;

  std::deque<Value> cacheInst;
};

}  // namespace game
