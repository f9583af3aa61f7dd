#pragma once

#include "ui/lists/smart/FixedCellGrid.h"

namespace game {

// The recycling grid of equal cells that sizes its content for a number of records.
class SmartGridEx : public FixedCellGrid {
 public:
  using OnUpdateIndex = Delegate<void(int realIndex)>;

  bool UpdateData = true;       // off: only ForceUpdateData tells cells their records
  OnUpdateIndex onUpdateIndex;  // at each scroll step, with the first line in view
  bool updateOffset = false;    // turns that on
  bool bfixed = false;          // the cells stay where they are authored

  READABLE int Length() const;  // of the records
  void SetLength(int value);
  void ScrollTo(int index);  // counted from 1; one that isn't there means the first
  void ForceUpdateData();    // tells each cell its record again
  void ResizeContent(int count);
  void ResizeContentSize();
  void UpdateRectsize(const Vector2& pos);  // sizes the content to reach a cell
  void UpdateOffset();

  void ResetChildPosition() override;
  void WrapContent() override;
  void OnCreated() override;
};

}  // namespace game
