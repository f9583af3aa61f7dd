#pragma once

#include "engine/assets/Texture.h"
#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"

namespace game::Vantor::ImageEffect {

// The materials of a camera's effects, one for each shader.
class MaterialFactory : public Object {
 public:
  Material& Get(const std::string& shaderName);  // raises an Error when the app lacks the shader
  void Dispose();

 private:
  OPEN_TO_SCRIPTS;

  tsl::ordered_map<std::string, Own<Material>> m_Materials;
};

// Hands out targets of the pool, and knows which are still out.
class RenderTextureFactory : public Object {
 public:
  static inline const std::string kDefaultName = "FactoryTempTexture";

  RenderTarget& Get(int width, int height, int depthBuffer = 0,
                    RenderTarget::Format format = RenderTarget::Format::Default,
                    Texture::Filter filterMode = Texture::Filter::Bilinear,
                    Texture::Wrap wrapMode = Texture::Wrap::Clamp, const std::string& name = kDefaultName);
  RenderTarget& Get(const RenderTarget& baseRenderTexture);
  void Release(RenderTarget* rt);  // raises an Error for one that isn't its own
  void ReleaseAll();
  void Dispose();

 private:
  OPEN_TO_SCRIPTS;

  std::vector<Own<RenderTarget>> m_TemporaryRTs;
};

}  // namespace game::Vantor::ImageEffect

namespace game {  // the post-processing package works with them too
using Vantor::ImageEffect::MaterialFactory;
using Vantor::ImageEffect::RenderTextureFactory;
}  // namespace game
