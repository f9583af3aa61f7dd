#pragma once

#include "session/role/RoleRecord.h"

namespace game {

// A row of one of the role's records, for loops over all of them; good until the server's next message.
struct HIDDEN RoleRow {
  RoleRecord record;
  int number;

  int Int(int column) const { return record.Int(number, column); }
  int64_t Int64(int column) const { return record.Int64(number, column); }
  std::string String(int column) const { return record.String(number, column); }
};

HIDDEN inline std::vector<RoleRow> RowsOfRole(const std::string& name) {
  const RoleRecord record(name);
  std::vector<RoleRow> rows;
  for (int row = 0, count = record.Rows(); row < count; ++row) rows.push_back({record, row});
  return rows;
}

}  // namespace game
