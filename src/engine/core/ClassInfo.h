#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <typeinfo>

#include "engine/core/Value.h"

namespace engine {

class Component;
class SceneObject;

// A public field of a class, reached by name.
struct FieldInfo {
  std::string_view name;
  Value (*get)(const Object& object);
  void (*set)(Object& object, const Value& value);
  // Sets the field from its authored text; null for a type that has no text form. A reference is authored as
  // a path, which only the loader can follow: then `refersTo` is the class it refers to.
  void (*parse)(Object& object, std::string_view text);
  const std::type_info* refersTo;
};

// An operation with at most one argument, which animation clips, messages of the phone and authored events
// call by name.
struct MessageInfo {
  std::string_view name;
  int arguments;
  void (*call)(Object& object, const Value& argument);
};

// What the build has read from the class's declaration. Covers the class's own members; `base` has the rest.
struct ClassInfo {
  std::string_view name;
  const std::type_info* type;
  const std::type_info* baseType;     // null when the base has no description
  std::span<const FieldInfo> fields;  // in declaration order
  std::span<const MessageInfo> messages;
  Component& (*add)(SceneObject& object);  // null for what can't be added to a scene object

  static const ClassInfo* Find(std::string_view name);
  static const ClassInfo* Find(const std::type_info& type);
  static const ClassInfo& Of(const Object& object);  // of its nearest described class
  static void Register(std::span<const ClassInfo> classes);

  const ClassInfo* Base() const { return baseType ? Find(*baseType) : nullptr; }
  // These look through the base classes too; null when there is none.
  const FieldInfo* FindField(std::string_view fieldName) const;
  const MessageInfo* FindMessage(std::string_view messageName) const;
};

// Calls an operation by name; false when the object's class has none of that name.
bool CallByName(Object& object, std::string_view operation, const Value& argument = {});

}  // namespace engine
