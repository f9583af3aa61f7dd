/*
 * Makes the glow around bright parts of the picture. Prepare filters a shrunken copy of the
 * source, blurs it down and up a pyramid of render targets, and gives the result to the uber
 * material. The targets are borrowed from the context's factory and go back to it, except the
 * final one, which the uber material still needs. Where Prepare returns false, it has left the
 * uber material untouched.
 */
#include "render/grading/BloomComponent.h"

#include <glm/gtc/color_space.hpp>

#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/render/passes/Rendering.h"
#include "render/grading/ImageEffectFactories.h"
#include "world/weather/SnowEffect.h"

namespace game::Vantor::ImageEffect {

float BloomModel::BloomSettings::thresholdLinear() const {
  PATCHABLE(this);
  constexpr float kGamma = 2.2f;  // beyond white, where the standard's curve ends
  // Both branches give 1 at 1, so they meet there. A threshold of 0.5 gives about 0.214, one of 2
  // about 4.59.
  return threshold < 1 ? glm::convertSRGBToLinear(Vector3(threshold)).x : std::pow(threshold, kGamma);
}

void BloomModel::BloomSettings::SetthresholdLinear(float value) {
  PATCHABLE(this, value);
  constexpr float kGamma = 2.2f;
  threshold = value < 1 ? glm::convertLinearToSRGB(Vector3(value)).x : std::pow(value, 1 / kGamma);
}

BloomModel::Settings BloomModel::Settings::defaultSettings() {
  PATCHABLE();
  return {};
}

BloomModel::Settings BloomModel::settings() const {
  PATCHABLE(this);
  return m_Settings;
}

void BloomModel::Setsettings(const Settings& value) {
  PATCHABLE(this, value);
  m_Settings = value;
}

void BloomModel::Reset() {
  PATCHABLE(this);
  m_Settings = Settings::defaultSettings();
}

bool BloomComponent::active() const {
  PATCHABLE(this);
  return ImageEffectComponent::active() && SettingsOf<BloomModel>().bloom.intensity > 0;
}

bool BloomComponent::Prepare(RenderTarget& source, Material& uberMaterial) {
  PATCHABLE(this, source, uberMaterial);
  constexpr float kFullDamping = 0.98f;
  constexpr int kShrink = 4, kLevelsLeftOut = 8;
  const SnowEffect* snow = SnowEffect::Instance.Get();
  // Snow dims the glow: a bloomAtten of 0.5 at a blend of 0.8, if that is above the threshold,
  // damps by 0.4 and leaves 0.6 of the intensity.
  float damping =
      snow && snow->Enabled() && snow->blend > SnowEffect::THRESHOLD ? snow->bloomAtten * snow->blend : 0;
  if (damping > kFullDamping) return false;

  const BloomModel::BloomSettings& bloom = SettingsOf<BloomModel>().bloom;
  static const std::string shader = "Hidden/VantorImageEffect/Bloom";
  Material& material = context->materialFactory->Get(shader);
  material.ClearKeywords();
  int width = context->width() / kShrink, height = context->height() / kShrink;
  if (width < 1 || height < 1) return false;

  // A height of 270 and a radius of 4 give about 4.08: four levels, and a sample scale of about
  // 0.58, which carries the fraction that the whole number of levels drops.
  float levels = std::log2(float(height)) + bloom.radius - kLevelsLeftOut;
  float sampleScale = 0.5f + levels - std::trunc(levels);
  // The small addend keeps knee above zero, as the curve divides by it. Threshold 1 and softKnee
  // 0.5 give a curve of about 0.5, 1, 0.5.
  float threshold = bloom.thresholdLinear(), knee = threshold * bloom.softKnee + 0.00001f;
  material.SetFloat("_Threshold", threshold);
  material.SetVector("_Curve", {threshold - knee, 2 * knee, 0.25f / knee, 0});
  material.SetFloat("_SampleScale", sampleScale);

  RenderTarget& bright = context->renderTextureFactory->Get(width, height);
  Rendering::Blit(&source, &bright, &material, 0);
  RenderTarget& glow = BlurThroughPyramid(
      bright, material, levels > 1 ? int(std::min<float>(levels, k_MaxPyramidBlurLevel)) : 1);
  // At least one level was drawn, so glow is another target and this one is no longer read.
  context->renderTextureFactory->Release(&bright);

  uberMaterial.SetTexture("_BloomTex", ShareOwnership(&glow));
  uberMaterial.SetVector("_Bloom_Settings", {sampleScale, bloom.intensity * (1 - damping), 0, 0});
  uberMaterial.SetKeyword("BLOOM", true);
  return true;
}

RenderTarget& BloomComponent::BlurThroughPyramid(RenderTarget& bright, Material& material, int levels) {
  RenderTextureFactory& targets = *context->renderTextureFactory;
  RenderTarget* last = &bright;
  auto drawOn = [&](Ref<RenderTarget>& slot, int width, int height, int pass) {
    slot = &targets.Get(width, height);
    // The exchange draws from the previous target and makes the new one the source of the next
    // draw.
    Rendering::Blit(std::exchange(last, slot.Get()), slot.Get(), &material, pass);
  };
  for (int level = 0; level < levels; ++level)
    drawOn(m_BlurBuffer1[level], last->Width() / 2, last->Height() / 2, level == 0 ? 1 : 2);
  // The smallest level is already the source, so the way up begins one above it. Three levels draw
  // 0, 1, 2 down and 1, 0 up; a single level skips this loop.
  for (int level = levels - 2; level >= 0; --level) {
    RenderTarget& base = *m_BlurBuffer1[level];
    material.SetTexture("_BaseTex", ShareOwnership(&base));
    drawOn(m_BlurBuffer2[level], base.Width(), base.Height(), 3);
  }
  // Empties the slots for the next call and returns the targets, but not the one that the caller
  // gets.
  for (auto* way : {&m_BlurBuffer1, &m_BlurBuffer2})
    for (const Ref<RenderTarget>& slot : std::exchange(*way, {}))
      if (slot.Get() != last) targets.Release(slot.Get());
  return *last;
}

}  // namespace game::Vantor::ImageEffect
