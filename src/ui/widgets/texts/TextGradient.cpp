/*
 * Recolours each vertex by its height within the whole mesh, so several lines share one gradient.
 * It works on a list of vertices and has to write that back at the end.
 */
#include "ui/widgets/texts/TextGradient.h"

#include "engine/ui/graphics/VertexMesh.h"

namespace game {

void TextGradient::ModifyMesh(VertexMesh& mesh) {
  PATCHABLE(this, mesh);
  std::vector<UiVertex> vertices = mesh.TriangleList();
  if (!IsRunning() || vertices.empty()) return;
  auto [lowest, highest] =
      std::ranges::minmax(vertices, {}, [](const UiVertex& vertex) { return vertex.position.y; });
  float bottom = lowest.position.y, height = highest.position.y - bottom;
  for (UiVertex& vertex : vertices) {
    // From 10 to 30, a vertex at 15 gets 0.25, a quarter of the way to the top colour. A flat mesh
    // takes the bottom colour, which avoids dividing by zero.
    float up = height > 0 ? (vertex.position.y - bottom) / height : 0;
    for (float Color::*channel : {&Color::r, &Color::g, &Color::b, &Color::a})
      vertex.color.*channel = std::lerp(bottomColor.*channel, topColor.*channel, up);
  }
  mesh.SetTriangleList(vertices);
}

}  // namespace game
