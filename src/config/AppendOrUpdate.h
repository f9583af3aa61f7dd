#pragma once

#include "config/RowMap.h"

namespace game {

// For a list that a channel's version of the file may change: a row whose key has been read before updates
// that row, which keeps its place.
template <class Key, class Row>
void AppendOrUpdate(std::vector<Own<Row>>& list, RowMap<Key, Row>& read, const std::type_identity_t<Key>& key,
                    const Own<Row>& row) {
  if (!read.contains(key)) list.push_back(row);
  read.Store(key, row, Repeated::kUpdates);
}

}  // namespace game
