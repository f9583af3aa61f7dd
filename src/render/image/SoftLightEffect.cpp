/*
 * Blurs a shrunken copy of the picture and blends it with the sharp source in pass 3, using one
 * material that is made at its first use.
 */
#include "render/image/SoftLightEffect.h"

#include "engine/render/materials/Shader.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"

namespace game {

Material* SoftLightEffect::material() {
  PATCHABLE(this);
  return Provide(CurMaterial, CurShader);
}

void SoftLightEffect::OnFirstFrame() {
  PATCHABLE(this);
  CurShader = Shader::Find(ShaderName);
  DisableWithoutImageEffects();
}

void SoftLightEffect::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  Material* glow = material();
  if (!glow) return Rendering::Blit(&source, destination);
  Own<RenderTarget> blurred = Blur(source, *glow, {DownSampleNum, BlurSpreadSize, BlurIterations});
  // The source needs a name of its own here, since the draw's input is the blurred target.
  glow->SetTexture("_SourceTex", ShareOwnership(&source));
  // The default 0.7 arrives as 0.35.
  glow->SetFloat("_BlendFactor", BlendFactor / 2);
  Rendering::Blit(blurred.Get(), destination, glow, 3);
  RenderTarget::GiveBack(blurred.Get());
}

}  // namespace game
