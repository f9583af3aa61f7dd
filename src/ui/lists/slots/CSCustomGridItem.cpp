/*
 * Ties a cell to its grid and record, and turns pointer events into counted presses and clicks. A
 * click goes to the owning grid first and then to OnSelect.
 */
#include "ui/lists/slots/CSCustomGridItem.h"

#include "engine/core/math/Nearly.h"
#include "ui/lists/slots/CSCustomGrid.h"

namespace game {

CSCustomGrid* CSCustomGridItem::Owner() const {
  return mOwner.Get();
}

void CSCustomGridItem::SetOwner(CSCustomGrid* value) {
  mOwner = value;
}

void CSCustomGridItem::SetData(const Own<CSCustomGridData>& value) {
  mData = value;
  UpdateData();
}

void CSCustomGridItem::OnPointerDown(PointerEvent& eventData) {
  if (HasPayload(mData.Get())) mDownPos = eventData.position;
}

void CSCustomGridItem::OnPointerUp(PointerEvent& eventData) {
  if (HasPayload(mData.Get()) && IsSamePlace(eventData.position, mDownPos)) CountPress();
}

void CSCustomGridItem::OnPointerClick(PointerEvent&) {
  OnClickItem();
  OnSelect(true);
}

void CSCustomGridItem::OnClickItem() {
  if (mOwner) mOwner->OnClickItem(*this);
}

void CSCustomGridItem::ShowRecord(SlotGrid& owner, const Own<SlotRecord>& record, int realIndex) {
  SetOwner(dynamic_cast<CSCustomGrid*>(&owner));
  // A record of another type casts to null, which leaves the cell without data, so it counts no
  // presses. UpdateData runs inside this call and still sees the former real index.
  SetData(Own(dynamic_cast<CSCustomGridData*>(record.Get())));
  SetRealIndex(realIndex);
}

void CSCustomGridItemEx::OnPointerUp(PointerEvent&) {
  if (HasPayload(mData.Get())) CountPress();
}

}  // namespace game
