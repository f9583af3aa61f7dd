#pragma once

#include "engine/assets/Texture.h"
#include "engine/render/materials/Material.h"
#include "render/image/PictureEffect.h"

namespace engine {
class Shader;
}  // namespace engine

namespace game {

// The base of the effects that lay a texture over the picture.
class VXROverlayScreen : public PictureEffect {
 public:
  Ref<Shader> SCShader;
  float TimeX = 1;  // the shader's clock

  void OnDisabled() override;
  void OnDestroyed() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void ComeUp(const std::string& texture, const std::string& shader);
  // The material, with the clock and the texture set; null without the shader.
  HIDDEN Material* Advance();

  Own<Material> SCMaterial;
  Own<Texture> Texture2;
};

}  // namespace game
