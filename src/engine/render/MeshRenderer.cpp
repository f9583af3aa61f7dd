/*
 * Places a mesh by its object's transform, and builds the meshes of simple shapes, which equal
 * shapes then share.
 */
#include "engine/render/MeshRenderer.h"

#include "engine/scene/Transform.h"

namespace engine {

Bounds MeshRenderer::WorldBounds() const {
  return mesh ? TransformBounds(GetTransform().LocalToWorld(), mesh->bounds) : Renderer::WorldBounds();
}

const Mesh* MeshRenderer::Appearance(const Camera&, Mesh&, Matrix& toWorld) const {
  toWorld = GetTransform().LocalToWorld();
  return mesh.Get();
}

void Shape::Rebuild() {
  // The key must hold every field that goes into the mesh, or unlike shapes would share one. A
  // change made to a shared mesh shows in all its users.
  static auto& built = *new std::map<std::array<float, 13>, Ref<Mesh>>;
  Ref<Mesh>& same = built[{float(kind), size.x, size.y, size.z, at.x, at.y, at.z, color.r, color.g, color.b,
                           color.a, tiles.x, tiles.y}];
  mesh = Own<Mesh>(same.Get());
  if (mesh) return;
  same = mesh = Make<Mesh>();
  MeshShape{.kind = kind, .size = size, .at = at, .color = color, .tiles = tiles}.AddTo(*mesh);
  mesh->RecalculateBounds();
}

}  // namespace engine
