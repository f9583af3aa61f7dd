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
};

}  // namespace game
