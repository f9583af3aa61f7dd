/*
 * Declares getters for an object's properties, some by a name given at run time and some with the
 * name fixed by a table.
 */
#pragma once

#include "net/values/ObjID.h"
#include "session/mirror/GameObj.h"

namespace game {

// Reads the properties of a mirrored object, or the empty result without one.
class EntityPropertyGetter {
 public:
// The type column isn't used here, but the definitions paste it onto CheckGetProperty, so it must
// be the ending of a function below: Int64 leads to CheckGetPropertyInt64.
#define ENTITY_PROPERTY(result, operation, type, property) static result operation(const IGameObj* dataObj);
#include "session/role/EntityPropertyGetter.def"

  static Nullable<std::string> CheckGetPropertyString(const IGameObj* dataObj, const std::string& propName);
  static int CheckGetPropertyByte(const IGameObj* dataObj, const std::string& propName);  // 0 to 255
  static int CheckGetPropertyInt(const IGameObj* dataObj, const std::string& propName);
  static float CheckGetPropertyFloat(const IGameObj* dataObj, const std::string& propName);
  static ObjID CheckGetPropertyObject(const IGameObj* dataObj, const std::string& propName);
  static int64_t CheckGetPropertyInt64(const IGameObj* dataObj, const std::string& propName);
  static double CheckGetPropertyDouble(const IGameObj* dataObj, const std::string& propName);
};

}  // namespace game
