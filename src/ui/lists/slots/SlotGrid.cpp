/*
 * Keeps a list of records and a pool of cells, both by slot. Park makes the whole pool idle,
 * TakeIdle takes a slot's cell out of the idle map, and AddToPool enters a newly made one. Whoever
 * takes a cell puts it into mUsedGrids and calls Show to hand it the record. Adding or clearing
 * records doesn't touch the cells.
 */
#include "ui/lists/slots/SlotGrid.h"

#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "audio/ui/UGUITool.h"
#include "engine/core/Lookup.h"
#include "engine/ui/RectTransform.h"
#include "ui/lists/pooled/CellPool.h"
#include "ui/lists/slots/SlotCell.h"

namespace game {

namespace {

SlotCell& AsSlotCell(Component& cell) {
  // A cast to a reference throws std::bad_cast for a component that is no SlotCell, so callers
  // needn't test the result.
  return dynamic_cast<SlotCell&>(cell);
}

}  // namespace

void SlotGrid::OnCreated() {
  PATCHABLE(this);
  mRect = RectTransform::Of(&GetTransform());
}

void SlotGrid::OnDestroyed() {
  PATCHABLE(this);
  Release(mFreeGrids);
  Release(mUsedGrids);
  mPoolGrids.clear();
  mData.clear();
}

void SlotGrid::Release(std::map<int, Ref<Component>>& grids) {
  PATCHABLE(this, grids);
  // The exchange empties the map before the first cell is destroyed, so the loop walks a list of
  // its own that nothing else can change.
  for (const auto& [slot, cell] : std::exchange(grids, {}))
    if (cell) cell->GetSceneObject().Destroy();
}

std::vector<Own<SlotRecord>>& SlotGrid::Data() {
  PATCHABLE(this);
  return mData;
}

void SlotGrid::AddGridItem(const Own<SlotRecord>& data) {
  PATCHABLE(this, data);
  mData.push_back(data);
}

void SlotGrid::ClearData() {
  PATCHABLE(this);
  mData.clear();
}

void SlotGrid::UpdataGridItem(int wrapIndex, int realIndex, const Own<SlotRecord>& data) {
  PATCHABLE(this, wrapIndex, realIndex, data);
  // As a size_t a negative index becomes huge, so one test covers both ends: with five records, -1
  // is refused just as 5 is.
  if (size_t(wrapIndex) >= mData.size()) return;
  mData[size_t(wrapIndex)] = data;
  Ref<Component>* used = Lookup(mUsedGrids, wrapIndex);
  Component* cell = used ? used->Get() : nullptr;
  if (!cell) return LogManager::LogError("CustomGrid function UpdataGridItem Error!");
  // The cell turns idle for a moment so that TakeCell finds it under its slot and doesn't make
  // another.
  mFreeGrids[wrapIndex] = cell;
  mUsedGrids.erase(wrapIndex);
  Component& taken = TakeCell(wrapIndex);
  mUsedGrids[wrapIndex] = &taken;
  Show(taken, wrapIndex, realIndex);
}

void SlotGrid::UpdataGridItem(int realIndex, const Own<SlotRecord>& data) {
  PATCHABLE(this, realIndex, data);
  Own<SlotRecord> record = data;  // which may be one of the list's own
  EachCell(mPoolGrids, [&](Component& cell) {
    if (AsSlotCell(cell).RealIndex() == realIndex)
      UpdataGridItem(AsSlotCell(cell).WrapIndex(), realIndex, record);
  });
}

int SlotGrid::Count() const {
  PATCHABLE(this);
  return int(mFreeGrids.size() + mUsedGrids.size());
}

void SlotGrid::HideAll() {
  PATCHABLE(this);
  // Iterating over a copy stays valid even if mUsedGrids changes meanwhile.
  for (const auto& [slot, cell] : std::map(mUsedGrids)) Activate(cell, false);
}

void SlotGrid::SelectAll(bool flag) {
  PATCHABLE(this, flag);
  for (const auto& [slot, cell] : std::map(mUsedGrids))
    if (cell) AsSlotCell(*cell).ShowSelected(flag);
}

// `index` is a slot, not a real index. A slot without a used cell is passed over.
void SlotGrid::Select(int index, bool flag) {
  PATCHABLE(this, index, flag);
  if (Ref<Component>* cell = Lookup(mUsedGrids, index); cell && *cell) AsSlotCell(**cell).ShowSelected(flag);
}

void SlotGrid::ResetViewItem(Component& cell) {
  PATCHABLE(this, cell);
  ResetCellPlace(cell);
  cell.GetSceneObject().SetActive(true);
}

void SlotGrid::OnPlay() {
  PATCHABLE(this);
  if (audioClip) UGUITool::PlaySound(audioClip.Get(), volume, pitch);
  if (!akAudioEvent.name.empty()) SoundEngine::Post(akAudioEvent.name, &GetSceneObject());
}

void SlotGrid::Park() {
  // The idle map is rebuilt from the pool, so pool cell i is idle under slot i again. A destroyed
  // cell leaves a null entry, for which TakeIdle returns null, and the slot gets a new cell.
  mFreeGrids.clear();
  mUsedGrids.clear();
  for (size_t i = 0; i < mPoolGrids.size(); ++i) {
    Ref<Component> cell = mFreeGrids[int(i)] = mPoolGrids[i];
    Activate(cell, false);
  }
}

Component* SlotGrid::TakeIdle(int slot) {
  auto idle = mFreeGrids.extract(slot);
  return idle ? idle.mapped().Get() : nullptr;
}

void SlotGrid::AddToPool(Component& cell, int slot) {
  AsSlotCell(cell).SetWrapIndex(slot);
  // Pool index and slot agree as long as new slots come in rising order: after three cells for
  // slots 0 to 2, slot 3 is appended at index 3.
  if (size_t(slot) < mPoolGrids.size() && !mPoolGrids[size_t(slot)]) {
    mPoolGrids[size_t(slot)] = &cell;  // for one that was destroyed
  } else {
    mPoolGrids.push_back(&cell);
  }
}

void SlotGrid::Show(Component& cell, int slot, int realIndex) {
  AsSlotCell(cell).ShowRecord(*this, Own(mData.at(size_t(slot))), realIndex);
}

}  // namespace game
