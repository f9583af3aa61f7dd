/*
 * Equips the object as a controllable role, then walks it by the keyboard axes. OnCreated adds the
 * parts and makes the object the camera's target; OnFrame reads the axes and calls Move while
 * there is input. The role object is given this component's transform, and Move takes the walking
 * direction from that after turning the role.
 */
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

  // May be null: an object without an Animator still walks.
  mAnimator = player.Get<Animator>();
  mCharacterController = &player.Add<CharacterController>();
  mCharacterController->SetCenter({0, 1, 0});
  mCamera->GetSceneObject().Add<WowCamera>().Target = &place;
  if (!CameraManager::Instance) player.Add<CameraManager>();  // the client's own one outlives the scene
}

void EditorScenePlayer::OnFrame() {
  PATCHABLE(this);
  mDir = {Keyboard::Axis("Horizontal"), Keyboard::Axis("Vertical")};
  // Move ignores the length of direction, and atan2(0, 0) is 0, so without this check the object
  // would walk on with no key held.
  const bool runs = mDir != Vector2(0);
  if (mAnimator) mAnimator->SetBool("Run", runs);
  if (runs) Move(mDir);
}

void EditorScenePlayer::Move(const Vector2& direction) {
  PATCHABLE(this, direction);
  const float seen = mCamera ? mCamera->GetTransform().Angles().y : 0;
  // x comes first, so 0 degrees is forward: with the camera at 30, the right key (1, 0) adds 90
  // and gives 120.
  const float yaw = seen + glm::degrees(std::atan2(direction.x, direction.y));
  mRoleObject->SetRotation(FromEuler({0, yaw, 0}));
  mCharacterController->SimpleMove(GetTransform().Rotation() * kForward * moveSpeed);
}

}  // namespace game
