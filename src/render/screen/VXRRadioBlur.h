#pragma once

#include "engine/render/materials/Material.h"
#include "render/image/PictureEffect.h"

namespace engine {
class RenderTarget;
class Shader;
}  // namespace engine

namespace game {

// Blurs the picture outwards from a point, less with each frame.
class VXRRadioBlur : public PictureEffect {
 public:
  float blurFactor = 0;
  Vector4 blurCenter{0.5f, 0.4f, 0, 0};

  // The camera manager closes it after `stayFrame` frames; never for 0.
  void StartBlur(float blurFactor, float speed, int stayFrame);

  void OnCreated() override;
  void OnFrame() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<Shader> blurShader;
  Own<Material> blurMat;
  int mStayFrame = 0, mFrameIndex = 0;
  float mSpeed = 0;
};

}  // namespace game
