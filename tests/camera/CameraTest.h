#pragma once

#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "ui/PanelTest.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"

namespace game {

// The game camera behind a role who stands at (0, 0, 1) and looks forward. In every mode it is 8 from his
// look-at point, looks down by 12 degrees, and stands 20 degrees to his left.
class CameraTest : public PanelTest {
 protected:
  CameraTest();
  ~CameraTest() override;

  NpcObject& AddNpc(const Vector3& position);
  Vector3 EyePlace() const { return mCamera.GetTransform().Position(); }
  float Away() const { return glm::distance(EyePlace(), mRole.LookAtPoint()->Position()); }
  Vector3 ViewAngles() const { return mCamera.GetTransform().Angles(); }

  CameraManager& mManager;
  Camera& mCamera;
  RoleObject& mRole;
};

}  // namespace game
