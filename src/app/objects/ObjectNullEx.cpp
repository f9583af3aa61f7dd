/*
 * Tests a script value in one class and a bare pointer in the other.
 */
#include "app/objects/ObjectNullEx.h"

namespace game {

bool ObjectNullEx::IsNull(const Value& obj) {
  PATCHABLE(obj);
  return obj.IsNothing();
}

bool ObjectNullExtention::IsNull(const Object* o) {
  PATCHABLE(o);
  return !o;
}

}  // namespace game
