#pragma once

#include "ui/lists/slots/CustomGridItem.h"
#include "ui/lists/slots/SlotGrid.h"

namespace game {

// The pool of scripted cells. It also takes the cells that are authored below it.
class CustomGrid : public SlotGrid {
 public:
  using OnClickItemEvent = Delegate<void(CustomGridItem* item)>;

  OnClickItemEvent onClickItem;

  // Gives each record a cell. Those that were there before stay inactive until they are placed.
  void GenerateGridView();
  CustomGridItem& GetGridItem(int wrapIndex, Transform* parent);  // the slot's idle cell, or a new one
  void OnClickItem(CustomGridItem& item);

  void OnCreated() override;
  HIDDEN Component& TakeCell(int slot) override;
};

}  // namespace game
