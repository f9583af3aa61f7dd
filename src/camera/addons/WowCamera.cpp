/*
 * Places the camera at Distance behind its target along a view direction built from two angles,
 * which dragging changes. Without a Target nothing happens.
 */
#include "camera/addons/WowCamera.h"

#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/scene/SceneObject.h"

namespace game {

void WowCamera::OnFirstFrame() {
  PATCHABLE(this);
  mCameraTransform = &GetTransform();
}

void WowCamera::OnFrame() {
  PATCHABLE(this);
  if (!Target) return;
  // A scroll of 0.1 at the factor 10 brings the camera from 30 to 29.
  Distance = glm::clamp(Distance - Keyboard::Axis("Mouse ScrollWheel") * ScrollFactor, 0.0f, MaxDistance);
  if (Pointer::IsDown()) {
    HorizontalAngle += Keyboard::Axis("Mouse X") * RotateFactor;
    VerticalAngle += Keyboard::Axis("Mouse Y") * RotateFactor;
    if (Pointer::TouchCount() > 1) Target->SetAngles({0, HorizontalAngle, 0});
  }
  Quaternion view = FromEuler({-VerticalAngle, HorizontalAngle, 0});
  // Backing off along the view keeps the target in the middle of the picture.
  mCameraTransform->SetPosition(Target->Position() - view * kForward * Distance);
  mCameraTransform->SetRotation(view);
}

}  // namespace game
