#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "ui/lists/cells/CellRenderer.h"
#include "ui/lists/pooled/TreeViewData.h"

namespace game {

class TreeView;

// A row of a TreeView.
class TreeViewCellRenderer : public CellRenderer, public ClickHandler {
 public:
  READABLE TreeView* Owner() const;
  void SetOwner(TreeView* value);
  READABLE TreeViewCellRenderer* Parent() const;  // null for a top row
  void SetParent(TreeViewCellRenderer* value);
  READABLE int Hierarchy() const;  // its depth, 0 for a top row
  void SetHierarchy(int value);
  READABLE Own<TreeViewData> Data() const;
  void SetData(const Own<TreeViewData>& value);
  READABLE bool IsExpanding() const;
  void SetIsExpanding(bool value);  // only tells the script; the tree makes the rows
  void SetStyle(const std::string& name, const std::string& type);

  // The rows directly below it.
  void AddChild(TreeViewCellRenderer* child);
  int GetChildCount() const;
  TreeViewCellRenderer* GetChildrenByIndex(int index) const;
  void CleanChildren();
  bool Contains(const TreeViewData* data) const;

  void Close();
  virtual void OnClickItem();  // opens or closes it, and reports it

  void SubClassReg() override;
  void SubClassUnReg() override;
  void Release() override;
  void OnPointerClick(PointerEvent& eventData) override;

 protected:
  OPEN_TO_SCRIPTS;

  Ref<TreeView> mOwner;
  Own<TreeViewData> mData;
  bool mIsExpanding = false;
  std::vector<Ref<TreeViewCellRenderer>> mChildren;
  Ref<TreeViewCellRenderer> mParent;
  int mHierarchy = 0;
  Delegate<void(const Own<TreeViewData>&)> mSetData;
  Delegate<void(bool)> mExpandChange;
  Delegate<void(const std::string& name, const std::string& type)> mSetStyle;
};

}  // namespace game
