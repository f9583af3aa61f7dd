#pragma once

#include "engine/core/Value.h"

namespace game {

// The row in a value; null when it holds anything else.
template <class Row>
HIDDEN Own<Row> RowIn(const Value& value) {
  bool fits = value.GetKind() == Value::Kind::Object && dynamic_cast<Row*>(value.AsObject().Get());
  return fits ? value.As<Own<Row>>() : nullptr;
}

}  // namespace game
