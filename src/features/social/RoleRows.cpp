/*
 * Reads the rows of a role's record: RowsOfRole collects an entry for each row, and the getters
 * query the record with that entry's row number.
 */
#include "features/social/RoleRows.h"

#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

int RoleRow::Int(int column) const {
  return role.QueryRecordInt(record, number, column);
}

int64_t RoleRow::Int64(int column) const {
  return role.QueryRecordInt64(record, number, column);
}

std::string RoleRow::String(int column) const {
  return role.QueryRecordString(record, number, column);
}

std::vector<RoleRow> RowsOfRole(const char* record) {
  std::vector<RoleRow> rows;
  const RoleObject* unit = UnitObjectManager::Role();
  // Without a role or such a record the result is an empty list, so callers can loop over it
  // without a test.
  if (!unit || !MirrorOf(*unit).FindRecord(record)) return rows;
  const GameObj& role = MirrorOf(*unit);
  for (int row = 0, count = role.GetRecordRows(record); row < count; ++row)
    rows.push_back({role, record, row});
  return rows;
}

}  // namespace game
