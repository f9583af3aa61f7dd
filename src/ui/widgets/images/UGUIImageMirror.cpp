/*
 * Squeezes the image's four vertices into the lower or left half of its area and adds mirrored
 * copies for the rest. Other image types and meshes pass unchanged.
 */
#include "ui/widgets/images/UGUIImageMirror.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"

namespace game {

RectTransform& UGUIImageMirror::RectTrans() {
  PATCHABLE(this);
  if (!_rectTrans) _rectTrans = &GetRectTransform();
  return *_rectTrans;
}

bool UGUIImageMirror::Mirrors(int axis) const {
  return _direction == MirrorDir::Quater ||
         _direction == (axis == AxisX ? MirrorDir::Horizontal : MirrorDir::Vertical);
}

void UGUIImageMirror::ModifyMesh(VertexMesh& mesh) {
  PATCHABLE(this, mesh);
  auto* image = dynamic_cast<Image*>(GetGraphic());
  if (!IsRunning() || !image || image->GetType() != Image::Type::Simple || mesh.vertices.size() != 4) return;
  const Rectangle& area = RectTrans().Rect();
  // For an area from x 0 with width 100, twiceCentre is 100. The vertices at 0 and 100 move to 0
  // and 50, and the mirrored one of 0 lands at 100; those at 50 lie on the seam and are shared.
  const Vector2 corner{area.x, area.y}, twiceCentre = 2.0f * corner + Vector2(area.width, area.height);
  for (int axis : {AxisX, AxisY})
    if (Mirrors(axis))
      for (UiVertex& vertex : mesh.vertices)
        vertex.position[axis] = (vertex.position[axis] + corner[axis]) / 2;

  // The image's own vertices are 0 to 3, clockwise from the lower left; the mirrored ones follow.
  auto mirror = [&](int axis, std::initializer_list<int> sources, std::initializer_list<int> triangles) {
    for (int source : sources) {
      UiVertex vertex = mesh.vertices[source];
      vertex.position[axis] = twiceCentre[axis] - vertex.position[axis];
      mesh.vertices.push_back(vertex);
    }
    mesh.triangles.insert(mesh.triangles.end(), triangles);
  };
  if (Mirrors(AxisX)) mirror(AxisX, {0, 1}, {2, 4, 3, 2, 5, 4});
  if (_direction == MirrorDir::Vertical) mirror(AxisY, {0, 3}, {2, 1, 4, 2, 4, 5});
  // Needs the horizontal step first, as vertex 4 comes from there. The copies of 0, 3 and 4 become
  // 6, 7 and 8, the upper edge.
  if (_direction == MirrorDir::Quater) mirror(AxisY, {0, 3, 4}, {7, 1, 6, 7, 2, 1, 7, 5, 2, 7, 8, 5});
}

void UGUIImageMirror::SetNativeSize() {
  PATCHABLE(this);
  auto* image = dynamic_cast<Image*>(GetGraphic());
  Sprite* sprite = image ? image->OverrideSprite() : nullptr;
  if (!sprite) return;
  // With both anchors at one point, the size delta is the size itself.
  RectTrans().SetAnchorMax(RectTrans().AnchorMin());
  Vector2 size = Vector2(sprite->rect.width, sprite->rect.height) / image->PixelsPerUnit();
  // A mirrored axis counts 2, so a sprite of 40 by 30 units becomes 80 by 60 for Quater and 80 by
  // 30 for Horizontal.
  Vector2 copies(1 + Mirrors(AxisX), 1 + Mirrors(AxisY));
  if (copies != Vector2(1)) RectTrans().SetSizeDelta(size * copies);
  image->SetVerticesDirty();
}

}  // namespace game
