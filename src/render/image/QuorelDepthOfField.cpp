/*
 * Blurs a shrunken copy of the picture and lets the shader combine it with the sharp one around a
 * focal distance. The fade calls set a starting distance and a step, OnFrame moves the distance by
 * that step, and OnPicture draws with it. Until a fade has set mEabled, pictures pass through
 * unchanged. OnEnabled fetches the camera and material that drawing needs, and OnDisabled lets go
 * of both.
 */
#include "render/image/QuorelDepthOfField.h"

#include "engine/render/Camera.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "net/values/ObjID.h"

namespace game {

namespace {

constexpr float kFadeDistance = 30, kFarFocus = 200;

float FadeStep(int frames) {
  // A fade over 60 frames moves 0.5 a frame; one over 0 frames gets an endless step, so the first
  // frame that passes completes it.
  return frames ? kFadeDistance / float(frames) : std::numeric_limits<float>::infinity();
}

}  // namespace

void QuorelDepthOfField::OnEnabled() {
  PATCHABLE(this);
  mCamera = GetSceneObject().Get<Camera>();
  mCamera->depthTextures |= Camera::kDepth;
  mat = Make<Material>("Unlit/Quorel_PostEffect_DepthOfField");
}

void QuorelDepthOfField::OnDisabled() {
  PATCHABLE(this);
  if (mCamera) mCamera->depthTextures &= ~Camera::kDepth;
  mCamera = nullptr;
  mat = nullptr;
}

void QuorelDepthOfField::OnFadeInDepthOfField(int frame) {
  PATCHABLE(this, frame);
  mEabled = mFadeIn = true;
  focalDistance = kFadeDistance;
  mFadeInIndex = FadeStep(frame);
}

void QuorelDepthOfField::OnFadeOutDepthOfField(int frame) {
  PATCHABLE(this, frame);
  mEabled = mFadeOut = true;
  focalDistance = 0;
  mFadeOutIndex = FadeStep(frame);
}

void QuorelDepthOfField::OnFrame() {
  PATCHABLE(this);
  const auto passed = float(Time::UsualFramesPassed());
  if (passed == 0) return;  // an endless step times 0 is no number
  if (mFadeIn && (focalDistance -= mFadeInIndex * passed) < 0) {
    focalDistance = 0;
    mFadeIn = false;
  }
  if (mFadeOut && (focalDistance += mFadeOutIndex * passed) > kFadeDistance) {
    // Clearing mEabled too means that the component, once enabled again, only copies pictures
    // until the next fade.
    mFadeOut = mFadeIn = mEabled = false;
    focalDistance = kFarFocus;
    SetEnabled(false);
  }
}

float QuorelDepthOfField::FocalDistance(float distance) const {
  PATCHABLE(this, distance);
  // With the near plane at 1 and the far plane at 101, a distance of 51 takes a point 50 ahead and
  // divides its viewport z by 100.
  Vector3 point = GetTransform().Position() + GetTransform().Forward() * (distance - mCamera->nearPlane);
  return mCamera->WorldToViewport(point).z / (mCamera->farPlane - mCamera->nearPlane);
}

void QuorelDepthOfField::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  if (!mEabled) return Rendering::Blit(&source, destination);
  // The limit is written back to the field, so a fade-in that has reached 0 rests at the near
  // plane.
  focalDistance = std::min(std::max(focalDistance, mCamera->nearPlane), mCamera->farPlane);
  int width = Halved(source.Width(), downSample), height = Halved(source.Height(), downSample);
  Temporary blurred(source, width, height), halfway(source, width, height);
  Rendering::Blit(&source, blurred);
  // The two draws with pass 0 differ only in their offset, first along y and then along x, and end
  // in the target that becomes _BlurTex.
  mat->SetVector("_offset", {0, sampleScale, 0, 0});
  Rendering::Blit(blurred, halfway, mat.Get(), 0);
  mat->SetVector("_offset", {sampleScale, 0, 0, 0});
  Rendering::Blit(halfway, blurred, mat.Get(), 0);
  mat->SetTexture("_BlurTex", blurred.Get());
  mat->SetFloat("_focalDistance", FocalDistance(focalDistance));
  mat->SetFloat("_nearBlurScale", nearBlurScale);
  mat->SetFloat("_farBlurScale", farBlurScale);
  Rendering::Blit(&source, destination, mat.Get(), 1);
}

}  // namespace game
