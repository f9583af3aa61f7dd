/*
 * Pools scripted cells for a list of records. The children already present become the first slots,
 * and a slot without an idle cell gets a copy of the template. GenerateGridView parks the pool and
 * then binds one cell to each record.
 */
#include "ui/lists/slots/CustomGrid.h"

#include "engine/ui/RectTransform.h"
#include "ui/lists/pooled/CellPool.h"

namespace game {

void CustomGrid::OnCreated() {
  PATCHABLE(this);
  SlotGrid::OnCreated();
  if (!mPoolGrids.empty()) return;  // it was filled before it was ever active
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    SceneObject& child = GetTransform().Child(i).GetSceneObject();
    auto* cell = child.Get<CustomGridItem>();
    if (!cell)
      throw Error("the cell {} of the grid {} is no CustomGridItem", child.Name(), GetSceneObject().Name());
    // The pool is empty before this loop, so child i lands at pool index i and is idle under slot
    // i.
    AddToPool(*cell, i);
    mFreeGrids[i] = cell;
  }
}

CustomGridItem& CustomGrid::GetGridItem(int wrapIndex, Transform* parent) {
  PATCHABLE(this, wrapIndex, parent);
  if (Component* idle = TakeIdle(wrapIndex)) return dynamic_cast<CustomGridItem&>(*idle);
  auto& cell = CopyCell<CustomGridItem>(cellTemplate, parent);
  AddToPool(cell, wrapIndex);
  return cell;
}

Component& CustomGrid::TakeCell(int slot) {
  return GetGridItem(slot, mRect.Get());
}

void CustomGrid::GenerateGridView() {
  PATCHABLE(this);
  // Must come before Park: it takes the authored children into the pool, so that they are reused
  // instead of new copies being made.
  if (!mRect) OnCreated();
  Park();
  EachCell(mPoolGrids, [](Component& cell) { cell.GetTransform().SetLocalScale(Vector3(1)); });
  for (int slot = 0; slot < int(mData.size()); ++slot) {
    CustomGridItem& cell = GetGridItem(slot, mRect.Get());
    mUsedGrids[slot] = &cell;
    if (!mRect || cell.GetTransform().Parent() != mRect.Get()) ResetViewItem(cell);
    Show(cell, slot, slot);
  }
}

void CustomGrid::OnClickItem(CustomGridItem& item) {
  PATCHABLE(this, item);
  // Without a listener a tap makes no sound either.
  if (!onClickItem) return;
  OnPlay();
  onClickItem(&item);
}

}  // namespace game
