/*
 * Acts on a scene object directly; ComponentEx passes its Show and Hide on to the ones here.
 * Hiding works by scale alone, while showing restores both the active flag and the scale.
 */
#include "app/objects/GameObjectEx.h"

#include "app/objects/ChildTypesAll.h"
#include "app/objects/TransformEx.h"
#include "app/scripting/ScriptTypeFactory.h"
#include "engine/scene/SceneObject.h"

namespace game {

void GameObjectEx::Init(SceneObject& go) {
  PATCHABLE(go);
  PutAtOrigin(go.GetTransform());
}
void GameObjectEx::Show(SceneObject& go) {
  PATCHABLE(go);
  go.SetActive(true);
  // Sets one, not the scale from before Hide, which isn't kept: an object authored at 0.8 comes
  // back at 1.
  go.GetTransform().SetLocalScale(Vector3(1));
}
void GameObjectEx::Hide(SceneObject& go) {
  PATCHABLE(go);
  go.GetTransform().SetLocalScale(Vector3(0));
}
void GameObjectEx::Destroy(SceneObject& go) {
  PATCHABLE(go);
  go.Destroy();
}

void GameObjectEx::SetPosition(SceneObject& go, int16_t x, int16_t y, int16_t z) {
  PATCHABLE(go, x, y, z);
  // Sets all three axes, as no value means "keep" here, unlike in ComponentEx and TransformEx.
  // Only whole units from -32768 to 32767 fit.
  go.GetTransform().SetLocalPosition({x, y, z});
}

Component* GameObjectEx::GetOrAddComponent(SceneObject& go, const std::string& t) {
  PATCHABLE(go, t);
  return ScriptTypeFactory::AddMissingComponent(go, t);
}

// Null when the child or its component is missing.
#define CHILD_GETTER(name, type)                                       \
  type* GameObjectEx::name(SceneObject& go, const std::string& path) { \
    PATCHABLE(go, path);                                               \
    return OnChild<type>(go.GetTransform(), path);                     \
  }
#include "app/objects/ChildGetters.def"

}  // namespace game
