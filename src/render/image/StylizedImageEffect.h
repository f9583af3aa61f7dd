#pragma once

#include "engine/assets/Texture.h"
#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"
#include "render/image/PictureEffect.h"

namespace engine {
class Shader;
}  // namespace engine

namespace game {

// Makes the picture look drawn or painted, and can freeze the screen on one.
class StylizedImageEffect : public PictureEffect {
 public:
  enum class Type { PENCIL_STROKE, PENCIL_STROKE2, GOUACHE, DELINEATE };  // the shader's passes

  Type type = Type::PENCIL_STROKE;
  float blend = 1, intensity = 1;
  bool grayScale = false;
  float magicColor = 0.2f, magicSensitivity = 5, magicGradThresh = 0.01f;
  bool overlay = false;

  void RenderScreenshot();  // the next picture stays, until it is released
  void ReleaseScreenshot();
  RenderTarget* GetScreenshot() const;

  void OnCreated() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<Shader> shader;
  Own<Material> mtrl;
  Own<Texture> noise;
  bool doRenderScreenshot = false;
  Own<RenderTarget> screenshotRT;
};

}  // namespace game
