/*
 * Gives each record a pooled cell, either all at once or two slots a frame. Both ways begin with
 * Park, which empties mUsedGrids and makes the pooled cells idle; BindSlot then takes the slot's
 * cell, enters it as used and shows the record on it.
 */
#include "ui/lists/slots/CSCustomGrid.h"

#include "ui/lists/pooled/CellPool.h"
#include "ui/lists/smart/SmartGridEx.h"

namespace game {

CSCustomGridItem& CSCustomGrid::GetGridItem(int wrapIndex) {
  if (Component* idle = TakeIdle(wrapIndex)) return dynamic_cast<CSCustomGridItem&>(*idle);
  auto& cell = CopyCell<CSCustomGridItem>(cellTemplate);
  AddToPool(cell, wrapIndex);
  return cell;
}

void CSCustomGrid::BindSlot(int slot) {
  Component& cell = TakeCell(slot);
  mUsedGrids[slot] = &cell;
  ResetViewItem(cell);
  Show(cell, slot, slot);
}

Component& CSCustomGrid::TakeCell(int slot) {
  CSCustomGridItem& cell = GetGridItem(slot);
  if (cell.GetTransform().Parent() != &GetTransform()) cell.GetTransform().SetParent(&GetTransform(), false);
  return cell;
}

void CSCustomGrid::GenerateGridView() {
  Park();
  for (int slot = 0; slot < int(mData.size()); ++slot) BindSlot(slot);
}

void CSCustomGrid::GenerateGridViewAsync() {
  Park();
}

void CSCustomGrid::OnFrame() {
  constexpr int kSlotsInAFrame = 2;
  // Slots are bound from 0 upwards, so the number of used cells is also the next slot to fill.
  // With five records the frames bind 0 and 1, then 2 and 3, then 4.
  int first = int(mUsedGrids.size());
  if (first >= int(mData.size())) return;
  for (int slot = first; slot < std::min(first + kSlotsInAFrame, int(mData.size())); ++slot) BindSlot(slot);
  if (auto* grid = GetSceneObject().Get<SmartGridEx>()) grid->RePosition();
}

void CSCustomGrid::OnClickItem(CSCustomGridItem& item) {
  if (!onClickItem) return;
  OnPlay();
  onClickItem(&item);
}

}  // namespace game
