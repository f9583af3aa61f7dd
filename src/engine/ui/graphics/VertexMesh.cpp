/*
 * Builds indexed triangle meshes for UI graphics and turns them into flat lists of three vertices
 * a triangle and back.
 */
#include "engine/ui/graphics/VertexMesh.h"

#include <numeric>

namespace engine {

void VertexMesh::Clear() {
  vertices.clear();
  triangles.clear();
}

void VertexMesh::AddVertex(const Vector3& position, const Color& color, const Vector2& uv) {
  vertices.push_back({position, color, uv});
}

void VertexMesh::AddTriangle(int32_t a, int32_t b, int32_t c) {
  triangles.insert(triangles.end(), {a, b, c});
}

void VertexMesh::AddQuad(const UiVertex& a, const UiVertex& b, const UiVertex& c, const UiVertex& d) {
  // Taken before the insert, so the indexes point at the new corners: with 4 vertices there
  // already, they are 4, 5, 6 and 6, 7, 4.
  auto first = int32_t(vertices.size());
  vertices.insert(vertices.end(), {a, b, c, d});
  triangles.insert(triangles.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

void VertexMesh::AddRectangle(const Rectangle& place, const Color& color, const Rectangle& uv) {
  auto corner = [&](float x, float y) {
    return UiVertex{{place.x + x * place.width, place.y + y * place.height, 0},
                    color,
                    {uv.x + x * uv.width, uv.y + y * uv.height}};
  };
  AddQuad(corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0));
}

std::vector<UiVertex> VertexMesh::TriangleList() const {
  std::vector<UiVertex> list;
  list.reserve(triangles.size());
  // A negative index becomes a huge size_t, so at() throws for it as for one past the end.
  for (int32_t index : triangles) list.push_back(vertices.at(size_t(index)));
  return list;
}

void VertexMesh::SetTriangleList(const std::vector<UiVertex>& list) {
  vertices = list;
  // Rounds down to whole triangles: 7 vertices give 6 indexes, and the seventh stays in vertices
  // unused.
  triangles.resize(list.size() / 3 * 3);
  std::iota(triangles.begin(), triangles.end(), 0);
}

}  // namespace engine
