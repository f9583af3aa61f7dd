#include "app/start/MemoryManager.h"

#include "app/scripting/LuaManager.h"

namespace game {

// Objects and assets go with their last owner; only what scripts have dropped waits to be collected.
void MemoryManager::OnCreated() {
  PATCHABLE(this);
  if (LuaManager::Instance && LuaManager::Instance->Lua()) LuaManager::Instance->Lua()->CollectGarbage();
}

}  // namespace game
