#pragma once

#include "engine/ui/graphics/MeshEffect.h"
#include "render/screen/VXROverlayScreen.h"

namespace engine {
class RenderTarget;
}  // namespace engine

namespace game {

// Cracked glass, which stays for some frames and fades; then the camera manager takes it away.
class VXRBrokenScreen : public VXROverlayScreen {
 public:
  float Fade = 0.5f;
  float Shadow = 0;

  void StartBrokenScreen(int frame);

  void OnFirstFrame() override;
  void OnFrame() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;

 private:
  OPEN_TO_SCRIPTS;

  int mStayFrame = 60;
  int mIndex = 0;
  float mFadeSpeed = 0.025f;  // a frame
};

}  // namespace game
