/*
 * Draws rain over the picture and lets the pointer wipe it. OnFrame turns the pointer into a
 * position, and OnPicture hands it to the shader through Wipe, whose targets carry the wiped
 * traces from one picture to the next. The source then passes through two targets of a third of
 * its size before pass 1 draws to the destination.
 */
#include "render/image/ScreenRain.h"

#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/math/Colors.h"
#include "engine/device/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/render/passes/Rendering.h"

namespace game {

void ScreenRain::OnCreated() {
  PATCHABLE(this);
  mtrl = Make<Material>("Hidden/ScreenRain");
}

void ScreenRain::OnFrame() {
  PATCHABLE(this);
  if (!Pointer::IsDown()) {
    // Parks the brush while nothing is pressed, so that it does not go on wiping at the last
    // place.
    wipeScreenPos = Vector2(kOffScreen);
  } else if (wipe &&
             (!PlayerPrefsManager::Instance || PlayerPrefsManager::Instance->SetCamRainState() != 0)) {
    wipeScreenPos = Pointer::Position();
  }
}

void ScreenRain::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  if (!CanDrawWith(mtrl, source, destination)) return;
  // Switching wipe off drops the traces, and switching it on again starts from a black canvas.
  wipe ? Wipe(source) : ForgetWiping();
  mtrl->SetKeyword("WIPE", wipe);
  mtrl->SetFloat(moreRainAmountPropId, moreRainAmount);
  mtrl->SetTexture(srcTexPropId, ShareOwnership(&source));
  mtrl->SetFloat(blendPropId, blend);
  int width = source.Width() / 3, height = source.Height() / 3;
  Temporary small(source, width, height), blurred(source, width, height);
  Rendering::Blit(&source, small);
  Rendering::Blit(small, blurred, mtrl.Get(), 0);
  Rendering::Blit(blurred, destination, mtrl.Get(), 1);
}

void ScreenRain::Wipe(const RenderTarget& source) {
  auto make = [&] { return Make<RenderTarget>(source.Width(), source.Height()); };
  if (!wipeRT || !wipeRT->IsCreated()) Rendering::ClearTarget(*(wipeRT = make()), kBlack);
  if (!wipeRTCanvas || !wipeRTCanvas->IsCreated()) {
    wipeRTCanvas2 = make();
    Rendering::ClearTarget(*(wipeRTCanvas = make()), kBlack);
  }
  mtrl->SetTexture(wipeRTPropId, wipeRT);
  mtrl->SetTexture(wipeRTCanvasPropId, wipeRTCanvas);
  mtrl->SetTexture(wipeRTCanvas2PropId, wipeRTCanvas2);
  mtrl->SetVector(wipeScreenPosPropId, {wipeScreenPos, 0, 0});
  mtrl->SetVector(wipeScreenSizePropId, {Screen::Width(), Screen::Height(), 0, 0});
  mtrl->SetVector(wipeSizePropId, {wipeSizeX, wipeSizeY, 0, 0});
  // The order counts, since all three targets are bound to the material that draws them. The final
  // copy makes the second canvas the state from which the next picture goes on.
  Rendering::Blit(nullptr, wipeRT.Get(), mtrl.Get(), 2);
  Rendering::Blit(nullptr, wipeRTCanvas.Get(), mtrl.Get(), 3);
  Rendering::Blit(nullptr, wipeRTCanvas2.Get(), mtrl.Get(), 4);
  Rendering::Blit(wipeRTCanvas2.Get(), wipeRTCanvas.Get());
}

void ScreenRain::ForgetWiping() {
  wipeRT = wipeRTCanvas = wipeRTCanvas2 = nullptr;
}

void ScreenRain::OnDisabled() {
  PATCHABLE(this);
  // The material stays, because only OnCreated makes it and the effect may be enabled again.
  ForgetWiping();
}

void ScreenRain::OnDestroyed() {
  PATCHABLE(this);
  mtrl = nullptr;
  ForgetWiping();
}

}  // namespace game
