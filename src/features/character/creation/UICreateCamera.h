#pragma once

#include "engine/scene/Component.h"

namespace game {

class CelShadingLight;

// On the camera before which a role is made: its light is the active one while it runs.
class UICreateCamera : public Component {
 public:
  std::vector<Vector3> mCameraPoint, mCameraRotation;  // where the scripts may put it

  // Zero outside the lists.
  Vector3 GetPoint(int index) const;
  Vector3 GetRotation(int index) const;

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN CelShadingLight& OwnLight() const;  // made when there is none
};

}  // namespace game
