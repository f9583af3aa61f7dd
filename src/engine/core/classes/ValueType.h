#pragma once

#include <cstddef>
#include <new>
#include <typeinfo>

#include "engine/core/ValueConversion.h"
#include "engine/core/classes/Container.h"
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
    TextPointer,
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
  const ValueType* key = nullptr;            // of a map or set
  const Container* container = nullptr;
  const ValueType* present = nullptr;         // T of an optional<T> or shared_ptr<T>
  void* (*unwrap)(void* optional) = nullptr;  // where that T is; null when it is absent
  bool borrows = false;  // it points to what it doesn't keep, so it can't store what a script gives it
  Value (*toValue)(const void* value) = nullptr;
  void (*construct)(void* storage, const Value& value) = nullptr;  // may refer to the text of `value`
  void (*assign)(void* target, const Value& value) = nullptr;
  Value (*parse)(std::string_view text) = nullptr;          // null for a type that has no text form
  void (*copy)(void* storage, const void* from) = nullptr;  // null for a list or map
  void (*destroy)(void* value) = nullptr;                   // null when there is nothing to do
  void (*makeEmpty)(void* storage) = nullptr;               // null for a type without an empty value
  bool (*equal)(const void* a, const void* b) = nullptr;    // null for a type that can't be compared
  // Adds the objects that the value itself is an owner of, each as often as it is. What it shares with other
  // values is left out. Null for a type that owns none, and for lists, maps and structs, whose parts do.
  void (*listOwned)(const void* value, std::vector<Object*>& owned) = nullptr;
  void* (*fromObject)(Object* object) = nullptr;  // null for an object of another class
  Object* (*toObject)(void* object) = nullptr;
};

// The number of an enumeration's constant by its name.
int64_t ParseConstant(const ClassInfo* enumeration, std::string_view name);

template <class T>
extern const ValueType kValueType;

namespace value_type {

// Lists and maps are converted through their Container, in code that is compiled once.
Value ContentsOf(const ValueType& type, const void* container);
void MakeFilled(const ValueType& type, void* storage, const Value& contents);
void Fill(const ValueType& type, void* container, const Value& contents);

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
  } else if constexpr (std::is_same_v<T, const char*>) {
    return Kind::TextPointer;
  } else if constexpr (requires { ValueConversion<T>::kAsStruct; }) {
    return Kind::Struct;
  } else {
    return Kind::Other;
  }
}

// Functions rather than lambdas, which take the compiler twice as long.
template <class T>
struct Handling {
  static Value To(const void* value) { return ValueConversion<T>::To(*static_cast<const T*>(value)); }
  static void Construct(void* storage, const Value& value) {
    ::new (storage) T(ValueConversion<T>::From(value));
  }
  static void Assign(void* target, const Value& value) {
    *static_cast<T*>(target) = ValueConversion<T>::From(value);
  }
  static Value Parse(std::string_view text) {
    if constexpr (std::is_enum_v<T>) {
      return ParseConstant(ClassOf<T>, text);
    } else {
      return ValueConversion<T>::To(TextForm<T>::Parse(text));
    }
  }
  static void Copy(void* storage, const void* from) { ::new (storage) T(*static_cast<const T*>(from)); }
  static void Destroy(void* value) { static_cast<T*>(value)->~T(); }
  static void MakeEmpty(void* storage) { ::new (storage) T(); }
  static bool Equal(const void* a, const void* b) {
    return *static_cast<const T*>(a) == *static_cast<const T*>(b);
  }
  static void ListOwned(const void* value, std::vector<Object*>& owned) {
    ValueConversion<T>::ListOwned(*static_cast<const T*>(value), owned);
  }
  static void* Unwrap(void* place) {
    T& optional = *static_cast<T*>(place);
    return optional ? &*optional : nullptr;
  }

  static Value ToContents(const void* container) { return ContentsOf(kValueType<T>, container); }
  static void ConstructFilled(void* storage, const Value& value) {
    MakeFilled(kValueType<T>, storage, value);
  }
  static void AssignFilled(void* target, const Value& value) {
    T filled;
    Fill(kValueType<T>, &filled, value);
    static_cast<T*>(target)->swap(filled);
  }
};

template <class T>
struct Casting {
  static void* From(Object* object) { return dynamic_cast<T*>(object); }
  static Object* To(void* object) { return dynamic_cast<Object*>(static_cast<T*>(object)); }
};

template <class T>
concept Convertible = requires {
  ValueConversion<T>::kAsContainer;
};
template <class T>
concept Numbered = Convertible<T> && requires(T& list) {
  requires std::same_as<decltype(&list[0]), typename T::value_type*>;
};
template <class T>
concept List = Numbered<T> && requires(T& list) {
  list.pop_back();
};
template <class T>
concept Keyed = Convertible<T> && requires(T& map, const typename T::key_type& key) {
  map.erase(key);
};
template <class T>
concept Map = Keyed<T> && requires(T& map, const typename T::key_type& key, typename T::mapped_type element) {
  map.insert_or_assign(key, element);
};

template <class T>
constexpr bool Borrows() {
  if constexpr (requires { typename T::mapped_type; }) {
    return Borrows<typename T::key_type>() || Borrows<typename T::mapped_type>();
  } else if constexpr (Convertible<T> || requires(T & optional) { optional.has_value(); }) {
    if constexpr (requires { typename T::value_type; }) return Borrows<typename T::value_type>();
  }
  return std::is_pointer_v<T> || std::is_same_v<T, std::string_view>;
}

template <class T>
constexpr void DescribeContents(ValueType& type) {
  if constexpr (Map<T>) {
    type.key = &kValueType<typename T::key_type>;
    type.element = &kValueType<typename T::mapped_type>;
    type.container = &container::kKeyed<T>;
  } else if constexpr (Keyed<T> && !requires { typename T::mapped_type; }) {
    type.key = &kValueType<typename T::key_type>;
    type.container = &container::kKeyed<T>;
  } else if constexpr (List<T>) {
    type.element = &kValueType<typename T::value_type>;
    type.container = &container::kList<T>;
  } else if constexpr (Numbered<T>) {
    type.element = &kValueType<typename T::value_type>;
    type.container = &container::kArray<T>;
  } else if constexpr (requires { requires std::same_as<T, std::optional<typename T::value_type>>; }) {
    type.present = &kValueType<typename T::value_type>;
    type.unwrap = Handling<T>::Unwrap;
  } else if constexpr (requires { requires std::same_as<T, std::shared_ptr<typename T::element_type>>; }) {
    type.present = &kValueType<typename T::element_type>;
    type.unwrap = Handling<T>::Unwrap;
  }
}

template <class T>
constexpr ValueType Make() {
  using Referred = type_id::Referred<T>;
  using Class = typename Referred::Class;
  using Does = Handling<T>;
  constexpr ValueType::Kind kind = KindOf<T>();
  ValueType type{kind, sizeof(T), TypeId<T>(), &ClassOf<Class>, &typeid(T)};
  if constexpr (Referred::kRefers && std::is_class_v<Class>) type.refersTo = &typeid(Class);
  if constexpr (kind == ValueType::Kind::Other) DescribeContents<T>(type);
  type.borrows = Borrows<T>();
  if constexpr (std::derived_from<T, Object>) {  // one within another object, which is only referred to
    type.toValue = Does::To;
    return type;
  } else if constexpr (List<T> || Map<T>) {
    type.toValue = Does::ToContents;
    type.construct = Does::ConstructFilled;
    type.assign = Does::AssignFilled;
  } else {
    type.toValue = Does::To;
    type.construct = Does::Construct;
    type.copy = Does::Copy;
    if constexpr (std::is_copy_assignable_v<T>) type.assign = Does::Assign;
  }
  if constexpr (std::is_enum_v<T> || requires(std::string_view text) { TextForm<T>::Parse(text); })
    type.parse = Does::Parse;
  if constexpr (std::is_default_constructible_v<T>) type.makeEmpty = Does::MakeEmpty;
  if constexpr (kind == ValueType::Kind::Struct)
    if constexpr (std::equality_comparable<T>) type.equal = Does::Equal;
  if constexpr (!std::is_trivially_destructible_v<T>) type.destroy = Does::Destroy;
  if constexpr (requires(const T& value, std::vector<Object*>& owned) {
                  ValueConversion<T>::ListOwned(value, owned);
                })
    type.listOwned = Does::ListOwned;
  return type;
}

}  // namespace value_type

template <class T>
inline constexpr ValueType kValueType = value_type::Make<T>();

// An object of class T as an argument or result, however the operation takes it.
template <class T>
inline constexpr ValueType kObjectType{.kind = ValueType::Kind::Object,
                                       .size = sizeof(Object*),
                                       .id = TypeId<T>(),
                                       .info = &ClassOf<T>,
                                       .cppType = &typeid(T),
                                       .refersTo = &typeid(T),
                                       .fromObject = value_type::Casting<T>::From,
                                       .toObject = value_type::Casting<T>::To};
// A result that the caller comes to own.
template <class T>
inline constexpr ValueType kOwnerType{.kind = ValueType::Kind::Owner,
                                      .size = sizeof(Own<Object>),
                                      .id = TypeId<T>(),
                                      .info = &ClassOf<T>,
                                      .cppType = &typeid(T),
                                      .refersTo = &typeid(T),
                                      .fromObject = value_type::Casting<T>::From};
inline constexpr ValueType kNoType{};

}  // namespace engine
