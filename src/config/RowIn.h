#pragma once

#include "app/objects/ObjectIn.h"

namespace game {

// The same for who keeps the object.
template <class Row>
HIDDEN Own<Row> RowIn(const Value& value) {
  return ShareOwnership(ObjectIn<Row>(value));
}

}  // namespace game
