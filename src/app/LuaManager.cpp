/*
 * Publishes itself as Instance on creation. Main adds this component only when GlobalData::useLua
 * is set, so check that flag before using Instance.
 */
#include "app/LuaManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void LuaManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void LuaManager::LuaStart() {
  NOT_BUILT_YET();
}

void LuaManager::OnUpdate() {
  NOT_BUILT_YET();
}

void LuaManager::RegistLuaCustomMsg() {
  NOT_BUILT_YET();
}

void LuaManager::UnRegistLuaCustomMsg() {
  NOT_BUILT_YET();
}

}  // namespace game
