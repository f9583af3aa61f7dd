/*
 * Keeps a table from an object's identity to its property names and from each name to a list of
 * callbacks, and runs a list when CallBackProp names its object and property. The overloads that
 * take a unit reduce it to its identity and data object and pass these on. The table is static, so
 * binding and calling work without an Instance.
 */
#include "session/role/BindPropManager.h"

#include "app/log/LogManager.h"
#include "engine/core/Lookup.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameClient.h"
#include "units/base/IUnitObject.h"

namespace game {

void BindPropManager::Init() {
  PATCHABLE(this);
  Instance = this;
}

bool BindPropManager::BindProp(IUnitObject* mObj, const std::string& prop,
                               const BindCallBackDelelage& callback, bool FirstCall) {
  PATCHABLE(mObj, prop, callback, FirstCall);
  // Only this overload checks its arguments; the one by identity binds whatever it is given.
  if (!mObj || !callback || prop.empty()) {
    LogManager::Log("error:", mObj, "|", callback, "|", prop);
    return false;
  }
  BindProp(mObj->Ident(), prop, callback, FirstCall, mObj->DataObject().Get());
  return true;
}

void BindPropManager::BindProp(const ObjID& strIdent, const std::string& prop,
                               const BindCallBackDelelage& callback, bool FirstCall, GameSceneObj* sceneObj) {
  PATCHABLE(strIdent, prop, callback, FirstCall, sceneObj);
  // Missing levels of the table are created on the way. The callback is in the list before its
  // first call, so it can already unbind itself there.
  callBackTable[strIdent][prop].Add(callback);
  if (FirstCall) callback(sceneObj);
}

bool BindPropManager::UnBindProp(IUnitObject* mObj, const std::string& prop,
                                 const BindCallBackDelelage& callback, bool b) {
  PATCHABLE(mObj, prop, callback, b);
  return mObj && UnBindProp(mObj->Ident(), prop, callback, b);
}

bool BindPropManager::UnBindProp(const ObjID& strIdent, const std::string& prop,
                                 const BindCallBackDelelage& callback, bool b) {
  PATCHABLE(strIdent, prop, callback, b);
  Callbacks* callbacks = Lookup(callBackTable, strIdent, prop);
  if (!callbacks || !callbacks->Remove(callback)) return false;
  // Emptied levels go at once, as IsHaveBind looks only for the identity. When an object's one
  // callback is removed, first the property's list and then the object's entry disappear.
  if (callbacks->empty()) {
    auto object = callBackTable.find(strIdent);
    object->second.erase(prop);
    if (object->second.empty()) callBackTable.erase(object);
  }
  return true;
}

void BindPropManager::UnBindAllProp(const ObjID& strIdent) {
  PATCHABLE(strIdent);
  callBackTable.erase(strIdent);
}

void BindPropManager::OnRemoveObject(const ObjID& strIdent) {
  PATCHABLE(strIdent);
  callBackTable.erase(strIdent);
}

void BindPropManager::Clear() {
  PATCHABLE();
  callBackTable.clear();
}

bool BindPropManager::IsHaveBind(const ObjID& strIdent) {
  PATCHABLE(strIdent);
  return callBackTable.contains(strIdent);
}

void BindPropManager::CallBackProp(IUnitObject* mObj, const std::string& prop) {
  PATCHABLE(mObj, prop);
  if (!mObj) {
    LogManager::Log("CallBackProp: mObj is null");
    return;
  }
  CallBackProp(mObj->Ident(), prop, mObj->DataObject().Get());
}

void BindPropManager::CallBackProp(const ObjID& strIdent, const std::string& prop, GameSceneObj* sceneObj) {
  PATCHABLE(strIdent, prop, sceneObj);
  // The list is passed as a lookup and not as a pointer, because a callback may unbind the last
  // one, which erases the list itself.
  Callbacks::CallEach([&] { return Lookup(callBackTable, strIdent, prop); },
                      [&](const BindCallBackDelelage& callback) { callback(sceneObj); });
}

void BindPropManager::CallBackProp(const ObjID& strIdent, const std::string& prop) {
  PATCHABLE(strIdent, prop);
  Ref<IGameClient> mirror = NetManager::Instance->GameClient();
  // Without a mirror the callbacks still run, but with a null object.
  CallBackProp(strIdent, prop, mirror ? mirror->GetSceneObj(strIdent) : nullptr);
}

}  // namespace game
