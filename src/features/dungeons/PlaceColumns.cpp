/*
 * Turns text columns into positions, and gives zero or null while there is no Column::Element() to
 * read from.
 */
#include "features/dungeons/PlaceColumns.h"

#include "app/helpers/StringParseUntil.h"

namespace game {

Vector3 PlaceIn(const Column& column) {
  return Column::Element() ? StringParseUntil::ParseStr2Vec3(column.As<std::string>()) : Vector3(0);
}

Vector3 PlaceOnGround(const Column& column) {
  if (!Column::Element()) return Vector3(0);
  Vector2 place = StringParseUntil::ParseStr2Vec2(column.As<std::string>());
  // The second number is z, not height: "1.5,-3" becomes (1.5, 0, -3).
  return {place.x, 0, place.y};
}

Nullable<std::vector<Vector3>> WayIn(const Column& column) {
  if (!Column::Element()) return {};
  std::vector<Vector3> way;
  // The parts point into `text`, so it must outlive the loop.
  auto text = column.As<std::string>();
  for (const DelimitedText& point : DelimitedText{text, ";"}.Parts())
    way.push_back(StringParseUntil::ParseStr2Vec3(std::string(point.text)));
  return way;
}

}  // namespace game
