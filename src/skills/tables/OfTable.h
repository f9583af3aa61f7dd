#pragma once

#include "config/Column.h"

namespace game {

// For Column::Or: a default that only the rows of a table have. In a row that a script makes, the field
// begins with 0, false or an empty text.
template <class Default>
Default OfTable(Default value) {
  return Column::Element() ? value : Default();
}
inline const char* OfTable(const char* value) {
  return Column::Element() ? value : "";
}

// For a list that is absent in a row that a script makes.
template <class List, class Source>
std::optional<List> ListOfTable(Source columns) {
  if (!Column::Element()) return std::nullopt;
  List list = columns;
  return list;
}

}  // namespace game
