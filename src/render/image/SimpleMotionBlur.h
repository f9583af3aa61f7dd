#pragma once

#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"
#include "render/image/PictureEffect.h"

namespace engine {
class Shader;
}  // namespace engine

namespace game {

// Lets former pictures linger, the more the further the camera has moved.
class SimpleMotionBlur : public PictureEffect {
 public:
  float blurAmount = 0.84f;
  bool blurEnhance = true;
  int blurEnhanceValue = 5;

  Own<Material> CheckShaderAndCreateMaterial(Shader* shader, const Own<Material>& material) const;
  void CheckResources();
  bool CheckSupport();
  void NotSupported();

  void OnFirstFrame() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<Shader> motionBlurShader;
  Own<Material> motionBlurMaterial;
  Own<RenderTarget> accumulationTexture;
  Vector3 wPos{0};  // where it was at the last picture
};

}  // namespace game
