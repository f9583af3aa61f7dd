/*
 * Asks a mirrored object for a property by name and answers with a zero or empty value when the
 * object is null, so callers needn't test it first. The getters with fixed names come from the
 * table included at the end: each passes its property's name to the CheckGetProperty function of
 * its type. They keep the name in a local static, so the string is built at the first call only.
 */
#include "session/role/EntityPropertyGetter.h"

#include "script/Patchable.h"

namespace game {

Nullable<std::string> EntityPropertyGetter::CheckGetPropertyString(const IGameObj* dataObj,
                                                                   const std::string& propName) {
  PATCHABLE(dataObj, propName);
  return dataObj ? dataObj->QueryPropString(propName) : "";
}

int EntityPropertyGetter::CheckGetPropertyByte(const IGameObj* dataObj, const std::string& propName) {
  PATCHABLE(dataObj, propName);
  return dataObj ? dataObj->QueryPropByte(propName) : 0;
}

int EntityPropertyGetter::CheckGetPropertyInt(const IGameObj* dataObj, const std::string& propName) {
  PATCHABLE(dataObj, propName);
  // A 0 can mean a missing object as well as a property that is 0; a caller that must tell them
  // apart has to test dataObj itself.
  return dataObj ? dataObj->QueryPropInt(propName) : 0;
}

float EntityPropertyGetter::CheckGetPropertyFloat(const IGameObj* dataObj, const std::string& propName) {
  PATCHABLE(dataObj, propName);
  return dataObj ? dataObj->QueryPropFloat(propName) : 0;
}

ObjID EntityPropertyGetter::CheckGetPropertyObject(const IGameObj* dataObj, const std::string& propName) {
  PATCHABLE(dataObj, propName);
  return dataObj ? dataObj->QueryPropObject(propName) : ObjID::zero;
}

int64_t EntityPropertyGetter::CheckGetPropertyInt64(const IGameObj* dataObj, const std::string& propName) {
  PATCHABLE(dataObj, propName);
  return dataObj ? dataObj->QueryPropInt64(propName) : 0;
}

double EntityPropertyGetter::CheckGetPropertyDouble(const IGameObj* dataObj, const std::string& propName) {
  PATCHABLE(dataObj, propName);
  return dataObj ? dataObj->QueryPropDouble(propName) : 0;
}

// tools/patchable.py doesn't look into tables, so the line is written here.
#define ENTITY_PROPERTY(result, operation, type, property)          \
  result EntityPropertyGetter::operation(const IGameObj* dataObj) { \
    PATCHABLE(dataObj);                                             \
    static const std::string name = property;                       \
    return CheckGetProperty##type(dataObj, name);                   \
  }
#include "session/role/EntityPropertyGetter.def"

}  // namespace game
