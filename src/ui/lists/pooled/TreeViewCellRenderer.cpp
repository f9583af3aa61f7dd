/*
 * Holds the state of one tree row and passes changes of data, opening and style to its script
 * through delegates. A tap enters at OnPointerClick, goes on to OnClickItem, which flips the open
 * state, and from there to the owner, which makes or removes the child rows, lays out the tree and
 * then handles selection and reporting. The owner has to be set before Close or OnClickItem is
 * called, as both use it untested.
 */
#include "ui/lists/pooled/TreeViewCellRenderer.h"

#include "engine/core/Lists.h"
#include "ui/lists/pooled/CellPool.h"
#include "ui/lists/pooled/TreeView.h"

namespace game {

TreeView* TreeViewCellRenderer::Owner() const {
  PATCHABLE(this);
  return mOwner.Get();
}

void TreeViewCellRenderer::SetOwner(TreeView* value) {
  PATCHABLE(this, value);
  mOwner = value;
}

TreeViewCellRenderer* TreeViewCellRenderer::Parent() const {
  PATCHABLE(this);
  return mParent.Get();
}

void TreeViewCellRenderer::SetParent(TreeViewCellRenderer* value) {
  PATCHABLE(this, value);
  mParent = value;
}

int TreeViewCellRenderer::Hierarchy() const {
  PATCHABLE(this);
  return mHierarchy;
}

void TreeViewCellRenderer::SetHierarchy(int value) {
  PATCHABLE(this, value);
  mHierarchy = value;
}

Own<TreeViewData> TreeViewCellRenderer::Data() const {
  PATCHABLE(this);
  return mData;
}

void TreeViewCellRenderer::SetData(const Own<TreeViewData>& value) {
  PATCHABLE(this, value);
  mData = value;
  // Passes a copy, so the script's node stays the same one even if its handler sets other data on
  // this row.
  mSetData(Own(mData));
}

bool TreeViewCellRenderer::IsExpanding() const {
  PATCHABLE(this);
  return mIsExpanding;
}

void TreeViewCellRenderer::SetIsExpanding(bool value) {
  PATCHABLE(this, value);
  mIsExpanding = value;
  mExpandChange(value);
}

void TreeViewCellRenderer::SetStyle(const std::string& name, const std::string& type) {
  PATCHABLE(this, name, type);
  mSetStyle(name, type);
}

void TreeViewCellRenderer::AddChild(TreeViewCellRenderer* child) {
  PATCHABLE(this, child);
  AddOnce(mChildren, Ref(child));
}

int TreeViewCellRenderer::GetChildCount() const {
  PATCHABLE(this);
  return int(mChildren.size());
}

TreeViewCellRenderer* TreeViewCellRenderer::GetChildrenByIndex(int index) const {
  PATCHABLE(this, index);
  return size_t(index) < mChildren.size() ? mChildren[size_t(index)].Get() : nullptr;
}

void TreeViewCellRenderer::CleanChildren() {
  PATCHABLE(this);
  mChildren.clear();
}

// Compares the node itself, not its ID, and looks only at the rows directly below, so a closed row
// contains nothing.
bool TreeViewCellRenderer::Contains(const TreeViewData* data) const {
  PATCHABLE(this, data);
  return FirstCell(mChildren, [&](const TreeViewCellRenderer& child) { return child.Data().Get() == data; });
}

void TreeViewCellRenderer::Close() {
  PATCHABLE(this);
  // A closed row has nothing to remove, but the layout is redone in either case.
  if (IsExpanding()) {
    SetIsExpanding(false);
    mOwner->RemoveChildNodes(*this);
  }
  mOwner->RefreshTreeView();
}

void TreeViewCellRenderer::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!mOwner) return;
  if (mHierarchy == 0) {
    // Read beforehand, because with needCloseOldNode the next call closes this row as well, and it
    // would then look closed and be opened again. So a tap on an open top row ends here, without a
    // report.
    bool wasOpen = IsExpanding();
    mOwner->CloseOldNode();
    if (wasOpen) return;
  }
  OnClickItem();
}

void TreeViewCellRenderer::OnClickItem() {
  PATCHABLE(this);
  // Flipped first, because the layout below goes into the children of open rows only. The report
  // comes last, so its handlers find the rows in place.
  SetIsExpanding(!IsExpanding());
  if (IsExpanding()) {
    mOwner->GenerateChildNodes(*this, Own(mData));
  } else {
    mOwner->RemoveChildNodes(*this);
  }
  mOwner->RefreshTreeView();
  mOwner->OnClickItem(*this);
}

void TreeViewCellRenderer::SubClassReg() {
  PATCHABLE(this);
  CellRenderer::SubClassReg();
  ScriptController::Read(mScript.Get(), "onsetdata", mSetData);
  ScriptController::Read(mScript.Get(), "onexpandchange", mExpandChange);
  ScriptController::Read(mScript.Get(), "setstyle", mSetStyle);
}

void TreeViewCellRenderer::SubClassUnReg() {
  PATCHABLE(this);
  CellRenderer::SubClassUnReg();
  mSetData = nullptr;
  mExpandChange = nullptr;
  mSetStyle = nullptr;
}

void TreeViewCellRenderer::Release() {
  PATCHABLE(this);
  mChildren.clear();
  CellRenderer::Release();
}

}  // namespace game
