/*
 * Shows a path as a row of squares, drawn by a DottedLine on a child object. The first DrawnPath
 * builds that child through MyStart; later calls replace or extend its points and mark the mesh
 * for rebuilding.
 */
#include "ui/map/LineveilPath.h"

#include "engine/assets/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace game {

Texture* DottedLine::MainTexture() const {
  PATCHABLE(this);
  return texture.Get();
}

void DottedLine::OnPopulateMesh(VertexMesh& mesh) {
  PATCHABLE(this, mesh);
  // Half the width is taken off to centre the square: a point at 10 with width 3 covers 8.5 to
  // 11.5.
  for (const Vector2& point : points)
    mesh.AddRectangle({point.x - width / 2, point.y - width / 2, width, width}, GetColor(), {0, 0, 1, 1});
}

void LineveilPath::MyStart() {
  PATCHABLE(this);
  Paths.clear();
  GetSceneObject().GetOrAdd<Canvas>();
  SceneObject& line = SceneObject::Create("Line", &GetTransform());
  line.SetLayer(GetSceneObject().Layer());
  line.Add<RectTransform>().SetLocalPosition(Vector3(0));
  pathLine = &line.Add<DottedLine>();
  pathLine->texture = LineTex;
  pathLine->takesPointer = false;
  pathLine->SetColor(LineColor);
}

void LineveilPath::DrawnPath(const std::vector<Vector2>& path) {
  PATCHABLE(this, path);
  // The copy must precede MyStart, which clears Paths.
  std::vector<Vector2> points = path;  // it may be Paths
  if (std::exchange(IsFrist, false)) MyStart();
  pathLine->points = std::move(points);
  DrawnLine();
}

void LineveilPath::AddPoint(const Vector2& pos) {
  PATCHABLE(this, pos);
  if (pathLine) pathLine->points.push_back(pos);
  DrawnLine();
}

void LineveilPath::DrawnLine() {
  PATCHABLE(this);
  if (pathLine) pathLine->SetVerticesDirty();
}

void LineveilPath::Clear() {
  PATCHABLE(this);
  Paths.clear();
  if (pathLine) pathLine->points.clear();
  DrawnLine();
}

}  // namespace game
