#pragma once

#include "engine/core/math/Math.h"
#include "engine/ui/graphics/MeshEffect.h"

namespace game {

// Colours a whole text from its lowest to its highest point, in place of its own colour.
class TextGradient : public MeshEffect {
 public:
  Color topColor{1, 1, 1, 1};
  Color bottomColor{0, 0, 0, 1};

  void ModifyMesh(VertexMesh& mesh) override;
};

}  // namespace game
