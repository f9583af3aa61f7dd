/*
 * Turns a column's text into places, ways, ids and counts by passing it to the parsers of
 * StringParseUntil. Outside a table each function returns zeros or nothing before it calls a
 * parser.
 */
#include "config/ParsedColumns.h"

#include "app/helpers/StringParseUntil.h"

namespace game {

Vector3 PlaceIn(const Column& column, char separator) {
  Vector3 place(0);
  if (!Column::Element()) return place;
  if (separator == ',') return StringParseUntil::ParseStr2Vec3(column.As<std::string>());
  // Taken for every separator but the comma; this overload writes into place, which starts as
  // zeros.
  StringParseUntil::ParseStr2Vec3(place, column.As<std::string>());  // separated by ";"
  return place;
}

Vector3 PlaceOnGround(const Column& column) {
  if (!Column::Element()) return Vector3(0);
  Vector2 place = StringParseUntil::ParseStr2Vec2(column.As<std::string>());
  // The second number is z, not y: "1.5,-3" becomes (1.5, 0, -3).
  return {place.x, 0, place.y};
}

Nullable<std::vector<Vector3>> WayIn(const Column& column) {
  if (!Column::Element()) return {};
  std::vector<Vector3> way;
  auto text = column.As<std::string>();
  for (const DelimitedText& point : DelimitedText{text, ";"}.Parts())
    way.push_back(StringParseUntil::ParseStr2Vec3(std::string(point.text)));
  // Within a table the list is present even when it has no points.
  return way;
}

std::vector<int> NumbersIn(const Column& column) {
  if (!Column::Element()) return {};
  return StringParseUntil::ParseStr2IntList(column.As<std::string>(), ',');
}

std::vector<int64_t> IdsIn(const Column& column, char separator) {
  if (!Column::Element()) return {};
  return StringParseUntil::ParseStr2LongList(column.As<std::string>(), separator);
}

Nullable<tsl::ordered_map<int64_t, int>> CountsIn(const Column& column) {
  if (!Column::Element()) return {};
  return StringParseUntil::ParseStr2LongDic(column.As<std::string>());
}

}  // namespace game
