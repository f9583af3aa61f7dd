/*
 * Shows a tree with pooled rows, one for each top node and each child of an open row.
 * GenerateTreeView hands the used rows back and takes rows for the root's children; opening a row
 * adds rows for its children, and closing it returns all that are below. Opening leaves positions
 * alone, so RefreshTreeView has to follow. mUsedItem is in the order of taking, so the order on
 * screen comes from walking each row's own children.
 */
#include "ui/lists/pooled/TreeView.h"

#include "engine/core/Lists.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "ui/lists/pooled/CellPool.h"

namespace game {

namespace {

using TreeRow = TreeViewCellRenderer;

bool ShowsNode(const TreeRow& cell, int id, int type) {
  return cell.Data() && cell.Data()->ID == id && cell.Data()->Type == type;
}

// The node remembers it for the next time that it gets a row.
void ChooseRow(TreeRow& cell, bool selected) {
  cell.SetSelect(selected);
  if (cell.Data()) cell.Data()->DefaultSelect = selected;
}

}  // namespace

void TreeView::OnCreated() {
  PATCHABLE(this);
  mRect = RectTransform::Of(&GetTransform());
}

void TreeView::OnDestroyed() {
  PATCHABLE(this);
  Release(mFreeItem);
  Release(mUsedItem);
}

void TreeView::Release(std::vector<Ref<TreeViewCellRenderer>>& cells) {
  PATCHABLE(this, cells);
  DestroyCells(cells);
}

Own<TreeViewData> TreeView::Data() const {
  PATCHABLE(this);
  return mData;
}

void TreeView::SetData(const Own<TreeViewData>& value) {
  PATCHABLE(this, value);
  mData = value;
}

const std::vector<Ref<TreeViewCellRenderer>>& TreeView::Renderers() const {
  PATCHABLE(this);
  return mUsedItem;
}

TreeViewCellRenderer* TreeView::GetTreeViewItemByIDAndType(int id, int type) const {
  PATCHABLE(this, id, type);
  return FirstCell(mUsedItem, [&](const TreeRow& cell) { return ShowsNode(cell, id, type); });
}

// The rows.

TreeViewCellRenderer& TreeView::GetTreeViewItem() {
  PATCHABLE(this);
  return TakeCell(mFreeItem, cellTemplate);
}

// A row that GenerateTreeView put back still has its old list of children. Place and
// RemoveChildNodes would follow that list, so it is emptied before the row is used again.
void TreeView::ResetTreeViewItem(TreeViewCellRenderer& cell) {
  PATCHABLE(this, cell);
  cell.GetSceneObject().SetName("TreeViewItem");
  ResetCellPlace(cell);
  cell.CleanChildren();
  cell.SetIsExpanding(false);
  cell.GetSceneObject().SetActive(true);
}

TreeViewCellRenderer& TreeView::AddRow() {
  TreeRow& cell = GetTreeViewItem();
  mUsedItem.push_back(&cell);
  cell.GetTransform().SetParent(&GetTransform(), false);
  ResetTreeViewItem(cell);
  return cell;
}

void TreeView::GenerateTreeView() {
  PATCHABLE(this);
  EachCell(mUsedItem, [&](TreeRow& cell) {
    mFreeItem.push_back(&cell);
    cell.GetSceneObject().SetActive(false);
  });
  mUsedItem.clear();
  // Without a root the view is left with no used rows, but the content keeps its size until
  // RefreshTreeView.
  if (!mData) return;
  // Runs over a copy, because SetData calls the row's script, and a change to Children from there
  // would break the loop.
  for (const Own<TreeViewData>& node : std::vector(mData->Children)) {
    TreeRow& cell = AddRow();
    cell.SetOwner(this);
    cell.SetHierarchy(0);
    cell.SetParent(nullptr);
    // Child rows derive their depth from this cell, so its hierarchy is set first. The node is
    // passed along because the cell gets its data only afterwards. Clearing the flag makes it good
    // for one opening.
    if (node && node->DefaultSelect && node->HasChildren()) {
      node->DefaultSelect = false;
      if (!cell.IsExpanding()) Open(cell, node);
    }
    cell.SetData(node);
  }
}

void TreeView::GenerateChildNodes(TreeViewCellRenderer& cell, const Own<TreeViewData>& data) {
  PATCHABLE(this, cell, data);
  if (!data) return;
  for (const Own<TreeViewData>& node : std::vector(data->Children)) GenerateChildItem(cell, node);
}

void TreeView::GenerateChildItem(TreeViewCellRenderer& cell, const Own<TreeViewData>& data) {
  PATCHABLE(this, cell, data);
  TreeRow& child = AddRow();
  child.SetHierarchy(cell.Hierarchy() + 1);
  child.SetParent(&cell);
  child.SetOwner(this);
  child.SetData(data);
  // The script may have opened the row during SetData, and then it is no leaf. Otherwise false is
  // written too, which clears a selection left on a reused row.
  if (child.GetChildCount() == 0) child.SetSelect(data && data->DefaultSelect);
  cell.AddChild(&child);
}

void TreeView::RemoveChildNodes(TreeViewCellRenderer& cell) {
  PATCHABLE(this, cell);
  for (int i = 0; i < cell.GetChildCount(); ++i) {
    TreeRow* child = cell.GetChildrenByIndex(i);
    if (!child) continue;
    // Only deeper rows are followed, so the recursion ends even if a list holds a row that is now
    // used elsewhere.
    if (child->Hierarchy() > cell.Hierarchy()) RemoveChildNodes(*child);
    child->GetSceneObject().SetActive(false);
    child->SetSelect(false);
    // With needCloseOldNode the children come back unselected; without it the flag stays, and
    // GenerateChildItem selects them again.
    if (needCloseOldNode && child->Data()) child->Data()->DefaultSelect = false;
    std::erase(mUsedItem, Ref(child));
    AddOnce(mFreeItem, Ref(child));
  }
  cell.CleanChildren();
}

// Opening and closing.

void TreeView::Open(TreeViewCellRenderer& cell, const Own<TreeViewData>& data) {
  cell.SetIsExpanding(true);
  // A row that has child rows already gets no second set.
  if (cell.GetChildCount() == 0) GenerateChildNodes(cell, Own(data));
}

// Leaves are marked open too. That matters to Place, which selects a leaf by its DefaultSelect
// only if it is open.
void TreeView::ExpandingAllFather() {
  PATCHABLE(this);
  EachCell(mUsedItem, [&](TreeRow& cell) {
    if (!cell.IsExpanding()) Open(cell, cell.Data());
  });
}

void TreeView::ExpandNode(int id, int type) {
  PATCHABLE(this, id, type);
  EachCell(mUsedItem, [&](TreeRow& cell) {
    if (ShowsNode(cell, id, type)) Open(cell, cell.Data());
  });
}

void TreeView::ShowChildNode(int index) {
  PATCHABLE(this, index);
  // A negative index becomes a huge size_t, so the one comparison rejects it as well.
  if (TreeRow* cell = size_t(index) < mUsedItem.size() ? mUsedItem[size_t(index)].Get() : nullptr)
    Open(*cell, cell->Data());
}

void TreeView::ShowFirstNodes() {
  PATCHABLE(this);
  TreeRow* first = autoExpandFirst && !mUsedItem.empty() ? mUsedItem[0].Get() : nullptr;
  if (first && !first->IsExpanding()) Open(*first, first->Data());
}

void TreeView::CloseOldNode() {
  PATCHABLE(this);
  if (!needCloseOldNode) return;
  EachCell(mUsedItem, [](TreeRow& cell) {
    if (cell.IsExpanding()) cell.Close();
  });
}

// The layout.

void TreeView::RefreshTreeView() {
  PATCHABLE(this);
  mHeight = 0;
  mHierarchy = 0;
  // Starts from the top rows only, as Place goes down to the open children itself. mHeight runs
  // negative: three rows 40 high with a space of 5 land at 0, -45 and -90 and leave -135, so the
  // content becomes 135 high.
  EachCell(mUsedItem, [&](TreeRow& cell) {
    if (cell.GetSceneObject().IsSelfActive() && !cell.Parent()) Place(cell);
  });
  mScrollRect->content->SetSizeDelta(
      {float(mHierarchy) * horizontalItemSpace + itemWidth, std::abs(mHeight)});
}

void TreeView::Place(TreeViewCellRenderer& cell) {
  RectTransform* rect = cell.Rect();
  if (!rect) rect = RectTransform::Of(&cell.GetTransform());  // its tree was never active
  if (rect) rect->SetAnchoredPosition({float(cell.Hierarchy()) * horizontalItemSpace, mHeight});
  mHeight -= itemHeight + verticalItemSpace;
  mHierarchy = std::max(mHierarchy, cell.Hierarchy());
  if (!cell.IsExpanding()) return;
  for (int i = 0; i < cell.GetChildCount(); ++i)
    if (TreeRow* child = cell.GetChildrenByIndex(i); child && child->Hierarchy() > cell.Hierarchy())
      Place(*child);
  if (!needCloseOldNode && cell.Data() && cell.Data()->DefaultSelect && cell.GetChildCount() == 0)
    SelectItem(cell.Data().Get());
}

// The selection.

void TreeView::SelectItem(const TreeViewData* data) {
  PATCHABLE(this, data);
  EachCell(mUsedItem, [&](TreeRow& cell) {
    bool shows = cell.Data().Get() == data;
    if (shows || cell.Select()) cell.SetSelect(shows);
  });
}

void TreeView::OnClickItem(TreeViewCellRenderer& cell) {
  PATCHABLE(this, cell);
  if (needCloseOldNode || cell.GetChildCount() == 0) {
    // With needCloseOldNode each selected row yields except the tapped one's parent; otherwise
    // only childless rows of the same depth do. The tapped row may yield too and is then selected
    // again below. Rows are counted here, not nodes, so a closed row is childless.
    auto yields = [&](const TreeRow& other) {
      return needCloseOldNode ? !other.Contains(cell.Data().Get())
                              : other.GetChildCount() == 0 && other.Hierarchy() == cell.Hierarchy();
    };
    EachCell(mUsedItem, [&](TreeRow& other) {
      if (other.Select() && yields(other)) ChooseRow(other, false);
    });
    if (!cell.Select()) ChooseRow(cell, true);
  }
  onClickItem(Own(cell.Data()));
}

// Bypasses OnPointerClick, so CloseOldNode isn't called, and a row that was open gets closed. The
// Ref is tested again because the first call runs the onClickItem handlers, which may destroy the
// row.
void TreeView::ForceClickItem(int id) {
  PATCHABLE(this, id);
  Ref<TreeRow> cell =
      FirstCell(mUsedItem, [&](const TreeRow& row) { return row.Data() && row.Data()->ID == id; });
  if (cell) cell->OnClickItem();
  if (cell) OnClickItem(*cell);
}

}  // namespace game
