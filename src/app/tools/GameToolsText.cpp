/*
 * Turns values into text and fills text patterns. The Format methods differ in where the pattern
 * comes from: FormatTextFromCSharp gets the pattern itself, while FormatLua and FormatLuaToSys get
 * a key and look the pattern up in TextData.
 */
#include <locale>

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/ValueConversion.h"
#include "engine/core/text/FillPattern.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"
#include "net/codec/SysUtil.h"

namespace game {

// In all scripts, unlike tolower.
static std::string Lowered(std::string_view text) {
  // Made once, on the first call. The platform must know this locale name, or the constructor
  // throws.
  static const std::locale kUnicode("C.UTF-8");
  std::string lowered;
  while (!text.empty()) AppendCharacter(lowered, std::tolower(wchar_t(TakeCharacter(text)), kUnicode));
  return lowered;
}

// Joins the texts in order with nothing between them, so "ab" and "cd" give "abcd".
std::string GameTools::StringBuilder(const ValueList& args) {
  PATCHABLE(args);
  sb.clear();
  for (const Value& value : args) {
    if (value.GetKind() == Value::Kind::Text) {
      sb += value.AsText();
    } else {
      sb += value.ToText();
    }
  }
  return sb;
}

std::string GameTools::StringParse(const Value& value) {
  PATCHABLE(value);
  return value.ToText();
}

// Only str is lowered, so with needToLower the arg must already be in lower case: "Role" starts
// with "ro", but not with "Ro".
bool GameTools::StartsWidth(const std::string& str, const std::string& arg, bool needToLower) {
  PATCHABLE(str, arg, needToLower);
  return needToLower ? Lowered(str).starts_with(arg) : str.starts_with(arg);
}

std::string GameTools::Vector3StringF2(const Vector3& v) {
  PATCHABLE(v);
  return fmt::format("{:.2f},{:.2f},{:.2f}", v.x, v.y, v.z);
}

std::string GameTools::GetMd5(const std::vector<uint8_t>& bytes) {
  PATCHABLE(bytes);
  return SysUtil::BytesToString(SysUtil::Md5(bytes));
}

std::string GameTools::FormatTextFromCSharp(const std::string& text, const ValueList& args) {
  PATCHABLE(text, args);
  return FillPattern(text, args);
}

std::string GameTools::FormatLua(const std::string& str, const std::string& parm) {
  PATCHABLE(str, parm);
  // One string carries all arguments, so "3,Wolf" fills two places, and an argument can't contain
  // a comma itself. The parts are views into parm, which outlives them here.
  std::vector<std::string_view> parts = Split(parm, ',');
  return FillPattern(TextData::GetText(str), ValueList(parts.begin(), parts.end()));
}

std::string GameTools::FormatLuaToSys(const std::string& str, const ValueList& args) {
  PATCHABLE(str, args);
  return FillPattern(TextData::GetSystemText(str), args);
}

}  // namespace game
