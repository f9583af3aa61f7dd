/*
 * Keeps a pool of equal cells in line with a known number of records. A new length resizes the
 * content and places the pool anew at the scrolled position, while scrolling moves single cells
 * through WrapContent. Unless bfixed is set, ResetChildPosition derives a cell's record from its
 * position, as ForceUpdateData does in any case, so a cell has to be moved before its record is
 * looked up.
 */
#include "ui/lists/smart/SmartGridEx.h"

#include "engine/core/math/Nearly.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"

namespace game {

// Cells stand in line with their records also where the content is scrolled by a part of a line, or pulled
// down beyond its beginning.
static float WholeLines(float scrolled, int height) {
  // With lines of 100, a content scrolled by 250 gives 200, and one pulled down by 30 gives 0.
  return std::max(std::trunc(scrolled / float(height)), 0.0f) * float(height);
}

void SmartGridEx::OnCreated() {
  PATCHABLE(this);
  JoinScrollView();
}

int SmartGridEx::Length() const {
  PATCHABLE(this);
  return maxIndex;
}

void SmartGridEx::SetLength(int value) {
  PATCHABLE(this, value);
  // An equal length changes nothing here, so new records of the same number need a call of
  // ForceUpdateData.
  if (std::exchange(maxIndex, value) != value) ResetChildPosition();
}

void SmartGridEx::ResizeContent(int count) {
  PATCHABLE(this, count);
  SetContentLength(float(arrangeType == ArrangeType::Vertical ? cell_x : cell_y) * float(LinesFor(count)));
}

void SmartGridEx::ResizeContentSize() {
  PATCHABLE(this);
  ResizeContent(maxIndex);
}

void SmartGridEx::UpdateRectsize(const Vector2& pos) {
  PATCHABLE(this, pos);
  Vector2 half(cell_x / 2, cell_y / 2);
  SetContentLength(arrangeType == ArrangeType::Vertical ? pos.x + half.x : half.y - pos.y);
}

void SmartGridEx::ResetChildPosition() {
  PATCHABLE(this);
  MeasurePool();
  ResizeContentSize();
  float above = WholeLines(mRTrans->AnchoredPosition().y, cell_y);
  EachCell([&](Transform& cell, int i) {
    // Lower places have a smaller y: scrolled by 250 with lines of 100, the pool starts 200 lower,
    // at the third line.
    if (!bfixed) cell.SetLocalPosition(PlaceInPool(i) - Vector3(0, above, 0));
    const int realIndex = bfixed ? i : getRealIndex(cell.LocalPosition());
    cell.GetSceneObject().SetActive(HasRecord(realIndex));
    if (HasRecord(realIndex) && UpdateData) UpdateItem(&cell, i, realIndex);
  });
  // The pool begins at the left end, and a view that is scrolled sideways would stay empty until it moves.
  if (!bfixed && mHorizontal && mRTrans->AnchoredPosition().x <= -float(cell_x) / 2) WrapContent();
}

void SmartGridEx::WrapContent() {
  PATCHABLE(this);
  ViewCorners view = MeasureView();
  UpdateOffset();
  EachCell([&](Transform& cell, int i) {
    std::optional<Jump> jump = JumpOf(cell, view);
    if (!jump) return;
    // The cell may have been deactivated earlier for want of a record.
    cell.GetSceneObject().SetActive(true);
    cell.SetLocalPosition(jump->place);
    if (UpdateData) UpdateItem(&cell, i, jump->realIndex);
  });
}

void SmartGridEx::UpdateOffset() {
  PATCHABLE(this);
  if (!updateOffset || !onUpdateIndex) return;
  Vector2 lines = glm::abs(mRTrans->AnchoredPosition()) / Vector2(cell_x, cell_y);
  // With lines of 100, a content scrolled by 250 gives 3, and one scrolled by exactly 200 gives 2.
  onUpdateIndex(ToWhole(std::ceil(mHorizontal ? lines.x : lines.y)));
}

void SmartGridEx::ForceUpdateData() {
  PATCHABLE(this);
  EachCell([&](Transform& cell, int i) {
    int realIndex = getRealIndex(cell.LocalPosition());
    cell.GetSceneObject().SetActive(HasRecord(realIndex));
    if (HasRecord(realIndex)) UpdateItem(&cell, i, realIndex);
  });
}

void SmartGridEx::ScrollTo(int index) {
  PATCHABLE(this, index);
  if (mScroll) mScroll->StopMovement();  // or the list would glide on from there
  // The number of lines ahead of the wanted one: with three cells to a line, record 7 is in the
  // third line, which gives 2.
  float before = float(LinesFor(index <= minIndex || index > maxIndex ? 1 : index)) - 1;
  Transform& content = GetTransform();
  if (arrangeType == ArrangeType::Vertical) {
    content.SetLocalPosition({-before * float(cell_x), 0, 0});
  } else if (arrangeType == ArrangeType::Horizontal) {
    // Worked out before the content moves, since it needs the old position: with lines of 100,
    // going from 50 to 200 lowers the cells by 200, and going from 250 to 200 leaves them.
    Vector3 moved(0, before * float(cell_y) - WholeLines(content.LocalPosition().y, cell_y), 0);
    content.SetLocalPosition({0, before * float(cell_y), 0});
    EachCell([&](Transform& cell, int) { cell.SetLocalPosition(cell.LocalPosition() - moved); });
  }
  ForceUpdateData();
}

}  // namespace game
