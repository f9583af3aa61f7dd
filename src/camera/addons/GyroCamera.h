#pragma once

#include "engine/scene/Component.h"

namespace game {

// Tilts its camera a little with the phone.
class GyroCamera : public Component {
 public:
  Vector3 camera_init_rotation{0};
  float max_add_rotation_x = 10, max_add_rotation_y = 10, max_add_rotation_z = 0;  // degrees to either side
  Ref<Transform> mTransform;
  Vector3 real_gyro_input{0};
  Vector3 m_cur_euler{0};
  int gyro_update_rate = 30;  // a second
  bool init = false;

  void OnFirstFrame() override;
  void OnEnabled() override;
  void OnFrame() override;
  void UpdateGyroInfo();
  void UpdateCamera();
  float ClampValue(float value, float init_value, float limit_add_value) const;
};

}  // namespace game
