#pragma once

#include "engine/ui/UiComponent.h"

namespace engine {

class Graphic;
class VertexMesh;

// Rewrites the mesh of the graphic beside it whenever that is built.
class MeshEffect : public UiComponent {
 public:
  READABLE Graphic* GetGraphic() const;
  virtual void ModifyMesh(VertexMesh&) {}

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
};

// Draws the graphic once more behind itself, in one colour and moved by `distance`.
class Shadow : public MeshEffect {
 public:
  Color color{0, 0, 0, 0.5f};
  Vector2 distance{1, -1};
  void ModifyMesh(VertexMesh& mesh) override;
};

// A shadow towards each of the four corners.
class Outline : public Shadow {
 public:
  void ModifyMesh(VertexMesh& mesh) override;
};

}  // namespace engine
