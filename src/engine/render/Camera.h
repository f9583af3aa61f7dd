#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// A view of the scene. Screen positions are pixels from the lower left corner; their third number is the
// distance in front of the camera.
class Camera : public Component {
 public:
  // The running cameras, from the one drawn first to the one drawn last.
  static std::vector<Camera*> All();
  // The first running camera whose object is tagged "MainCamera"; null when there is none.
  static Camera* Main();

  float depth = 0;  // its place in the drawing order
  bool orthographic = false;
  float fieldOfView = 60;      // from the bottom of the screen to its top
  float orthographicSize = 5;  // half the height that it shows
  float nearPlane = 0.3f;
  float farPlane = 1000;
  int32_t cullingMask = -1;  // a bit for each layer that it shows

  Vector3 WorldToScreen(const Vector3& point) const;
  Vector3 ScreenToWorld(const Vector3& point) const;

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  // Half the width and height that are seen at a distance.
  Vector2 HalfExtent(float distance) const;
};

}  // namespace engine
