/*
 * Recycles equal cells while the list is scrolled. ResetChildPosition gives each cell the record
 * of its own pool index; after that WrapContent moves the cells for which JumpOf finds a new
 * place, and ForceUpdateData reads a cell's record back from its position.
 */
#include "ui/lists/smart/SmartGrid.h"

#include "engine/scene/SceneObject.h"

namespace game {

void SmartGrid::OnFirstFrame() {
  PATCHABLE(this);
  InitList();
}

void SmartGrid::InitValue() {
  PATCHABLE(this);
  JoinScrollView();
  FixedCellGrid::InitValue();
}

void SmartGrid::UpdateRectsize(const Vector2& pos) {
  PATCHABLE(this, pos);
  int half = cell_y / 2;
  SetContentLength(arrangeType == ArrangeType::Vertical ? pos.x + float(cell_x) : float(half) - pos.y);
}

void SmartGrid::ResetChildPosition() {
  PATCHABLE(this);
  MeasurePool();
  EachCell([&](Transform& cell, int i) {
    cell.SetLocalPosition(PlaceInPool(i));
    cell.GetSceneObject().SetActive(HasRecord(i));
    if (HasRecord(i)) {
      UpdateRectsize(cell.LocalPosition());
      UpdateItem(&cell, i, i);
    } else {
      // The culling in WrapContent goes by position alone and would activate this cell though it
      // has no record, so it is switched off.
      cullContent = false;
    }
  });
}

void SmartGrid::WrapContent() {
  PATCHABLE(this);
  ViewCorners view = MeasureView();
  EachCell([&](Transform& cell, int i) {
    if (std::optional<Jump> jump = JumpOf(cell, view)) {
      if (jump->forward) UpdateRectsize(jump->place);
      cell.SetLocalPosition(jump->place);
      UpdateItem(&cell, i, jump->realIndex);
    }
    // Comes after the jump, because it tests the cell's new position.
    if (cullContent) cell.GetSceneObject().SetActive(IsNearView(cell.LocalPosition(), view));
  });
}

bool SmartGrid::IsNearView(const Vector3& place, const ViewCorners& view) const {
  Vector2 cell(cell_x, cell_y);
  int axis = mHorizontal ? 0 : 1;
  // Leaves a margin of one cell on either side: with a view from 0 to 300 and cells of 100, places
  // between -100 and 400 stay active.
  return view[kLowerLeft][axis] - cell[axis] < place[axis] &&
         place[axis] < view[kUpperRight][axis] + cell[axis];
}

void SmartGrid::ForceUpdateData() {
  PATCHABLE(this);
  EachCell([&](Transform& cell, int i) {
    if (int realIndex = getRealIndex(cell.LocalPosition()); HasRecord(realIndex))
      UpdateItem(&cell, i, realIndex);
  });
}

int SmartGrid::sortByName(const Transform& a, const Transform& b) {
  PATCHABLE(a, b);
  return std::clamp(a.GetSceneObject().Name().compare(b.GetSceneObject().Name()), -1, 1);
}

}  // namespace game
