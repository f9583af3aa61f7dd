#pragma once

#include "engine/core/Markers.h"
#include "engine/core/Nullable.h"
#include "net/values/ObjID.h"

namespace game {

// The properties of the player's own role as the server last told them; empty while there is no role.
class RolePropQueryMgr {
 public:
#define ROLE_PROPERTY(result, accessor, type, property) READABLE static result accessor();
#include "session/role/RolePropQueryMgr.def"

 private:
  OPEN_TO_SCRIPTS;

  static Nullable<std::string> CheckGetPropertyString(const std::string& propName);
  static int CheckGetPropertyByte(const std::string& propName);  // 0 to 255
  static int CheckGetPropertyInt(const std::string& propName);
  static float CheckGetPropertyFloat(const std::string& propName);
  static ObjID CheckGetPropertyObject(const std::string& propName);
  static int64_t CheckGetPropertyInt64(const std::string& propName);
};

}  // namespace game
