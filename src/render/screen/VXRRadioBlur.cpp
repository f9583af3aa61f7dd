/*
 * Draws a radial blur whose strength falls with the usual frames passed. StartBlur sets strength,
 * speed and duration, OnFrame counts them down, and OnPicture draws with what is left.
 */
#include "render/screen/VXRRadioBlur.h"

#include "camera/CameraManager.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/Time.h"

namespace game {

void VXRRadioBlur::OnCreated() {
  PATCHABLE(this);
  Provide(blurMat, blurShader = Shader::Find("VXR/PostEffect/RadioBlur"));
  mStayFrame = mFrameIndex = 0;
}

void VXRRadioBlur::OnDestroyed() {
  PATCHABLE(this);
  blurShader = nullptr;
  blurMat = nullptr;
}

void VXRRadioBlur::StartBlur(float strength, float speed, int stayFrame) {
  PATCHABLE(this, strength, speed, stayFrame);
  blurFactor = strength;
  mSpeed = speed;
  mStayFrame = stayFrame;
  // A blur started during another one gets its full number of frames.
  mFrameIndex = 0;
}

void VXRRadioBlur::OnFrame() {
  PATCHABLE(this);
  const int passed = Time::UsualFramesPassed();
  if (blurFactor > 0) blurFactor -= mSpeed * float(passed);
  // With a stay of 0 the strength still falls, but the count never starts and the manager isn't
  // called.
  if (mStayFrame == 0 || (mFrameIndex += passed) < mStayFrame) return;
  blurFactor = 0;
  mFrameIndex = 0;
  CameraManager::Instance->CloseRadioBlur();
}

void VXRRadioBlur::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  // The strength can reach 0 before the stay ends; from then on the picture is just copied.
  if (!blurMat || blurFactor <= 0) return Rendering::Blit(&source, destination);
  blurMat->SetFloat("_BlurFactor", blurFactor);
  blurMat->SetVector("_BlurCenter", blurCenter);
  Rendering::Blit(&source, destination, blurMat.Get());
}

}  // namespace game
