#pragma once

#include <lua.hpp>

#include "engine/core/Value.h"
#include "engine/core/classes/ValueType.h"

namespace script {

// Moves values between the client and the stack of a script environment. An object lives while a script
// holds it, unless it belongs to the scene; other values cross as copies (but see ContainerView.h). A
// script's own tables and functions come as the Table or Function that stands for them.

void Push(lua_State* state, const engine::Value& value);
void Push(lua_State* state, engine::Object* object);  // nil for null
void Push(lua_State* state, const engine::Own<engine::Object>& object);
void Push(lua_State* state, const engine::ValueType& type, const void* value);  // no Object, no Owner

engine::Value Read(lua_State* state, int index);
// Makes a T in `storage`. Raises an Error when the value at `index` is none.
void Read(lua_State* state, int index, const engine::ValueType& type, void* storage);
// The object there: null when there is none, or when it is gone.
engine::Object* ReadObject(lua_State* state, int index);
std::string Describe(lua_State* state, int index);  // what is there, for an error's text

template <class T>
void PushAs(lua_State* state, const T& value) {
  if constexpr (std::is_same_v<T, bool>) {
    lua_pushboolean(state, value);
  } else if constexpr (std::is_integral_v<T>) {
    lua_pushinteger(state, lua_Integer(value));
  } else if constexpr (std::is_floating_point_v<T>) {
    lua_pushnumber(state, value);
  } else if constexpr (std::is_convertible_v<const T&, std::string_view> && !std::is_class_v<T>) {
    std::string_view text = value;  // a literal
    lua_pushlstring(state, text.data(), text.size());
  } else if constexpr (std::is_convertible_v<const T&, engine::Object*>) {
    Push(state, static_cast<engine::Object*>(value));
  } else {
    Push(state, engine::kValueType<T>, &value);
  }
}

template <class T>
T ReadAs(lua_State* state, int index) {
  if constexpr (std::is_same_v<T, bool>) {
    return lua_toboolean(state, index);
  } else if constexpr (std::is_same_v<T, engine::Value>) {
    return Read(state, index);
  } else {
    int isNumber = 0;
    if constexpr (std::is_integral_v<T>) {
      lua_Integer number = lua_tointegerx(state, index, &isNumber);
      if (isNumber) return T(number);
    } else if constexpr (std::is_floating_point_v<T>) {
      lua_Number number = lua_tonumberx(state, index, &isNumber);
      if (isNumber) return T(number);
    }
    return Read(state, index).As<T>();
  }
}

}  // namespace script
