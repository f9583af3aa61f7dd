#pragma once

#include "ui/lists/slots/SlotRecord.h"

namespace game {

class SlotGrid;

// What a SlotGrid asks of its cells, which are components of either family.
class HIDDEN SlotCell {
 public:
  virtual ~SlotCell() = default;

  virtual void ShowRecord(SlotGrid& owner, const Own<SlotRecord>& record, int realIndex) = 0;
  virtual void ShowSelected(bool selected) = 0;
  virtual int WrapIndex() const = 0;
  virtual void SetWrapIndex(int value) = 0;
  virtual int RealIndex() const = 0;

 protected:
  static bool HasPayload(const SlotRecord* record) { return record && record->AppendData; }
};

}  // namespace game
