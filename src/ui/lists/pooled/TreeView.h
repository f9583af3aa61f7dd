#pragma once

#include "ui/lists/pooled/TreeViewCellRenderer.h"

namespace engine {
class ScrollRect;
}  // namespace engine

namespace game {

// Shows a tree of records as indented rows of one height. A panel sets the Data, calls GenerateTreeView,
// opens what it wants open and then calls RefreshTreeView.
class TreeView : public Component {
 public:
  using OnClickItemEvent = Delegate<void(const Own<TreeViewData>& data)>;

  OnClickItemEvent onClickItem;
  Ref<SceneObject> cellTemplate;  // with a TreeViewCellRenderer
  float horizontalItemSpace = 0;  // the indent of a level
  float verticalItemSpace = 0;
  float itemWidth = 0, itemHeight = 0;
  Ref<ScrollRect> mScrollRect;
  bool autoExpandFirst = false;  // lets ShowFirstNodes work
  // On: one top row is open at a time, and a tapped row is selected with its parent. Off: top rows stay open,
  // and one leaf of each depth is selected.
  bool needCloseOldNode = false;

  READABLE Own<TreeViewData> Data() const;  // the root, which isn't shown
  void SetData(const Own<TreeViewData>& value);
  READABLE const std::vector<Ref<TreeViewCellRenderer>>& Renderers() const;  // in the order they were taken
  TreeViewCellRenderer* GetTreeViewItemByIDAndType(int id, int type) const;

  void GenerateTreeView();  // makes the top rows anew
  void RefreshTreeView();   // places the rows and sizes the content

  // These open rows without placing them.
  void ExpandingAllFather();
  void ExpandNode(int id, int type);
  void ShowChildNode(int index);
  void ShowFirstNodes();
  void GenerateChildNodes(TreeViewCellRenderer& cell, const Own<TreeViewData>& data);
  void GenerateChildItem(TreeViewCellRenderer& cell, const Own<TreeViewData>& data);
  void RemoveChildNodes(TreeViewCellRenderer& cell);  // with all that is below them
  void CloseOldNode();

  void SelectItem(const TreeViewData* data);
  void OnClickItem(TreeViewCellRenderer& cell);
  void ForceClickItem(int id);  // reports the row twice

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  TreeViewCellRenderer& GetTreeViewItem();
  void ResetTreeViewItem(TreeViewCellRenderer& cell);
  void Release(std::vector<Ref<TreeViewCellRenderer>>& cells);
  HIDDEN TreeViewCellRenderer& AddRow();
  HIDDEN void Open(TreeViewCellRenderer& cell, const Own<TreeViewData>& data);
  HIDDEN void Place(TreeViewCellRenderer& cell);

  Ref<RectTransform> mRect;
  Own<TreeViewData> mData;
  std::vector<Ref<TreeViewCellRenderer>> mFreeItem, mUsedItem;
  float mHeight = 0;   // where the next row is placed
  int mHierarchy = 0;  // the deepest one placed
};

}  // namespace game
