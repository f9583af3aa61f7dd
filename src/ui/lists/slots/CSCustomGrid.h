#pragma once

#include "ui/lists/slots/CSCustomGridItem.h"
#include "ui/lists/slots/SlotGrid.h"

namespace game {

// The pool of cells without scripts. Records that have no cell yet get theirs by and by, two in a frame.
class UNPATCHABLE CSCustomGrid : public SlotGrid {
 public:
  using OnClickItemEvent = Delegate<void(CSCustomGridItem* item)>;

  OnClickItemEvent onClickItem;

  void GenerateGridView();  // gives each record a cell at once
  void
  GenerateGridViewAsync();  // over the next frames, in each of which the SmartGridEx beside it lays them out
  CSCustomGridItem& GetGridItem(int wrapIndex);  // the slot's idle cell, or a new one
  void OnClickItem(CSCustomGridItem& item);

  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void BindSlot(int slot);
  HIDDEN Component& TakeCell(int slot) override;
};

}  // namespace game
