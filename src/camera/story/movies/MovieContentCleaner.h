#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RawImage;
}  // namespace engine

namespace game {

// Frees the render target that the image on its object shows, when that ends.
class MovieContentCleaner : public Component {
 public:
  Ref<RawImage> movieContent;

  void OnCreated() override;
  void OnDestroyed() override;
};

}  // namespace game
