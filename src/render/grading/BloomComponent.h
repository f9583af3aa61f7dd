#pragma once

#include "render/grading/ImageEffectComponent.h"

namespace engine {
class Material;
class RenderTarget;
}  // namespace engine

namespace game::Vantor::ImageEffect {

class BloomModel : public ImageEffectModel {
 public:
  struct BloomSettings {
    float intensity = 0;
    float threshold = 1.1f;  // in gamma space
    float softKnee = 0.5f;
    float radius = 1;

    READABLE float thresholdLinear() const;
    void SetthresholdLinear(float value);
  };
  struct Settings {
    BloomSettings bloom;

    READABLE static Settings defaultSettings();
  };

  Settings m_Settings;

  READABLE Settings settings() const;
  void Setsettings(const Settings& value);
  void Reset() override;
};

// Lets what is bright glow, through a pyramid of ever smaller pictures. Snow damps it.
class BloomComponent : public ImageEffectComponentRenderTexture {
 public:
  static constexpr int k_MaxPyramidBlurLevel = 16;

  bool active() const override;
  using ImageEffectComponentRenderTexture::Prepare;
  bool Prepare(RenderTarget& source, Material& uberMaterial);  // false when there is no bloom this frame

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN RenderTarget& BlurThroughPyramid(RenderTarget& bright, Material& material, int levels);

  std::array<Ref<RenderTarget>, k_MaxPyramidBlurLevel> m_BlurBuffer1, m_BlurBuffer2;  // the way down, and up
};

}  // namespace game::Vantor::ImageEffect

namespace game {  // the post-processing package works with them too
using Vantor::ImageEffect::BloomComponent;
using Vantor::ImageEffect::BloomModel;
}  // namespace game
