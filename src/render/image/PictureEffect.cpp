/*
 * Supplies what the picture effects share: pooled targets that return themselves, a material made
 * on demand, a blur in three shader passes and two ways of switching an effect off. Blur shrinks
 * the source into one target, then sends it to a temporary one and back in each round, so the
 * result ends in the target handed to the caller. CanDrawWith must be asked before drawing, as it
 * has already filled the destination when it says no.
 */
#include "render/image/PictureEffect.h"

#include "engine/assets/Texture.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/render/passes/GraphicsDevice.h"
#include "engine/render/passes/Rendering.h"
#include "net/values/ObjID.h"

namespace game {

PictureEffect::Temporary::Temporary(const RenderTarget& like, int width, int height)
    : mTarget(RenderTarget::TakeTemporary(width, height, 0, like.format)) {}

PictureEffect::Temporary::~Temporary() {
  RenderTarget::GiveBack(mTarget.Get());
}

Material* PictureEffect::Provide(Own<Material>& material, const Ref<Shader>& shader) {
  if (!shader) return nullptr;
  if (!material) material = Make<Material>(shader.Get());
  return material.Get();
}

Own<RenderTarget> PictureEffect::Blur(RenderTarget& source, Material& material,
                                      const BlurSettings& settings) {
  static const ShaderProperty kSpread("_DownSampleValue");
  int width = Halved(source.Width(), settings.downSamples),
      height = Halved(source.Height(), settings.downSamples);
  // Halves the spread with each halving of the size: 3 with 2 halvings gives 0.75. The mask
  // matches the one in Halved.
  float spread = std::ldexp(settings.spread, -(settings.downSamples & 31));
  Own<RenderTarget> blurred = RenderTarget::TakeTemporary(width, height, 0, source.format);
  source.filter = blurred->filter = Texture::Filter::Bilinear;
  material.SetFloat(kSpread, spread);
  Rendering::Blit(&source, blurred.Get(), &material, 0);
  for (int i = 0; i < settings.iterations; ++i) {
    Temporary halfway(source, width, height);
    // Each round spreads wider by one, so 0.75 is followed by 1.75 and 2.75.
    material.SetFloat(kSpread, spread + float(i));
    Rendering::Blit(blurred.Get(), halfway, &material, 1);
    Rendering::Blit(halfway, blurred.Get(), &material, 2);
  }
  return blurred;
}

void PictureEffect::DisableWithoutImageEffects() {
  if (!GraphicsDevice::Current().imageEffects) SetEnabled(false);
}

bool PictureEffect::CanDrawWith(const Own<Material>& material, RenderTarget& source,
                                RenderTarget* destination) {
  if (material && material->GetShader() && material->GetShader()->supported) return true;
  Rendering::Blit(&source, destination);
  SetEnabled(false);
  return false;
}

}  // namespace game
