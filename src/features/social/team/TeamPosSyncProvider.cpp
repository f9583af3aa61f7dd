/*
 * Keeps a table of members' positions, by guid, in step with the server's messages. The three
 * message handlers first check the marker in argument 3 and leave the table alone if it is another
 * kind; Clear empties it unconditionally.
 */
#include "features/social/team/TeamPosSyncProvider.h"

#include "net/values/VarList.h"

namespace game {

namespace {

constexpr int kMemberMarker = 1;

bool IsAboutMembers(const VarList& message) {
  return message.GetInt(3) == kMemberMarker;
}

}  // namespace

void TeamPosSyncProvider::SyncPosition(const VarList& varlist) {
  PATCHABLE(this, varlist);
  if (!IsAboutMembers(varlist)) return;
  const int64_t guid = varlist.GetInt64(4);
  // Has to be asked before FindOrAdd, which creates the entry and would make every guid look
  // known.
  const bool isNew = !mMembersDic.contains(guid);
  MemberPos& member = mMembersDic.FindOrAdd(guid);
  // Guid and type are set once; name and place are overwritten by each message.
  if (isNew) std::tie(member.guid, member.type) = std::tie(guid, kMemberMarker);
  member.name = varlist.GetString(5);
  member.x = varlist.GetFloat(6);
  member.y = varlist.GetFloat(7);
  member.z = varlist.GetFloat(8);
}

void TeamPosSyncProvider::CancelSyncPosition(const VarList& varlist) {
  PATCHABLE(this, varlist);
  if (IsAboutMembers(varlist)) mMembersDic.erase(varlist.GetInt64(4));
}

void TeamPosSyncProvider::CancelAllSysncPosition(const VarList& varlist) {
  PATCHABLE(this, varlist);
  if (IsAboutMembers(varlist)) mMembersDic.clear();
}

MemberPos* TeamPosSyncProvider::GetMemberPosition(int64_t guid) const {
  PATCHABLE(this, guid);
  return mMembersDic.Find(guid);
}

void TeamPosSyncProvider::Clear() {
  PATCHABLE(this);
  mMembersDic.clear();
}

}  // namespace game
