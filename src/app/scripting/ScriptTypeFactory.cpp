#include "app/scripting/ScriptTypeFactory.h"

namespace game {

Component* ScriptTypeFactory::AddMissingComponent(SceneObject& go, const std::string& cmpType) {
  PATCHABLE(go, cmpType);
  Component* component = go.Get(cmpType);
  return component ? component : &go.Add(cmpType);
}

}  // namespace game
