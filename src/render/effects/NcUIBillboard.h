#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Camera;
}  // namespace engine

namespace game {

// Turns an effect to the camera of a panel's model view.
class NcUIBillboard : public Component {
 public:
  enum class AXIS_TYPE { AXIS_FORWARD, AXIS_BACK, AXIS_RIGHT, AXIS_LEFT, AXIS_UP, AXIS_DOWN };
  enum class ROTATION { NONE, RND, ROTATE };
  enum class AXIS { X, Y, Z };

  bool m_bCameraLookAt = false;   // to the camera's place, not against its view
  bool m_bFixedObjectUp = false;  // with its own up, not the camera's
  bool m_bFixedStand = false;     // it neither leans forward nor back
  AXIS_TYPE m_FrontAxis = AXIS_TYPE::AXIS_FORWARD;
  // A further turn, which doesn't add up over frames.
  ROTATION m_RatationMode = ROTATION::NONE;
  AXIS m_RatationAxis = AXIS::Z;
  float m_fRotationValue = 180;  // degrees a second

  void OnEnabled() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  float m_fRndValue = 0;
  Ref<Camera> mCamera;
};

}  // namespace game
