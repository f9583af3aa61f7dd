/*
 * Carries values across the border between client types and Lua, both ways. Going out, a Value or
 * a piece of typed storage is sorted by kind: plain values become Lua's own, lists and maps become
 * fresh tables, structs become boxes in userdata. Objects first go through the environment's
 * object cache, and a box, or a closure around one, is built only on a miss. Coming in, the Lua
 * type picks the conversion, and a box gives back what it holds. A box may own its object or just
 * point at it, and a later push of the same object can turn the second into the first.
 */
#include "script/Stack.h"

#include "engine/core/Absent.h"
#include "engine/core/classes/Callable.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/Implementation.h"
#include "engine/core/text/Unicode.h"
#include "engine/scene/SceneObject.h"
#include "script/Box.h"
#include "script/ClassTables.h"
#include "script/ContainerView.h"
#include "script/Environment.h"
#include "script/Function.h"
#include "script/Guarded.h"
#include "script/Table.h"

namespace script {

using engine::ClassInfo;
using engine::Error;
using engine::Object;
using engine::Own;
using engine::Value;
using engine::ValueList;
using engine::ValueMap;
using engine::ValueType;
using Kind = engine::ValueType::Kind;

namespace {

// A value of a type without a description; scripts can only hand it on.
const ClassInfo kOpaque{.name = "value", .value = &engine::kValueType<Value>};

// A client's callback: a function of the script that holds it in its upvalue.
int CallClient(lua_State* state) {
  return Guarded(state, [state] {
    // Null once the object has ended, since the script may keep the function longer than the
    // client keeps the callback.
    auto* callable = static_cast<engine::Callable*>(ReadObject(state, lua_upvalueindex(1)));
    if (!callable) throw Error("the callback is gone");
    ValueList arguments(lua_gettop(state));
    for (size_t i = 0; i < arguments.size(); ++i) arguments[i] = Read(state, int(i) + 1);
    Push(state, callable->Call(arguments));
    return 1;
  });
}

// A struct gets a box of its own class only if that class is described and can be copied.
// Otherwise the whole Value is boxed as opaque, which Read can still hand back to the client.
void PushStruct(lua_State* state, const Value& value) {
  const Value::Struct& data = value.AsStruct();
  const ClassInfo* info = ClassInfo::FindExactly(*data.type);
  if (info && info->value && info->value->copy) {
    PushValueBox(state, *info, data.data.get());
  } else {
    PushValueBox(state, kOpaque, &value);
  }
}

void PushList(lua_State* state, const ValueList& list) {
  // Every level of nesting leaves its table on the stack while its elements are pushed, so deep
  // lists would outgrow the slots Lua grants by default.
  luaL_checkstack(state, 4, "lists within lists");
  lua_createtable(state, int(list.size()), 0);
  for (size_t i = 0; i < list.size(); ++i) {
    Push(state, list[i]);
    // Lua counts from 1, so list[0] lands at 1. An element of Nothing stores nil and leaves a
    // hole: of three elements with the second Nothing, only 1 and 3 are set.
    lua_rawseti(state, -2, lua_Integer(i) + 1);
  }
}

void PushMap(lua_State* state, const ValueMap& map) {
  luaL_checkstack(state, 4, "maps within maps");
  lua_createtable(state, 0, int(map.size()));
  for (const auto& [key, value] : map) {
    if (key.IsNothing() || !(key == key)) continue;  // no table takes nil or NaN as a key
    Push(state, key);
    Push(state, value);
    // Takes key and value off again, so the table is back on top for the next pair. A value of
    // Nothing leaves its key out of the table.
    lua_rawset(state, -3);
  }
}

// The braces are evaluated in order, so an owner taken for the third field already counts when the
// fourth asks for owners. That last flag is thus set only for an object that nobody owns yet, such
// as one still in its constructor.
void PushObjectBox(lua_State* state, Object& object, bool owned) {
  // Before the allocation, at which a finaliser may give up the object's last owner.
  ObjectBox held{{&Box::kMark, &DescriptionOf(object)},
                 &object,
                 Own<Object>(owned ? &object : nullptr),
                 !object.HasOwners()};
  auto* box = new (lua_newuserdata(state, sizeof(ObjectBox))) ObjectBox(std::move(held));
  // Goes on only after the box is built in Lua's memory, so that nothing working through the
  // metatable meets raw bytes. It depends on ownership, which is why PushKnown sets it anew when
  // the box gains an owner.
  PushMetatable(state, *box->info, owned);
  lua_setmetatable(state, -2);
}

// Scene objects and components end under their holders; so does what nobody owns.
bool IsKeptByScripts(Object& object) {
  // An owner taken on an object without any would be its only one, and giving it up would end an
  // object that someone else still uses.
  return object.HasOwners() && !dynamic_cast<engine::Component*>(&object) &&
         !dynamic_cast<engine::SceneObject*>(&object);
}

// Pushes what stands for the object already, if anything does. The cache is on top.
bool PushKnown(lua_State* state, Object& object, bool owned) {
  int kind = lua_rawgetp(state, -1, &object);
  // A callback stands in the cache as its closure; the box is the closure's upvalue and now lies
  // above it.
  if (kind == LUA_TFUNCTION) lua_getupvalue(state, -1, 1);
  auto* box = static_cast<ObjectBox*>(lua_touserdata(state, -1));
  bool known = box && box->object.Get() == &object;  // not one that has ended in the same place
  // A box without an owner gains one when the caller shares ownership, or when it was made before
  // the object had owners and the object has some by now.
  bool owns = known && !box->owner && (owned || (box->madeEarly && IsKeptByScripts(object)));
  if (owns) box->owner = Own<Object>(&object);
  // A base class's constructor has shown the object as one of that class.
  const ClassInfo* info = known && box->madeEarly ? &DescriptionOf(object) : nullptr;
  if (owns || (info && info != box->info)) {
    if (info) box->info = info;
    PushMetatable(state, *box->info, bool(box->owner));
    lua_setmetatable(state, -2);
  }
  // Leaves just the known value above the cache, or the cache alone. A known function loses its
  // upvalue (1 + 0), a known userdata nothing (0 + 0), a missing entry its nil (0 + 1), a stale
  // function both slots (1 + 1).
  lua_pop(state, (kind == LUA_TFUNCTION) + !known);
  return known;
}

// Always the same userdata or function for an object, so that scripts can compare it and use it as a key.
void PushObject(lua_State* state, Object* object, bool owned) {
  if (!object) return lua_pushnil(state);
  lua_rawgeti(state, LUA_REGISTRYINDEX, Environment::Of(state).ObjectCache());
  if (!PushKnown(state, *object, owned)) {
    auto* implemented = dynamic_cast<engine::Implemented*>(object);
    // An object implemented by a script is shown as that script's own table or function, not as a
    // box around the client's side of it.
    Object* source = implemented ? &implemented->script->Implementer() : object;
    if (auto* reference = dynamic_cast<Reference*>(source)) {  // the script's own table or function
      // A reference means something only in the Lua state it was made in; any other gets nil.
      reference->BelongsTo(state) ? reference->PushOnto(state) : lua_pushnil(state);
    } else {
      PushObjectBox(state, *object, owned || IsKeptByScripts(*object));
      // The closure swallows the box as its upvalue, so from here on the function is what gets
      // cached and returned.
      if (dynamic_cast<engine::Callable*>(object)) lua_pushcclosure(state, CallClient, 1);
      lua_pushvalue(state, -1);
      // Replaces a stale entry too, if an earlier object had the same address. The copy is popped,
      // leaving the value above the cache.
      lua_rawsetp(state, -3, object);
    }
  }
  lua_remove(state, -2);
}

// Characters share their kinds with plain integers, so only the type's id tells them apart.
bool IsCharacter(const ValueType& type) {
  return type.id == engine::TypeId<char>() || type.id == engine::TypeId<char32_t>();
}

char32_t ReadCharacter(std::string_view text) {
  std::string_view rest = text;
  // Takes the first character off `rest`, which must then be empty: "ab" leaves "b" and is
  // refused, as is an empty text.
  char32_t character = rest.empty() ? 0 : engine::TakeCharacter(rest);
  if (text.empty() || !rest.empty()) throw Error("one character wanted, got '{}'", text);
  return character;
}

}  // namespace

// A bare pointer claims no ownership, yet a new box still takes an owner if the object has one and
// isn't part of the scene.
void Push(lua_State* state, Object* object) {
  PushObject(state, object, false);
}

void Push(lua_State* state, const Own<Object>& object) {
  PushObject(state, object.Get(), true);
}

void Push(lua_State* state, const Value& value) {
  switch (value.GetKind()) {
    case Value::Kind::Nothing:
      return lua_pushnil(state);
    case Value::Kind::Bool:
      return lua_pushboolean(state, value.AsBool());
    case Value::Kind::Int:
      return lua_pushinteger(state, value.AsInt());
    case Value::Kind::Float:
    case Value::Kind::Double:
      return lua_pushnumber(state, value.AsDouble());
    case Value::Kind::Text:
      lua_pushlstring(state, value.AsText().data(), value.AsText().size());
      return;
    case Value::Kind::Object:
      if (Own<Object> owner = value.AsOwned()) return Push(state, owner);
      return Push(state, value.AsObject().Get());
    case Value::Kind::List:
      return PushList(state, value.AsList());
    case Value::Kind::Map:
      return PushMap(state, value.AsMap());
    case Value::Kind::Struct:
      // Passes the whole Value rather than its struct, because an opaque box holds the Value
      // itself.
      return PushStruct(state, value);
  }
}

void Push(lua_State* state, const ValueType& type, const void* value) {
  switch (type.kind) {
    case Kind::Nothing:
      return lua_pushnil(state);
    case Kind::Bool:
      return lua_pushboolean(state, *static_cast<const bool*>(value));
    case Kind::Int8:
      return lua_pushinteger(state, *static_cast<const int8_t*>(value));
    case Kind::UInt8:
      return lua_pushinteger(state, *static_cast<const uint8_t*>(value));
    case Kind::Int16:
      return lua_pushinteger(state, *static_cast<const int16_t*>(value));
    case Kind::UInt16:
      return lua_pushinteger(state, *static_cast<const uint16_t*>(value));
    case Kind::Int32:
      return lua_pushinteger(state, *static_cast<const int32_t*>(value));
    case Kind::UInt32:
      return lua_pushinteger(state, *static_cast<const uint32_t*>(value));
    case Kind::Int64:
    // Lua has signed integers only, so an unsigned value from 2^63 up shows as negative: 2^64 - 1
    // becomes -1. Reading takes the same bits back.
    case Kind::UInt64:
      return lua_pushinteger(state, *static_cast<const int64_t*>(value));
    case Kind::Float:
      return lua_pushnumber(state, *static_cast<const float*>(value));
    case Kind::Double:
      return lua_pushnumber(state, *static_cast<const double*>(value));
    case Kind::Text: {
      auto& text = *static_cast<const std::string*>(value);
      if (engine::IsAbsent(text)) return lua_pushnil(state);
      lua_pushlstring(state, text.data(), text.size());
      return;
    }
    case Kind::TextView: {
      auto& text = *static_cast<const std::string_view*>(value);
      lua_pushlstring(state, text.data(), text.size());
      return;
    }
    case Kind::TextPointer:
      // Lua copies up to the first zero byte and pushes nil for a null pointer.
      lua_pushstring(state, *static_cast<const char* const*>(value));
      return;
    case Kind::Struct:
      if (*type.info && (*type.info)->value) return PushValueBox(state, **type.info, value);
      break;
    default:
      if (type.unwrap) {  // the same in fewer steps
        // Null when the wrapper is empty; otherwise the address of the content, pushed by its own
        // type without a Value in between.
        void* present = type.unwrap(const_cast<void*>(value));
        return present ? Push(state, *type.present, present) : lua_pushnil(state);
      }
      break;
  }
  // The general way, for the kinds not handled above and for structs without a description.
  Push(state, type.toValue(value));
}

Object* ReadObject(lua_State* state, int index) {
  switch (lua_type(state, index)) {
    case LUA_TNIL:
    case LUA_TNONE:
      return nullptr;
    case LUA_TUSERDATA:
      // A box of a plain value falls through to the error, and so does a callback's function; Read
      // takes the box out of that one itself.
      if (Box* box = BoxAt(state, index); box && box->HoldsObject())
        return static_cast<ObjectBox*>(box)->object.Get();
      break;
  }
  throw Error("an object wanted, got {}", Describe(state, index));
}

Value Read(lua_State* state, int index) {
  switch (lua_type(state, index)) {
    case LUA_TBOOLEAN:
      return bool(lua_toboolean(state, index));
    case LUA_TNUMBER:
      // Keeps Lua's own distinction: 3 is read as an integer, 3.0 as a double.
      if (lua_isinteger(state, index)) return lua_tointeger(state, index);
      return lua_tonumber(state, index);
    case LUA_TSTRING: {
      size_t length;
      const char* text = lua_tolstring(state, index, &length);
      return std::string(text, length);
    }
    case LUA_TTABLE:
      return Own<Object>(Environment::Of(state).Refer<Table>(state, index));
    case LUA_TFUNCTION:
      // Recognises a client's callback on its way back, so that the client gets its own object and
      // not a Function wrapped around it.
      if (lua_tocfunction(state, index) == CallClient) {
        lua_getupvalue(state, index, 1);
        Object* callback = ReadObject(state, -1);
        lua_pop(state, 1);
        return engine::ShareOwnership(callback);  // a finaliser may find the userdata without its own
      }
      return Own<Object>(Environment::Of(state).Refer<Function>(state, index));
    case LUA_TUSERDATA: {
      Box* box = BoxAt(state, index);
      if (!box && IsView(state, index)) return ContentsOfView(state, index);
      if (!box) break;
      if (!box->HoldsObject()) return box->info->value->toValue(static_cast<ValueBox*>(box)->Data());
      auto* held = static_cast<ObjectBox*>(box);
      return held->owner ? Value(held->owner) : Value(held->object);
    }
    case LUA_TNIL:
    case LUA_TNONE:
      return Value();
  }
  throw Error("{} can't leave the scripts", Describe(state, index));
}

// Storage must be raw memory. The cases spelled out here read the value before making anything, so
// after an Error from them there is nothing to destroy.
void Read(lua_State* state, int index, const ValueType& type, void* storage) {
  auto read_integer = [&](auto sample) {
    using T = decltype(sample);
    // Must come before the number conversion, which also accepts numeric strings: "7" is the
    // character '7' for a character type, but the number 7 for an int32_t.
    if (lua_type(state, index) == LUA_TSTRING && IsCharacter(type)) {
      new (storage) T(T(ReadCharacter(lua_tostring(state, index))));
      return;
    }
    int isNumber;
    // Accepts whole floats and numeric strings as well; 2.0 gives 2, while 2.7 fails and goes on
    // to the conversion below.
    lua_Integer integer = lua_tointegerx(state, index, &isNumber);
    if (!isNumber) {
      lua_Number number = lua_tonumberx(state, index, &isNumber);
      if (!isNumber) throw Error("a number wanted, got {}", Describe(state, index));
      // Casting a double outside the integer's range is undefined, so 1e300 gives 0, as does NaN,
      // for which the comparison is false. -2.7 gives -2.
      integer = std::abs(number) < 0x1p63 ? lua_Integer(number) : 0;  // cuts off the fraction
    }
    // Keeps only the low bits: 300 read as a uint8_t gives 44, and -1 gives 255.
    new (storage) T(T(integer));
  };
  auto read_number = [&] {
    int isNumber;
    lua_Number number = lua_tonumberx(state, index, &isNumber);
    if (!isNumber) throw Error("a number wanted, got {}", Describe(state, index));
    return number;
  };
  auto read_text = [&]() -> std::string_view {
    if (lua_isnoneornil(state, index)) return {};
    if (const ClassInfo* info = ReadClass(state, index)) return info->name;  // a class for its name
    if (!lua_isstring(state, index)) throw Error("a text wanted, got {}", Describe(state, index));
    size_t length;
    // Turns a number in that stack slot into a string in place. The text belongs to Lua, so a view
    // of it holds only while the string is still on the stack.
    const char* text = lua_tolstring(state, index, &length);
    return {text, length};
  };
  switch (type.kind) {
    case Kind::Bool:
      // Never fails: only nil and false are false, so 0 and an empty text count as true.
      new (storage) bool(lua_toboolean(state, index));
      return;
    case Kind::Int8:
      return read_integer(int8_t());
    case Kind::UInt8:
      return read_integer(uint8_t());
    case Kind::Int16:
      return read_integer(int16_t());
    case Kind::UInt16:
      return read_integer(uint16_t());
    case Kind::Int32:
      return read_integer(int32_t());
    case Kind::UInt32:
      return read_integer(uint32_t());
    case Kind::Int64:
    case Kind::UInt64:
      return read_integer(int64_t());
    case Kind::Float:
      new (storage) float(read_number());
      return;
    case Kind::Double:
      new (storage) double(read_number());
      return;
    case Kind::Text:
      new (storage) std::string(read_text());
      return;
    case Kind::TextView:
      // Borrows the characters without copying them, so the view must not outlive the value on the
      // stack; the same goes for the pointer below.
      new (storage) std::string_view(read_text());
      return;
    case Kind::TextPointer:
      // The view for nil has a null pointer, so nil is caught first and gives an empty text.
      new (storage) const char*(lua_isnoneornil(state, index) ? "" : read_text().data());
      return;
    default:
      // A wrapped text follows the same rules as a plain one, so a class or a number will do; nil
      // takes the general way below, as Nothing.
      if (type.present && type.present->kind == Kind::Text && !lua_isnoneornil(state, index))
        return type.construct(storage, std::string(read_text()));
      type.construct(storage, Read(state, index));
  }
}

std::string Describe(lua_State* state, int index) {
  Box* box = BoxAt(state, index);
  if (!box) return IsView(state, index) ? "a list or map" : luaL_typename(state, index);
  if (!box->HoldsObject()) return std::string(box->info->name);
  const Object* object = static_cast<ObjectBox*>(box)->object.Get();
  // Names the object's actual class while it lives. Afterwards only the description kept in the
  // box is left to name it by.
  return object ? engine::TypeName(typeid(*object)) : fmt::format("a {} that is gone", box->info->name);
}

}  // namespace script
