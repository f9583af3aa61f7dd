#pragma once

#include "render/screen/VXROverlayScreen.h"

namespace engine {
class RenderTarget;
}  // namespace engine

namespace game {

// Splatters of blood. The second fades, and then the camera manager takes them away.
class VXRBloodScreen : public VXROverlayScreen {
 public:
  float Blood_1 = 1, Blood_2 = 1, Blood_3 = 0, Blood_4 = 0, Blood_5 = 0, Blood_6 = 0;
  float Blood_7 = 0, Blood_8 = 0, Blood_9 = 0, Blood_10 = 0, Blood_11 = 0, Blood_12 = 0;
  float LightReflect = 1;

  void OnFirstFrame() override;
  void OnFrame() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
};

}  // namespace game
