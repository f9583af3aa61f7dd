/*
 * Builds one row for each record and reuses rows through a pool. Changing mData shows nothing
 * until GenerateListView moves the rows in use to mFree and fills them again. After that mUsed and
 * mData run in parallel, row i showing record i, and the methods that replace or remove single
 * records rely on this before they restack the rows.
 */
#include "ui/lists/pooled/CustomList.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "ui/lists/pooled/CellPool.h"

namespace game {

namespace {

constexpr float kListRowGap = 1;

bool ShowsId(const CustomCellRenderer& cell, int64_t id) {
  return cell.Data() && cell.Data()->ID == id;
}

// Of the first `count` rows. Asked anew for each row, as showing a record may change the rows above it.
float HeightOf(const std::vector<Ref<CustomCellRenderer>>& rows, size_t count) {
  float height = 0;
  for (size_t i = 0; i < std::min(count, rows.size()); ++i)
    if (rows[i]) height += rows[i]->Height() + kListRowGap;
  // The gap also follows the last row: three rows of 20 give 63.
  return height;
}

// Moves only records of the stacked type; others keep the place they have. Below rows of 30 and 40
// the row goes to y = -72, as y grows upwards.
void StackRow(CustomCellRenderer& cell, const Own<CustomListData>& record,
              const std::vector<Ref<CustomCellRenderer>>& rows, size_t above) {
  if (record && record->Type == CustomListData::kStacked)
    cell.GetTransform().SetLocalPosition({0, -HeightOf(rows, above), 0});
}

}  // namespace

void CustomList::OnCreated() {
  PATCHABLE(this);
  mRect = RectTransform::Of(&GetTransform());
}

void CustomList::OnDestroyed() {
  PATCHABLE(this);
  Release(mFree);
  Release(mUsed);
  mData.clear();
}

void CustomList::Release(std::vector<Ref<CustomCellRenderer>>& cells) {
  PATCHABLE(this, cells);
  DestroyCells(cells);
}

std::vector<Own<CustomListData>>& CustomList::Data() {
  PATCHABLE(this);
  return mData;
}

void CustomList::AddListData(const Own<CustomListData>& data) {
  PATCHABLE(this, data);
  mData.push_back(data);
}

void CustomList::CleanData() {
  PATCHABLE(this);
  mData.clear();
}

const std::vector<Ref<CustomCellRenderer>>& CustomList::UsedRenderer() const {
  PATCHABLE(this);
  return mUsed;
}

CustomCellRenderer& CustomList::GetListViewItem() {
  PATCHABLE(this);
  return TakeCell(mFree, cellTemplate);
}

void CustomList::ResetViewItem(CustomCellRenderer& cell) {
  PATCHABLE(this, cell);
  cell.GetSceneObject().SetName("ListItem");
  ResetCellPlace(cell);
  cell.GetSceneObject().SetActive(true);
}

void CustomList::GenerateListView() {
  PATCHABLE(this);
  EachCell(mUsed, [&](CustomCellRenderer& cell) {
    // Added at the end while TakeCell takes from the front, so rows are reused in their order,
    // after any that were free before.
    mFree.push_back(&cell);
    if (cell.Select()) cell.SetSelect(false);
    cell.GetSceneObject().SetActive(false);
  });
  mUsed.clear();

  for (size_t i = 0; i < mData.size(); ++i) {
    // Keeps the record alive on its own, since a handler called below may change mData.
    Own<CustomListData> record = mData[i];
    CustomCellRenderer& cell = GetListViewItem();
    mUsed.push_back(&cell);
    cell.GetTransform().SetParent(&GetTransform(), false);
    ResetViewItem(cell);
    StackRow(cell, record, mUsed, i);
    // The owner is set before the record, so that the script can use it while it shows the data.
    cell.SetOwner(this);
    cell.SetData(record);
  }
  // Measured only now, because a row's height can depend on the record it shows.
  float height = HeightOf(mUsed, mUsed.size());
  sRect->content->SetSizeDelta({mUsed.empty() ? 0 : mUsed.back()->Width(), height});
}

void CustomList::SelectItem(CustomCellRenderer& cell) {
  PATCHABLE(this, cell);
  // Called even if the row is already selected, so a second tap makes it hear the selection again.
  cell.SetSelect(true);
  EachCell(mUsed, [&](CustomCellRenderer& other) {
    if (&other != &cell && other.Select()) other.SetSelect(false);
  });
  // Comes last, when the tapped row is the only one selected, unless a handler has changed that.
  if (onSelectItem) onSelectItem(Own(cell.Data()));
}

CustomCellRenderer* CustomList::GetCellByDataID(int64_t id) const {
  PATCHABLE(this, id);
  return FirstCell(mUsed, [&](const CustomCellRenderer& cell) { return ShowsId(cell, id); });
}

void CustomList::SetCellDataByID(int64_t id, const Own<CustomListData>& data) {
  PATCHABLE(this, id, data);
  for (Own<CustomListData>& record : mData)
    if (record && record->ID == id) record = data;
  if (CustomCellRenderer* cell = GetCellByDataID(id)) cell->SetData(data);
  // The new record may give its row another height, which moves the rows below.
  Restack();
}

void CustomList::RemoveCellByID(int64_t id, int state) {
  PATCHABLE(this, id, state);
  // Collected before anything is removed, as each removal shifts the positions by which rows and
  // records are paired.
  std::vector<Ref<CustomCellRenderer>> candidates;
  for (size_t i = 0; i < std::min(mUsed.size(), mData.size()); ++i) {
    Ref<CustomCellRenderer> cell = mUsed[i];
    if (mData[i] && cell && ShowsId(*cell, id)) candidates.push_back(cell);
  }
  if (candidates.empty()) return;
  EachCell(candidates, [&](CustomCellRenderer& cell) {
    // The state only decides between several rows with the id. If two rows have states 1 and 2,
    // state 2 removes the second; a single row goes whatever its state.
    if (candidates.size() > 1 && cell.Data()->State != state) return;
    cell.GetSceneObject().SetActive(false);
    // A selected row may enter the pool as it is, for TakeCell unselects it on reuse.
    mFree.push_back(&cell);
    std::erase(mUsed, Ref(&cell));
    // Searched by the row's record, since an index from before would be out of step after an
    // earlier removal.
    if (auto record = std::ranges::find(mData, cell.Data()); record != mData.end()) mData.erase(record);
  });
  Restack();
}

// Places the rows anew and fits their parent's height to them, leaving its width alone. The
// shorter of the two lists sets the limit, so a row without a record isn't touched.
void CustomList::Restack() {
  Ref<RectTransform> parent;
  float height = 0;
  for (size_t i = 0; i < std::min(mUsed.size(), mData.size()); ++i) {
    CustomCellRenderer* cell = mUsed[i].Get();
    Own<CustomListData> record = mData[i];
    if (!cell || !record) continue;
    // Taken from the first usable row, as all rows are put under the same parent.
    if (!parent) parent = RectTransform::Of(cell->GetTransform().Parent());
    height += cell->Height() + kListRowGap;
    StackRow(*cell, record, mUsed, i);
  }
  if (parent) parent->SetSizeDelta({parent->SizeDelta().x, height});
}

}  // namespace game
