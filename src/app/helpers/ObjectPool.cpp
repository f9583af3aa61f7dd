#include "app/helpers/ObjectPool.h"

#include "engine/core/Lists.h"

namespace game {

static Value NewElement(const ObjectPool& pool) {
  if (!pool.OnCreateNewObject) throw Error("the pool has no OnCreateNewObject");
  return pool.OnCreateNewObject();
}

Value ObjectPool::GetCacheInstance() {
  PATCHABLE(this);
  Value inst;
  if (cacheInst.empty()) {
    inst = NewElement(*this);
  } else {
    inst = std::move(cacheInst.front());
    cacheInst.pop_front();
  }
  OnUseObjectStatus(inst, true);
  return inst;
}

Value ObjectPool::CreateNewInstance() {
  PATCHABLE(this);
  return NewElement(*this);
}

void ObjectPool::FreeCacheInstance(const Value& inst) {
  PATCHABLE(this, inst);
  OnUseObjectStatus(inst, false);
  AddOnce(cacheInst, inst);
}

void ObjectPool::Release() {
  PATCHABLE(this);
  for (const Value& inst : std::deque(cacheInst)) OnDestroyObject(inst);
  cacheInst.clear();
}

}  // namespace game
