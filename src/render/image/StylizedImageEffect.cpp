/*
 * Redraws the picture with the shader pass that type selects, or shows a stored result instead.
 * RenderScreenshot prepares a target, the next picture drawn fills it, and later pictures only
 * copy it until ReleaseScreenshot. The material and the noise come from OnCreated and serve until
 * the object is destroyed.
 */
#include "render/image/StylizedImageEffect.h"

#include "engine/device/Screen.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/passes/Rendering.h"
#include "render/RenderTools.h"

namespace game {

void StylizedImageEffect::OnCreated() {
  PATCHABLE(this);
  shader = Shader::Find("Hidden/StylizedImageEffect");
  if (!shader || !shader->supported) return SetEnabled(false);
  Provide(mtrl, shader);
  noise = BuiltInTexture("sie_noise");
}

void StylizedImageEffect::OnDestroyed() {
  PATCHABLE(this);
  shader = nullptr;
  mtrl = nullptr;
  noise = nullptr;
  screenshotRT = nullptr;
}

void StylizedImageEffect::RenderScreenshot() {
  PATCHABLE(this);
  screenshotRT = Make<RenderTarget>(Screen::Width(), Screen::Height(), 0, RenderTarget::Format::Rgba8);
  doRenderScreenshot = true;
  // A disabled effect would get no picture to store.
  SetEnabled(true);
}

void StylizedImageEffect::ReleaseScreenshot() {
  PATCHABLE(this);
  screenshotRT = nullptr;
  // The effect stays enabled, so stylized drawing of live pictures resumes.
  doRenderScreenshot = false;
}

RenderTarget* StylizedImageEffect::GetScreenshot() const {
  PATCHABLE(this);
  return screenshotRT.Get();
}

void StylizedImageEffect::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  if (!CanDrawWith(mtrl, source, destination)) return;
  // IsCreated tells a filled target from one that is still waiting for its picture.
  if (screenshotRT && screenshotRT->IsCreated()) return Rendering::Blit(screenshotRT.Get(), destination);
  Vector4 noiseSize = SizeVector(*noise);
  mtrl->SetFloat("_Blend", blend);
  mtrl->SetTexture("_SrcTex", ShareOwnership(&source));
  mtrl->SetTexture("_NoiseTex", noise);
  // Swaps the halves of the size vector: x, y, z, w arrives as z, w, x, y.
  mtrl->SetVector("_NoiseTexSize", {noiseSize.z, noiseSize.w, noiseSize.x, noiseSize.y});
  mtrl->SetFloat("_Intensity", intensity);
  mtrl->SetFloat("_Grayscale", grayScale);
  mtrl->SetFloat("_MagicColor", magicColor);
  mtrl->SetFloat("_MagicSensitivity", magicSensitivity);
  mtrl->SetFloat("_MagicGradThresh", magicGradThresh);
  mtrl->SetFloat("_Overlay", overlay);
  mtrl->SetTexture("iChannel1", ShareOwnership(&source));
  if (!doRenderScreenshot || !screenshotRT)
    return Rendering::Blit(&source, destination, mtrl.Get(), int(type));

  // The destination may be the screen, from which nothing can be copied.
  screenshotRT->SetSize(source.Width(), source.Height());
  // Comes after SetSize, so that the target has the source's size, and makes the following
  // pictures take the early return above.
  screenshotRT->Create();
  Rendering::Blit(&source, screenshotRT.Get(), mtrl.Get(), int(type));
  Rendering::Blit(screenshotRT.Get(), destination);
}

}  // namespace game
