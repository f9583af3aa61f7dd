/*
 * Keeps a table as a map of column types and a vector of rows, where each row is a VarList filled
 * from the left. The columns are set up first, then InsertRow adds an empty row and SetValue
 * appends its cells in order. GetValue, GetInt, GetFloat, GetDouble, GetBool and FindRow go by the
 * column's declared type, while GetInt64 and GetString look at the type of the cell itself.
 * SetValue doesn't compare the two, so a writer has to keep them in step.
 */
#include "session/mirror/GameRecord.h"

#include <strings.h>

#include "app/log/LogManager.h"
#include "engine/core/Absent.h"
#include "net/codec/Tools.h"
#include "net/values/VarType.h"

namespace game {

GameRecord::GameRecord(int32_t nCols) {
  SetColCount(nCols);
}

void GameRecord::SetName(const std::string& name) {
  recName = name;
}

const std::string& GameRecord::GetName() const {
  return recName;
}

// Drops the earlier types and numbers the columns 0 to nCount - 1 without gaps, which lets the
// map's size serve as the column count. Zero or a negative count leaves no columns. Rows already
// there aren't touched.
void GameRecord::SetColCount(int32_t nCount) {
  colTypes.clear();
  for (int32_t col = 0; col < nCount; ++col) colTypes[col] = VarType::Unknown;
}

int32_t GameRecord::GetColcount() const {
  return int32_t(colTypes.size());
}

bool GameRecord::SetColType(int32_t index, int32_t type) {
  // Without this bound, operator[] would add a column under a new number and change GetColcount.
  if (index < 0 || index >= GetColcount()) return false;
  colTypes[index] = type;
  return true;
}

int32_t GameRecord::GetColType(int32_t col) const {
  auto found = colTypes.find(col);
  return found == colTypes.end() ? VarType::Unknown : found->second;
}

int32_t GameRecord::GetRowCount() const {
  return int32_t(rowSet.size());
}

const std::vector<Own<VarList>>& GameRecord::GetRowSet() const {
  return rowSet;
}

bool GameRecord::InsertRow(int32_t row) {
  if (rowSet.empty()) row = 0;
  if (row < 0) {
    LogManager::LogError("表异常日志:", recName, " row:", row, " ex:", "negative row");
    return false;
  }
  Own<VarList> cells = VarList::GetVarList();  // first, as its patch may change the rows
  // Compared only now, against the current count. With two rows, position 2 appends and position 3
  // drops the new list.
  if (row <= GetRowCount()) rowSet.insert(rowSet.begin() + row, std::move(cells));
  return true;
}

bool GameRecord::DeleteRow(int32_t row) {
  if (row >= GetRowCount()) return false;
  if (row < 0) {
    LogManager::LogError(recName, " ", "negative row ", row);
    return false;
  }
  if (rowSet[row]) rowSet[row]->Collect();  // a script may have put nil there
  // Later rows move up by one: after deleting row 1 of 3, the former row 2 is row 1.
  rowSet.erase(rowSet.begin() + row);
  return true;
}

void GameRecord::ClearRow() {
  for (const Own<VarList>& row : rowSet)
    if (row) row->Collect();
  rowSet.clear();
}

void GameRecord::ReleaseAll() {}

bool GameRecord::HasCell(int32_t row, int32_t col) const {
  return row >= 0 && row < GetRowCount() && col >= 0 && col < GetColcount();
}

bool GameRecord::SetValue(int32_t row, int32_t col, const Var& result) {
  if (!HasCell(row, col)) return false;
  VarList& cells = *rowSet[row];
  // Cells go in without gaps. With one cell in the row, column 0 is replaced, column 1 is
  // appended, and column 2 is refused.
  if (col > cells.GetCount()) {
    LogManager::LogWarning("col error col=", col);
    return false;
  }
  switch (result.nType) {
    case VarType::Byte:
    case VarType::Word:
    case VarType::Int:
    case VarType::Int64:
    case VarType::Float:
    case VarType::Double:
    case VarType::String:
    case VarType::Object:
      break;
    default:
      LogManager::LogWarning("typer error type=", result.nType);
      return false;
  }
  if (col == cells.GetCount()) {
    cells.AddValue(result);
  } else {
    cells.m_Values[col] = result;
  }
  return true;
}

bool GameRecord::GetValue(int32_t row, int32_t col, Var& result) const {
  if (!HasCell(row, col)) return false;
  const VarList& cells = *rowSet[row];
  // Only a complete row can be read here: with two of three cells filled, even column 0 gives
  // false.
  if (cells.GetCount() != GetColcount()) {
    LogManager::LogWarning("Error,GameRecord.GetValue Col Error:");
    return false;
  }
  switch (GetColType(col)) {
    case VarType::Bool:
      result.SetBool(cells.GetBool(col));
      return true;
    case VarType::Byte:
      result.SetByte(cells.GetByte(col));
      return true;
    case VarType::Word:
      result.SetWord(cells.GetWord(col));
      return true;
    case VarType::Int:
      result.SetInt(cells.GetInt(col));
      return true;
    case VarType::Int64:
      result.SetInt64(cells.GetInt64(col));
      return true;
    case VarType::Float:
      result.SetFloat(cells.GetFloat(col));
      return true;
    case VarType::Double:
      result.SetDouble(cells.GetDouble(col));
      return true;
    case VarType::String:
      result.SetString(cells.TextAt(col));
      return true;
    case VarType::Object: {
      ObjID id = cells.GetObject(col);
      if (id.IsNull()) {
        LogManager::LogWarning("Error,GameRecord.GetValue objid is null:");
        return false;
      }
      result.SetObject(id);
      return true;
    }
    default:
      LogManager::LogWarning("Error,GameRecord.GetValue type error:");
      return false;
  }
}

bool GameRecord::CanRead(int32_t row, int32_t col, int32_t type) const {
  if (HasCell(row, col)) return GetColType(col) == type;
  LogManager::LogWarning("Error,GameRecord.GetValue row or col out of range:");
  return false;
}

bool GameRecord::GetInt(int32_t row, int32_t col, int32_t& iValue) const {
  if (!CanRead(row, col, VarType::Int)) return false;
  iValue = rowSet[row]->GetInt(col);
  return true;
}

bool GameRecord::GetFloat(int32_t row, int32_t col, float& fValue) const {
  if (!CanRead(row, col, VarType::Float)) return false;
  fValue = rowSet[row]->GetFloat(col);
  return true;
}

bool GameRecord::GetDouble(int32_t row, int32_t col, double& dValue) const {
  if (!CanRead(row, col, VarType::Double)) return false;
  dValue = rowSet[row]->GetDouble(col);
  return true;
}

bool GameRecord::GetBool(int32_t row, int32_t col, bool& bValue) const {
  if (!CanRead(row, col, VarType::Bool)) return false;
  bValue = rowSet[row]->GetBool(col);
  return true;
}

bool GameRecord::GetInt64(int32_t row, int32_t col, int64_t& lValue) const {
  if (row < 0 || col < 0) LogManager::LogError("negative row or column: ", row, ", ", col);
  // HasCell has to come first, as it guards the index into rowSet; the negative check above only
  // logs. Unlike GetInt, this writes lValue on failure too.
  bool held = HasCell(row, col) && rowSet[row]->GetType(col) == VarType::Int64;
  lValue = held ? rowSet[row]->GetInt64(col) : 0;
  return held;
}

Nullable<std::string> GameRecord::GetString(int32_t row, int32_t col) const {
  if (row < 0 || col < 0) LogManager::LogError("negative row or column: ", row, ", ", col);
  bool held = HasCell(row, col) && rowSet[row]->GetType(col) == VarType::String;
  return held ? rowSet[row]->TextAt(col) : Var::zero.GetString();
}

static bool SameText(const std::string& cell, const std::string& key, bool ignoreCase) {
  // A text that IsAbsent reports equals only another such text, and this is settled before any
  // characters are compared.
  if (IsAbsent(cell) != IsAbsent(key)) return false;
  // strcasecmp stops at a zero byte, while == compares the full length.
  return ignoreCase ? strcasecmp(cell.c_str(), key.c_str()) == 0 : cell == key;
}

// Reads both the cell and the key as the column's type. Float and double go through the Tools
// comparisons instead of ==, and a type not listed matches nothing.
static bool Matches(const VarList& cells, int32_t col, const Var& key, int32_t type, bool ignoreCase) {
  switch (type) {
    case VarType::Bool:
      return cells.GetBool(col) == key.GetBool();
    case VarType::Byte:
      return cells.GetByte(col) == key.GetByte();
    case VarType::Word:
      return cells.GetWord(col) == key.GetWord();
    case VarType::Int:
      return cells.GetInt(col) == key.GetInt();
    case VarType::Int64:
      return cells.GetInt64(col) == key.GetInt64();
    case VarType::Float:
      return Tools::FloatEqual(cells.GetFloat(col), key.GetFloat());
    case VarType::Double:
      return Tools::DoubleEqual(cells.GetDouble(col), key.GetDouble());
    case VarType::String:
      return SameText(cells.TextAt(col), key.GetString(), ignoreCase);
    case VarType::Object:
      return cells.GetObject(col) == key.GetObject();
    default:
      return false;
  }
}

int32_t GameRecord::FindRow(int32_t col, const Var& key, int32_t begRow, bool ignoreCase) const {
  int32_t type = GetColType(col);
  // A column that doesn't exist ends here too, since GetColType gives Unknown for it. To continue
  // after a match at row n, pass n + 1; a start past the end gives -1.
  if (type == VarType::Unknown || begRow < 0) return -1;
  for (int32_t row = begRow; row < GetRowCount(); ++row) {
    const VarList& cells = *rowSet[row];
    // An empty row ends the search instead of being skipped. If row 0 holds 5, row 1 is empty and
    // row 2 holds 7, a search for 7 gives -1 from row 0 but 2 from row 2.
    if (cells.GetCount() == 0) return -1;
    if (Matches(cells, col, key, type, ignoreCase)) return row;
  }
  return -1;
}

}  // namespace game
