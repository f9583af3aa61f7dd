/*
 * Maps an object's ident and a property's name to callbacks in the order of binding, and calls
 * them with the object's scene data when CallBackProp is told of that property. The overloads for
 * an IUnitObject take its ident and data object and go on to those for an ident. Unbinding removes
 * emptied levels, so IsHaveBind can judge by the presence of the ident alone.
 */
#include "session/BindPropManager.h"

#include "app/LogManager.h"
#include "session/GameClient.h"
#include "session/NetManager.h"
#include "units/IUnitObject.h"

namespace game {

bool BindPropManager::BindProp(IUnitObject* mObj, const std::string& prop,
                               const BindCallBackDelelage& callback, bool FirstCall) {
  PATCHABLE(mObj, prop, callback, FirstCall);
  // Only this overload checks its input; the one for an ident takes the callback and the name as
  // they come.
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
  Callbacks& callbacks = callBackTable[strIdent][prop];
  // Binding the same callback twice keeps one entry, so one change calls it once.
  if (std::ranges::find(callbacks, callback) == callbacks.end()) callbacks.push_back(callback);
  // This happens even if the callback was bound already, so a repeated bind still delivers the
  // current state.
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
  Callbacks* callbacks = Find(strIdent, prop);
  // False means that nothing was bound under this ident and name, or not this callback.
  if (!callbacks || std::erase(*callbacks, callback) == 0) return false;
  if (callbacks->empty()) {
    auto object = callBackTable.find(strIdent);
    // Erasing the name destroys the list, so the callbacks pointer must not be used after this. If
    // the name was the object's last, the object's entry goes too.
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
  // A callback bound during the walk lands at the end of the list and is still called. The walk
  // ends once the list is gone or i has passed its end.
  for (size_t i = 0;; ++i) {
    const Callbacks* callbacks = Find(strIdent, prop);  // anew each time: a callback may bind and unbind
    if (!callbacks || i >= callbacks->size()) return;
    // The copy keeps the callback alive while it runs, even if it unbinds itself and the list
    // drops its entry.
    BindCallBackDelelage callback = (*callbacks)[i];
    callback(sceneObj);
  }
}

void BindPropManager::CallBackProp(const ObjID& strIdent, const std::string& prop) {
  PATCHABLE(strIdent, prop);
  IGameClient* mirror = NetManager::Instance->GameClient();
  // Without a game client the callbacks still run, with a null scene object.
  CallBackProp(strIdent, prop, mirror ? mirror->GetSceneObj(strIdent) : nullptr);
}

// Looks up without operator[], which would leave empty entries behind and make IsHaveBind true for
// objects that have no callbacks.
BindPropManager::Callbacks* BindPropManager::Find(const ObjID& strIdent, const std::string& prop) {
  auto object = callBackTable.find(strIdent);
  if (object == callBackTable.end()) return nullptr;
  auto callbacks = object->second.find(prop);
  return callbacks == object->second.end() ? nullptr : &callbacks->second;
}

}  // namespace game
