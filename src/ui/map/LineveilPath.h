#pragma once

#include "engine/ui/graphics/Graphic.h"

namespace game {

// Points on a canvas, each drawn as a small square of its own.
class DottedLine : public Graphic {
 public:
  std::vector<Vector2> points;  // a change shows after SetVerticesDirty
  float width = 3;
  Own<Texture> texture;

  Texture* MainTexture() const override;
  void OnPopulateMesh(VertexMesh& mesh) override;
};

// Draws a path as a row of points around its own object's origin; the scripts' maps feed it.
class LineveilPath : public Component {
 public:
  Own<Texture> LineTex;
  Color LineColor{1, 1, 1, 1};
  Ref<DottedLine> pathLine;  // made for the first path
  std::vector<Vector2> Paths;
  bool IsFrist = true;

  void MyStart();
  void DrawnPath(const std::vector<Vector2>& path);
  // These do nothing before the first path.
  void AddPoint(const Vector2& pos);
  void DrawnLine();
  void Clear();
};

}  // namespace game
