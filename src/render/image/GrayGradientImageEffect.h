#pragma once

#include "engine/core/math/Colors.h"
#include "engine/render/materials/Material.h"
#include "render/image/PictureEffect.h"

namespace engine {
class RenderTarget;
}  // namespace engine

namespace game {

// Greys and tints the picture with depth.
class GrayGradientImageEffect : public PictureEffect {
 public:
  float range = 0;
  Color tint = kWhite;
  float intensity = 1;

  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Own<Material> mtrl;
};

}  // namespace game
