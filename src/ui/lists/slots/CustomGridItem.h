#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "ui/lists/cells/CellRenderer.h"
#include "ui/lists/slots/SlotCell.h"

namespace game {

class CustomGrid;

// A scripted cell of a CustomGrid.
class CustomGridItem : public CellRenderer, public SlotCell, public ClickHandler {
 public:
  READABLE CustomGrid* Owner() const;
  void SetOwner(CustomGrid* value);
  READABLE Own<CustomGridData> Data() const;
  void SetData(const Own<CustomGridData>& value);  // the script doesn't hear of an absent one
  READABLE int WrapIndex() const override;         // its slot
  void SetWrapIndex(int value) override;
  READABLE int RealIndex() const override;  // what the slot stands for; set after the Data
  void SetRealIndex(int value);
  READABLE bool IsActive() const;  // not scaled away

  virtual void UpdateData();  // for subclasses
  // Count a press that ends where it began. Nothing calls them but the cell's owner.
  void OnPointerDown(PointerEvent& eventData);
  void OnPointerUp(PointerEvent& eventData);

  void OnCreated() override;
  void SubClassReg() override;
  void SubClassUnReg() override;
  void OnPointerClick(PointerEvent& eventData) override;  // the script hears "onselect"; Select stays
  HIDDEN void ShowRecord(SlotGrid& owner, const Own<SlotRecord>& record, int realIndex) override;
  HIDDEN void ShowSelected(bool selected) override;

 protected:
  OPEN_TO_SCRIPTS;

  virtual void OnClickItem();

  Ref<CustomGrid> mOwner;
  Own<CustomGridData> mData;
  int mWrapIndex = 0, mRealIndex = 0;
  Delegate<void(const Own<CustomGridData>&)> mSetData;
  Vector2 mDownPos{0};
};

// One that counts each release as a press, for the script's "clickcount".
class CustomGridItemEx : public CustomGridItem, public PressHandler {
 public:
  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
};

}  // namespace game
