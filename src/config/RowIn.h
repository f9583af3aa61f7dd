#pragma once

#include "app/objects/ObjectIn.h"

namespace game {

// What ObjectIn finds, for who keeps it.
template <class Row>
HIDDEN Own<Row> RowIn(const Value& value) {
  return ShareOwnership(ObjectIn<Row>(value));
}

}  // namespace game
