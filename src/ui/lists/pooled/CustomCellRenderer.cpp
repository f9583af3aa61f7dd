/*
 * Holds a row's record and the list that owns it. Records come in through SetData and go on to the
 * script, while taps go out through OnClickItem to the owner's SelectItem.
 */
#include "ui/lists/pooled/CustomCellRenderer.h"

#include "ui/lists/pooled/CustomList.h"

namespace game {

CustomList* CustomCellRenderer::Owner() const {
  PATCHABLE(this);
  return mOwner.Get();
}

void CustomCellRenderer::SetOwner(CustomList* value) {
  PATCHABLE(this, value);
  mOwner = value;
}

Own<CustomListData> CustomCellRenderer::Data() const {
  PATCHABLE(this);
  return mData;
}

void CustomCellRenderer::SetData(const Own<CustomListData>& value) {
  PATCHABLE(this, value);
  mData = value;
  // Passes a separate handle, so the record lasts through the call even if the handler sets
  // another one.
  mSetData(Own(mData));
}

void CustomCellRenderer::SubClassReg() {
  PATCHABLE(this);
  CellRenderer::SubClassReg();
  ScriptController::Read(mScript.Get(), "onsetdata", mSetData);
}

void CustomCellRenderer::SubClassUnReg() {
  PATCHABLE(this);
  CellRenderer::SubClassUnReg();
  mSetData = nullptr;
}

void CustomCellRenderer::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  OnClickItem();
}

void CustomCellRenderer::OnClickItem() {
  PATCHABLE(this);
  // A row without an owner ignores taps.
  if (mOwner) mOwner->SelectItem(*this);
}

}  // namespace game
