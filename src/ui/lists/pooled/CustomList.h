#pragma once

#include "ui/lists/pooled/CustomCellRenderer.h"

namespace engine {
class ScrollRect;
}  // namespace engine

namespace game {

// On a scroll view's content: a cell for each record, one below the other, of which one is selected. The
// cells are used again by the next rebuild.
class CustomList : public Component {
 public:
  using OnSelectItem = Delegate<void(const Own<CustomListData>& data)>;

  Ref<ScrollRect> sRect;
  Ref<SceneObject> cellTemplate;  // with a CustomCellRenderer
  OnSelectItem onSelectItem;

  // The records; a change shows with the next GenerateListView.
  READABLE std::vector<Own<CustomListData>>& Data();
  void AddListData(const Own<CustomListData>& data);
  void CleanData();
  void GenerateListView();

  READABLE const std::vector<Ref<CustomCellRenderer>>& UsedRenderer() const;
  void SelectItem(CustomCellRenderer& cell);
  CustomCellRenderer* GetCellByDataID(int64_t id) const;  // the first
  // Replaces all records of the id, and shows the new one in the first of their cells.
  void SetCellDataByID(int64_t id, const Own<CustomListData>& data);
  void RemoveCellByID(int64_t id, int state);  // the state counts only where several rows have the id

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  CustomCellRenderer& GetListViewItem();
  void ResetViewItem(CustomCellRenderer& cell);
  void Release(std::vector<Ref<CustomCellRenderer>>& cells);
  HIDDEN void Restack();

  std::vector<Own<CustomListData>> mData;
  Ref<RectTransform> mRect;
  std::vector<Ref<CustomCellRenderer>> mFree;
  std::vector<Ref<CustomCellRenderer>> mUsed;  // each shows the record of its index
};

}  // namespace game
