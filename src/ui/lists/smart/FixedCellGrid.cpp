/*
 * Lays out cells of one size in a scroll view and works out where a cell goes once it has left the
 * view. A layout runs from RePosition through InitList to InitValue, which finds the scroll view
 * and measures it, and ends in ResetChildPosition. Each scroll event leads to WrapContent, and
 * MeasureView and JumpOf hold the geometry for such a step. Rows run downwards, so their y is
 * negative.
 */
#include "ui/lists/smart/FixedCellGrid.h"

#include "engine/core/Lists.h"
#include "engine/core/math/Nearly.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"

namespace game {

void FixedCellGrid::OnFrame() {
  PATCHABLE(this);
  // Disabled before the layout, so that it runs once; enabling the component again asks for
  // another one.
  SetEnabled(false);
  RePosition();
}

void FixedCellGrid::OnDestroyed() {
  PATCHABLE(this);
  if (mScroll) mScroll->onValueChanged = nullptr;
}

void FixedCellGrid::JoinScrollView() {
  mTrans = &GetTransform();
  mRTrans = RectTransform::Of(&GetTransform());
  Delegate<void(Vector2)> listener(this, &FixedCellGrid::OnScrolled);
  // Taken off the old view first, so that joining again doesn't run WrapContent twice for one
  // scroll.
  if (mScroll) mScroll->onValueChanged -= listener;
  mScroll = GetSceneObject().GetInParents<ScrollRect>();
  if (!mScroll) throw Error("the grid '{}' is in no scroll view", GetSceneObject().Name());
  mScroll->onValueChanged += listener;
}

void FixedCellGrid::OnScrolled(Vector2) {
  WrapContent();
}

void FixedCellGrid::RePosition() {
  PATCHABLE(this);
  InitList();
}

void FixedCellGrid::InitList() {
  PATCHABLE(this);
  InitValue();
  mChild.clear();
  // Cells that are gone have become null and are dropped here. Those still waiting for their
  // destruction are children yet, so the loop below has to skip them.
  std::erase(mLeaving, nullptr);
  for (int i = 0; i < mTrans->ChildCount(); ++i)
    if (Ref cell = &mTrans->Child(i); !Contains(mLeaving, cell)) mChild.push_back(cell);
  ResetChildPosition();
}

void FixedCellGrid::DestroyCell(SceneObject& cell) {
  mLeaving.push_back(&cell.GetTransform());
  cell.Destroy();
}

void FixedCellGrid::InitValue() {
  PATCHABLE(this);
  if (!mScroll) JoinScrollView();  // it is filled before it was ever active
  ConstraintCount = PerLine();
  // A minIndex above maxIndex is lowered to it, and equal bounds mean no limit: 7 and 5 become 5
  // and 5, and HasRecord then accepts any index.
  minIndex = std::min(minIndex, maxIndex);
  SR_size = mRTrans->Size();
  mHorizontal = mScroll->horizontal;
  conners = CornersInWorld(mScroll->GetTransform(), SR_size);
  HangFromUpperLeft(*mRTrans);
  startPos = mTrans->LocalPosition();
}

void FixedCellGrid::ResetPosition() {
  PATCHABLE(this);
  GetTransform().SetLocalPosition({startPos, 0});
}

int FixedCellGrid::getRealIndex(const Vector2& pos) const {
  PATCHABLE(this, pos);
  // The reverse of PlaceInPool, for a cell's middle. With cells of 100 by 100, three in a line and
  // Horizontal, (150, -250) gives column ceil(1.5) - 1 = 1 and row ceil(2.5) - 1 = 2, so index 2 *
  // 3 + 1 = 7.
  double column = std::ceil(pos.x / float(cell_x)) - 1, row = std::ceil(-pos.y / float(cell_y)) - 1;
  return ToWhole(arrangeType == ArrangeType::Horizontal ? row * PerLine() + column
                                                        : column * PerLine() + row);
}

void FixedCellGrid::UpdateItem(Transform* item, int index, int realIndex) {
  PATCHABLE(this, item, index, realIndex);
  if (item) onInitializeItem(&item->GetSceneObject(), index, realIndex);
}

int FixedCellGrid::LinesFor(int count) const {
  return ToWhole(std::ceil(double(count) / PerLine()));
}

void FixedCellGrid::MeasurePool() {
  // Twelve cells at three in a line make four lines; at 100 each the pool is 400 long and extents
  // is 200.
  auto lines = float(LinesFor(int(mChild.size())));
  if (arrangeType == ArrangeType::Horizontal) extents = float(cell_y) * lines / 2;
  if (arrangeType == ArrangeType::Vertical) extents = float(cell_x) * lines / 2;
}

Vector3 FixedCellGrid::PlaceInPool(int index) const {
  Vector2 cell(0);
  if (arrangeType == ArrangeType::Horizontal) cell = {index % PerLine(), index / PerLine()};
  if (arrangeType == ArrangeType::Vertical) cell = {index / PerLine(), index % PerLine()};
  return {(cell + 0.5f) * Vector2(cell_x, -float(cell_y)), 0};
}

// Anew at each step: a panel is laid out while it still slides or grows into its place.
ViewCorners FixedCellGrid::MeasureView() {
  conners = CornersInWorld(mScroll->GetTransform(), SR_size);
  return CornersIn(GetTransform(), conners);
}

// A cell jumps by as many pool lengths as bring it near the view, or by one less where the records end.
std::optional<FixedCellGrid::Jump> FixedCellGrid::JumpOf(const Transform& cell,
                                                         const ViewCorners& view) const {
  int axis = mHorizontal ? 0 : 1;
  float away = cell.LocalPosition()[axis] - (view[kUpperLeft][axis] + view[kLowerRight][axis]) / 2;
  // With extents 200, a cell 650 from the view's middle needs ceil(450 / 400) = 2 lengths and
  // lands 150 on the other side of it. Within 200 the result is below 1, and the cell stays.
  float needed = std::ceil((std::abs(away) - extents) / (2 * extents));
  // With extents 0 the division gives infinity or no number at all, and no jump can be worked out.
  if (!std::isfinite(needed)) return std::nullopt;
  for (float lengths : {needed, needed - 1}) {
    if (lengths < 1) break;
    Vector3 place = cell.LocalPosition();
    place[axis] -= std::copysign(2 * extents * lengths, away);
    // A place whose index is out of bounds is refused, and the loop tries one length less. The
    // jump is forward, towards higher indices, for a cell left of a view that scrolls sideways, or
    // above one that doesn't.
    if (int realIndex = getRealIndex(place); HasRecord(realIndex))
      return Jump{place, realIndex, mHorizontal == (away < 0)};
  }
  return std::nullopt;
}

void FixedCellGrid::SetContentLength(float alongTheScroll) {
  RectTransform* content = RectTransform::Of(&GetTransform());
  // Only the side across the scroll is used: three cells in a line, each 100 wide, make 300.
  Vector2 line = Vector2(cell_x, cell_y) * float(PerLine());
  if (content && arrangeType == ArrangeType::Vertical) content->SetSizeDelta({alongTheScroll, line.y});
  if (content && arrangeType == ArrangeType::Horizontal) content->SetSizeDelta({line.x, alongTheScroll});
}

}  // namespace game
