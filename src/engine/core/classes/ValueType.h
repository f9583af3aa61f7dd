#pragma once

#include <cstddef>
#include <new>
#include <typeinfo>

#include "engine/core/ValueConversion.h"
#include "engine/core/classes/TypeId.h"
#include "engine/core/text/TextForm.h"

namespace engine {

struct ClassInfo;

// The description of T, once the program runs; null when the build has none.
template <class T>
constinit inline const ClassInfo* ClassOf = nullptr;

// How a value is handled where its type isn't known when the code is compiled.
struct ValueType {
  // The kinds before Object are what scripts convert by themselves; the others go through Value.
  enum class Kind : uint8_t {
    Nothing,
    Bool,
    Int8,
    UInt8,
    Int16,
    UInt16,
    Int32,
    UInt32,
    Int64,
    UInt64,
    Float,
    Double,
    Text,
    TextView,
    Object,  // an Object*, to an object of the class `info`
    Owner,   // an Own<Object>
    Struct,  // a plain value with fields and operations of its own
    Other
  };

  Kind kind = Kind::Nothing;
  uint32_t size = 0;
  const void* id = nullptr;                // TypeId<T>()
  const ClassInfo* const* info = nullptr;  // ClassOf the object's or value's class
  const std::type_info* cppType = nullptr;
  const std::type_info* refersTo = nullptr;  // the object's class, for a reference or an owner
  const ValueType* element = nullptr;        // of a list or map
  const ValueType* key = nullptr;            // of a map
  Value (*toValue)(const void* value) = nullptr;
  void (*construct)(void* storage, const Value& value) = nullptr;  // may refer to the text of `value`
  void (*assign)(void* target, const Value& value) = nullptr;
  Value (*parse)(std::string_view text) = nullptr;  // null for a type that has no text form
  void (*copy)(void* storage, const void* from) = nullptr;
  void (*destroy)(void* value) = nullptr;                 // null when there is nothing to do
  void (*makeEmpty)(void* storage) = nullptr;             // null for a type without an empty value
  bool (*equal)(const void* a, const void* b) = nullptr;  // null for a type that can't be compared
  bool (*accepts)(Object* object) = nullptr;              // whether an object is of the class
};

// The number of an enumeration's constant by its name.
int64_t ParseConstant(const ClassInfo* enumeration, std::string_view name);

namespace value_type {

template <class T>
constexpr void DescribeElements(ValueType& type);

template <class T>
constexpr ValueType::Kind KindOf() {
  using Kind = ValueType::Kind;
  if constexpr (std::is_enum_v<T>) {
    return KindOf<std::underlying_type_t<T>>();
  } else if constexpr (std::is_same_v<T, bool>) {
    return Kind::Bool;
  } else if constexpr (std::is_integral_v<T>) {
    constexpr Kind kSigned[] = {Kind::Int8, Kind::Int16, Kind::Int32, Kind::Int64};
    constexpr Kind kUnsigned[] = {Kind::UInt8, Kind::UInt16, Kind::UInt32, Kind::UInt64};
    constexpr int power = sizeof(T) == 1 ? 0 : sizeof(T) == 2 ? 1 : sizeof(T) == 4 ? 2 : 3;
    return std::is_signed_v<T> ? kSigned[power] : kUnsigned[power];
  } else if constexpr (std::is_same_v<T, float>) {
    return Kind::Float;
  } else if constexpr (std::is_same_v<T, double>) {
    return Kind::Double;
  } else if constexpr (std::is_same_v<T, std::string>) {
    return Kind::Text;
  } else if constexpr (std::is_same_v<T, std::string_view>) {
    return Kind::TextView;
  } else if constexpr (requires { ValueConversion<T>::kAsStruct; }) {
    return Kind::Struct;
  } else {
    return Kind::Other;
  }
}

template <class T>
constexpr ValueType Make() {
  using Referred = type_id::Referred<T>;
  using Class = typename Referred::Class;
  ValueType type{KindOf<T>(), sizeof(T), TypeId<T>(), &ClassOf<Class>};
  type.cppType = &typeid(T);
  if constexpr (Referred::kRefers) type.refersTo = &typeid(Class);
  DescribeElements<T>(type);
  type.toValue = [](const void* value) { return ToValue(*static_cast<const T*>(value)); };
  type.construct = [](void* storage, const Value& value) { new (storage) T(value.As<T>()); };
  if constexpr (std::is_copy_assignable_v<T>)
    type.assign = [](void* target, const Value& value) { *static_cast<T*>(target) = value.As<T>(); };
  if constexpr (std::is_enum_v<T>) {
    type.parse = [](std::string_view text) { return Value(ParseConstant(ClassOf<T>, text)); };
  } else if constexpr (requires(std::string_view text) { TextForm<T>::Parse(text); }) {
    type.parse = [](std::string_view text) { return ToValue(ParseText<T>(text)); };
  }
  type.copy = [](void* storage, const void* from) { new (storage) T(*static_cast<const T*>(from)); };
  if constexpr (std::is_default_constructible_v<T>) type.makeEmpty = [](void* storage) { new (storage) T(); };
  if constexpr (KindOf<T>() == ValueType::Kind::Struct && std::equality_comparable<T>)
    type.equal = [](const void* a, const void* b) {
      return *static_cast<const T*>(a) == *static_cast<const T*>(b);
    };
  if constexpr (!std::is_trivially_destructible_v<T>)
    type.destroy = [](void* value) { static_cast<T*>(value)->~T(); };
  return type;
}

}  // namespace value_type

template <class T>
inline constexpr ValueType kValueType = value_type::Make<T>();

template <class T>
constexpr void value_type::DescribeElements(ValueType& type) {
  if constexpr (requires { typename T::mapped_type; }) {
    type.element = &kValueType<typename T::mapped_type>;
    type.key = &kValueType<typename T::key_type>;
  } else if constexpr (requires { requires std::same_as<T, std::vector<typename T::value_type>>; }) {
    type.element = &kValueType<typename T::value_type>;
  }
}

// An object of class T as an argument or result, however the operation takes it.
template <class T>
inline constexpr ValueType kObjectType{
    .kind = ValueType::Kind::Object,
    .size = sizeof(Object*),
    .id = TypeId<T>(),
    .info = &ClassOf<T>,
    .cppType = &typeid(T),
    .refersTo = &typeid(T),
    .accepts = [](Object* object) { return dynamic_cast<T*>(object) != nullptr; }};
// A result that the caller comes to own.
template <class T>
inline constexpr ValueType kOwnerType{.kind = ValueType::Kind::Owner,
                                      .size = sizeof(Own<Object>),
                                      .id = TypeId<T>(),
                                      .info = &ClassOf<T>,
                                      .cppType = &typeid(T),
                                      .refersTo = &typeid(T)};
inline constexpr ValueType kNoType{};

}  // namespace engine
