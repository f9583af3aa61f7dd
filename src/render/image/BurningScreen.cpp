/*
 * Draws a burning transition over the camera's picture, with progress as its position. The burning
 * can use the live picture or a frozen copy, which is captured on request in OnPicture and held
 * until dropped, replaced or the effect is destroyed. Type1 goes through BurnAcross with shader
 * passes 0 and 1, the other style uses pass 2.
 */
#include "render/image/BurningScreen.h"

#include "engine/render/materials/Shader.h"
#include "engine/render/passes/Rendering.h"
#include "net/values/ObjID.h"

namespace game {

void BurningScreen::OnCreated() {
  PATCHABLE(this);
  shader = Shader::Find("Hidden/BurningScreen");
  if (!shader || !shader->supported) return SetEnabled(false);
  Provide(mtrl, shader);
}

void BurningScreen::OnDestroyed() {
  PATCHABLE(this);
  shader = nullptr;
  mtrl = nullptr;
  DropScreenshot();
}

void BurningScreen::RenderScreenshotAtTheEndOfFrame() {
  PATCHABLE(this);
  renderScreenshot = true;
}

void BurningScreen::ReleaseScreenshotImmediately() {
  PATCHABLE(this);
  DropScreenshot();
}

void BurningScreen::DropScreenshot() {
  // The member is emptied first, so a repeated call can't give the same target back twice.
  RenderTarget::GiveBack(std::exchange(screenshotRT, nullptr).Get());
}

void BurningScreen::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  constexpr float kSecondStyleReach = 6.5f;
  if (!CanDrawWith(mtrl, source, destination)) return;
  // Each request is cleared as it is served. With both set, the old copy goes first and a new one
  // is still taken; when the check above returns early, they wait for a later picture.
  if (std::exchange(releaseScreenshot, false)) DropScreenshot();
  if (std::exchange(renderScreenshot, false)) {
    DropScreenshot();
    screenshotRT = RenderTarget::TakeTemporary(source.Width(), source.Height(), 0, source.format);
    Rendering::Blit(&source, screenshotRT.Get());
  }
  mtrl->SetTexture("_SrcTex", screenshotRT ? screenshotRT : ShareOwnership(&source));
  if (type == Type::Type1) return BurnAcross(source, destination);
  // Progress 0.5 becomes 3.25.
  mtrl->SetFloat("_Progress2", std::clamp(progress, 0.f, 1.f) * kSecondStyleReach);
  Rendering::Blit(&source, destination, mtrl.Get(), 2);
}

void BurningScreen::BurnAcross(RenderTarget& source, RenderTarget* destination) {
  constexpr float kLevelReach = 2.8f;  // a slanted front has further to go
  bool rising = vertical > 0;
  mtrl->SetFloat("_LeftOrRight", leftOrRight);
  // Full progress reaches 0.7 + 2.8 = 3.5 for vertical 1, 0.6 + 2.8 = 3.4 for -1, and 2.8 for 0.
  mtrl->SetFloat("_Progress",
                 std::clamp(progress, 0.f, 1.f) * (vertical * (rising ? 0.7f : -0.6f) + kLevelReach));
  mtrl->SetFloat("_Vertical", vertical);
  mtrl->SetVector("_Params", {rising ? 0.7f : 0.35f, 0, 0, 0});
  if (!leftOrRight) return Rendering::Blit(&source, destination, mtrl.Get(), 0);
  // The second pass reads the first one's result, which therefore needs a target of its own.
  Temporary burnt(source, source.Width(), source.Height());
  Rendering::Blit(&source, burnt, mtrl.Get(), 0);
  Rendering::Blit(burnt, destination, mtrl.Get(), 1);
}

}  // namespace game
