#pragma once

#include <memory>
#include <vector>

#include "engine/core/Object.h"

namespace game {

// A list of rows that others hold beside its table, and hear of what scripts add to it; null for none.
template <class Row>
using SharedRows = std::shared_ptr<std::vector<Own<Row>>>;

// The list under a key of a map; null when there is none.
template <class Map, class Key>
const typename Map::mapped_type& SharedList(const Map& map, const Key& key) {
  static const typename Map::mapped_type kNone;
  auto found = map.find(key);
  return found == map.end() ? kNone : found->second;
}
template <class Map, class Key>
auto& MakeSharedList(Map& map, const Key& key) {
  auto& list = map[key];
  if (!list) list = std::make_shared<typename Map::mapped_type::element_type>();
  return *list;
}

}  // namespace game
