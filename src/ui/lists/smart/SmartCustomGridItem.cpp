/*
 * Works out the rectangle that a row covers in the content's space and tests it against the view.
 * CreatItem fills in a row and lets Init turn its corner and size into board, which the view tests
 * and the position getters read, so Init has to run again after a change of center or size. The
 * renderer operations have no effect of their own here and are left to derived classes.
 */
#include "ui/lists/smart/SmartCustomGridItem.h"

#include "engine/scene/SceneObject.h"

namespace game {

SmartCustomGridItem::SmartCustomGridItem(SceneObject* cell, SceneObject* grid)
    : gameObject(cell), owner(grid) {
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

Own<SmartCustomGridItem> SmartCustomGridItem::CreatItem(const Vector3& corner, const Vector3& size,
                                                        ArrangeType type) {
  PATCHABLE(corner, size, type);
  auto row = Make<SmartCustomGridItem>();
  row->center = corner;
  row->size = {size.x, size.y, 0};
  row->type = type;
  row->Init();
  return row;
}

void SmartCustomGridItem::Init() {
  PATCHABLE(this);
  float right = center.x + size.x, bottom = center.y - size.y;
  // y grows upwards, so the height is subtracted: a corner at (10, -10) with size (200, 60) gives
  // right 210 and bottom -70.
  board = {{{center.x, center.y, 0}, {right, center.y, 0}, {center.x, bottom, 0}, {right, bottom, 0}}};
}

bool SmartCustomGridItem::CheckActive(const ViewCorners& view) const {
  PATCHABLE(this, view);
  // Equal edges count as in view: a vertical row whose lower edge is at -100 still passes when the
  // view's upper edge is at -100.
  if (type == ArrangeType::Vertical) return !LiesBeyond(view) && board[kLowerLeft].y <= view[kUpperRight].y;
  if (type == ArrangeType::Horizontal) return !LiesBeyond(view) && board[kUpperRight].x >= view[kUpperLeft].x;
  return true;
}

bool SmartCustomGridItem::LiesBeyond(const ViewCorners& view) const {
  if (type == ArrangeType::Vertical) return board[kUpperLeft].y < view[kLowerRight].y;
  return type == ArrangeType::Horizontal && board[kUpperLeft].x > view[kUpperRight].x;
}

void SmartCustomGridItem::SetActive(bool active, int index, SceneObject* go) {
  PATCHABLE(this, active, index, go);
  // This only records the child; isActive is what activates the object.
  _isActive = active;
  tranIndex = index;
  gameObject = go;
}

bool SmartCustomGridItem::isActive() {
  PATCHABLE(this);
  // A missing object ends the shown state first, so that the next line can't use a null one.
  if (!gameObject) _isActive = false;
  if (_isActive && !gameObject->IsSelfActive()) gameObject->SetActive(true);
  return _isActive;
}

int SmartCustomGridItem::GetGridItemIndex() const {
  PATCHABLE(this);
  return tranIndex;
}

SceneObject* SmartCustomGridItem::GetUIObject() const {
  PATCHABLE(this);
  return gameObject.Get();
}

Vector3 SmartCustomGridItem::GetMinPos() const {
  PATCHABLE(this);
  return board[kUpperLeft];
}

Vector3 SmartCustomGridItem::GetNextPos() const {
  PATCHABLE(this);
  return board[type == ArrangeType::Horizontal ? kUpperRight : kLowerLeft];
}

void SmartCustomGridItem::setData(const Value& data) {
  PATCHABLE(this, data);
}

Value SmartCustomGridItem::getData() {
  PATCHABLE(this);
  return {};
}

void SmartCustomGridItem::destroy() {
  PATCHABLE(this);
}

void SmartCustomGridItem::select(bool selected) {
  PATCHABLE(this, selected);
}

void SmartCustomGridItem::FindWidgets() {
  mWidgets.Find(gameObject->GetTransform());
}

}  // namespace game
