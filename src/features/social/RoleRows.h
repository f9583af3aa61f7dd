#pragma once

namespace game {

class GameObj;

// A row of one of the role's records; good until the server's next message.
struct HIDDEN RoleRow {
  const GameObj& role;
  const char* record;
  int number;

  int Int(int column) const;
  int64_t Int64(int column) const;
  std::string String(int column) const;
};

// None without a role, or without that record.
HIDDEN std::vector<RoleRow> RowsOfRole(const char* record);

}  // namespace game
