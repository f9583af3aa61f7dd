#pragma once

#include "engine/render/Mesh.h"
#include "engine/render/MeshShape.h"
#include "engine/render/Renderer.h"

namespace engine {

// Draws a rigid mesh.
class MeshRenderer : public Renderer {
 public:
  Own<Mesh> mesh;

  Bounds WorldBounds() const override;
  HIDDEN const Mesh* Appearance(const Camera& camera, Mesh& scratch, Matrix& toWorld) const override;
};

// A mesh renderer of one simple body, which needs no file of its own. Equal shapes share their mesh.
class Shape : public MeshRenderer {
 public:
  ShapeKind kind = ShapeKind::Box;
  Vector3 size{1};
  Vector3 at{0};  // its middle
  Color color = kWhite;
  Vector2 tiles{1};

  void Rebuild();  // after code has changed the fields

  HIDDEN void OnCreated() override { Rebuild(); }
};

}  // namespace engine
