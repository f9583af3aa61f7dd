/*
 * Copies a mesh, joins or replaces its triangle lists, and measures its box. The sub-meshes share
 * one list of vertices, so their numbers can be joined unchanged.
 */
#include "engine/render/Mesh.h"

namespace engine {

Own<Mesh> Mesh::Copy() const {
  return Make<Mesh>(*this);
}

std::vector<int32_t> Mesh::Triangles() const {
  std::vector<int32_t> all;
  for (const std::vector<int32_t>& triangles : subMeshes)
    all.insert(all.end(), triangles.begin(), triangles.end());
  return all;
}

void Mesh::SetTriangles(std::vector<int32_t> triangles) {
  subMeshes = {std::move(triangles)};
}

void Mesh::RecalculateBounds() {
  // Starts from a vertex rather than from zero, which would stretch the box to the origin.
  Vector3 least = vertices.empty() ? Vector3(0) : vertices.front(), most = least;
  for (const Vector3& vertex : vertices) {
    least = glm::min(least, vertex);
    most = glm::max(most, vertex);
  }
  bounds = Bounds::Between(least, most);
}

}  // namespace engine
