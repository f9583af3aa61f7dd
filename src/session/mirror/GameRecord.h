#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"
#include "net/values/VarList.h"

namespace game {

// A table that the server keeps on an object: typed columns, and rows that hold one value per column.
class UNPATCHABLE GameRecord : public Object {
 public:
  GameRecord() = default;
  explicit GameRecord(int32_t nCols);

  void SetName(const std::string& name);
  const std::string& GetName() const;

  // Columns have VarType codes; 0 for one that isn't there.
  void SetColCount(int32_t nCount);
  int32_t GetColcount() const;
  bool SetColType(int32_t index, int32_t type);
  int32_t GetColType(int32_t col) const;

  int32_t GetRowCount() const;
  const std::vector<Own<VarList>>& GetRowSet() const;

  // Inserts an empty row, which SetValue then fills in column order. Past the end it inserts nothing and
  // returns true all the same, except that a record without rows takes any position.
  bool InsertRow(int32_t row);
  bool DeleteRow(int32_t row);
  void ClearRow();
  void ReleaseAll();

  // The first row from begRow on whose cell in `col` equals the key, or -1.
  int32_t FindRow(int32_t col, const Var& key, int32_t begRow, bool ignoreCase) const;

  // Replaces a cell, or appends to a row that has just `col` values. The cell takes the value's own type.
  bool SetValue(int32_t row, int32_t col, const Var& result);

  // The cell as a value of its column's type. False leaves the result alone.
  bool GetValue(int32_t row, int32_t col, Var& result) const;
  bool GetInt(int32_t row, int32_t col, int32_t& iValue) const;
  bool GetFloat(int32_t row, int32_t col, float& fValue) const;
  bool GetDouble(int32_t row, int32_t col, double& dValue) const;
  bool GetBool(int32_t row, int32_t col, bool& bValue) const;
  // These two go by the cell's own type, and give 0 or an empty text when it is another.
  bool GetInt64(int32_t row, int32_t col, int64_t& lValue) const;
  Nullable<std::string> GetString(int32_t row, int32_t col) const;

  Nullable<std::string> recName;
  tsl::ordered_map<int32_t, int32_t> colTypes;  // by column, from 0
  std::vector<Own<VarList>> rowSet;

 private:
  OPEN_TO_SCRIPTS;

  bool HasCell(int32_t row, int32_t col) const;
  // HasCell, for a column of that type; logs a cell that isn't there.
  bool CanRead(int32_t row, int32_t col, int32_t type) const;
};

}  // namespace game
