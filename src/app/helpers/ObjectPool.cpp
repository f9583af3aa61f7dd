#include "app/helpers/ObjectPool.h"

#include "engine/core/Lists.h"

namespace game {

Value ObjectPool::GetCacheInstance() {
  PATCHABLE(this);
  Value inst;
  if (cacheInst.empty()) {
    inst = CreateNewInstance();
  } else {
    inst = std::move(cacheInst.front());
    cacheInst.pop_front();
  }
  OnUseObjectStatus(inst, true);
  return inst;
}

Value ObjectPool::CreateNewInstance() {
  PATCHABLE(this);
  if (!OnCreateNewObject) throw Error("the pool has no OnCreateNewObject");
  return OnCreateNewObject();
}

void ObjectPool::FreeCacheInstance(const Value& inst) {
  PATCHABLE(this, inst);
  OnUseObjectStatus(inst, false);
  AddOnce(cacheInst, inst);
}

void ObjectPool::Release() {
  PATCHABLE(this);
  for (const Value& inst : std::exchange(cacheInst, {})) OnDestroyObject(inst);
}

}  // namespace game
