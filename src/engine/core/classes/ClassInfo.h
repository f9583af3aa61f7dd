#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string_view>
#include <typeinfo>

#include "engine/core/Value.h"

namespace engine {

class Component;
class Implementation;
class SceneObject;
struct ClassInfo;
struct ValueType;

// One call of a described operation, whose types only the operation itself knows.
struct Call {
  void* self = nullptr;        // the object as an Object*, a plain value as itself
  void** arguments = nullptr;  // an Object* for a reference to an object, for others where the value is
  int count = 0;               // fewer than the operation has where trailing defaults apply
  bool exact = false;          // this class's own version of a virtual operation
  // Where the result is to be made. An operation that returns a reference puts where that leads to here.
  void* result = nullptr;
};

// An operation, one for each overload.
struct OperationInfo {
  enum Flags : uint8_t {
    kStatic = 1,
    kVirtual = 2,
    kConstructor = 4,
    kReference = 8,   // returns a reference or a pointer
    kProperty = 16,   // the getter of a property
    kExtension = 32,  // static, and called by scripts on its first argument
    kInner = 64,      // protected or private
    kPointer = 128,   // the reference that it returns may be absent
  };

  std::string_view name;
  void (*call)(Call& call);  // null for the constructor of what only a scene object can make
  const ValueType* result;
  const ValueType* const* parameters;
  uint8_t count;
  uint8_t required;  // the others have defaults
  uint8_t flags;
  uint32_t outs;     // a bit for each parameter that the operation changes: T&
  uint32_t present;  // a bit for each object parameter that may not be absent: T&

  bool Is(Flags flag) const { return flags & flag; }
  // Calls it with values. `self` as in Call.
  Value Invoke(void* self, std::span<const Value> arguments) const;
};

// A field or property.
struct FieldInfo {
  std::string_view name;
  const ValueType* type;
  const ClassInfo* const* owner;
  uint32_t offset;              // of a field within its object
  void* address;                // of a class-wide field
  const OperationInfo* getter;  // of a property
  const OperationInfo* setter;
  bool readOnly;

  bool IsClassWide() const { return address || (getter && getter->Is(OperationInfo::kStatic)); }
  // Where the field's value is; not for a property.
  void* Place(void* self) const;
  // `self` as in Call; null for what is class-wide. Set raises an Error for what is read-only.
  Value Get(const void* self) const;
  void Set(void* self, const Value& value) const;

  // Finds what an authored reference refers to, an object of the wanted class.
  using Follow = std::function<Value(std::string_view reference, const std::type_info& wanted)>;
  // Sets it from its authored text. The entries of a list are separated by ";", the fields of a struct by
  // "=".
  void Parse(void* self, std::string_view text, const Follow& follow) const;
};

struct ConstantInfo {
  std::string_view name;
  int64_t value;
};

// What the build has read from a declaration: a class, a struct or an enumeration, or a namespace with
// constants. Covers its own members; the bases have theirs.
struct ClassInfo {
  std::string_view name;       // as TypeName gives it
  const std::type_info* type;  // null for a namespace
  const ClassInfo** place;     // ClassOf<T>
  std::span<const ClassInfo* const* const> bases;
  std::span<const FieldInfo> fields;  // the public ones, in declaration order, properties last
  std::span<const OperationInfo> operations;
  std::span<const ConstantInfo> constants;  // of an enumeration
  const ValueType* value;                   // how plain values are handled; null for other classes
  void* (*fromObject)(Object* object);      // to the class itself; null for plain values
  Object* (*toObject)(void* object);
  Component& (*add)(SceneObject& object);  // null for what can't be added to a scene object
  // An object of an interface, whose operations the script answers; null for other classes.
  Own<Object> (*implement)(Own<Implementation> script);
  std::span<const FieldInfo> innerFields;  // protected and private; only scripts reach them

  static const ClassInfo* Find(std::string_view name);
  static const ClassInfo* Find(const std::type_info& type);         // the nearest described class of a type
  static const ClassInfo* FindExactly(const std::type_info& type);  // for any thread
  static const ClassInfo& Of(const Object& object);
  static std::span<const ClassInfo* const> All();
  static void Register(std::span<const ClassInfo> classes);

  const ClassInfo* Base() const { return bases.empty() ? nullptr : *bases[0]; }
  bool Is(const ClassInfo& other) const;
  // These look through the base classes too; null when there is none.
  const FieldInfo* FindField(std::string_view fieldName) const;
  const OperationInfo* FindOperation(std::string_view operationName, int arguments) const;
  // Sets a field from its authored text. "a.b" is the field b of the struct or object that the field a is.
  void ParseField(void* self, std::string_view path, std::string_view text,
                  const FieldInfo::Follow& follow) const;
  // What ToString gives where there is one; otherwise the name, and a plain value's fields. `self` as in
  // Call.
  std::string TextOf(const void* self) const;
  // A new object of the class; null when there is none without arguments.
  Own<Object> MakeObject() const;
};

// Calls an operation with at most one argument by name, as animation clips, messages of the phone and
// authored events do; false when the object's class has none of that name.
bool CallByName(Object& object, std::string_view operation, const Value& argument = {});

}  // namespace engine
