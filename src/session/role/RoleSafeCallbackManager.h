#pragma once

#include "engine/core/InterfaceRef.h"
#include "engine/scene/Component.h"
#include "session/role/BindPropManager.h"

namespace game {

class IRecord;

// Callbacks for the properties and records of the player's own role, whatever object that is: requests wait
// until a role is known, and move when another object takes its place.
class RoleSafeCallbackManager : public Component {
 public:
  static inline Ref<RoleSafeCallbackManager> Instance;

  // With `FirstCall` the callback is also called when it is bound to a role, with null for the object. What
  // is requested already is ignored.
  void BandProp(const std::string& prop, const BindCallBackDelelage& callback, bool FirstCall);
  void UnBandProp(const std::string& prop, const BindCallBackDelelage& callback);
  void RegisterRecord(const std::string& strRecordName, IRecord* record);
  void UnRegisterRecord(const std::string& strRecordName, IRecord* record);
  bool ContainsProp(const std::string& prop, const BindCallBackDelelage& callback) const;
  bool ContainsRecord(const std::string& strRecordName, IRecord* record) const;  // not while it waits

  // The role that the callbacks are bound to. Without one, the present role becomes it.
  READABLE const ObjID& OldObject();
  void SafeReset();  // moves everything to the present role
  void Clear();      // forgets the role and what is bound to it, but not what waits

  HIDDEN void OnCreated() override;
  HIDDEN void OnFrame() override;

 private:
  struct BindPropInfo {
    std::string prop;
    BindCallBackDelelage callback;
    bool firstCall;
    bool waits;
  };
  struct RegisterRecordInfo {
    std::string strRecordName;
    InterfaceRef<IRecord> record;
    bool waits;
  };

  void BindWaiting();
  void UnBind(const BindPropInfo& info) const;
  void UnBind(const RegisterRecordInfo& info) const;

  std::vector<BindPropInfo> mBindProps;
  std::vector<RegisterRecordInfo> mRegisterRecords;
  ObjID mOldObjectIndent;
};

}  // namespace game
