#pragma once

#include "engine/render/materials/Material.h"
#include "render/image/PictureEffect.h"

namespace engine {
class Camera;
class RenderTarget;
}  // namespace engine

namespace game {

// Blurs what lies before and behind a distance. It comes and goes by moving that distance, frame by frame.
class QuorelDepthOfField : public PictureEffect {
 public:
  float focalDistance = 10;
  float nearBlurScale = 0, farBlurScale = 50;
  int downSample = 1;
  int sampleScale = 1;

  void OnFadeInDepthOfField(int frame);
  void OnFadeOutDepthOfField(int frame);      // disables it in the end
  float FocalDistance(float distance) const;  // as a share of the camera's depth

  void OnEnabled() override;
  void OnFrame() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  Own<Material> mat;
  Ref<Camera> mCamera;
  bool mEabled = false;
  float mFadeInIndex = 0, mFadeOutIndex = 0;  // metres a frame
  bool mFadeIn = false, mFadeOut = false;
};

}  // namespace game
