#include "app/scripting/ScriptEnvironment.h"

#include "app/scripting/LuaManager.h"

namespace game {

void ScriptEnvironment::Run(const std::string& source, const std::string& chunkName,
                            const Own<script::Table>& globals) {
  PATCHABLE(this, source, chunkName, globals);
  LuaManager::Instance->Lua()->Run(source, chunkName, globals.Get());
}

Own<script::Table> ScriptEnvironment::Globals() {
  PATCHABLE(this);
  return LuaManager::Instance->Lua()->Globals();
}

Own<script::Table> ScriptEnvironment::NewTable() {
  PATCHABLE(this);
  return LuaManager::Instance->Lua()->NewTable();
}

void ScriptEnvironment::Tick() {
  PATCHABLE(this);
  LuaManager::Instance->Lua()->Tick();
}

void ScriptEnvironment::CollectGarbage() {
  PATCHABLE(this);
  LuaManager::Instance->Lua()->CollectGarbage();
}

}  // namespace game
