#pragma once

#include "config/RowMap.h"

namespace game {

class VarList;

class MemberPos : public Object {
 public:
  int64_t guid = 0;
  Nullable<std::string> name;
  float x = 0, y = 0, z = 0;
  int type = 0;  // the kind of marker
};

// Where the server last saw the team's members; those out of sight have no unit to ask.
class TeamPosSyncProvider : public Object {
 public:
  RowMap<int64_t, MemberPos> mMembersDic;

  // Each takes a whole message 110, and ignores the map's markers among them.
  void SyncPosition(const VarList& varlist);
  void CancelSyncPosition(const VarList& varlist);
  void CancelAllSysncPosition(const VarList& varlist);

  MemberPos* GetMemberPosition(int64_t guid) const;
  void Clear();
};

}  // namespace game
