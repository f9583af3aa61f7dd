/*
 * Keeps which listeners follow which records, in separate maps for objects, views, items of views
 * and the scene, and apart from them one data wrapper for each record name. Listeners may register
 * under SELF_FLAG before the role exists; they wait under that key until ReplaceSelfFlagIdent
 * re-keys them with the role's ident. Clear drops the listeners and leaves the wrappers, which
 * UnInit destroys.
 */
#include "session/RecordSystem.h"

#include "session/ARecord.h"
#include "session/Guarded.h"
#include "session/IRecord.h"
#include "units/RoleObject.h"
#include "units/UnitObjectManager.h"

namespace game {

void RecordSystem::Clear() {
  mRecords.clear();
  mViewRecords.clear();
  mViewObjRecords.clear();
  mSceneRecords.clear();
}

void RecordSystem::Init() {}

void RecordSystem::UnInit() {
  // Walking mDataRecords itself would break when a wrapper erases its entry, as that invalidates
  // the loop's iterator.
  auto wrappers = mDataRecords;  // each takes itself out
  // A wrapper whose reference has become null is skipped, and each Destory runs in a Guarded call
  // of its own.
  for (const auto& [name, wrapper] : wrappers)
    if (ARecord* record = wrapper.Get()) Guarded([&] { record->Destory(); });
  mDataRecords.clear();
}

void RecordSystem::Add(ByRecord& records, const std::string& name, IRecord* record) {
  // The first listener of a name creates its list; one that registers again for the same name is
  // not added twice.
  Followers& followers = records[name];
  if (std::ranges::find(followers, InterfaceRef<IRecord>(record)) == followers.end())
    followers.push_back(record);
}

void RecordSystem::Remove(ByRecord* records, const std::string& name, IRecord* record) {
  // Null means that the ident, view or item has no entry, so there is nothing to remove.
  if (!records) return;
  auto found = records->find(name);
  // The name stays in the map with an empty list after its last listener has gone.
  if (found != records->end()) std::erase(found->second, InterfaceRef<IRecord>(record));
}

std::string RecordSystem::RoleIdent(const std::string& ident) {
  // The flag is translated only once the role object exists. Until then it is returned unchanged
  // and serves as a key itself, and other idents pass through as they are.
  if (ident != SELF_FLAG || !UnitObjectManager::Instance || !UnitObjectManager::Instance->mRoleObject)
    return ident;
  return UnitObjectManager::Instance->mRoleObject->Ident().ToString();
}

template <class Value>
static Value* Find(std::unordered_map<std::string, Value>& map, const std::string& key) {
  auto found = map.find(key);
  return found == map.end() ? nullptr : &found->second;
}

void RecordSystem::RegistRecordCallback(const std::string& strRecordName, IRecord* record,
                                        const std::string& strIdent) {
  Add(mRecords[RoleIdent(strIdent)], strRecordName, record);
}

void RecordSystem::UnRegistRecordCallback(const std::string& strRecordName, IRecord* record,
                                          const std::string& strIdent) {
  // The flag is translated here just as in registration. A listener added under SELF_FLAG before
  // the role existed is therefore looked for under the role's ident once the role is there, which
  // relies on ReplaceSelfFlagIdent having run.
  Remove(Find(mRecords, RoleIdent(strIdent)), strRecordName, record);
}

void RecordSystem::RegistSceneRecordCallback(const std::string& strRecordName, IRecord* record) {
  Add(mSceneRecords, strRecordName, record);
}

void RecordSystem::UnRegistSceneRecordCallback(const std::string& strRecordName, IRecord* record) {
  Remove(&mSceneRecords, strRecordName, record);
}

void RecordSystem::RegistViewRecordCallback(const std::string& strViewID, const std::string& strRecordName,
                                            IRecord* record) {
  Add(mViewRecords[strViewID], strRecordName, record);
}

void RecordSystem::UnRegistViewRecordCallback(const std::string& strViewID, const std::string& strRecordName,
                                              IRecord* record) {
  Remove(Find(mViewRecords, strViewID), strRecordName, record);
}

void RecordSystem::RegistViewObjRecordCallback(const std::string& strViewID, const std::string& strItemIndex,
                                               const std::string& strRecordName, IRecord* record) {
  // Both outer levels, view and item, come into being with their first listener.
  Add(mViewObjRecords[strViewID][strItemIndex], strRecordName, record);
}

void RecordSystem::UnRegistViewObjRecordCallback(const std::string& strViewID,
                                                 const std::string& strItemIndex,
                                                 const std::string& strRecordName, IRecord* record) {
  if (auto* view = Find(mViewObjRecords, strViewID)) Remove(Find(*view, strItemIndex), strRecordName, record);
}

void RecordSystem::RegistRecordDataCallBack(const std::string& strRecordName, ARecord* record) {
  // Each name has one wrapper: a later registration replaces the earlier one, unlike the listener
  // lists, which grow.
  mDataRecords[strRecordName] = record;
}

void RecordSystem::UnRegistRecordDataCallBack(const std::string& strRecordName) {
  mDataRecords.erase(strRecordName);
}

void RecordSystem::ReplaceSelfFlagIdent(const RoleObject& roleObj) {
  // A key inside the map can't be changed, so the entry is taken out as a node, given its new key
  // and put back, without copying its lists. The node is empty if nobody registered under the
  // flag.
  auto waiting = mRecords.extract(SELF_FLAG);
  if (!waiting) return;
  waiting.key() = roleObj.Ident().ToString();
  mRecords.insert(std::move(waiting));
}

}  // namespace game
