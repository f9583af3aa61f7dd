#pragma once

#include "config/static/StaticDataType.h"
#include "net/values/ObjID.h"
#include "session/mirror/GameSceneObj.h"

namespace game {

// A record of the player's role. Without the role, its object or the record it has no rows.
class HIDDEN RoleRecord {
 public:
  explicit RoleRecord(std::string name);

  bool HasHolder() const { return bool(mHolder); }
  int Rows() const;
  int RowWith(int column, int key) const;  // -1 for none
  int Byte(int row, int column) const { return mHolder->QueryRecordByte(mName, row, column); }
  int Int(int row, int column) const { return mHolder->QueryRecordInt(mName, row, column); }
  int64_t Int64(int row, int column) const { return mHolder->QueryRecordInt64(mName, row, column); }
  std::string String(int row, int column) const { return mHolder->QueryRecordString(mName, row, column); }

 private:
  std::string mName;
  Ref<GameSceneObj> mHolder;
};

}  // namespace game
