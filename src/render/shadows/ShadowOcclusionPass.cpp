/*
 * Does a frame's shadow work: it places the shadow cameras, renders the casters on the ground and
 * blurs the result, and draws the role's skinned meshes into a target that the role's own
 * materials read. UpdateShadowCamera leads the drawing. It uses the cameras where they stand, so
 * they must be placed before it. The ground's results go out as global shader values, those of the
 * self shadow as values of playerMtrls.
 */
#include "render/shadows/ShadowOcclusion.h"

#include "engine/assets/Texture.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/materials/ShaderValues.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "render/RenderTools.h"
#include "world/weather/DayNight.h"

namespace game {

void ShadowOcclusion::SetShadowCameraTransform(const Vector2& offset, Transform* camTransform) {
  PATCHABLE(this, offset, camTransform);
  if (!followingTarget || !shadowCameraTransform || !shadowCamera || !camTransform) return;
  Vector3 focus = followingTarget->Position() + cameraLookAtDelta;
  Vector2 ahead = TransformCenterOffset(offset);
  // Backs off from the focus against the light. With lightSourceNear at 5, a far plane of 150 and
  // a lightDir of length one that is 5 + 75 = 80 units, which puts the focus near the middle of
  // the depth range. Both ground cameras use the far plane of shadowCamera here.
  camTransform->SetPosition(focus - lightDir * (lightSourceNear + shadowCamera->farPlane / 2) +
                            Vector3(ahead.x, 0, ahead.y));
  camTransform->SetRotation(LookAlong(lightDir));
}

Vector2 ShadowOcclusion::TransformCenterOffset(const Vector2& offset) const {
  PATCHABLE(this, offset);
  Vector3 ground = Normalized(thisTransform->Forward() * Vector3(1, 0, 1));
  // Multiplies component by component and does not rotate: an offset of (2, 2) with a ground
  // direction of (0.6, 0.8) gives (1.2, 1.6).
  return offset * Vector2(ground.x, ground.z);
}

// The self shadow is cast from a point that follows the main camera, not from lightDir. The
// position has to be set before LookAt, which turns the camera from where it stands.
void ShadowOcclusion::SetSelfShadowCameraTransform() {
  PATCHABLE(this);
  Camera* main = Camera::Main();
  if (!followingTarget || !main || !selfShadowCameraTransform) return;
  Transform& view = main->GetTransform();
  Vector3 target = followingTarget->Position();
  selfShadowCameraTransform->SetPosition(
      CalcSelfShadowCameraPos(view.Position(), view.Right(), cameraLookAtDelta, target, 1, 1));
  selfShadowCameraTransform->LookAt(target + cameraLookAtDelta);
}

Vector3 ShadowOcclusion::CalcSelfShadowCameraPos(const Vector3& mainCamPos, const Vector3& mainCamRight,
                                                 const Vector3& lookAtDelta,
                                                 const Vector3& followingTargetPos, float hTrack,
                                                 float vTrack) {
  PATCHABLE(mainCamPos, mainCamRight, lookAtDelta, followingTargetPos, hTrack, vTrack);
  constexpr float kSideways = 0.5f, kUpwards = 0.9f, kDistance = 8;
  // The height is dropped before normalizing, so the main camera's pitch has no effect. With
  // vTrack at 1 the direction has a ground length of 1 and a height of 0.9, about 42 degrees up,
  // and the result lies 8 units from the look-at point.
  Vector3 away =
      Normalized((mainCamPos - followingTargetPos + mainCamRight * kSideways * hTrack) * Vector3(1, 0, 1));
  away.y = vTrack * kUpwards;
  return followingTargetPos + lookAtDelta + Normalized(away) * kDistance;
}

void ShadowOcclusion::UpdateShadowCamera() {
  PATCHABLE(this);
  UpdateLightDir();
  auto frame = int(Time::Frame());
  // The exchange stores the frame as it compares, so a second call in the same frame refreshes the
  // light direction and then stops.
  if (std::exchange(updateShadowCameraFlag, frame) == frame || !shadowCamera) return;
  // Has to come before the drawing, which dereferences the targets.
  CheckShadowRenderTextures();

  if (isSelfShadowObject) {
    ShaderValues& global = ShaderValues::Global();
    // White is also what the ground cameras clear to, so these textures read as ground without a
    // caster.
    global.SetTexture(shadowBlurRTPropId, Texture::White());
    global.SetTexture(shadowOutlineBlurRTPropId, Texture::White());
    global.SetFloat(shadowRTMarginPropId, shadowRTMargin);
  } else if (occlusionEnabled) {
    DrawGroundShadows();
  }

  if (!followingTarget || playerRenders.empty()) return;
  RenderTarget* target = ChooseSelfShadowTarget();
  // A null target turns the keyword off, so a role that is too far away does not go on using its
  // last picture.
  for (const Own<Material>& material : playerMtrls)
    if (material) material->SetKeyword(KEYWORD_SELF_SHADOW, target);
  if (target) DrawSelfShadow(*target);
}

Color ShadowOcclusion::ColorOfTheHour() const {
  Color day = useHugeRTSizeForDebug ? Color{1, 0, 0, 1} : shadowColor;
  const DayNight* hour = DayNight::Instance.Get();
  return hour ? ByDayAndNight(day, hour->nightShadowOcclusionColor, hour->blend) : day;
}

void ShadowOcclusion::DrawGroundShadows() {
  ShaderValues& global = ShaderValues::Global();
  global.SetColor(shadowColorPropId, ColorOfTheHour());
  global.SetFloat(shadowRTMarginPropId, shadowRTMargin);
  global.SetTexture(shadowRTPropId, shadowRT);
  global.SetTexture(shadowBlurRTPropId, shadowBlurRT);
  global.SetTexture(shadowOutlineRTPropId, shadowOutlineRT);
  global.SetTexture(shadowOutlineBlurRTPropId, shadowOutlineBlurRT);
  // One size serves for all four targets, since CreateCameraRT makes them alike.
  global.SetVector(shadowRTSizePropId, SizeVector(*shadowRT));

  // The sharp target must be filled before the blit reads it. The near camera is blurred with pass
  // 0, the outline camera with pass 1.
  auto draw = [&](Camera& camera, int matrixId, const Own<RenderTarget>& sharp, RenderTarget& blurred,
                  int pass) {
    global.SetMatrix(matrixId, camera.Projection() * camera.WorldToCamera());
    camera.target = sharp;
    camera.RenderWith(shadowOcclusionCaster.Get(), "RenderType");
    Rendering::Blit(sharp.Get(), &blurred, shadowOcclusionBlurMtrl.Get(), pass);
  };
  draw(*shadowCamera, shadowVPPropId, shadowRT, *shadowBlurRT, 0);
  draw(*outlineShadowCamera, shaowOutlineVPPropId, shadowOutlineRT, *shadowOutlineBlurRT, 1);
}

// Needs a followingTarget, which the caller has checked. A distance of 5 (25 squared) gets the
// full size, 7 (49) the half, 8 (64) the quarter and 10 (100) none. A self shadow object counts as
// distance 0, because only the full target is made for it.
RenderTarget* ShadowOcclusion::ChooseSelfShadowTarget() const {
  constexpr float kFullBelow = 35, kHalfBelow = 55, kQuarterUpTo = 88;  // squared distances
  if (!selfShadow) return nullptr;
  const Camera& eye = Camera::Main() ? *Camera::Main() : *selfShadowCamera;
  Vector3 away = eye.GetTransform().Position() - followingTarget->Position();
  float squared = isSelfShadowObject ? 0 : glm::dot(away, away);
  if (squared > kQuarterUpTo) return nullptr;
  return (squared < kFullBelow ? selfShadowRT : squared < kHalfBelow ? selfShadowRT2 : selfShadowRT3).Get();
}

void ShadowOcclusion::DrawSelfShadow(RenderTarget& target) {
  Matrix view = selfShadowCamera->WorldToCamera(), projection = selfShadowCamera->Projection();
  float farPlane = selfShadowCamera->farPlane;
  // The scene's instance decides about softness for the others too, and the smaller targets stay
  // hard.
  bool soft = (Instance ? Instance->selfSoftShadow : selfSoftShadow) && &target == selfShadowRT.Get();
  for (const Own<Material>& material : playerMtrls) {
    if (!material) continue;
    // The materials get the same matrices that the caster draws with, so that their look-ups land
    // where it has drawn.
    material->SetMatrix(selfShadowVPropId, view);
    material->SetMatrix(selfShadowVPPropId, projection * view);
    material->SetFloat(selfShadowFarClipPlanePropId, farPlane);
    material->SetTexture(selfShadowRTPropId, ShareOwnership(&target));
    material->SetVector(selfShadowRTSizePropId, SizeVector(target));
    material->SetFloat(selfSoftShadowPropId, soft);
  }

  SetupCommandBuffer(*selfShadowCB, target, clearDepthColor, view, projection, shadowRTMargin);
  // These follow SetupCommandBuffer because its Clear would drop them.
  selfShadowCB->SetGlobalMatrix(selfShadowVPropId, view);
  selfShadowCB->SetGlobalFloat(selfShadowFarClipPlanePropId, farPlane);
  for (const Ref<Renderer>& renderer : playerRenders) {
    // Only skinned renderers with a mesh cast here; other kinds are passed over.
    auto* skinned = dynamic_cast<SkinnedMeshRenderer*>(renderer.Get());
    if (!skinned || !skinned->mesh) continue;
    for (int part = 0; part < std::ssize(skinned->mesh->subMeshes); ++part)
      selfShadowCB->DrawSurface(*skinned, selfShadowCasterMtrl.Get(), part);
  }
  selfShadowCB->Execute();
}

void ShadowOcclusion::SetupCommandBuffer(CommandBuffer& cb, RenderTarget& rt, const Color& clearColor,
                                         const Matrix& viewMat, const Matrix& projMat, float viewPortMargin) {
  PATCHABLE(cb, rt, clearColor, viewMat, projMat, viewPortMargin);
  auto width = float(rt.Width()), height = float(rt.Height());
  float margin = width * viewPortMargin;
  // The buffer is reused from frame to frame, so the old commands have to go first.
  cb.Clear();
  cb.SetTarget(&rt);
  cb.SetMatrices(viewMat, projMat);
  cb.SetViewport({0, 0, width, height});
  cb.ClearTarget(clearColor);
  // The clear was recorded under the full viewport, and the drawing then keeps off the edge. A
  // width of 1024 with a margin of 0.01 leaves 10.24 pixels on each side and 1003.52 for the
  // picture.
  cb.SetViewport({margin, margin, width - 2 * margin, height - 2 * margin});
}

}  // namespace game
