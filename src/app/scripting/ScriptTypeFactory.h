#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

namespace game {

// Makes for scripts what only the client's types can.
class ScriptTypeFactory {
 public:
  // The object's component of the type with this name; it is added when there is none. Scripts can give the
  // class itself.
  static Component* AddMissingComponent(SceneObject& go, const std::string& cmpType);

  // Tables, which the client takes wherever it wants a list or map. A type is a class, or the name of a plain
  // one such as "int". An array holds the type's empty value, and nothing for texts and objects.
  static ValueList CreateArray(const std::string& type, int length);
  static ValueList CreateList(const std::string& type);
  static Value CreateDictionary(const std::string& keyType, const std::string& valueType);

  // A callback to the operation with this name: of an object, which it doesn't keep alive, or of a class.
  static Value CreateDelegate(Object& target, const std::string& operation);
  static Value CreateDelegate(const std::string& type, const std::string& operation);
};

}  // namespace game
