#include "app/helpers/StringParseUntil.h"

#include "engine/core/text/DelimitedText.h"

namespace game {

std::optional<tsl::ordered_map<std::string, int>> StringParseUntil::ParseStr2Dic(const std::string& text) {
  PATCHABLE(text);
  return ReadDelimited<std::optional<tsl::ordered_map<std::string, int>>>(text, ";:");
}

std::optional<tsl::ordered_map<int64_t, int>> StringParseUntil::ParseStr2LongDic(const std::string& text) {
  PATCHABLE(text);
  return ReadDelimited<std::optional<tsl::ordered_map<int64_t, int>>>(text, ";,");
}

std::optional<tsl::ordered_map<int, float>> StringParseUntil::ParseStr2IntDic(const std::string& text) {
  PATCHABLE(text);
  return ReadDelimited<std::optional<tsl::ordered_map<int, float>>>(text, ";,");
}

void StringParseUntil::ParseStr2Vec3(Vector3& pos, const std::string& text) {
  PATCHABLE(pos, text);
  pos = ReadDelimited<Vector3>(text, ";");
}

Vector3 StringParseUntil::ParseStr2Vec3(const std::string& text) {
  PATCHABLE(text);
  return ReadDelimited<Vector3>(text, ",");
}

Vector2 StringParseUntil::ParseStr2Vec2(const std::string& text) {
  PATCHABLE(text);
  return ReadDelimited<Vector2>(text, ",");
}

Color StringParseUntil::ParseStr2Color32(const std::string& text) {
  PATCHABLE(text);
  Color color = ReadDelimited<Color>(text, ",");
  color.a = 1;
  return color;
}

Color StringParseUntil::ParseStr2Color(const std::string& text, char flag) {
  PATCHABLE(text, flag);
  return ReadDelimited<Color>(text, {&flag, 1});
}

std::vector<std::string> StringParseUntil::ParseStr2List(const std::string& text, char flag) {
  PATCHABLE(text, flag);
  return ReadDelimited<std::vector<std::string>>(text, {&flag, 1});
}

std::vector<int64_t> StringParseUntil::ParseStr2LongList(const std::string& text, char flag) {
  PATCHABLE(text, flag);
  return ReadDelimited<std::vector<int64_t>>(text, {&flag, 1});
}

std::vector<int> StringParseUntil::ParseStr2IntList(const std::string& text, char flag) {
  PATCHABLE(text, flag);
  return ReadDelimited<std::vector<int>>(text, {&flag, 1});
}

std::vector<uint16_t> StringParseUntil::ParseStr2ushortList(const std::string& text, char flag) {
  PATCHABLE(text, flag);
  std::vector<int> numbers = ParseStr2IntList(text, flag);
  return {numbers.begin(), numbers.end()};
}

}  // namespace game
