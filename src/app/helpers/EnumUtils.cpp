#include "app/helpers/EnumUtils.h"

#include "engine/core/classes/ClassInfo.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"

namespace game {

namespace {

std::span<const ConstantInfo> ConstantsOf(const std::string& type) {
  const ClassInfo* info = ClassInfo::Find(type);
  if (!info || info->constants.empty()) throw Error("{} is no enumeration", type);
  return info->constants;
}

bool IsSameText(const std::string& a, const std::string& b, StringComparison comparison) {
  bool ignoresCase = int(comparison) % 2 == 1;
  if (!ignoresCase) return a == b;
  return std::ranges::equal(a, b, [](char x, char y) { return tolower(uint8_t(x)) == tolower(uint8_t(y)); });
}

int64_t ParseMembers(const std::string& type, const std::string& str) {
  std::span<const ConstantInfo> constants = ConstantsOf(type);
  int64_t value = 0;
  for (std::string_view part : Split(str, ',')) {
    auto found = std::ranges::find(constants, Trimmed(part), &ConstantInfo::name);
    value |= found == constants.end() ? ParseText<int64_t>(Trimmed(part)) : found->value;
  }
  return value;
}

[[noreturn]] void ThrowNoSuchText(const std::string& type, const std::string& str) {
  throw Error("EnumUtils.GetEnum() - \"{}\" has no matching value in enum {}", str, type);
}

}  // namespace

std::string EnumUtils::GetString(const std::string& type, int64_t enumVal) {
  PATCHABLE(type, enumVal);
  std::span<const ConstantInfo> constants = ConstantsOf(type);
  auto found = std::ranges::find(constants, enumVal, &ConstantInfo::value);
  return found == constants.end() ? fmt::format("{}", enumVal) : std::string(found->name);
}

std::string EnumUtils::TextOf(const Enumeration& type, int64_t value) {
  const char* description = type.describe ? type.describe(value) : nullptr;
  return description ? description : GetString(type.name, value);
}

bool EnumUtils::TryGetEnum(const std::string& type, const std::string& str, StringComparison comparisonType,
                           int64_t& result) {
  PATCHABLE(type, str, comparisonType, result);
  std::optional<int64_t> found = Search({type}, str, comparisonType);
  result = found.value_or(0);
  return found.has_value();
}

bool EnumUtils::TryGetEnum(const std::string& type, const std::string& str, int64_t& outVal) {
  PATCHABLE(type, str, outVal);
  std::optional<int64_t> found = Search({type}, str, StringComparison::Ordinal);
  outVal = found.value_or(0);
  return found.has_value();
}

int64_t EnumUtils::GetEnum(const std::string& type, const std::string& str, StringComparison comparisonType) {
  PATCHABLE(type, str, comparisonType);
  int64_t value = 0;
  if (!TryGetEnum(type, str, comparisonType, value)) ThrowNoSuchText(type, str);
  return value;
}

std::optional<int64_t> EnumUtils::Search(const Enumeration& type, const std::string& str,
                                         StringComparison comparisonType) {
  if (auto known = s_enumCache.find(type.name); known != s_enumCache.end())
    if (auto cached = known->second.find(str); cached != known->second.end()) return cached->second;
  std::optional<int64_t> lowest;
  for (const ConstantInfo& constant : ConstantsOf(type.name))
    if (IsSameText(TextOf(type, constant.value), str, comparisonType))
      lowest = std::min(constant.value, lowest.value_or(constant.value));
  if (lowest) s_enumCache[type.name].emplace(str, *lowest);
  return lowest;
}

int64_t EnumUtils::Require(const Enumeration& type, const std::string& str, StringComparison comparisonType) {
  if (std::optional<int64_t> found = Search(type, str, comparisonType)) return *found;
  ThrowNoSuchText(type.name, str);
}

int64_t EnumUtils::Parse(const std::string& type, const std::string& str) {
  PATCHABLE(type, str);
  return ParseMembers(type, str);
}

int64_t EnumUtils::SafeParse(const std::string& type, const std::string& str) {
  PATCHABLE(type, str);
  try {
    return ParseMembers(type, str);
  } catch (const Error&) {
    return 0;
  }
}

bool EnumUtils::TryCast(const std::string& type, const Value& inVal, int64_t& outVal) {
  PATCHABLE(type, inVal, outVal);
  bool isNumber = inVal.GetKind() == Value::Kind::Int;  // as which a member of any enumeration travels
  outVal = isNumber ? inVal.AsInt() : 0;
  return isNumber;
}

int EnumUtils::Length(const std::string& type) {
  PATCHABLE(type);
  return int(ConstantsOf(type).size());
}

int EnumEx::ToInt(int e) {
  PATCHABLE(e);
  return e;
}

}  // namespace game
