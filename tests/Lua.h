#pragma once

#include "app/scripting/LuaManager.h"

namespace game {

// Runs a script in the client. Its error, such as a failed assert, is raised.
inline void Lua(const std::string& script) {
  LuaManager::Instance->ExcuteLua(script);
}

}  // namespace game
