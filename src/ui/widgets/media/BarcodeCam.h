#pragma once

#include "engine/assets/Texture.h"
#include "engine/scene/Component.h"

namespace engine {
class RawImage;
}  // namespace engine

namespace game {

// Shows a text as a QR code, black on transparent and turned by a quarter.
class BarcodeCam : public Component {
 public:
  Ref<RawImage> mRawIma;
  Own<Texture> encoded;

  void GenerateEnc(const std::string& name);
};

}  // namespace game
