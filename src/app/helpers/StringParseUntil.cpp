#include "app/helpers/StringParseUntil.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"

namespace game {

namespace {

using Texts = std::vector<std::string>;

// None of an empty text.
Texts PartsOf(const std::string& text, char separator) {
  return ReadDelimited<Texts>(text, {&separator, 1});
}

template <class Key, class Value>
std::optional<tsl::ordered_map<Key, Value>> ReadTable(const std::string& text, char separator, auto parseKey,
                                                      auto parseValue) {
  if (text.empty()) return std::nullopt;
  tsl::ordered_map<Key, Value> table;
  for (const std::string& entry : PartsOf(text, ';')) {
    Texts parts = PartsOf(entry, separator);
    if (parts.size() < 2) continue;
    Key key = parseKey(parts[0]);
    table[key] = parseValue(parts[1]);
  }
  return table;
}

// Nothing when the text has too few parts.
template <class Vector>
std::optional<Vector> ReadVector(const std::string& text, char separator) {
  Texts parts = PartsOf(text, separator);
  if (parts.size() < size_t(Vector::length())) return std::nullopt;
  Vector vector;
  for (int i = 0; i < Vector::length(); ++i) vector[i] = GameTools::FloatParse(parts[i]);
  return vector;
}

Color ReadColor(const std::string& text, char separator, Color otherwise) {
  std::optional<Vector3> parts = ReadVector<Vector3>(text, separator);
  return parts ? Color{parts->r / 255, parts->g / 255, parts->b / 255, 1} : otherwise;
}

}  // namespace

std::optional<tsl::ordered_map<std::string, int>> StringParseUntil::ParseStr2Dic(const std::string& text) {
  PATCHABLE(text);
  return ReadTable<std::string, int>(text, ':', std::identity(), GameTools::IntParse);
}

std::optional<tsl::ordered_map<int64_t, int>> StringParseUntil::ParseStr2LongDic(const std::string& text) {
  PATCHABLE(text);
  return ReadTable<int64_t, int>(text, ',', GameTools::LongParse, GameTools::IntParse);
}

std::optional<tsl::ordered_map<int, float>> StringParseUntil::ParseStr2IntDic(const std::string& text) {
  PATCHABLE(text);
  return ReadTable<int, float>(text, ',', GameTools::IntParse, GameTools::FloatParse);
}

void StringParseUntil::ParseStr2Vec3(Vector3& pos, const std::string& text) {
  PATCHABLE(pos, text);
  pos = ReadVector<Vector3>(text, ';').value_or(Vector3(0));
}

Vector3 StringParseUntil::ParseStr2Vec3(const std::string& text) {
  PATCHABLE(text);
  return ReadVector<Vector3>(text, ',').value_or(Vector3(0));
}

Vector2 StringParseUntil::ParseStr2Vec2(const std::string& text) {
  PATCHABLE(text);
  return ReadVector<Vector2>(text, ',').value_or(Vector2(0));
}

Color StringParseUntil::ParseStr2Color32(const std::string& text) {
  PATCHABLE(text);
  return ReadColor(text, ',', {0, 0, 0, 1});
}

Color StringParseUntil::ParseStr2Color(const std::string& text, char flag) {
  PATCHABLE(text, flag);
  return ReadColor(text, flag, {0, 0, 0, 0});
}

std::vector<std::string> StringParseUntil::ParseStr2List(const std::string& text, char flag) {
  PATCHABLE(text, flag);
  return PartsOf(text, flag);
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
  return ReadDelimited<std::vector<uint16_t>>(text, {&flag, 1});
}

}  // namespace game
