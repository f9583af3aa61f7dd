/*
 * Keeps the registrations that Tell reads when the server changes a record. Followers sit in
 * static maps by object, view, view item or scene and then by record name; the typed wrappers in
 * mDataRecords go by record name alone. Followers of the player's role may register under
 * SELF_FLAG before it exists, and ReplaceSelfFlagIdent later moves them to its real identity.
 */
#include "session/hubs/RecordSystem.h"

#include "engine/core/Lookup.h"
#include "session/hubs/IRecord.h"
#include "session/role/ARecord.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void RecordSystem::Clear() {
  mRecords.clear();
  mViewRecords.clear();
  mViewObjRecords.clear();
  mSceneRecords.clear();
}

void RecordSystem::Init() {}

void RecordSystem::UnInit() {
  auto wrappers = mDataRecords;  // each takes itself out
  // The loop walks the copy, because erasing an entry of the map being walked would invalidate the
  // loop's iterator.
  for (const auto& [name, wrapper] : wrappers)
    if (ARecord* record = wrapper.Get()) Guarded([&] { record->Destory(); });
  // Drops what is left, such as a wrapper that threw before it took itself out.
  mDataRecords.clear();
}

// Gives the key for mRecords. SELF_FLAG turns into the role's identity once there is a role and
// stays as it is before that, so ReplaceSelfFlagIdent has to run in between for an early follower
// to be found again.
std::string RecordSystem::RoleIdent(const std::string& ident) {
  const RoleObject* role = ident == SELF_FLAG ? UnitObjectManager::Role() : nullptr;
  return role ? role->Ident().ToString() : ident;
}

void RecordSystem::RegistRecordCallback(const std::string& strRecordName, IRecord* record,
                                        const std::string& strIdent) {
  mRecords[RoleIdent(strIdent)][strRecordName].Add(record);
}

void RecordSystem::UnRegistRecordCallback(const std::string& strRecordName, IRecord* record,
                                          const std::string& strIdent) {
  const auto object = mRecords.find(RoleIdent(strIdent));
  if (object == mRecords.end()) return;
  auto* followers = Lookup(object->second, strRecordName);
  // Goes on only if this call took out the record's last follower.
  if (!followers || !followers->Remove(record) || !followers->empty()) return;
  object->second.erase(strRecordName);  // of the thousands of units that come and go nothing stays
  if (object->second.empty()) mRecords.erase(object);
}

void RecordSystem::RegistSceneRecordCallback(const std::string& strRecordName, IRecord* record) {
  mSceneRecords[strRecordName].Add(record);
}

void RecordSystem::UnRegistSceneRecordCallback(const std::string& strRecordName, IRecord* record) {
  if (auto* followers = Lookup(mSceneRecords, strRecordName)) followers->Remove(record);
}

void RecordSystem::RegistViewRecordCallback(const std::string& strViewID, const std::string& strRecordName,
                                            IRecord* record) {
  mViewRecords[strViewID][strRecordName].Add(record);
}

void RecordSystem::UnRegistViewRecordCallback(const std::string& strViewID, const std::string& strRecordName,
                                              IRecord* record) {
  // The emptied list stays in the map, so Tell still finds an entry for the view.
  if (auto* followers = Lookup(mViewRecords, strViewID, strRecordName)) followers->Remove(record);
}

void RecordSystem::RegistViewObjRecordCallback(const std::string& strViewID, const std::string& strItemIndex,
                                               const std::string& strRecordName, IRecord* record) {
  mViewObjRecords[strViewID][strItemIndex][strRecordName].Add(record);
}

void RecordSystem::UnRegistViewObjRecordCallback(const std::string& strViewID,
                                                 const std::string& strItemIndex,
                                                 const std::string& strRecordName, IRecord* record) {
  if (auto* followers = Lookup(mViewObjRecords, strViewID, strItemIndex, strRecordName))
    followers->Remove(record);
}

void RecordSystem::RegistRecordDataCallBack(const std::string& strRecordName, ARecord* record) {
  // There is one wrapper for a record name: a later one takes the place of the earlier.
  mDataRecords[strRecordName] = record;
}

void RecordSystem::UnRegistRecordDataCallBack(const std::string& strRecordName) {
  mDataRecords.erase(strRecordName);
}

void RecordSystem::ReplaceSelfFlagIdent(const RoleObject& roleObj) {
  // Moves the whole entry under its new key, so the followers keep their order. The handle is
  // empty when nobody waits.
  auto waiting = mRecords.extract(SELF_FLAG);
  if (!waiting) return;
  waiting.key() = roleObj.Ident().ToString();
  mRecords.insert(std::move(waiting));
}

}  // namespace game
