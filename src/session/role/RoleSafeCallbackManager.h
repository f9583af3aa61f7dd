#pragma once

#include "engine/core/InterfaceRef.h"
#include "engine/scene/Component.h"
#include "session/role/BindPropManager.h"

namespace game {

class IRecord;

// Callbacks for the properties and records of the player's own role, whatever object that is: requests wait
// until a role is known, and move when another object takes its place. One that is taken back while it waits
// is bound all the same.
class RoleSafeCallbackManager : public Component {
 public:
  struct BindPropInfo : Object {
    std::string prop;
    BindCallBackDelelage callback;
    bool firstCall = false;
  };
  struct RegisterRecordInfo : Object {
    std::string strRecordName;
    InterfaceRef<IRecord> record;
  };

  static inline Ref<RoleSafeCallbackManager> Instance;

  // With `FirstCall` the callback is also called when it is bound to a role, with null for the object. What
  // is requested already is ignored.
  void BandProp(const std::string& prop, const BindCallBackDelelage& callback, bool FirstCall);
  void UnBandProp(const std::string& prop, const BindCallBackDelelage& callback);
  void RegisterRecord(const std::string& strRecordName, IRecord* record);
  void UnRegisterRecord(const std::string& strRecordName, IRecord* record);
  // Its first half, public so that scripts' listeners reach what replaces it.
  Own<RegisterRecordInfo> RemoveRegisterRecord(const std::string& strRecordName, IRecord* record);
  bool ContainsProp(const std::string& prop, const BindCallBackDelelage& callback) const;
  bool ContainsRecord(const std::string& strRecordName, IRecord* record) const;  // not while it waits

  // The role that the callbacks are bound to. Without one, the present role becomes it.
  READABLE const ObjID& OldObject();
  void SafeReset();  // moves everything to the present role
  void Clear();      // forgets the role and all requests, but binds what waits

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  Own<BindPropInfo> RemoveBindProp(const std::string& prop, const BindCallBackDelelage& callback);
  void Bind(const BindPropInfo& info, const ObjID& role);
  void Unbind(const BindPropInfo& info, const ObjID& role);

  tsl::ordered_map<std::string, std::vector<Own<BindPropInfo>>> mBindPropDic;  // those that wait too
  tsl::ordered_map<std::string, std::vector<Own<RegisterRecordInfo>>> mRegisterRecordDic;
  // What waits for the first frame after a role is known.
  tsl::ordered_map<std::string, std::vector<Own<BindPropInfo>>> mDelayBindPropDic;
  tsl::ordered_map<std::string, std::vector<Own<RegisterRecordInfo>>> mDelayRecordDic;
  bool isDelayed = false;
  bool isDelayedRecord = false;
  ObjID mOldObjectIndent;
};

}  // namespace game
