#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/math/Bounds.h"
#include "engine/render/passes/RenderHooks.h"
#include "engine/render/passes/RenderTarget.h"

namespace engine {
class Camera;
class MeshRenderer;
class Renderer;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

// A surface of water, with its waves and the pictures of what it mirrors and what lies below it. Those are
// rendered each frame only while the role is within one of its boxes; outside they show the background.
class VantorWater : public SurfaceHooks {
 public:
  enum class WaterMode { Simple, Reflective, Refractive };
  // In the surface's space, turned about its up.
  struct RenderBounds {
    float rotation = 0;
    Bounds bounds;
  };
  static constexpr int reflectionObjLayerIndex = 6;

  WaterMode waterMode = WaterMode::Refractive;  // the most that it may do
  bool disablePixelLights = true;
  int textureSize = 512;
  float clipPlaneOffset = 0.07f;
  int32_t reflectLayers = -1, refractLayers = -1;
  bool specular = false, foam = false;
  Nullable<std::vector<Ref<SceneObject>>> reflectionObjs;  // mirrored whatever their layer
  Nullable<std::vector<RenderBounds>> renderBounds;        // none: everywhere
  bool renderBoundsVisible = true;                         // else it is hidden outside them

  // For all surfaces.
  static void SetReflectionNeedUpdate();
  static void SetRefractionNeedUpdate();

  WaterMode GetWaterMode() const;
  WaterMode FindHardwareWaterSupport() const;
  READABLE Ref<Transform> renderBoundsCheckPoint() const;  // the role's
  bool InTheRenderBounds() const;
  bool InTheRenderBounds(const RenderBounds& rb, int boundsIndex) const;
  static void AbsBoundsSize(Bounds& bounds);
  static float IEEERemainder(double dividend, double divisor);

  void OnCreated() override;
  void OnFrame() override;
  void OnSurfaceVisible(Camera& cam) override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  using Cameras = ValueMap;  // a helper for each that draws the surface

  static void CalculateReflectionMatrix(Matrix& reflectionMat, const Vector4& plane);
  Vector4 CameraSpacePlane(const Camera& cam, const Vector3& pos, const Vector3& normal,
                           float sideSign) const;
  static void UpdateCameraModes(const Camera& src, Camera* dest);
  void CreateWaterObjects(Camera& currentCamera, Ref<Camera>& reflectionCamera,
                          Ref<Camera>& refractionCamera);
  void PreReflectionObjs();
  void PostReflectionObjs();
  HIDDEN void ProvideTarget(Own<RenderTarget>& target, int& madeSize, bool& needsUpdate, const char* name);
  HIDDEN Camera* ProvideCamera(Cameras& cameras, Camera& drawing, const char* name);
  HIDDEN void Reflect(const Camera& cam, Camera& mirror);
  HIDDEN void Refract(const Camera& cam, Camera& below);

  static inline bool s_InsideWater = false;  // water that a helper sees gets no helpers of its own
  static inline std::vector<Ref<VantorWater>> s_waters;
  Nullable<std::vector<int>> reflectionObjsLayers;
  bool inTheRenderBoundsPrevFrame = true, inTheRenderBounds = false;
  Cameras m_ReflectionCameras, m_RefractionCameras;
  Own<RenderTarget> m_ReflectionTexture, m_RefractionTexture;
  WaterMode m_HardwareWaterSupport = WaterMode::Refractive;
  int m_OldReflectionTextureSize = 0, m_OldRefractionTextureSize = 0;
  bool aEmptyFrameNeedUpdate = true;  // the next pictures show only the background
  bool reflectionNeedUpdate = true, refractionNeedUpdate = true;
  Ref<Renderer> _render;
  Ref<MeshRenderer> _meshRender;
};

}  // namespace game
