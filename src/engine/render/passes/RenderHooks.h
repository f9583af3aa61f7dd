#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Camera;
class RenderTarget;

// A component that takes part whenever the camera on its object renders. In their order:
class CameraHooks : public Component {
 public:
  HIDDEN virtual void OnBeforeCulling() {}
  HIDDEN virtual void OnBeforeRendering() {}
  HIDDEN virtual void OnAfterRendering() {}
};

// One that also reworks the finished picture. The effects of a camera form a chain in the order of the
// components; each draws its source into its destination, which for the last one may be null, the screen.
class CameraEffect : public CameraHooks {
 public:
  HIDDEN virtual void OnPicture(RenderTarget& source, RenderTarget* destination) = 0;
};

// A component that learns when a camera has found the renderer on its object visible and is about to draw it.
class SurfaceHooks : public Component {
 public:
  SurfaceHooks();
  ~SurfaceHooks() override;

  HIDDEN virtual void OnSurfaceVisible(Camera& camera) = 0;

 private:
  friend class CameraPass;
  static std::vector<SurfaceHooks*>& Existing();
};

}  // namespace engine
