/*
 * Declares an effect that blends a blurred copy of the picture over the sharp one, with a material
 * kept between pictures.
 */
#pragma once

#include "engine/render/materials/Material.h"
#include "render/image/PictureEffect.h"

namespace engine {
class RenderTarget;
class Shader;
}  // namespace engine

namespace game {

// Lays a blurred glow over the picture.
class SoftLightEffect : public PictureEffect {
 public:
  // Looked up once, in OnFirstFrame.
  std::string ShaderName = "Hidden/SoftLightEffect";
  Ref<Shader> CurShader;
  int DownSampleNum = 2;
  float BlurSpreadSize = 3;
  int BlurIterations = 3;
  float BlendFactor = 0.7f;

  // Null as long as CurShader is.
  READABLE Material* material();

  void OnFirstFrame() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;

 private:
  OPEN_TO_SCRIPTS;

  Own<Material> CurMaterial;
};

}  // namespace game
