/*
 * Turns delimited configuration texts into maps, lists, vectors and colours. The public methods
 * choose only separators, element types and fallbacks; the templates above them do the splitting
 * and call a converter for each part. Maps return nothing for an empty text, lists return an empty
 * list, and vectors and colours fall back to a fixed value when parts are missing.
 */
#include "app/StringParseUntil.h"

#include "app/GameTools.h"
#include "engine/core/Text.h"

namespace game {

namespace {

// The four converters share one shape, so the templates can take them as function pointers and
// deduce the element types from them. They copy the part because it is only a view into the text.
std::string ToString(std::string_view part) {
  return std::string(part);
}
int ToInt(std::string_view part) {
  return GameTools::IntParse(std::string(part));
}
int64_t ToLong(std::string_view part) {
  return GameTools::LongParse(std::string(part));
}
float ToFloat(std::string_view part) {
  return GameTools::FloatParse(std::string(part));
}

// Entries are parted by ';', key and value by the separator. An entry with fewer than two parts is
// skipped, and parts after the second are ignored. With ',' the text "3,5;4,6;3,9" gives 3 to 9
// and 4 to 6: the last value wins, but the key keeps its first place.
template <class K, class V>
std::optional<tsl::ordered_map<K, V>> ParseMap(const std::string& text, char separator,
                                               K (*key)(std::string_view), V (*value)(std::string_view)) {
  if (text.empty()) return std::nullopt;
  tsl::ordered_map<K, V> map;
  for (std::string_view entry : Split(text, ';')) {
    std::vector<std::string_view> parts = Split(entry, separator);
    if (parts.size() >= 2) map[key(parts[0])] = value(parts[1]);
  }
  return map;
}

// Order and duplicates are kept: "7,7,2" gives three elements.
template <class T>
std::vector<T> ParseList(const std::string& text, char separator, T (*element)(std::string_view)) {
  std::vector<T> list;
  if (text.empty()) return list;
  for (std::string_view part : Split(text, separator)) list.push_back(element(part));
  return list;
}

// The first numbers of the text; nothing when it has fewer parts.
template <int count>
std::optional<glm::vec<count, float>> ParseVector(const std::string& text, char separator) {
  // With count 3, "1,2" gives nothing, while "1,2,3,4" gives (1, 2, 3) and drops the 4.
  std::vector<std::string_view> parts = Split(text, separator);
  if (parts.size() < count) return std::nullopt;
  glm::vec<count, float> vector;
  for (int i = 0; i < count; ++i) vector[i] = ToFloat(parts[i]);
  return vector;
}

// Channels are written from 0 to 255 and divided down: "255,51,0" gives (1, 0.2, 0). Alpha is
// fixed at 1 and a fourth part is ignored; nothing clamps larger numbers.
Color ParseColor(const std::string& text, char separator, const Color& otherwise) {
  std::optional<Vector3> color = ParseVector<3>(text, separator);
  return color ? Color{color->r / 255, color->g / 255, color->b / 255, 1} : otherwise;
}

}  // namespace

// Pairs are written with ':', as in "a:1;b:2", unlike the two maps below, which use ','.
std::optional<tsl::ordered_map<std::string, int>> StringParseUntil::ParseStr2Dic(const std::string& text) {
  return ParseMap(text, ':', ToString, ToInt);
}

std::optional<tsl::ordered_map<int64_t, int>> StringParseUntil::ParseStr2LongDic(const std::string& text) {
  return ParseMap(text, ',', ToLong, ToInt);
}

// The keys are int but the values float: "10,1.5" gives 10 to 1.5.
std::optional<tsl::ordered_map<int, float>> StringParseUntil::ParseStr2IntDic(const std::string& text) {
  return ParseMap(text, ',', ToInt, ToFloat);
}

// Splits by ';', whereas the overload that returns a vector splits by ','. A text for one gives
// zero in the other. With too few parts pos is overwritten with zero.
void StringParseUntil::ParseStr2Vec3(Vector3& pos, const std::string& text) {
  pos = ParseVector<3>(text, ';').value_or(Vector3(0));
}

Vector3 StringParseUntil::ParseStr2Vec3(const std::string& text) {
  return ParseVector<3>(text, ',').value_or(Vector3(0));
}

Vector2 StringParseUntil::ParseStr2Vec2(const std::string& text) {
  return ParseVector<2>(text, ',').value_or(Vector2(0));
}

// A text with too few parts gives opaque black; ParseStr2Color() gives transparent black instead.
Color StringParseUntil::ParseStr2Color32(const std::string& text) {
  return ParseColor(text, ',', {0, 0, 0, 1});
}

Color StringParseUntil::ParseStr2Color(const std::string& text, char flag) {
  return ParseColor(text, flag, {0, 0, 0, 0});
}

std::vector<std::string> StringParseUntil::ParseStr2List(const std::string& text, char flag) {
  return ParseList(text, flag, ToString);
}

std::vector<int64_t> StringParseUntil::ParseStr2LongList(const std::string& text, char flag) {
  return ParseList(text, flag, ToLong);
}

std::vector<int> StringParseUntil::ParseStr2IntList(const std::string& text, char flag) {
  return ParseList(text, flag, ToInt);
}

std::vector<uint16_t> StringParseUntil::ParseStr2ushortList(const std::string& text, char flag) {
  // The type is named because a lambda doesn't let the template deduce it. The cast keeps the low
  // 16 bits, so 65537 becomes 1.
  return ParseList<uint16_t>(text, flag, [](std::string_view part) { return uint16_t(ToInt(part)); });
}

}  // namespace game
