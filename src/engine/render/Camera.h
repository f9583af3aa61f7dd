#pragma once

#include <array>
#include <optional>

#include "engine/core/math/Geometry.h"
#include "engine/render/passes/CommandBuffer.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/scene/Component.h"

namespace engine {

class Renderer;
class Shader;

// A view of the scene, rendered each frame while it runs, or on request. Screen positions are pixels from the
// lower left corner, viewport positions go from 0 to 1; their third number is the distance in front of the
// camera.
class Camera : public Component {
 public:
  enum class Clear { Sky, Color, Depth, Nothing };
  // The bits of `depthTextures`.
  static constexpr int32_t kDepth = 1, kDepthAndNormals = 2, kMotion = 4;

  // The running cameras, from the one drawn first to the one drawn last.
  static std::vector<Camera*> All();
  HIDDEN static const std::vector<Camera*>& Running();  // in the order in which they began to run
  // The first running camera whose object is tagged "MainCamera"; null when there is none.
  static Camera* Main();
  static Camera* Current();  // the one that is rendering now, or null

  float depth = 0;  // its place in the drawing order
  bool orthographic = false;
  float fieldOfView = 60;      // from the bottom of the screen to its top
  float orthographicSize = 5;  // half the height that it shows
  float nearPlane = 0.3f;
  float farPlane = 1000;
  int32_t cullingMask = -1;                // a bit for each layer that it shows
  std::array<float, 32> layerDistances{};  // how far it shows each layer; 0: up to the far plane
  Clear clear = Clear::Sky;                // without a sky, to the background
  Color background{0.19f, 0.3f, 0.47f, 0};
  Rectangle viewport{0, 0, 1, 1};  // its part of the target
  Own<RenderTarget> target;        // absent: the screen
  bool allowHdr = true;
  bool allowAntiAliasing = true;
  bool occlusionCulling = true;
  int32_t depthTextures = 0;  // what it renders beside the picture

  HIDDEN Matrix jolt{1};  // moves its picture, in its own space, without moving it

  // Takes over the other's settings, matrices and place.
  void CopyFrom(const Camera& other);

  READABLE Rectangle PixelRect() const;
  READABLE int PixelWidth() const { return int(PixelRect().width); }
  READABLE int PixelHeight() const { return int(PixelRect().height); }
  READABLE float Aspect() const;  // until it is set, that of its pixels
  void SetAspect(float aspect) { mAspect = aspect; }

  // In its own space a camera looks along -Z. A matrix that is set no longer follows the camera.
  HIDDEN Matrix WorldToCamera() const;
  HIDDEN void SetWorldToCamera(const Matrix& matrix) { mWorldToCamera = matrix; }
  HIDDEN Matrix Projection() const;
  HIDDEN void SetProjection(const Matrix& matrix) { mProjection = matrix; }
  void ResetProjection() { mProjection.reset(); }
  HIDDEN Matrix CullingMatrix() const;
  HIDDEN void SetCullingMatrix(const Matrix& matrix) { mCulling = matrix; }
  // Its projection with this plane, in its own space, as the near plane.
  HIDDEN Matrix ObliqueProjection(const Vector4& plane) const;

  Vector3 WorldToViewport(const Vector3& point) const;
  HIDDEN bool Sees(const Vector3& point) const;  // however far it is, and whatever is before it
  Vector3 ViewportToWorld(const Vector3& point) const;
  Vector3 ScreenToViewport(const Vector3& point) const;
  Vector3 ViewportToScreen(const Vector3& point) const;
  Vector3 WorldToScreen(const Vector3& point) const;
  Vector3 ScreenToWorld(const Vector3& point) const;
  Ray ScreenToRay(const Vector2& point) const;  // from the near plane on

  bool Sees(const Bounds& bounds) const;
  bool Sees(const Renderer& renderer) const;  // running, on one of its layers, and near enough

  // Renders now, also while it is disabled. A replacement draws all surfaces whose shaders have the tag.
  void Render();
  void RenderWith(Shader* replacement, const std::string& tag);

  // Runs the buffer whenever the camera comes to that moment.
  void Attach(CameraMoment moment, Own<CommandBuffer> buffer);
  void Detach(CameraMoment moment, const CommandBuffer& buffer);
  READABLE int AttachedCount() const { return int(mAttached.size()); }

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  friend class CameraPass;

  // Half the width and height that are seen at a distance.
  Vector2 HalfExtent(float distance) const;

  std::optional<float> mAspect;
  std::optional<Matrix> mWorldToCamera, mProjection, mCulling;
  std::vector<std::pair<CameraMoment, Own<CommandBuffer>>> mAttached;
};

}  // namespace engine
