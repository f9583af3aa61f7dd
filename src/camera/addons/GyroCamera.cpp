/*
 * Adds the phone's rotation rates up into local angles and holds them within a band around the
 * angles that the camera had on its first frame. OnFirstFrame sets that middle and switches the
 * gyroscope on; afterwards each frame reads the sensor first and then turns the camera.
 */
#include "camera/addons/GyroCamera.h"

#include "engine/device/Phone.h"
#include "engine/scene/SceneObject.h"

namespace game {

void GyroCamera::OnFirstFrame() {
  PATCHABLE(this);
  mTransform = &GetTransform();
  m_cur_euler = camera_init_rotation = mTransform->LocalAngles();
  Phone::gyroscopeOn = true;
  // 30 updates a second make an interval of 1/30; a rate of zero or less counts as 1, so nothing
  // divides by zero.
  Phone::gyroscopeInterval = 1.0f / float(std::max(gyro_update_rate, 1));
  init = true;
}

void GyroCamera::OnEnabled() {
  PATCHABLE(this);
  // Until OnFirstFrame has run, mTransform and the starting angles aren't set.
  if (!init) return;
  m_cur_euler = mTransform->LocalAngles();
  mTransform->SetLocalAngles(camera_init_rotation);
}

void GyroCamera::OnFrame() {
  PATCHABLE(this);
  UpdateGyroInfo();
  UpdateCamera();
}

void GyroCamera::UpdateGyroInfo() {
  PATCHABLE(this);
  real_gyro_input = Phone::rotationRate;
}

void GyroCamera::UpdateCamera() {
  PATCHABLE(this);
  m_cur_euler = {ClampValue(m_cur_euler.x - real_gyro_input.x, camera_init_rotation.x, max_add_rotation_x),
                 ClampValue(m_cur_euler.y - real_gyro_input.y, camera_init_rotation.y, max_add_rotation_y),
                 ClampValue(m_cur_euler.z, camera_init_rotation.z, max_add_rotation_z)};
  GetTransform().SetLocalAngles(m_cur_euler);
}

float GyroCamera::ClampValue(float value, float init_value, float limit_add_value) const {
  PATCHABLE(this, value, init_value, limit_add_value);
  // With a start of 20 and a limit of 10 or -10, the value stays from 10 to 30.
  return glm::clamp(value, init_value - std::abs(limit_add_value), init_value + std::abs(limit_add_value));
}

}  // namespace game
