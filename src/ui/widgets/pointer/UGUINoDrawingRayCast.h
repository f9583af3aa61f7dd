#pragma once

#include "engine/ui/graphics/Graphic.h"

namespace game {

// Takes touches and draws nothing.
class UGUINoDrawingRayCast : public Graphic {
 public:
  void SetVerticesDirty() override;
  void SetMaterialDirty();
  void OnPopulateMesh(VertexMesh& mesh) override;
};

}  // namespace game
