/*
 * Blurs the picture in two passes through a temporary target of the source's size, or copies it
 * unchanged if there is no material.
 */
#include "render/screen/VXRGassionBlur.h"

#include "engine/render/materials/Shader.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"

namespace game {

void VXRGassionBlur::OnCreated() {
  PATCHABLE(this);
  Provide(blurMat, blurShader = Shader::Find("SnowFlacke/GassionBlur"));
}

void VXRGassionBlur::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  if (!blurMat) return Rendering::Blit(&source, destination);
  Temporary halfway(source, source.Width(), source.Height());
  // One material serves both passes, so its offsets must be set anew before each blit.
  blurMat->SetVector("offsets", {0, onePixelWidth, 0, 0});
  Rendering::Blit(&source, halfway, blurMat.Get());
  blurMat->SetVector("offsets", {onePixelHeight, 0, 0, 0});
  Rendering::Blit(halfway, destination, blurMat.Get());
}

}  // namespace game
