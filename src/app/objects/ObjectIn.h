#pragma once

#include "engine/core/Value.h"

namespace game {

// The object in a value; null when it holds anything else.
template <class T>
HIDDEN T* ObjectIn(const Value& value) {
  return value.GetKind() == Value::Kind::Object ? dynamic_cast<T*>(value.AsObject().Get()) : nullptr;
}

}  // namespace game
