/*
 * Both classes answer through Value::IsNothing(), so they agree on what counts as null.
 */
#include "app/ObjectNullEx.h"

namespace game {

bool ObjectNullEx::IsNull(const Value& obj) {
  return obj.IsNothing();
}

bool ObjectNullExtention::IsNull(const Value& o) {
  return o.IsNothing();
}

}  // namespace game
