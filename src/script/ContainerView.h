#pragma once

#include <lua.hpp>

#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/ValueType.h"

namespace script {

// Scripts get a list, map or set that lies in a field as a view. A view keeps the way to its container rather
// than the address: a field of an object or class, or a key in another view. So it follows every change, and
// notices when the container is gone.

// Whether values of the type are shown as views.
inline bool IsViewed(const engine::ValueType& type) {
  return (type.present ? *type.present : type).container;
}
bool IsView(lua_State* state, int index);
engine::Value ContentsOfView(lua_State* state, int index);  // a copy
void ReplaceContentsOfView(lua_State* state, int index, const engine::Value& contents);

// `owner` is the index of the field's object, and means nothing for a class-wide field.
void PushViewOfField(lua_State* state, int owner, const engine::FieldInfo& field, void* place);
// Sets the field to what lies at `value`. A view of it goes on with the old contents, as a table would.
void AssignViewedField(lua_State* state, int owner, const engine::FieldInfo& field, void* place, int value);

// Before a script replaces the value at `place`: what this owns ends later, as the client's code may be at
// work with it.
void KeepForNow(lua_State* state, const engine::ValueType& type, const void* place);

// For an operation that has returned a reference: pushes a view when that leads to a field of its class, or
// to what its arguments, taken as keys, lead to from there. `self` as in Call; its object is at index 1.
bool PushViewOfResult(lua_State* state, const engine::ClassInfo& owner,
                      const engine::OperationInfo& operation, const engine::Call& call);

}  // namespace script
