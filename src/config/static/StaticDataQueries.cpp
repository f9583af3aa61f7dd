/*
 * Answers queries on the packages in mStaticData: a package's property names, one row, the sum of
 * several rows or the difference of two. The queries that return values find their rows by package
 * and id, then write through PropertyLists, which gives the caller two fresh lists before a lookup
 * can fail. Nothing here loads a package, so one that isn't there yet counts as missing.
 */
#include "app/log/LogManager.h"
#include "app/tools/ParseNumber.h"
#include "config/static/StaticData.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "net/values/VarType.h"

namespace game {

namespace {

// Null for a missing package and a missing row alike. The pointer leads into the package's own
// table, so it mustn't be kept beyond the query.
const StaticDataInfo::Row* FindRow(int kind, const std::string& id) {
  const Own<StaticDataInfo>* package = Lookup(StaticData::mStaticData, kind);
  return package ? Lookup((*package)->mStaticTable, id) : nullptr;
}

// A missing row or property yields the shared zero, so Difference needs no null check.
const Var& FindValue(const StaticDataInfo::Row* row, const std::string& name) {
  const Var* value = row ? Lookup(*row, name) : nullptr;
  return value ? *value : Var::zero;
}

// Names and values side by side.
class PropertyLists {
 public:
  // Replaces whatever the caller's handles held. The members are references to those handles, so
  // this object must not outlive the call.
  PropertyLists(Own<VarList>& names, Own<VarList>& values) : mNames(names), mValues(values) {
    names = VarList::GetVarList();
    values = VarList::GetVarList();
  }
  // False for a type that no table has: a script has put it there.
  bool Add(const std::string& name, const Var& value) {
    // Checked before either list grows, so a refused value can't leave a name without its value.
    if (!IsOneOf(value.Type(), {VarType::Bool, VarType::Int, VarType::Int64, VarType::Float, VarType::Double,
                                VarType::String})) {
      LogManager::LogError("StaticData GetOneRowDataWithType SysUtils.VarType Error!");
      return false;
    }
    mNames->AddString(name);
    mValues->m_Values.push_back(value);
    return true;
  }

 private:
  Own<VarList>& mNames;
  Own<VarList>& mValues;
};

// A Bool takes the default branch and never counts as zero: of Hp=0, Open=false and Attack=5, the
// short listing keeps Open and Attack.
bool IsZeroOrEmpty(const Var& value) {
  switch (value.Type()) {
    case VarType::Int:
    case VarType::Int64:
      return value.GetInt64() == 0;
    case VarType::Float:
      return value.GetFloat() == 0;
    case VarType::Double:
      return value.GetDouble() == 0;
    case VarType::String:
      return value.GetString().empty();
    default:
      return false;
  }
}

bool ListRow(const StaticDataInfo::Row* row, Own<VarList>& names, Own<VarList>& values, auto isWanted) {
  // Comes before the test of `row`, so the caller has two lists to give back even when there is no
  // row.
  PropertyLists lists(names, values);
  // An unwanted property counts as a success and is skipped. A refused one ends the walk with
  // false, and the lists keep what was added before it. A row without properties gives true and
  // empty lists.
  return row && std::ranges::all_of(*row, [&](const auto& property) {
           return !isWanted(property.second) || lists.Add(property.first, property.second);
         });
}

// A value less another of its type, which may be missing.
Var Difference(const Var& value, const Var& other) {
  // Strings are subtracted as whole numbers and written back as text: "12" less "5" gives "7".
  auto number = [](const Var& text) { return ParseNumber<int>(text.GetString()); };
  Var difference;
  // The first value's type picks the getter for both. Bools have no case here, as
  // GetPackageDifferenceWithType leaves them out beforehand.
  switch (value.Type()) {
    case VarType::Int:
      difference.SetInt(value.GetInt() - other.GetInt());
      break;
    case VarType::Int64:
      difference.SetInt64(value.GetInt64() - other.GetInt64());
      break;
    case VarType::Float:
      difference.SetFloat(value.GetFloat() - other.GetFloat());
      break;
    case VarType::Double:
      difference.SetDouble(value.GetDouble() - other.GetDouble());
      break;
    case VarType::String:
      difference.SetString(std::to_string(number(value) - number(other)));
      break;
  }
  return difference;
}

}  // namespace

std::optional<std::vector<std::string>> StaticData::GetAllPropNameList(int iClassType) {
  PATCHABLE(iClassType);
  auto package = mStaticData.find(iClassType);
  // Tells a missing package from one without properties, which gives an empty list.
  if (package == mStaticData.end()) return std::nullopt;
  std::vector<std::string> names;
  // The names come in the order in which the package lists them; the index numbers themselves
  // aren't used.
  for (const auto& [name, index] : package->second->mStaticIndex) names.push_back(name);
  return names;
}

bool StaticData::GetOneRowDataWithType(int iClassType, const std::string& strConfigID,
                                       Own<VarList>& propNameList, Own<VarList>& propValueList) {
  PATCHABLE(iClassType, strConfigID, propNameList, propValueList);
  return ListRow(FindRow(iClassType, strConfigID), propNameList, propValueList,
                 [](const Var& value) { return !IsZeroOrEmpty(value); });
}

bool StaticData::GetOneRowDataWithTypeByAllProp(int iClassType, const std::string& strConfigID,
                                                Own<VarList>& propNameList, Own<VarList>& propValueList) {
  PATCHABLE(iClassType, strConfigID, propNameList, propValueList);
  return ListRow(FindRow(iClassType, strConfigID), propNameList, propValueList,
                 [](const Var&) { return true; });
}

bool StaticData::GetStaticDataSummation(int iClassType, const VarList& packList, Own<VarList>& propNameList,
                                        Own<VarList>& propValueList) {
  PATCHABLE(iClassType, packList, propNameList, propValueList);
  PropertyLists result(propNameList, propValueList);
  // Keeps the order in which the properties first appear. Rows with Hp=10, Mp=5 and Hp=3 give
  // Hp=13, Mp=5. An id without a row is skipped, an id given twice counts twice, and a sum of 0 is
  // listed too.
  tsl::ordered_map<std::string, int> sums;
  for (int i = 0; i < packList.GetCount(); ++i)
    if (const StaticDataInfo::Row* row = FindRow(iClassType, packList.GetString(i)))
      for (const auto& [name, value] : *row)
        if (value.Type() == VarType::Int) sums[name] += value.GetInt();
  for (const auto& [name, sum] : sums) result.Add(name, Var(VarType::Int, sum));
  return true;
}

bool StaticData::GetPackageDifferenceWithType(int iClassType, const std::string& strConfigID_1,
                                              const std::string& strConfigID_2, Own<VarList>& propNameList,
                                              Own<VarList>& propValueList) {
  PATCHABLE(iClassType, strConfigID_1, strConfigID_2, propNameList, propValueList);
  PropertyLists result(propNameList, propValueList);
  const StaticDataInfo::Row* row = FindRow(iClassType, strConfigID_1);
  const StaticDataInfo::Row* other = FindRow(iClassType, strConfigID_2);
  if (!row) return false;
  // Only the first row is walked: Hp=10 less a row with Hp=4 and Def=2 gives Hp=6 and nothing for
  // Def. Equal values are listed with a difference of 0, and a missing second row isn't a failure.
  for (const auto& [name, value] : *row)
    if (value.Type() != VarType::Bool && !result.Add(name, Difference(value, FindValue(other, name))))
      return false;
  return true;
}

}  // namespace game
