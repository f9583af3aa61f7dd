#pragma once

#include <vector>

#include "engine/core/Object.h"
#include "engine/core/math/Math.h"

namespace engine {

struct UiVertex {
  Vector3 position{0};  // in the space of its graphic
  Color color{1, 1, 1, 1};
  Vector2 uv{0};  // shares of the texture, from its lower left corner
};

// The triangles that a graphic shows.
class VertexMesh : public Object {
 public:
  std::vector<UiVertex> vertices;
  std::vector<int32_t> triangles;  // three indexes of vertices for each

  void Clear();
  void AddVertex(const Vector3& position, const Color& color, const Vector2& uv);
  void AddTriangle(int32_t a, int32_t b, int32_t c);
  // Corners in the order around it; its triangles are 0, 1, 2 and 2, 3, 0.
  void AddQuad(const UiVertex& a, const UiVertex& b, const UiVertex& c, const UiVertex& d);
  // Lower left, upper left, upper right, lower right.
  void AddRectangle(const Rectangle& place, const Color& color, const Rectangle& uv);

  // Three vertices for each triangle, and back.
  std::vector<UiVertex> TriangleList() const;
  void SetTriangleList(const std::vector<UiVertex>& list);
};

}  // namespace engine
