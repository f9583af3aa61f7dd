/*
 * Stores an object's identity and its properties, and lists the names of its properties and
 * records. UpdateProperty writes values, and the reading methods all go through Find, the typed
 * ones by way of Expect, which logs a type mismatch but still hands over the value. A missing
 * property is no error for the typed getters: they quietly return zero, false or the empty value.
 * Code that must tell a missing property from a zero has to ask FindProp or GetPropType.
 */
#include "session/mirror/GameObj.h"

#include "app/log/LogManager.h"
#include "engine/core/Absent.h"
#include "net/values/VarList.h"
#include "net/values/VarType.h"
#include "session/mirror/GameRecord.h"

namespace game {

// Defined here, where GameRecord is a complete type; the header only declares it, and the record
// set owns such objects.
GameObj::GameObj() = default;
GameObj::~GameObj() = default;

const std::string& GameObj::Ident() const {
  return GetIdent();
}

const std::string& GameObj::GetIdent() const {
  return mIdent;
}

void GameObj::SetIdent(const std::string& value) {
  if (!value.empty()) mIdent = value;
}

ObjID GameObj::GetObjId() const {
  return objId;
}

void GameObj::SetObjId(const ObjID& id) {
  objId = id;
}

uint32_t GameObj::GetHash() const {
  return mHash;
}

void GameObj::SetHash(uint32_t value) {
  mHash = value;
}

bool GameObj::UpdateProperty(const std::string& name, const Var& val) {
  if (IsAbsent(name)) {
    LogManager::LogError("Error,GameObject.UpdateProperty Exception:", "there is no name");
    return false;
  }
  // Creates the property or overwrites it where it stands, so the order of the names stays that of
  // their first arrival. The new value may have another type than the old.
  mPropSet[name].propValue = val;
  return true;
}

bool GameObj::FindProp(const std::string& name) const {
  if (name.empty()) {
    LogManager::LogWarning("Error:GameObject.FindProp name para is emtpy");
    return false;
  }
  if (Find(name)) return true;
  LogManager::LogWarning("Error:GameObject.FindProp does not exist record:", name);
  return false;
}

// Unlike FindProp, logs nothing when the name is empty or missing.
int32_t GameObj::GetPropType(const std::string& name) const {
  const Var* value = name.empty() ? nullptr : Find(name);
  return value ? value->nType : VarType::Unknown;
}

Var GameObj::QueryProp(const std::string& name) const {
  if (name.empty()) LogManager::LogError("Prop name is null!");
  const Var* value = name.empty() ? nullptr : Find(name);
  return value ? *value : Var::zero;
}

Var GameObj::Item(const std::string& propname) const {
  // Only a missing property is reported here; an empty name is left to QueryProp, which logs it,
  // so neither case is logged twice.
  if (!propname.empty() && !Find(propname)) LogManager::LogError(propname, " is not found");
  return QueryProp(propname);
}

// The pointer leads into the map's storage, a vector that may move when a property is added. Use
// it at once and don't keep it across an UpdateProperty.
const Var* GameObj::Find(const std::string& propname) const {
  auto found = mPropSet.find(propname);
  return found == mPropSet.end() ? nullptr : &found->second.propValue;
}

const Var* GameObj::Expect(const std::string& propname, int32_t type, const char* query,
                           const char* wanted) const {
  const Var* value = Find(propname);
  // The value is returned in spite of the complaint; the caller's getter decides what comes of it.
  if (value && value->nType != type)
    LogManager::LogError(query, " property ", propname, " , type not ", wanted);
  return value;
}

bool GameObj::QueryPropBool(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::Bool, "QueryPropBool", "bool");
  return value && value->GetBool();
}

// Asks for an Int, since small integers are held as one, and keeps the low 8 bits: 300 reads as
// 44.
uint8_t GameObj::QueryPropByte(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::Int, "QueryPropByte", "int");
  return value ? uint8_t(value->GetInt()) : 0;
}

int16_t GameObj::QueryPropWord(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::Int, "QueryPropWord", "int");
  if (!value) return 0;
  // An Int is cut to 16 bits, so 40000 reads as -25536. A value of another type has been logged by
  // now and goes through GetWord.
  return value->nType == VarType::Int ? int16_t(value->GetInt()) : value->GetWord();
}

int32_t GameObj::QueryPropInt(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::Int, "QueryPropInt", "int");
  return value ? value->GetInt() : 0;
}

int64_t GameObj::QueryPropInt64(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::Int64, "QueryPropInt64", "int64");
  return value ? value->GetInt64() : 0;
}

float GameObj::QueryPropFloat(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::Float, "QueryPropFloat", "float");
  return value ? value->GetFloat() : 0;
}

double GameObj::QueryPropDouble(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::Double, "QueryPropDouble", "double");
  return value ? value->GetDouble() : 0;
}

Nullable<std::string> GameObj::QueryPropString(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::String, "QueryPropString", "string");
  return value ? value->GetString() : Var::zero.GetString();
}

ObjID GameObj::QueryPropObject(const std::string& strPropName) const {
  const Var* value = Expect(strPropName, VarType::Object, "QueryPropObject", "object");
  return value ? value->GetObject() : ObjID::zero;
}

// Serves both maps, whose entries differ in type but share the name as key. Names are added behind
// whatever `result` already holds.
static void AppendNames(const auto& set, VarList& result) {
  for (const auto& [name, entry] : set)
    if (!name.empty()) result.AddString(name);
}

void GameObj::GetPropList(const VarList*, VarList& result) const {
  AppendNames(mPropSet, result);
}

void GameObj::GetRecordList(const VarList*, VarList& result) const {
  AppendNames(mRecordSet, result);
}

// Only the rows go. The records stay in the set and the properties keep their values, so a holder
// of the removed object can still read those. No null check is needed for records that came
// through AddRecord2Set, which refuses null.
void GameObj::onRemoveObject() {
  for (const auto& [name, record] : mRecordSet) record->ClearRow();
}

}  // namespace game
