/*
 * Turns a row of points into a flat band of triangles, built anew for the given camera. Subclasses
 * supply the points in world space, so the band's own matrix is the identity.
 */
#include "engine/render/LineRenderer.h"

#include "engine/render/Camera.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Transform.h"

namespace engine {

Bounds BandRenderer::WorldBounds() const {
  Mesh line;
  line.vertices = WorldPoints();
  line.RecalculateBounds();
  // Grown on all sides by half the larger width, as the band may turn any way.
  return {line.bounds.center, line.bounds.extents + std::max(startWidth, endWidth) / 2};
}

const Mesh* BandRenderer::Appearance(const Camera& camera, Mesh& scratch, Matrix& toWorld) const {
  std::vector<Vector3> points = WorldPoints();
  int count = int(points.size());
  // Also keeps the division by count - 1 from being one by zero.
  if (count < 2) return nullptr;
  std::vector<int32_t>& triangles = scratch.subMeshes.emplace_back();
  Vector3 view = camera.GetTransform().Forward();
  for (int i = 0; i < count; ++i) {
    float share = float(i) / float(count - 1);
    // From the point before to the point after, so that a bend is mitred; the ends use their
    // single neighbour.
    Vector3 along = points[std::min(i + 1, count - 1)] - points[std::max(i - 1, 0)];
    Vector3 aside = Normalized(glm::cross(view, along)) * std::lerp(startWidth, endWidth, share) / 2.0f;
    for (float side : {-1.0f, 1.0f}) {
      scratch.vertices.push_back(points[i] + aside * side);
      scratch.colors.push_back(Mixed(startColor, endColor, share));
      scratch.uv.emplace_back(share, side / 2 + 0.5f);
    }
    // Point i owns vertices 2i and 2i + 1, which holds only if the scratch mesh came without
    // vertices.
    if (i > 0)
      triangles.insert(triangles.end(), {2 * i - 2, 2 * i - 1, 2 * i + 1, 2 * i + 1, 2 * i, 2 * i - 2});
  }
  toWorld = Matrix(1);
  return &scratch;
}

std::vector<Vector3> LineRenderer::WorldPoints() const {
  std::vector<Vector3> placed = points;
  if (!inWorld)
    for (Vector3& point : placed) point = GetTransform().PointToWorld(point);
  return placed;
}

}  // namespace engine
