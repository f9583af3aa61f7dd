#include "session/gm/EditorScenePlayer.h"

#include "camera/CameraManager.h"
#include "camera/addons/WowCamera.h"
#include "engine/animation/Animator.h"
#include "engine/input/Keyboard.h"
#include "engine/physics/CharacterController.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"

namespace game {

void EditorScenePlayer::OnCreated() {
  PATCHABLE(this);
  if (!mCamera) {
    SceneObject* found = SceneObject::Find("Main Camera");
    mCamera = &(found ? *found : SceneObject::Create("Main Camera")).GetOrAdd<Camera>();
  }

  SceneObject& player = GetSceneObject();
  mPlayer = &player;
  Transform& place = GetTransform();
  mRoleObject = &player.Add<RoleObject>();
  mRoleObject->SetTransform(&place);
  Transform& lookAtPoint = SceneObject::Create("LookAtPoint", &place).GetTransform();
  lookAtPoint.SetLocalPosition({0, 1, 0});
  mRoleObject->SetLookAtPoint(&lookAtPoint);

  mAnimator = player.Get<Animator>();
  mCharacterController = &player.Add<CharacterController>();
  mCharacterController->SetCenter({0, 1, 0});
  mCamera->GetSceneObject().Add<WowCamera>().Target = &place;
  player.Add<CameraManager>();
}

void EditorScenePlayer::OnFrame() {
  PATCHABLE(this);
  mDir = {Keyboard::Axis("Horizontal"), Keyboard::Axis("Vertical")};
  if (mDir == Vector2(0)) {
    mAnimator->SetBool("Run", false);
  } else {
    Move(mDir);
  }
}

void EditorScenePlayer::Move(const Vector2& direction) {
  PATCHABLE(this, direction);
  if (direction.x != direction.y) mRoleObject->RotationXZ(direction.x, direction.y);
  float angle = glm::degrees(std::atan2(direction.y, direction.x)) + 180;
  Vector3 left = GetTransform().Rotation() * Vector3(-1, 0, 0);
  mCharacterController->SimpleMove(FromEuler({0, -angle, 0}) * left * moveSpeed);
}

}  // namespace game
