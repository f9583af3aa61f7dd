/*
 * Lets callers bind property callbacks and record listeners to the player's role before there is
 * one, and carries them over when the role changes. Requests are kept by name. Those made without
 * a role also wait in queues, which OnFrame works off once mOldObjectIndent is set. That member is
 * the identity under which things are attached, so it must stay the old one until they are
 * detached; SafeReset then moves them to the new role.
 */
#include "session/role/RoleSafeCallbackManager.h"

#include "session/hubs/IRecord.h"
#include "session/hubs/RecordSystem.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

using BindPropInfo = RoleSafeCallbackManager::BindPropInfo;
using RegisterRecordInfo = RoleSafeCallbackManager::RegisterRecordInfo;
template <class Info>
using Requests = tsl::ordered_map<std::string, std::vector<Own<Info>>>;

// The two overloads let the templates below serve both kinds of request.
bool IsFor(const BindPropInfo& info, const BindCallBackDelelage& callback) {
  return info.callback == callback;
}
bool IsFor(const RegisterRecordInfo& info, const InterfaceRef<IRecord>& record) {
  return info.record == record;
}

template <class Info, class Listener>
bool HasRequest(const Requests<Info>& requests, const std::string& name, const Listener& listener) {
  // A name that was never used and one whose list has been emptied give the same answer.
  auto list = requests.find(name);
  return list != requests.end() &&
         std::ranges::any_of(list->second, [&](const Own<Info>& info) { return IsFor(*info, listener); });
}

template <class Info, class Listener>
Own<Info> TakeRequest(Requests<Info>& requests, const std::string& name, const Listener& listener) {
  if (!HasRequest(requests, name, listener)) return nullptr;
  // The check above has found the name, so this can't add an empty list.
  std::vector<Own<Info>>& list = requests[name];
  auto found = std::ranges::find_if(list, [&](const Own<Info>& info) { return IsFor(*info, listener); });
  // Held here so that the request outlives its place in the list, as the caller still needs it to
  // detach.
  Own<Info> taken = *found;
  list.erase(found);
  return taken;
}

// A copy, as the callbacks that are called on the way may bind and unbind.
template <class Info>
std::vector<Own<Info>> AllRequests(const Requests<Info>& requests) {
  // Names come in the order of their first use, each with its requests together: requests for a, b
  // and a again come out as a, a, b.
  std::vector<Own<Info>> all;
  for (const auto& [name, list] : requests) all.insert(all.end(), list.begin(), list.end());
  return all;
}

void Detach(const RegisterRecordInfo& info, const ObjID& role) {
  // Under the marker stands what SafeReset left there without a role.
  for (const std::string& ident : {role.ToString(), RecordSystem::SELF_FLAG})
    RecordSystem::UnRegistRecordCallback(info.strRecordName, info.record.Get(), ident);
}

}  // namespace

void RoleSafeCallbackManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void RoleSafeCallbackManager::OnFrame() {
  PATCHABLE(this);
  // The identity is tested first, so that the flag stays set while there is none and a later frame
  // tries again. The queue is swapped for an empty one before any callback runs, so whatever a
  // callback queues isn't lost.
  if (!mOldObjectIndent.IsNull() && std::exchange(isDelayed, false))
    for (const Own<BindPropInfo>& info : AllRequests(std::exchange(mDelayBindPropDic, {})))
      Bind(*info, mOldObjectIndent);
  // Anew: a callback may have made the manager forget the role.
  if (mOldObjectIndent.IsNull() || !std::exchange(isDelayedRecord, false)) return;
  // Goes through RegisterRecord, which enters the request in mRegisterRecordDic and drops a
  // repeat, so a listener queued twice is registered once.
  for (const Own<RegisterRecordInfo>& info : AllRequests(std::exchange(mDelayRecordDic, {})))
    if (info->record) RegisterRecord(info->strRecordName, info->record.Get());
}

void RoleSafeCallbackManager::BandProp(const std::string& prop, const BindCallBackDelelage& callback,
                                       bool FirstCall) {
  PATCHABLE(this, prop, callback, FirstCall);
  if (ContainsProp(prop, callback)) return;
  Own<BindPropInfo> info = Make<BindPropInfo>();
  info->prop = prop;
  info->callback = callback;
  info->firstCall = FirstCall;
  // Listed even without a role, unlike a record's request, so a second call with the same callback
  // stops at the check above.
  mBindPropDic[prop].push_back(info);
  ObjID role = OldObject();
  if (!role.IsNull()) return Bind(*info, role);
  isDelayed = true;
  mDelayBindPropDic[prop].push_back(info);
}

void RoleSafeCallbackManager::UnBandProp(const std::string& prop, const BindCallBackDelelage& callback) {
  PATCHABLE(this, prop, callback);
  Own<BindPropInfo> removed = RemoveBindProp(prop, callback);
  if (!removed) return;
  ObjID role = OldObject();
  if (!role.IsNull()) Unbind(*removed, role);
}

void RoleSafeCallbackManager::RegisterRecord(const std::string& strRecordName, IRecord* record) {
  PATCHABLE(this, strRecordName, record);
  if (ContainsRecord(strRecordName, record)) return;
  Own<RegisterRecordInfo> info = Make<RegisterRecordInfo>();
  info->strRecordName = strRecordName;
  info->record = record;
  // The request is only queued here and enters mRegisterRecordDic when OnFrame registers it. The
  // call also sets mOldObjectIndent when there is a role, which the registration below relies on.
  if (OldObject().IsNull()) {
    isDelayedRecord = true;
    mDelayRecordDic[strRecordName].push_back(info);
    return;
  }
  mRegisterRecordDic[strRecordName].push_back(info);
  RecordSystem::RegistRecordCallback(strRecordName, record, mOldObjectIndent.ToString());
}

void RoleSafeCallbackManager::UnRegisterRecord(const std::string& strRecordName, IRecord* record) {
  PATCHABLE(this, strRecordName, record);
  if (Own<RegisterRecordInfo> removed = RemoveRegisterRecord(strRecordName, record))
    Detach(*removed, mOldObjectIndent);
}

bool RoleSafeCallbackManager::ContainsProp(const std::string& prop,
                                           const BindCallBackDelelage& callback) const {
  PATCHABLE(this, prop, callback);
  return HasRequest(mBindPropDic, prop, callback);
}

bool RoleSafeCallbackManager::ContainsRecord(const std::string& strRecordName, IRecord* record) const {
  PATCHABLE(this, strRecordName, record);
  return HasRequest(mRegisterRecordDic, strRecordName, record);
}

Own<BindPropInfo> RoleSafeCallbackManager::RemoveBindProp(const std::string& prop,
                                                          const BindCallBackDelelage& callback) {
  PATCHABLE(this, prop, callback);
  return TakeRequest(mBindPropDic, prop, callback);
}

Own<RegisterRecordInfo> RoleSafeCallbackManager::RemoveRegisterRecord(const std::string& strRecordName,
                                                                      IRecord* record) {
  PATCHABLE(this, strRecordName, record);
  return TakeRequest(mRegisterRecordDic, strRecordName, record);
}

const ObjID& RoleSafeCallbackManager::OldObject() {
  PATCHABLE(this);
  // Takes the role's identity only when none is held. A new role doesn't replace it here, since
  // the bindings still stand under the old one until SafeReset.
  if (const RoleObject* role = UnitObjectManager::Role(); role && mOldObjectIndent.IsNull())
    mOldObjectIndent = role->Ident();
  return mOldObjectIndent;
}

void RoleSafeCallbackManager::SafeReset() {
  PATCHABLE(this);
  const RoleObject* role = UnitObjectManager::Role();
  // A copy, because the next line overwrites the member while the old identity is still needed for
  // detaching.
  const ObjID before = mOldObjectIndent;
  if (role) mOldObjectIndent = role->Ident();  // first, for what the callbacks bind
  // Without an earlier identity there is nothing to move; waiting requests are left to OnFrame,
  // which can now proceed if there is a role.
  if (before.IsNull()) return;
  // Without a role the property callbacks stay under the old identity, to be moved by a later
  // reset. The records below are moved either way.
  if (role) {
    for (const Own<BindPropInfo>& info : AllRequests(mBindPropDic)) {
      // Binding again repeats the first call for requests that asked for one, so they hear of the
      // new role at once.
      Unbind(*info, before);
      // Unless a callback before it has unbound it.
      if (HasRequest(mBindPropDic, info->prop, info->callback)) Bind(*info, mOldObjectIndent);
    }
  }
  for (const Own<RegisterRecordInfo>& info : AllRequests(mRegisterRecordDic)) {
    Detach(*info, before);
    // The hub knows the role, or keeps the listener until it is told of one.
    if (info->record)
      RecordSystem::RegistRecordCallback(info->strRecordName, info->record.Get(), RecordSystem::SELF_FLAG);
  }
}

void RoleSafeCallbackManager::Clear() {
  PATCHABLE(this);
  // The lists are emptied before anything is detached, so the loops work on copies that nothing
  // else changes.
  for (const Own<BindPropInfo>& info : AllRequests(std::exchange(mBindPropDic, {})))
    Unbind(*info, OldObject());
  for (const Own<RegisterRecordInfo>& info : AllRequests(std::exchange(mRegisterRecordDic, {})))
    Detach(*info, mOldObjectIndent);
  // Last, as the loops above need the identity to find what they detach.
  mOldObjectIndent = ObjID::zero;
}

void RoleSafeCallbackManager::Bind(const BindPropInfo& info, const ObjID& role) {
  PATCHABLE(this, info, role);
  // The null object means that a first call gets no data, so the callback has to read the role's
  // properties elsewhere.
  BindPropManager::BindProp(role, info.prop, info.callback, info.firstCall, nullptr);
}

void RoleSafeCallbackManager::Unbind(const BindPropInfo& info, const ObjID& role) {
  PATCHABLE(this, info, role);
  BindPropManager::UnBindProp(role, info.prop, info.callback, false);
}

}  // namespace game
