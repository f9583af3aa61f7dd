/*
 * Mixes each new picture into an accumulation texture that outlives it, and shows that texture.
 * OnFirstFrame checks the device and notes the position; OnPicture measures the movement since the
 * picture before and coarsens the old content accordingly. Disabling drops the texture, so the
 * next picture starts without former ones.
 */
#include "render/image/SimpleMotionBlur.h"

#include "engine/core/Log.h"
#include "engine/render/materials/Shader.h"
#include "engine/render/passes/GraphicsDevice.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"

namespace game {

void SimpleMotionBlur::OnFirstFrame() {
  PATCHABLE(this);
  CheckResources();
  wPos = GetTransform().Position();
}

void SimpleMotionBlur::CheckResources() {
  PATCHABLE(this);
  if (!CheckSupport()) NotSupported();
}

bool SimpleMotionBlur::CheckSupport() {
  PATCHABLE(this);
  if (!GraphicsDevice::Current().imageEffects) Log::Warning("This platform does not support image effects.");
  return GraphicsDevice::Current().imageEffects;
}

void SimpleMotionBlur::NotSupported() {
  PATCHABLE(this);
  SetEnabled(false);
}

Own<Material> SimpleMotionBlur::CheckShaderAndCreateMaterial(Shader* shader,
                                                             const Own<Material>& material) const {
  PATCHABLE(this, shader, material);
  if (!shader || !shader->supported) return nullptr;
  // Keeps a material that already has this shader; one made for another is replaced.
  return material && material->GetShader() == shader ? material : Make<Material>(shader);
}

void SimpleMotionBlur::OnPicture(RenderTarget& source, RenderTarget* destination) {
  PATCHABLE(this, source, destination);
  if (!motionBlurShader) motionBlurShader = Shader::Find("Hidden/Vantor/Motion Blur");
  motionBlurMaterial = CheckShaderAndCreateMaterial(motionBlurShader.Get(), motionBlurMaterial);
  if (!motionBlurMaterial) return Rendering::Blit(&source, destination);

  int width = source.Width(), height = source.Height();
  if (!accumulationTexture || accumulationTexture->Width() != width ||
      accumulationTexture->Height() != height) {
    accumulationTexture = Make<RenderTarget>(width, height);
    // Starts from the current picture, or the first blend would mix in whatever a new target
    // holds.
    Rendering::Blit(&source, accumulationTexture.Get());
  }
  RenderTarget* lingering = accumulationTexture.Get();

  // The exchange stores the new position and yields the old one, so each movement counts once.
  float moved = glm::distance(std::exchange(wPos, GetTransform().Position()), GetTransform().Position());
  // A move of 0.5 with a value of 5 gives 3.5, cut to 3. The cap keeps the coarse width from
  // falling below 1.
  int enhance =
      blurEnhance && blurAmount > 0 ? int(std::min(moved * float(blurEnhanceValue) + 1, float(width))) : 1;
  if (enhance > 1) {
    Temporary coarse(source, width / enhance, height / enhance);
    Rendering::Blit(lingering, coarse);
    // Shrinking the old content and stretching it back loses its detail.
    Rendering::Blit(coarse, lingering);
  }
  // The default 0.84 becomes 0.58, and a blurAmount of 0 becomes 1.
  motionBlurMaterial->SetFloat("_BlurAmount", 1 - blurAmount / 2);
  // Whole-number division makes this true from 4 upwards; at 3 the source is still drawn at full
  // size.
  if (enhance / 2 > 1) {
    Temporary half(source, width / 2, height / 2);
    Rendering::Blit(&source, half);
    Rendering::Blit(half, lingering, motionBlurMaterial.Get(), 0);
  } else {
    Rendering::Blit(&source, lingering, motionBlurMaterial.Get(), 0);
  }
  Rendering::Blit(lingering, destination);
}

void SimpleMotionBlur::OnDisabled() {
  PATCHABLE(this);
  accumulationTexture = nullptr;
  motionBlurMaterial = nullptr;
}

}  // namespace game
