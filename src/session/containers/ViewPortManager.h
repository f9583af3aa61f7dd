#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "session/containers/ViewPortData.h"

namespace game {

using OnViewCallBack = Delegate<void(ViewEventType eventType, const std::string& obj_index,
                                     const std::string& name, const std::string& view_id)>;

// Keeps the server's containers as typed items, and tells of their changes.
class ViewPortManager : public Component {
 public:
  static inline Ref<ViewPortManager> Instance;

  // Lets the containers follow the server, or stops that; they keep their items.
  void Init();
  void Clear();
  // Empties the containers, and forgets all listeners but those that asked to stay.
  void ClearData();
  // Follows a further view. Nobody knows what such a one holds, so it tells only of the view itself.
  void RegistContinerCallback(const std::string& viewId);

  // A listener with `priority` comes before those that are there. One with `noClear` outlives ClearData.
  void AddViewCallBack(const std::string& viewId, const OnViewCallBack& callback, bool priority,
                       bool noClear);
  void RemoveViewCallBack(const std::string& viewId, const OnViewCallBack& callback);
  void OnEventCallBack(const std::string& viewId, ViewEventType eventType, const std::string& obj_index,
                       const std::string& name);

  // The queries of a container (ViewPortManagerQueries.cpp). Without such a container the result is nothing,
  // or 0.
  ViewPortData* GetViewPortData(const std::string& viewId) const;
  ViewPortData* GetPackageItemDataByType(const std::string& viewType) const;
  ViewItem* GetViewItemData(const std::string& viewId, int index) const;
  int GetViewItemCount(const std::string& viewId) const;
  const ViewPortData::Items* GetViewAllData(const std::string& viewId) const;
  ViewItem* GetItemById(const std::string& viewId, int64_t item_id) const;
  ViewItem* GetItemByIdPriorityBind(const std::string& viewId, int64_t item_id) const;
  ViewItem* GetItemByLeastPriorityBind(const std::string& viewId, int64_t item_id) const;
  int GetItemCountByItemId(const std::string& viewId, int64_t item_id) const;
  int GetItemCountByItemIdWithBindStatus(const std::string& viewId, int64_t item_id, bool bindStatus) const;
  ViewItem* GetItemByUniqueId(const std::string& viewId, const std::string& uniqueId) const;

  // All items of a container. The first two bring the catalogue's values in them up to date.
  std::optional<std::vector<ViewItem*>> GetViewAllPackageData(const std::string& viewId, bool sort) const;
  Value GetViewAllDataByLuaTable(const std::string& viewId) const;       // a table by 1, 2, 3...
  Value GetViewIndexAndDataByLuaTable(const std::string& viewId) const;  // a table by slot

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  struct ViewCallClass : Object {
    bool noClear = false;
    OnViewCallBack callBack;
  };

  tsl::ordered_map<std::string, Own<ViewPortData>> packageDic;
  tsl::ordered_map<std::string, std::vector<Own<ViewCallClass>>> viewCallBack;
};

}  // namespace game
