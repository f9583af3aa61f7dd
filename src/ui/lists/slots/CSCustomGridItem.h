#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "ui/lists/cells/CSCellRenderer.h"
#include "ui/lists/slots/SlotCell.h"

namespace game {

class CSCustomGrid;

// A cell of a CSCustomGrid. A subclass shows its record in UpdateData.
class UNPATCHABLE CSCustomGridItem : public CSCellRenderer, public SlotCell, public ClickHandler {
 public:
  READABLE CSCustomGrid* Owner() const;
  void SetOwner(CSCustomGrid* value);
  READABLE const Own<CSCustomGridData>& Data() const { return mData; }
  void SetData(const Own<CSCustomGridData>& value);
  READABLE int WrapIndex() const override { return mWrapIndex; }  // its slot
  void SetWrapIndex(int value) override { mWrapIndex = value; }
  READABLE int RealIndex() const override {
    return mRealIndex;
  }  // what the slot stands for; set after the Data
  void SetRealIndex(int value) { mRealIndex = value; }
  // The record's AppendData; null without one.
  template <class T>
  HIDDEN T* Payload() const {
    return mData ? dynamic_cast<T*>(mData->AppendData.AsObject().Get()) : nullptr;
  }

  virtual void UpdateData() {}
  // Count a press that ends where it began. Nothing calls them but the cell's owner.
  void OnPointerDown(PointerEvent& eventData);
  void OnPointerUp(PointerEvent& eventData);

  void OnPointerClick(PointerEvent& eventData) override;  // calls OnSelect; Select stays
  HIDDEN void ShowRecord(SlotGrid& owner, const Own<SlotRecord>& record, int realIndex) override;
  HIDDEN void ShowSelected(bool selected) override { SetSelect(selected); }

 protected:
  OPEN_TO_SCRIPTS;

  virtual void OnClickItem();

  Ref<CSCustomGrid> mOwner;
  Own<CSCustomGridData> mData;
  int mWrapIndex = 0, mRealIndex = 0;
  Delegate<void(const Own<CSCustomGridData>&)> mSetData;  // for subclasses
  Vector2 mDownPos{0};
};

// One that counts each release as a press, for mClickCount.
class UNPATCHABLE CSCustomGridItemEx : public CSCustomGridItem, public PressHandler {
 public:
  void OnPointerDown(PointerEvent&) override {}
  void OnPointerUp(PointerEvent& eventData) override;
};

}  // namespace game
