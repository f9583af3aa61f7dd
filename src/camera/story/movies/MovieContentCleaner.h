#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/graphics/RawImage.h"

namespace game {

// Frees the render target that the image on its object shows, when that ends.
class MovieContentCleaner : public Component {
 public:
  Own<RawImage> movieContent;  // kept, as it ends before this does

  void OnCreated() override;
  void OnDestroyed() override;
};

}  // namespace game
