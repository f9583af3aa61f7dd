#include "session/role/RoleSafeCallbackManager.h"

#include "session/hubs/IRecord.h"
#include "session/hubs/RecordSystem.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

auto Is(const std::string& prop, const BindCallBackDelelage& callback) {
  return [&](const auto& info) { return info.prop == prop && info.callback == callback; };
}

auto Is(const std::string& strRecordName, IRecord* record) {
  return [&, record = InterfaceRef<IRecord>(record)](const auto& info) {
    return info.strRecordName == strRecordName && info.record == record;
  };
}

}  // namespace

void RoleSafeCallbackManager::OnCreated() {
  Instance = this;
}

void RoleSafeCallbackManager::OnFrame() {
  if (!mOldObjectIndent.IsNull()) BindWaiting();
}

void RoleSafeCallbackManager::BandProp(const std::string& prop, const BindCallBackDelelage& callback,
                                       bool FirstCall) {
  PATCHABLE(this, prop, callback, FirstCall);
  if (ContainsProp(prop, callback)) return;
  bool waits = OldObject().IsNull();
  mBindProps.push_back({prop, callback, FirstCall, waits});
  if (!waits) BindPropManager::BindProp(mOldObjectIndent, prop, callback, FirstCall, nullptr);
}

void RoleSafeCallbackManager::UnBandProp(const std::string& prop, const BindCallBackDelelage& callback) {
  PATCHABLE(this, prop, callback);
  auto found = std::ranges::find_if(mBindProps, Is(prop, callback));
  if (found == mBindProps.end()) return;
  UnBind(*found);
  mBindProps.erase(found);
}

void RoleSafeCallbackManager::RegisterRecord(const std::string& strRecordName, IRecord* record) {
  PATCHABLE(this, strRecordName, record);
  if (std::ranges::any_of(mRegisterRecords, Is(strRecordName, record))) return;
  bool waits = OldObject().IsNull();
  mRegisterRecords.push_back({strRecordName, record, waits});
  if (!waits) RecordSystem::RegistRecordCallback(strRecordName, record, mOldObjectIndent.ToString());
}

void RoleSafeCallbackManager::UnRegisterRecord(const std::string& strRecordName, IRecord* record) {
  PATCHABLE(this, strRecordName, record);
  auto found = std::ranges::find_if(mRegisterRecords, Is(strRecordName, record));
  if (found == mRegisterRecords.end()) return;
  UnBind(*found);
  mRegisterRecords.erase(found);
}

bool RoleSafeCallbackManager::ContainsProp(const std::string& prop,
                                           const BindCallBackDelelage& callback) const {
  PATCHABLE(this, prop, callback);
  return std::ranges::any_of(mBindProps, Is(prop, callback));
}

bool RoleSafeCallbackManager::ContainsRecord(const std::string& strRecordName, IRecord* record) const {
  PATCHABLE(this, strRecordName, record);
  auto found = std::ranges::find_if(mRegisterRecords, Is(strRecordName, record));
  return found != mRegisterRecords.end() && !found->waits;
}

const ObjID& RoleSafeCallbackManager::OldObject() {
  PATCHABLE(this);
  if (const RoleObject* role = UnitObjectManager::Role(); role && mOldObjectIndent.IsNull())
    mOldObjectIndent = role->Ident();
  return mOldObjectIndent;
}

void RoleSafeCallbackManager::SafeReset() {
  PATCHABLE(this);
  std::erase_if(mRegisterRecords, [](const RegisterRecordInfo& info) { return !info.record; });
  for (const RegisterRecordInfo& info : mRegisterRecords) {
    if (info.waits) continue;
    UnBind(info);
    // The hub knows the role, or keeps the listener until it is told of one.
    RecordSystem::RegistRecordCallback(info.strRecordName, info.record.Get(), RecordSystem::SELF_FLAG);
  }
  const RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  for (BindPropInfo& info : mBindProps) {
    UnBind(info);
    info.waits = true;
  }
  mOldObjectIndent = role->Ident();
  BindWaiting();
}

void RoleSafeCallbackManager::Clear() {
  PATCHABLE(this);
  auto forget = [this](const auto& info) {
    UnBind(info);
    return !info.waits;
  };
  std::erase_if(mBindProps, forget);
  std::erase_if(mRegisterRecords, forget);
  mOldObjectIndent = ObjID::zero;
}

void RoleSafeCallbackManager::BindWaiting() {
  for (RegisterRecordInfo& info : mRegisterRecords) {
    if (!std::exchange(info.waits, false)) continue;
    RecordSystem::RegistRecordCallback(info.strRecordName, info.record.Get(), mOldObjectIndent.ToString());
  }
  // One by one, as a callback that is called on the way may bind and unbind others.
  while (true) {
    auto next = std::ranges::find(mBindProps, true, &BindPropInfo::waits);
    if (next == mBindProps.end()) return;
    next->waits = false;
    BindPropInfo info = *next;
    BindPropManager::BindProp(mOldObjectIndent, info.prop, info.callback, info.firstCall, nullptr);
  }
}

void RoleSafeCallbackManager::UnBind(const BindPropInfo& info) const {
  if (!info.waits) BindPropManager::UnBindProp(mOldObjectIndent, info.prop, info.callback, false);
}

void RoleSafeCallbackManager::UnBind(const RegisterRecordInfo& info) const {
  if (info.waits) return;
  // Under the marker stands what SafeReset left there without a role.
  for (const std::string& ident : {mOldObjectIndent.ToString(), RecordSystem::SELF_FLAG})
    RecordSystem::UnRegistRecordCallback(info.strRecordName, info.record.Get(), ident);
}

}  // namespace game
