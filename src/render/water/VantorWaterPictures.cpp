/*
 * Renders what the surface mirrors and what lies below it, each with a helper camera, and hands
 * both pictures to the surface's material. OnSurfaceVisible leads: it settles the mode, has
 * CreateWaterObjects provide the targets and cameras that the mode needs, and passes them to
 * Reflect and Refract. Both derive their matrices from the camera that is drawing and clip at the
 * water's plane. When no picture is due they skip the rendering, and the material keeps the last
 * one.
 */
#include "render/water/VantorWater.h"

#include "engine/core/math/Geometry.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/RenderQuality.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/scene/SceneObject.h"
#include "render/RenderTools.h"

namespace game {

namespace {

// Taken out of both helpers' masks, so that what is on this layer does not appear in the pictures.
constexpr int32_t kWaterLayerBit = 1 << 4;

// Gives a setting another value for a while.
template <class T>
struct Meanwhile {
  // Holds the earlier value and puts it back at the end of the scope, on any way out. Since it
  // restores what it found and not a fixed value, uses of it can nest.
  Meanwhile(T& setting, T value) : setting(setting), before(std::exchange(setting, value)) {}
  ~Meanwhile() { setting = before; }
  T& setting;
  T before;
};

}  // namespace

void VantorWater::OnSurfaceVisible(Camera& cam) {
  PATCHABLE(this, cam);
  if (!_render) _render = GetSceneObject().Get<Renderer>();
  if (!Enabled() || !_render || !_render->SharedMaterial() || !_render->Enabled()) return;
  if (cam.orthographic || s_InsideWater) return;
  Meanwhile inside(s_InsideWater, true);
  // Has to come before GetWaterMode, which takes the lesser of this and waterMode.
  m_HardwareWaterSupport = FindHardwareWaterSupport();
  WaterMode mode = GetWaterMode();

  if (!_meshRender) _meshRender = GetSceneObject().Get<MeshRenderer>();
  if (Material* material = _meshRender ? _meshRender->SharedMaterial() : nullptr) {
    material->SetKeyword("SPECULAR", specular);
    material->SetKeyword("FOAM", foam);
  }

  // The listed objects change layer just for the reflection. They are back on their own layers
  // before Refract, which therefore sees them under refractLayers.
  PreReflectionObjs();
  Ref<Camera> mirror, below;
  CreateWaterObjects(cam, mirror, below);
  Meanwhile lights(RenderQuality::pixelLights, disablePixelLights ? 0 : RenderQuality::pixelLights);
  UpdateCameraModes(cam, mirror.Get());
  UpdateCameraModes(cam, below.Get());
  if (mirror) Reflect(cam, *mirror);
  PostReflectionObjs();
  if (below) Refract(cam, *below);
  // Cleared after both helpers have read it, so that the empty frame reaches both pictures.
  aEmptyFrameNeedUpdate = false;

  // All three are set each time, so that exactly one is on whatever the surface before this one
  // has chosen.
  ShaderKeywords::Set("WATER_SIMPLE", mode == WaterMode::Simple);
  ShaderKeywords::Set("WATER_REFLECTIVE", mode == WaterMode::Reflective);
  ShaderKeywords::Set("WATER_REFRACTIVE", mode == WaterMode::Refractive);
}

void VantorWater::Reflect(const Camera& cam, Camera& mirror) {
  Vector3 position = GetTransform().Position(), normal = GetTransform().Rotation() * kUp;
  Matrix reflection;
  // The offset lifts the plane along the normal: an upright surface at height 3 with an offset of
  // 0.07 mirrors at 3.07.
  CalculateReflectionMatrix(reflection, {normal, -glm::dot(normal, position) - clipPlaneOffset});
  // This must precede the projection, because CameraSpacePlane reads the mirror's own view matrix.
  mirror.SetWorldToCamera(cam.WorldToCamera() * reflection);
  mirror.SetProjection(cam.ObliqueProjection(CameraSpacePlane(mirror, position, normal, 1)));
  mirror.SetCullingMatrix(mirror.Projection() * mirror.WorldToCamera());
  // An empty mask leaves only the background. Otherwise the layer of the listed objects is added
  // even if reflectLayers lacks it.
  mirror.cullingMask =
      aEmptyFrameNeedUpdate ? 0 : (reflectLayers & ~kWaterLayerBit) | 1 << reflectionObjLayerIndex;
  mirror.target = m_ReflectionTexture;

  // Mirroring reverses the winding of triangles. The setting is flipped, not set to true, so that
  // a mirror within a mirrored view comes out right.
  Meanwhile winding(RenderQuality::mirrored, !RenderQuality::mirrored);
  Vector3 eye = cam.GetTransform().Position();
  mirror.GetTransform().SetPosition(TransformPoint(reflection, eye));
  // Negates the pitch alone: angles of (30, 45, 0) become (-30, 45, 0).
  mirror.GetTransform().SetAngles(cam.GetTransform().Angles() * Vector3(-1, 1, 1));
  // The exchange stands first so that it runs whatever the other conditions say; behind them a
  // request could stay pending and cause a later render.
  if (std::exchange(reflectionNeedUpdate, false) || inTheRenderBounds || aEmptyFrameNeedUpdate)
    mirror.Render();
  mirror.GetTransform().SetPosition(eye);
  _render->SharedMaterial()->SetTexture("_ReflectionTex", m_ReflectionTexture);
}

void VantorWater::Refract(const Camera& cam, Camera& below) {
  below.SetWorldToCamera(cam.WorldToCamera());
  // The sign of -1 turns the clip plane round, so that this picture keeps what lies below the
  // surface.
  below.SetProjection(cam.ObliqueProjection(
      CameraSpacePlane(below, GetTransform().Position(), GetTransform().Rotation() * kUp, -1)));
  below.SetCullingMatrix(cam.Projection() * cam.WorldToCamera());
  below.cullingMask = aEmptyFrameNeedUpdate ? 0 : refractLayers & ~kWaterLayerBit;
  below.target = m_RefractionTexture;
  below.GetTransform().SetPosition(cam.GetTransform().Position());
  below.GetTransform().SetRotation(cam.GetTransform().Rotation());
  // With refractLayers at 0 there is nothing to show, so being inside the boxes does not cause a
  // render by itself.
  if (std::exchange(refractionNeedUpdate, false) || aEmptyFrameNeedUpdate ||
      (refractLayers && inTheRenderBounds))
    below.Render();
  _render->SharedMaterial()->SetTexture("_RefractionTex", m_RefractionTexture);
}

void VantorWater::CalculateReflectionMatrix(Matrix& reflectionMat, const Vector4& plane) {
  PATCHABLE(reflectionMat, plane);
  // Takes a plane with a unit normal and moves each point by twice its distance to it. For (0, 1,
  // 0, -3.07) a height of 5 becomes 5 - 2 * 1.93 = 1.14.
  reflectionMat = Matrix(1) - 2.f * glm::outerProduct(Vector4(Vector3(plane), 0), plane);
}

Vector4 VantorWater::CameraSpacePlane(const Camera& cam, const Vector3& pos, const Vector3& normal,
                                      float sideSign) const {
  PATCHABLE(this, cam, pos, normal, sideSign);
  Matrix toCamera = cam.WorldToCamera();
  // A w of 0 keeps the camera's translation out of the normal. For an unrotated camera at the
  // origin and an upright surface at height -2 with an offset of 0.07, the plane is (0, 1, 0,
  // 1.93), or (0, -1, 0, -1.93) with a sign of -1.
  Vector3 facing = Normalized(toCamera * Vector4(normal, 0)) * sideSign;
  return {facing, -glm::dot(TransformPoint(toCamera, pos + normal * clipPlaneOffset), facing)};
}

// Runs before Reflect and Refract, which then set view and projection matrices of their own.
void VantorWater::UpdateCameraModes(const Camera& src, Camera* dest) {
  PATCHABLE(src, dest);
  if (!dest) return;
  dest->clear = src.clear;
  dest->background = src.background;
  dest->orthographic = src.orthographic;
  dest->fieldOfView = src.fieldOfView;
  dest->SetAspect(src.Aspect());
  dest->orthographicSize = src.orthographicSize;
  dest->farPlane = 256;
  dest->nearPlane = 1;
}

void VantorWater::CreateWaterObjects(Camera& currentCamera, Ref<Camera>& reflectionCamera,
                                     Ref<Camera>& refractionCamera) {
  PATCHABLE(this, currentCamera, reflectionCamera, refractionCamera);
  // A null camera tells the caller to skip that picture: both stay null in Simple mode, the
  // refraction's also in Reflective.
  reflectionCamera = refractionCamera = nullptr;
  if (GetWaterMode() == WaterMode::Simple) return;
  ProvideTarget(m_ReflectionTexture, m_OldReflectionTextureSize, reflectionNeedUpdate, "__WaterReflection");
  reflectionCamera = ProvideCamera(m_ReflectionCameras, currentCamera, "Water Refl Camera id");
  if (GetWaterMode() != WaterMode::Refractive) return;
  ProvideTarget(m_RefractionTexture, m_OldRefractionTextureSize, refractionNeedUpdate, "__WaterRefraction");
  refractionCamera = ProvideCamera(m_RefractionCameras, currentCamera, "Water Refr Camera id");
}

void VantorWater::ProvideTarget(Own<RenderTarget>& target, int& madeSize, bool& needsUpdate,
                                const char* name) {
  constexpr int kDepthBits = 16;
  // The surface has one target for each picture, shared by all cameras that draw it, and renews it
  // when textureSize changes.
  if (target && madeSize == textureSize) return;
  RenderTarget::GiveBack(target.Get());
  target = RenderTarget::TakeTemporary(textureSize, textureSize, kDepthBits);
  target->SetName(name + std::to_string(InstanceNumber()));
  // A new target holds no picture yet, so one is due even outside the boxes, where it shows just
  // the background.
  needsUpdate = true;
  madeSize = textureSize;
  aEmptyFrameNeedUpdate |= !inTheRenderBounds;
}

Camera* VantorWater::ProvideCamera(Cameras& cameras, Camera& drawing, const char* name) {
  // An entry whose helper is gone is passed over, and a new helper is made for that camera.
  for (const auto& [served, helper] : cameras)
    if (served.As<Ref<Camera>>().Get() == &drawing)
      if (Ref<Camera> known = helper.As<Ref<Camera>>()) return known.Get();
  Camera& helper =
      CreateRequestCamera(fmt::format("{}{} for {}", name, InstanceNumber(), drawing.InstanceNumber()));
  helper.GetTransform().SetPosition(GetTransform().Position());
  helper.GetTransform().SetRotation(GetTransform().Rotation());
  cameras.emplace_back(ToValue(Ref(&drawing)), ToValue(Ref(&helper)));
  return &helper;
}

void VantorWater::PreReflectionObjs() {
  PATCHABLE(this);
  if (reflectionObjs.empty()) return;
  reflectionObjsLayers.resize(reflectionObjs.size());
  for (size_t i = 0; i < reflectionObjs.size(); ++i) {
    if (!reflectionObjs[i]) continue;
    // An object that is listed twice saves its own layer first and the temporary one second.
    reflectionObjsLayers[i] = reflectionObjs[i]->Layer();
    reflectionObjs[i]->SetLayer(reflectionObjLayerIndex);
  }
}

// Goes no further than the shorter list, so an object without a saved layer is left alone.
void VantorWater::PostReflectionObjs() {
  PATCHABLE(this);
  // Backwards, so that an object that is listed twice ends on its own layer.
  for (size_t i = std::min(reflectionObjs.size(), reflectionObjsLayers.size()); i-- > 0;)
    if (reflectionObjs[i]) reflectionObjs[i]->SetLayer(reflectionObjsLayers[i]);
}

}  // namespace game
