/*
 * Receives five kinds of custom message about server tables and hands each to the followers of the
 * table it names. Each handler reads the numbers at the front of the message, then goes through
 * Call, which drops a table whose column count is unknown. The counts come from CreateTables or
 * from an add message, and followers are kept apart from them, by the same name. Clear empties
 * both maps, so a table's count has to be entered again before its messages get through.
 */
#include "session/hubs/TableSystem.h"

#include "engine/core/Lookup.h"
#include "net/messages/CallbackDefine.h"
#include "net/values/VarList.h"
#include "session/hubs/CustomSystem.h"
#include "session/hubs/ITable.h"
#include "session/hubs/TableDefine.h"

namespace game {

namespace {

// Where the fields of a message stand: the table's name, then up to two numbers, then the values.
enum Field { Name = 2, First = 3, Second = 4 };
// Indexes of the first value in the message: the name is followed by one number in the first case,
// by two in the second.
constexpr int kAfterOneNumber = 4, kAfterTwoNumbers = 5;

// With the signature of a callback, or they would be wrapped and never found again.
constexpr std::pair<int, void (*)(VarList&)> kHandlers[] = {
    {CallbackDefine::SERVER_CUSTOMMSG_VIRTUALREC_ADD, &TableSystem::onTableAdd},
    {CallbackDefine::SERVER_CUSTOMMSG_VIRTUALREC_CLEAR, &TableSystem::onTableClear},
    {CallbackDefine::SERVER_CUSTOMMSG_VIRTUALREC_UPDATE, &TableSystem::onTableChangeSingle},
    {CallbackDefine::SERVER_CUSTOMMSG_VIRTUALREC_UPDATE_ROW, &TableSystem::onTableChange},
    {CallbackDefine::SERVER_CUSTOMMSG_VIRTUALREC_REMOVE_ROW, &TableSystem::onTableDelete},
};

// Only whole rows count: 26 values in 13 columns make 2 rows, and so do 30. A table may be entered
// with 0 columns, hence the guard against dividing by zero.
int RowsOf(int values, int columns) {
  return columns == 0 ? 0 : values / columns;
}

}  // namespace

// With bClear, the counts from an earlier CreateTables are lost too, so CreateTables has to run
// after this.
void TableSystem::RegistCallback(bool bClear) {
  if (bClear) Clear();
  for (auto [id, handler] : kHandlers) CustomSystem::RegistCustomCallback(id, handler);
}

void TableSystem::UnregistCallback() {
  Clear();
  for (auto [id, handler] : kHandlers) CustomSystem::UnRegistCustomCallback(id, handler);
}

void TableSystem::Clear() {
  mRecordCols.clear();
  mRecords.clear();
}

void TableSystem::CreateTables() {
  constexpr int kGuildColumns = 13;
  AppendTables(TableDefine::GUILDLIST, kGuildColumns);
}

void TableSystem::AppendTables(const std::string& tableName, int cols) {
  mRecordCols[tableName] = cols;
}

// The table needn't be known yet: a follower can register first and is told once an add message
// brings the column count.
void TableSystem::RegistTableCallback(const std::string& tableName, ITable* table) {
  mRecords[tableName].Add(table);
}

void TableSystem::UnRegistTableCallback(const std::string& tableName, ITable* table) {
  // A lookup instead of [] keeps a name that nobody followed from getting an empty entry.
  if (auto* followers = Lookup(mRecords, tableName)) followers->Remove(table);
}

// The followers get the message's own list, which a script may change. So all else is read before they are
// told.
void TableSystem::Call(
    const VarList& args,
    const std::function<void(ITable& table, const std::string& name, int columns)>& operation) {
  const std::string name = args.GetString(Name);
  const int* known = Lookup(mRecordCols, name);
  if (!known) return;
  // Copied, because a follower may call Clear or AppendTables while it is being told, and the
  // pointer into the map would then dangle or show another count.
  int columns = *known;
  Followers<ITable>::Tell([&] { return Lookup(mRecords, name); },
                          [&](ITable& table) { operation(table, name, columns); });
}

void TableSystem::onTableAdd(VarList& args) {
  if (args.GetString(Name).empty()) return;
  int rows = args.GetInt(First);
  // Has to come before Call, which would otherwise drop the message of a new table. For a known
  // table the new count replaces the old.
  AppendTables(args.GetString(Name), args.GetInt(Second));
  Call(args, [&](ITable& table, const std::string& name, int columns) {
    table.on_table_add(name, args, rows, columns, kAfterTwoNumbers);
  });
}

void TableSystem::onTableChangeSingle(VarList& args) {
  int row = args.GetInt(First), column = args.GetInt(Second), values = args.GetCount() - kAfterTwoNumbers;
  Call(args, [&](ITable& table, const std::string& name, int columns) {
    table.on_table_change_single(name, args, row, column, RowsOf(values, columns), columns, kAfterTwoNumbers);
  });
}

void TableSystem::onTableChange(VarList& args) {
  int row = args.GetInt(First), values = args.GetCount() - kAfterOneNumber;
  Call(args, [&](ITable& table, const std::string& name, int columns) {
    table.on_table_change(name, args, row, RowsOf(values, columns), columns, kAfterOneNumber);
  });
}

void TableSystem::onTableDelete(VarList& args) {
  int row = args.GetInt(First), values = args.GetCount() - kAfterOneNumber;
  Call(args, [&](ITable& table, const std::string& name, int columns) {
    table.on_table_delete(name, args, row, RowsOf(values, columns), columns, kAfterOneNumber);
  });
}

void TableSystem::onTableClear(VarList& args) {
  // No number follows the name here. The column count isn't used, yet Call still requires that the
  // table be known.
  constexpr int kAfterName = 3;
  Call(args,
       [&](ITable& table, const std::string& name, int) { table.on_table_clear(name, args, kAfterName); });
}

}  // namespace game
