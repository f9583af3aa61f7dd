/*
 * Gives access by name to an object's records, which are tables of typed cells. Record does the
 * search, and the methods above it add their own checks and log messages. The typed cell queries
 * share Cell, which is steered by a RecordQuery constant holding the wanted type and the texts of
 * the complaints; the getter called on its result then makes the final value. Failures are logged
 * and answered with an empty result, so a caller can't tell an unreadable cell from one that holds
 * zero.
 */
#include "app/log/LogManager.h"
#include "net/values/VarType.h"
#include "session/mirror/GameObj.h"
#include "session/mirror/GameRecord.h"

namespace game {

// The set keeps ownership; the pointer is good only while the record stays in it or someone else
// holds an Own.
GameRecord* GameObj::Record(const std::string& name) const {
  auto found = mRecordSet.find(name);
  return found == mRecordSet.end() ? nullptr : found->second.Get();
}

GameRecord* GameObj::GetGameRecordByName(const std::string& name) const {
  return name.empty() ? nullptr : Record(name);
}

bool GameObj::AddRecord2Set(const std::string& name, const Own<GameRecord>& record) {
  if (name.empty() || !record) {
    LogManager::LogWarning(name.empty() ? "name is null" : "record is null");
    return false;
  }
  // A record already held under this name is replaced, and pointers to it that were obtained
  // earlier no longer lead to the object's current record.
  mRecordSet[name] = record;
  return true;
}

bool GameObj::FindRecord(const std::string& name) const {
  return GetGameRecordByName(name);
}

// The lookup comes first, and the reason for a failure is sorted out only afterwards: an empty
// name is a warning, an unknown record an error.
int32_t GameObj::GetRecordCols(const std::string& name) const {
  if (const GameRecord* record = GetGameRecordByName(name)) return record->GetColcount();
  if (name.empty()) {
    LogManager::LogWarning("Error:GameObject.GetRecordCols name para is emtpy ");
  } else {
    LogManager::LogError("Error:GameObject.GetRecordCols does not exist record:", name);
  }
  return 0;
}

// Logs nothing, and gives 0 for a missing record as well as for one without rows.
int32_t GameObj::GetRecordRows(const std::string& name) const {
  const GameRecord* record = GetGameRecordByName(name);
  return record ? record->GetRowCount() : 0;
}

// The order of the tests matters: the record is known to exist before its column count is asked
// for. With 3 columns, col 2 is the last accepted and col 3 gives Unknown.
int32_t GameObj::GetRecordColType(const std::string& name, int32_t col) const {
  const GameRecord* record = GetGameRecordByName(name);
  if (name.empty()) {
    LogManager::LogWarning("Error:GameObject.GetRecordColType name para is emtpy");
  } else if (col < 0) {
    LogManager::LogWarning("Error:GameObject.GetRecordColType col para must  > 0");
  } else if (!record) {
    LogManager::LogWarning("Error:GameObject.GetRecordColType does not have rercord :", name);
  } else if (col >= record->GetColcount()) {
    LogManager::LogWarning("Error:GameObject.GetRecordColType GameRecord col para is too larger");
  } else {
    return record->GetColType(col);
  }
  return VarType::Unknown;
}

// A missing record gives -1 without a log entry. A negative start row is logged, but the search
// still runs with it.
int32_t GameObj::FindRecordRow(const std::string& name, int32_t col, const Var& key, int32_t begRow) const {
  const GameRecord* record = Record(name);
  if (record && begRow < 0)
    LogManager::LogError("Error:GameObject.FindRecordRow Exception :start row ", begRow);
  return record ? record->FindRow(col, key, begRow, false) : -1;
}

// Differs from FindRecordRow in the log text and in the last argument to FindRow.
int32_t GameObj::FindRecordRowCI(const std::string& name, int32_t col, const Var& key, int32_t begRow) const {
  const GameRecord* record = Record(name);
  if (record && begRow < 0)
    LogManager::LogError("Error:GameObject.FindRecordRowCI Exception :start row ", begRow);
  return record ? record->FindRow(col, key, begRow, true) : -1;
}

Var GameObj::QueryRecord(const std::string& name, int32_t row, int32_t col) const {
  Var value;
  // An object that has no records at all answers quietly; the warning is for one that has records,
  // but not this one.
  if (mRecordSet.empty()) return value;
  const GameRecord* record = Record(name);
  if (!record) {
    LogManager::LogWarning("QueryRecord Error,mRecordSet not containsKey name:", name, ",row is ", row,
                           ",col is", col);
  } else if (!record->GetValue(row, col, value)) {
    LogManager::LogWarning("QueryRecord Error,GameObject.QueryRecord GetValue Failed and record name is",
                           name, ",row is ", row, ",col is", col);
  }
  return value;
}

// Stricter than QueryRecord: both failures are logged as errors, and an object without any records
// is reported too.
Var GameObj::Item(const std::string& recname, int32_t row, int32_t col) const {
  Var value;
  const GameRecord* record = Record(recname);
  if (!record) {
    LogManager::LogError("record ", recname, " not found");
  } else if (!record->GetValue(row, col, value)) {
    LogManager::LogError("record ", recname, ",row is ", row, ",col is", col, " get value failed");
  }
  return value;
}

// A typed query of a cell: the type that it wants and how it complains.
struct RecordQuery {
  int32_t type;
  const char* prefix;
  // A format text that may use {name}, {col} and {type}; unused arguments do no harm. It is
  // checked only when the message is made, so a misspelt placeholder would throw at that moment.
  const char* wrongType;
  // When true, the first failure ends the query. When false, a missing record is logged twice, and
  // a failed read goes on to the type check, which may add a complaint of its own.
  bool stopsAtFailure = true;
};

static constexpr RecordQuery kBool{VarType::Bool, "QueryRecordBool Error,",
                                   "QueryRecordBool Error,{name} col type is not bool, col:{col}"};
// Asks for a Byte, where QueryPropByte asks for an Int: cells aren't widened as properties are.
// The same holds for kWord.
static constexpr RecordQuery kByte{VarType::Byte, "QueryRecordByte Error,",
                                   "QueryRecordByte Error,{name} col type:{type} is not byte, col:{col}"};
static constexpr RecordQuery kWord{VarType::Word, "QueryRecordWord Error,",
                                   "QueryRecordWord Error,{name} col type is not int, col:{col}"};
static constexpr RecordQuery kInt{VarType::Int, "QueryRecordInt Error,",
                                  "QueryRecordInt Error,{name} col type is not int, col:{col}"};
static constexpr RecordQuery kInt64{
    VarType::Int64, "异常日志:QueryRecordInt64 Error,",
    "异常日志:QueryRecordInt64 Error,{name} col type is not int64, col:{col}"};
static constexpr RecordQuery kFloat{VarType::Float, "QueryRecordFloat Error,",
                                    "{name} col type is not float, col:{col}"};
static constexpr RecordQuery kDouble{VarType::Double, "QueryRecordDouble Error,",
                                     "{name} col type is not double, col:{col}"};
static constexpr RecordQuery kString{
    VarType::String, "QueryRecordString Error,",
    "QueryRecordString Error,{name} col type is not string, col:{col} real type:{type}", false};
static constexpr RecordQuery kObject{VarType::Object, "QueryRecordObject Error,",
                                     "{name} col type is not object, col:{col}", false};

// A wrong type is only logged, and the value goes back as it is. For a missing record, kInt logs
// "ContainsKey" and returns, while kString also logs "record is null".
Var GameObj::Cell(const RecordQuery& query, const std::string& name, int32_t row, int32_t col) const {
  auto complain = [&](const char* what) {
    LogManager::LogError(query.prefix, what, name, ",row is ", row, ",col is", col);
  };
  Var value;
  const GameRecord* record = Record(name);
  if (!record) {
    complain("ContainsKey");
    if (!query.stopsAtFailure) complain("record is null");
    return value;
  }
  if (!record->GetValue(row, col, value)) {
    complain("GetValue is");
    if (query.stopsAtFailure) return value;
  }
  // The text is chosen at run time, so fmt::runtime is needed to get past the compile-time check
  // of formats.
  if (value.nType != query.type)
    LogManager::LogError(fmt::format(fmt::runtime(query.wrongType), fmt::arg("name", name),
                                     fmt::arg("col", col), fmt::arg("type", value.nType)));
  return value;
}

bool GameObj::QueryRecordBool(const std::string& name, int32_t row, int32_t col) const {
  return Cell(kBool, name, row, col).GetBool();
}

uint8_t GameObj::QueryRecordByte(const std::string& name, int32_t row, int32_t col) const {
  return Cell(kByte, name, row, col).GetByte();
}

int16_t GameObj::QueryRecordWord(const std::string& name, int32_t row, int32_t col) const {
  return Cell(kWord, name, row, col).GetWord();
}

int32_t GameObj::QueryRecordInt(const std::string& name, int32_t row, int32_t col) const {
  return Cell(kInt, name, row, col).GetInt();
}

int64_t GameObj::QueryRecordInt64(const std::string& name, int32_t row, int32_t col) const {
  return Cell(kInt64, name, row, col).GetInt64();
}

float GameObj::QueryRecordFloat(const std::string& name, int32_t row, int32_t col) const {
  return Cell(kFloat, name, row, col).GetFloat();
}

double GameObj::QueryRecordDouble(const std::string& name, int32_t row, int32_t col) const {
  return Cell(kDouble, name, row, col).GetDouble();
}

// Has three outcomes. A cell of another type gives kAbsentText; one that couldn't be read, whose
// type is Unknown, gives the text of Var::zero; a string cell gives its own text, or again that of
// Var::zero if the text is absent.
Nullable<std::string> GameObj::QueryRecordString(const std::string& name, int32_t row, int32_t col) const {
  int32_t type = Cell(kString, name, row, col).nType;
  if (type != VarType::String && type != VarType::Unknown) return kAbsentText;
  // Type String means that Cell has just read this very cell, so record and row are used without
  // another check. Only the type was kept from the first read; the text comes from the row itself.
  const std::string& text = type == VarType::String ? Record(name)->rowSet[row]->TextAt(col) : kAbsentText;
  return IsAbsent(text) ? Var::zero.GetString() : text;
}

ObjID GameObj::QueryRecordObject(const std::string& name, int32_t row, int32_t col) const {
  return Cell(kObject, name, row, col).GetObject();
}

const std::vector<Own<VarList>>& GameObj::QueryRows(const std::string& name) const {
  // Static because the result is a reference, which has to outlive the call. All failed queries
  // share this one list.
  static const std::vector<Own<VarList>> none;
  if (const GameRecord* record = Record(name)) return record->GetRowSet();
  LogManager::LogError("QueryRows Error,ContainsKey ", name);
  LogManager::LogError("QueryRows Error,record is null ", name);
  return none;
}

VarList* GameObj::QueryRow(const std::string& name, int32_t row) const {
  const GameRecord* record = Record(name);
  if (!record) {
    LogManager::LogError("QueryRowByLuaTable Error,ContainsKey ", name, ",row is ", row);
    LogManager::LogError("QueryRowByLuaTable Error,record is null ", name, ",row is ", row);
    return nullptr;
  }
  // Only a row past the end is logged; a negative one gives null silently. With 4 rows, row 3 is
  // the last one found, row 4 gives a log entry and null, and row -1 just null.
  if (row >= record->GetRowCount())
    LogManager::LogError("QueryRowByLuaTable Error, row is overflow ", name, ",row is ", row);
  // The row still belongs to the record, so the pointer must not be used after the record's rows
  // are cleared.
  return row >= 0 && row < record->GetRowCount() ? record->rowSet[row].Get() : nullptr;
}

}  // namespace game
