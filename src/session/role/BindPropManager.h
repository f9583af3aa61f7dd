#pragma once

#include <unordered_map>

#include "engine/core/Delegate.h"
#include "net/values/ObjID.h"
#include "session/hubs/Listeners.h"

namespace game {

class GameSceneObj;
class IUnitObject;

// Takes the mirrored object whose property has changed; null when it isn't known.
using BindCallBackDelelage = Delegate<void(GameSceneObj* sceneObj)>;

// Callbacks for the changes of an object's properties, in the order in which they were bound, each only once.
// A unit's end ends those that are bound to it.
class BindPropManager : public Object {
 public:
  static inline Ref<BindPropManager> Instance;  // absent unless a script makes one and calls Init
  void Init();

  // With `FirstCall` the callback is also called at once, even when it was bound before.
  static bool BindProp(IUnitObject* mObj, const std::string& prop, const BindCallBackDelelage& callback,
                       bool FirstCall);
  static void BindProp(const ObjID& strIdent, const std::string& prop, const BindCallBackDelelage& callback,
                       bool FirstCall, GameSceneObj* sceneObj);
  // False when the callback wasn't bound. The last parameter isn't read.
  static bool UnBindProp(IUnitObject* mObj, const std::string& prop, const BindCallBackDelelage& callback,
                         bool b);
  static bool UnBindProp(const ObjID& strIdent, const std::string& prop, const BindCallBackDelelage& callback,
                         bool b);
  static void UnBindAllProp(const ObjID& strIdent);
  static void OnRemoveObject(const ObjID& strIdent);
  static void Clear();
  static bool IsHaveBind(const ObjID& strIdent);

  static void CallBackProp(IUnitObject* mObj, const std::string& prop);
  static void CallBackProp(const ObjID& strIdent, const std::string& prop, GameSceneObj* sceneObj);
  static void CallBackProp(const ObjID& strIdent, const std::string& prop);  // looks the object up

 private:
  OPEN_TO_SCRIPTS;

  using Callbacks = Listeners<BindCallBackDelelage>;

  static inline std::unordered_map<ObjID, std::unordered_map<std::string, Callbacks>> callBackTable;
};

}  // namespace game
