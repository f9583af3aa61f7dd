/*
 * Makes shadows and outlines by putting displaced copies of the built mesh before it in drawing
 * order. Enabling or disabling an effect asks the graphic beside it for a new mesh; color and
 * distance are plain fields, read when that mesh is built.
 */
#include "engine/ui/graphics/MeshEffect.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Graphic.h"

namespace engine {

namespace {

void PutCopiesBehind(VertexMesh& mesh, const Color& color, std::initializer_list<Vector2> offsets) {
  size_t vertices = mesh.vertices.size(), indices = mesh.triangles.size();
  mesh.triangles.insert(mesh.triangles.begin(), indices * offsets.size(), 0);  // the copies are drawn first
  // Taken after the insertion, which may move the list. The original vertices keep their places,
  // so these indices stay right.
  std::span<const int32_t> original = std::span(mesh.triangles).last(indices);
  auto behind = mesh.triangles.begin();
  for (const Vector2& offset : offsets) {
    // A copy's vertices go behind all present ones: with 4 originals, the first copy adds 4 to
    // each index, the second 8.
    for (int32_t index : original) *behind++ = index + int32_t(mesh.vertices.size());
    for (size_t i = 0; i < vertices; ++i) {
      UiVertex vertex = mesh.vertices[i];
      // The vertex's alpha counts too, 0.5 times 0.5 giving 0.25, so a fading graphic takes its
      // shadow along.
      mesh.AddVertex(vertex.position + Vector3(offset, 0),
                     {color.r, color.g, color.b, color.a * vertex.color.a}, vertex.uv);
    }
  }
}

}  // namespace

Graphic* MeshEffect::GetGraphic() const {
  return GetSceneObject().Get<Graphic>();
}

void MeshEffect::OnEnabled() {
  if (Graphic* graphic = GetGraphic()) graphic->SetVerticesDirty();
}

void MeshEffect::OnDisabled() {
  if (Graphic* graphic = GetGraphic()) graphic->SetVerticesDirty();
}

void Shadow::ModifyMesh(VertexMesh& mesh) {
  PutCopiesBehind(mesh, color, {distance});
}

void Outline::ModifyMesh(VertexMesh& mesh) {
  PutCopiesBehind(mesh, color, {distance, -distance, {distance.x, -distance.y}, {-distance.x, distance.y}});
}

}  // namespace engine
