/*
 * Draws the picture through a colour material while a frame count isn't 0. The start methods set
 * the count, each OnFrame lowers it, and the shared OnPicture reads it.
 */
#include "render/screen/VXRColorScreen.h"

#include "camera/CameraManager.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/Time.h"
#include "net/values/ObjID.h"

namespace game {

void VXRColorScreen::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  Rendering::Blit(&source, destination, mIndex ? colorMat.Get() : nullptr);
}

int VXRColorScreen::FramesLeft() const {
  const int passed = Time::UsualFramesPassed();
  // Raising the count to at least `passed` first keeps the result from going below 0: 5 with 2
  // passed gives 3, and both 1 and -1 give 0.
  return std::max(mIndex, passed) - passed;
}

void VXRColorGray::StartGray(int delayResume) {
  PATCHABLE(this, delayResume);
  mIndex = delayResume;
}

void VXRColorGray::ResetIndex(int index) {
  PATCHABLE(this, index);
  mIndex = index;
}

void VXRColorGray::OnCreated() {
  PATCHABLE(this);
  Provide(colorMat, colorShader = Shader::Find("VXR/PostEffect/ColorGray"));
}

void VXRColorGray::OnFrame() {
  PATCHABLE(this);
  mIndex = FramesLeft();
}

void VXRColorRevert::StartRevert(int delayResume) {
  PATCHABLE(this, delayResume);
  mIndex = delayResume;
}

void VXRColorRevert::OnCreated() {
  PATCHABLE(this);
  Provide(colorMat, colorShader = Shader::Find("VXR/PostEffect/ColorRevert"));
}

void VXRColorRevert::OnFrame() {
  PATCHABLE(this);
  // The test sees the count from before this frame, since FramesLeft never returns a negative one.
  // A count that runs down to 0 therefore doesn't close the effect.
  if (std::exchange(mIndex, FramesLeft()) < 0) CameraManager::Instance->CloseColorRevert();
}

}  // namespace game
