#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {
class Animator;
class Camera;
class CharacterController;
class SceneObject;
}  // namespace engine

namespace game {

class RoleObject;

// Walks its object through a scene by keyboard, to try the scene out without a server. Authors put it there.
class EditorScenePlayer : public Component {
 public:
  Ref<Camera> mCamera;  // by default the object "Main Camera"
  float moveSpeed = 5;

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  void Move(const Vector2& direction);

  Ref<SceneObject> mPlayer;
  Ref<RoleObject> mRoleObject;
  Ref<CharacterController> mCharacterController;
  Ref<Animator> mAnimator;
  Vector2 mDir{0};  // where the keys point in this frame
};

}  // namespace game
