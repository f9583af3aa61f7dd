/*
 * Binds a pooled cell to its record and hands that record to the cell's script through mSetData.
 * SubClassReg reads the script's handler and SubClassUnReg drops it. Presses are counted from a
 * pointer's down and up positions, while a click goes to the owning grid and then to mSelect.
 */
#include "ui/lists/slots/CustomGridItem.h"

#include "app/tools/GameTools.h"
#include "engine/core/math/Nearly.h"
#include "ui/lists/slots/CustomGrid.h"

namespace game {

CustomGrid* CustomGridItem::Owner() const {
  PATCHABLE(this);
  return mOwner.Get();
}

void CustomGridItem::SetOwner(CustomGrid* value) {
  PATCHABLE(this, value);
  mOwner = value;
}

Own<CustomGridData> CustomGridItem::Data() const {
  PATCHABLE(this);
  return mData;
}

void CustomGridItem::SetData(const Own<CustomGridData>& value) {
  PATCHABLE(this, value);
  mData = value;
  // ShowRecord sets the real index after this call, so a handler that asks for RealIndex here gets
  // the former one.
  if (mData) mSetData(Own(mData));
}

void CustomGridItem::OnCreated() {
  PATCHABLE(this);
  CellRenderer::OnCreated();
  if (mData) mSetData(Own(mData));  // a grid on a hidden page is filled before its cells have their scripts
}

int CustomGridItem::WrapIndex() const {
  PATCHABLE(this);
  return mWrapIndex;
}

void CustomGridItem::SetWrapIndex(int value) {
  PATCHABLE(this, value);
  mWrapIndex = value;
}

int CustomGridItem::RealIndex() const {
  PATCHABLE(this);
  return mRealIndex;
}

void CustomGridItem::SetRealIndex(int value) {
  PATCHABLE(this, value);
  mRealIndex = value;
}

bool CustomGridItem::IsActive() const {
  PATCHABLE(this);
  return GameTools::SelfSafeActive(&GetSceneObject());
}

void CustomGridItem::UpdateData() {
  PATCHABLE(this);
}

void CustomGridItem::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (HasPayload(mData.Get())) mDownPos = eventData.position;
}

void CustomGridItem::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // A release away from mDownPos, such as the end of a drag, is no press.
  if (HasPayload(mData.Get()) && IsSamePlace(eventData.position, mDownPos)) CountPress();
}

void CustomGridItem::SubClassReg() {
  PATCHABLE(this);
  CellRenderer::SubClassReg();
  ScriptController::Read(mScript.Get(), "onsetdata", mSetData);
}

void CustomGridItem::SubClassUnReg() {
  PATCHABLE(this);
  CellRenderer::SubClassUnReg();
  mSetData = nullptr;
}

void CustomGridItem::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  OnClickItem();
  mSelect(true);
}

void CustomGridItem::OnClickItem() {
  PATCHABLE(this);
  if (mOwner) mOwner->OnClickItem(*this);
}

void CustomGridItem::ShowRecord(SlotGrid& owner, const Own<SlotRecord>& record, int realIndex) {
  // Both casts give null for a grid or record of the other family; clicks then reach no grid, and
  // the script isn't called.
  SetOwner(dynamic_cast<CustomGrid*>(&owner));
  SetData(Own(dynamic_cast<CustomGridData*>(record.Get())));
  SetRealIndex(realIndex);
}

void CustomGridItem::ShowSelected(bool selected) {
  SetSelect(selected);
}

// Stores no position, since the release counts wherever it happens. This pair overrides
// PressHandler's virtual methods and hides the base class's methods of the same names, which
// aren't virtual there.
void CustomGridItemEx::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
}

void CustomGridItemEx::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (HasPayload(mData.Get())) CountPress();
}

}  // namespace game
