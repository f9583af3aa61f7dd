/*
 * Draws a five-pointed chart as a fan of triangles whose points lie further out the larger their
 * values are. SetPropList works out the final points and moves the marker rectangles there at
 * once, while the drawn shape either follows directly or grows from the pivot over 0.8 seconds. As
 * it grows, OnFrame scales the points and asks for a new mesh, which OnPopulateMesh builds from
 * the current points.
 */
#include "ui/widgets/gauges/UIPropWidget.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"

namespace game {

void UIPropWidget::OnCreated() {
  _isStartAnimation = _isAnimationFinish = _isSetValue = false;
  std::vector<RectTransform*> all = GetSceneObject().GetAll<RectTransform>(true);
  mRectTransform.assign(all.begin(), all.end());
}

void UIPropWidget::SetPropList(const std::vector<float>& values, bool withAnimation) {
  if (values.size() < MAX_PROP_COUNT) return;
  const Rectangle& area = GetRectTransform().Rect();
  float left = area.x, bottom = area.y, right = left + area.width, top = bottom + area.height;
  const Vector2 corners[] = {{left, bottom}, {right, bottom}, {right, top}, {left, top}, {left, top}};
  for (size_t k = 0; k < MAX_PROP_COUNT; ++k) {
    // A value of 105, half of 210, lands half way from the pivot to the scaled corner. at() throws
    // when _maxPropVector has fewer than five entries.
    _propList[k] = corners[k] * _maxPropVector.at(k) * values[k] / MAX_PROP_VALUE;
    if (k + 1 < mRectTransform.size() && mRectTransform[k + 1])
      mRectTransform[k + 1]->SetAnchoredPosition(_propList[k]);
  }
  if (withAnimation) {
    PlayAnimation();
  } else {
    _currentList = _propList;
  }
  _isSetValue = true;
  SetVerticesDirty();
}

void UIPropWidget::PlayAnimation() {
  _isStartAnimation = true;
  _isAnimationFinish = false;
  _startTime = Time::Game();
}

void UIPropWidget::OnFrame() {
  if (!_isSetValue || !_isStartAnimation || _isAnimationFinish) return;
  float grown = std::min(float(Time::Game() - _startTime) / ANIMATION_TIME, 1.0f);
  for (size_t k = 0; k < MAX_PROP_COUNT; ++k) _currentList[k] = _propList[k] * grown;
  _isAnimationFinish = grown == 1;
  SetVerticesDirty();
}

void UIPropWidget::OnPopulateMesh(VertexMesh& mesh) {
  if (!_isSetValue) return;
  const Vector2 uvs[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}, {1, 0}};
  mesh.AddVertex(Vector3(0), GetColor(), Vector2(0));
  for (int k = 0; k < MAX_PROP_COUNT; ++k) mesh.AddVertex({_currentList[k], 0}, GetColor(), uvs[k]);
  // Vertex 0 is the middle. The last triangle, k = 5, closes the ring with vertex 1.
  for (int k = 1; k <= MAX_PROP_COUNT; ++k) mesh.AddTriangle(0, k, k % MAX_PROP_COUNT + 1);
}

}  // namespace game
