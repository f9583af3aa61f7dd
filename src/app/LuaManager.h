#pragma once

#include "engine/scene/Component.h"

namespace game {

// The host of the Lua scripts.
class LuaManager : public Component {
 public:
  static inline Ref<LuaManager> Instance;

  void OnCreated() override;

  void LuaStart();
  void OnUpdate();
  void RegistLuaCustomMsg();
  void UnRegistLuaCustomMsg();
};

}  // namespace game
