/*
 * Turns its object each frame to the camera named ModelViewCamera. OnEnabled draws the angle for
 * the RND mode and turns the object at once. OnFrame builds the whole rotation anew from the
 * camera's place or view, then applies the front axis, the upright stand and the further turn, in
 * that order.
 */
#include "render/effects/NcUIBillboard.h"

#include "engine/core/math/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"

namespace game {

void NcUIBillboard::OnEnabled() {
  PATCHABLE(this);
  m_fRndValue = Random::Range(0.f, 360.f);
  OnFrame();
}

void NcUIBillboard::OnFrame() {
  PATCHABLE(this);
  // What brings each axis to the front.
  static const std::array<Vector3, 6> kTurns{
      {{0, 0, 0}, {0, 180, 0}, {0, 270, 0}, {0, 90, 0}, {90, 0, 0}, {270, 0, 0}}};
  for (Camera* camera : Camera::Running())
    if (!mCamera && camera->GetSceneObject().Name() == "ModelViewCamera") mCamera = camera;
  if (!mCamera) return;

  Transform &own = GetTransform(), &eye = mCamera->GetTransform();
  Vector3 facing = m_bCameraLookAt ? eye.Position() - own.Position() : -eye.Forward();
  Quaternion turn = LookAlong(facing, (m_bFixedObjectUp ? own : eye).Rotation() * kUp) *
                    FromEuler(kTurns.at(size_t(m_FrontAxis)));
  // Without its x angle the object stays upright: angles of 30, 90, 0 become 0, 90, 0.
  if (m_bFixedStand) turn = FromEuler(ToEuler(turn) * Vector3(0, 1, 1));
  if (m_RatationMode != ROTATION::NONE) {
    Vector3 axis(m_RatationAxis == AXIS::X, m_RatationAxis == AXIS::Y, m_RatationAxis == AXIS::Z);
    // As the rotation is built anew, ROTATE adds just one frame's share: 180 degrees a second over
    // 0.02 seconds is 3.6 degrees.
    turn *= FromEuler(
        axis * (m_RatationMode == ROTATION::RND ? m_fRndValue : float(Time::Delta()) * m_fRotationValue));
  }
  own.SetRotation(turn);
}

}  // namespace game
