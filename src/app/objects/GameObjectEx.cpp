#include "app/objects/GameObjectEx.h"

#include "app/objects/ChildTypesAll.h"
#include "app/objects/TransformEx.h"
#include "engine/scene/SceneObject.h"

namespace game {

void GameObjectEx::Init(SceneObject& go) {
  PATCHABLE(go);
  TransformEx::Init(go.GetTransform());
}
void GameObjectEx::Show(SceneObject& go) {
  PATCHABLE(go);
  TransformEx::Show(go.GetTransform());
}
void GameObjectEx::Hide(SceneObject& go) {
  PATCHABLE(go);
  TransformEx::Hide(go.GetTransform());
}
void GameObjectEx::Destroy(SceneObject& go) {
  PATCHABLE(go);
  go.Destroy();
}

void GameObjectEx::SetPosition(SceneObject& go, int16_t x, int16_t y, int16_t z) {
  PATCHABLE(go, x, y, z);
  go.GetTransform().SetLocalPosition({x, y, z});
}

Component* GameObjectEx::GetOrAddComponent(SceneObject& go, const std::string& t) {
  PATCHABLE(go, t);
  return TransformEx::GetOrAddComponent(go.GetTransform(), t);
}

#define CHILD_GETTER(name, type)                                       \
  type* GameObjectEx::name(SceneObject& go, const std::string& path) { \
    PATCHABLE(go, path);                                               \
    return TransformEx::name(go.GetTransform(), path);                 \
  }
#include "app/objects/ChildGetters.def"

}  // namespace game
