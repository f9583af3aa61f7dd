/*
 * Draws cracked glass over the picture, holds it for mStayFrame frames and then lowers Fade until
 * the camera manager is asked to close it.
 */
#include "render/screen/VXRBrokenScreen.h"

#include "camera/CameraManager.h"
#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/Time.h"

namespace game {

void VXRBrokenScreen::StartBrokenScreen(int frame) {
  PATCHABLE(this, frame);
  mStayFrame = frame;
}

void VXRBrokenScreen::OnFirstFrame() {
  PATCHABLE(this);
  ComeUp("Tex/break", "VXR/PostEffect/Broken_Screen");
  mIndex = 0;
}

void VXRBrokenScreen::OnFrame() {
  PATCHABLE(this);
  const int passed = Time::UsualFramesPassed();
  // Fade is only lowered once the stay is over, because && skips its right side before that. With
  // the defaults, that is 60 frames and then about 0.5 / 0.025 = 20 of fading.
  if ((mIndex += passed) >= mStayFrame && (Fade -= mFadeSpeed * float(passed)) <= 0)
    CameraManager::Instance->CloseBrokenScreen();
}

void VXRBrokenScreen::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  Material* material = Advance();
  if (material) {
    material->SetFloat("_Fade", Fade);
    material->SetFloat("_Shadow", Shadow);
  }
  Rendering::Blit(&source, destination, material);
}

}  // namespace game
