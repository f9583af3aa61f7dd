#pragma once

#include "engine/render/materials/Material.h"
#include "render/image/PictureEffect.h"

namespace engine {
class RenderTarget;
class Shader;
}  // namespace engine

namespace game {

// Blurs the picture up and down, then sideways.
class VXRGassionBlur : public PictureEffect {
 public:
  float onePixelWidth = 0.3f / 1024, onePixelHeight = 0.3f / 1024;

  void OnCreated() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<Shader> blurShader;
  Own<Material> blurMat;
};

}  // namespace game
