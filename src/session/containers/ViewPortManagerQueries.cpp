/*
 * Looks a container up by view id and lets it answer, or returns an empty result when there is
 * none. The simple queries go through Ask; those for whole containers build a list or a table
 * themselves. Two of these refresh the items from the catalogue on the way, so they change the
 * items although the methods are const. The item pointers are borrowed and rely on the container
 * keeping its items.
 */
#include "engine/core/Lookup.h"
#include "engine/core/MergeSort.h"
#include "features/items/EquipDataItem.h"
#include "features/items/ItemData.h"
#include "features/items/ItemDataItem.h"
#include "session/containers/ViewPortManager.h"

namespace game {

namespace {

// These are other fields than colorLevel, sortPriority and limitLevel, which are read from the
// server's object, so neither source overwrites the other.
template <class Row>
void TakeFromCatalogue(ViewItem& item, const Row& row) {
  item.ColorLevel = row.ColorLevel;
  item.SortPriority = row.SortPriority;
  item.LimitLevel = row.LimitLevel;
}

// The caller holds the items: scripts may look rows up, and compare items, in the client's place.
std::vector<ViewItem*> UpToDateItems(const ViewPortData::Items& held) {
  std::vector<ViewItem*> items;
  for (const auto& [slot, item] : held) {
    // Equipment has its own catalogue, the rest share one. An item without a row keeps the values
    // that it had and is still returned.
    if (item->script != "Equipment") {
      if (const ItemDataItem* row = ItemData::GetItem(item->itemId)) TakeFromCatalogue(*item, *row);
    } else if (const EquipDataItem* row = ItemData::GetEquip(item->itemId)) {
      TakeFromCatalogue(*item, *row);
      item->EquipType = row->EquipType;
    }
    items.push_back(item.Get());
  }
  return items;
}

ViewPortData* ContainerIn(const auto& containers, const std::string& viewId) {
  const Own<ViewPortData>* container = Lookup(containers, viewId);
  return container ? container->Get() : nullptr;
}

// A container's answer, or the empty one without it.
template <class Answer, class... Parameters, class... Arguments>
Answer Ask(const ViewPortData* container, Answer (ViewPortData::*query)(Parameters...) const,
           const Arguments&... arguments) {
  // Answer() is null for the pointer queries and 0 for the counts. The type is deduced from the
  // method passed in, so a new query needs no change here.
  return container ? (container->*query)(arguments...) : Answer();
}

}  // namespace

ViewPortData* ViewPortManager::GetViewPortData(const std::string& viewId) const {
  PATCHABLE(this, viewId);
  return ContainerIn(packageDic, viewId);
}

ViewPortData* ViewPortManager::GetPackageItemDataByType(const std::string& viewType) const {
  PATCHABLE(this, viewType);
  // An empty type is answered without a look at the map.
  return viewType.empty() ? nullptr : ContainerIn(packageDic, viewType);
}

ViewItem* ViewPortManager::GetViewItemData(const std::string& viewId, int index) const {
  PATCHABLE(this, viewId, index);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetViewItemByIndex, index);
}

int ViewPortManager::GetViewItemCount(const std::string& viewId) const {
  PATCHABLE(this, viewId);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetViewItemCount);
}

const ViewPortData::Items* ViewPortManager::GetViewAllData(const std::string& viewId) const {
  PATCHABLE(this, viewId);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetViewItemsDic);
}

ViewItem* ViewPortManager::GetItemById(const std::string& viewId, int64_t item_id) const {
  PATCHABLE(this, viewId, item_id);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetItemByItemId, item_id);
}

ViewItem* ViewPortManager::GetItemByIdPriorityBind(const std::string& viewId, int64_t item_id) const {
  PATCHABLE(this, viewId, item_id);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetItemByItemIdPriorityBind, item_id);
}

ViewItem* ViewPortManager::GetItemByLeastPriorityBind(const std::string& viewId, int64_t item_id) const {
  PATCHABLE(this, viewId, item_id);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetItemByLeastPriorityBind, item_id);
}

int ViewPortManager::GetItemCountByItemId(const std::string& viewId, int64_t item_id) const {
  PATCHABLE(this, viewId, item_id);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetItemCountByItemId, item_id);
}

int ViewPortManager::GetItemCountByItemIdWithBindStatus(const std::string& viewId, int64_t item_id,
                                                        bool bindStatus) const {
  PATCHABLE(this, viewId, item_id, bindStatus);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetItemCountByItemIdWithBindStatus, item_id,
             bindStatus);
}

ViewItem* ViewPortManager::GetItemByUniqueId(const std::string& viewId, const std::string& uniqueId) const {
  PATCHABLE(this, viewId, uniqueId);
  return Ask(ContainerIn(packageDic, viewId), &ViewPortData::GetItemByUniqueId, uniqueId);
}

std::optional<std::vector<ViewItem*>> ViewPortManager::GetViewAllPackageData(const std::string& viewId,
                                                                             bool sort) const {
  PATCHABLE(this, viewId, sort);
  ViewPortData* container = ContainerIn(packageDic, viewId);
  // No value means that there is no such container; one that is merely empty gives an empty
  // vector.
  if (!container) return std::nullopt;
  // The copy holds the items while scripts run in the lookup or the comparison, as they may change
  // the container's own map meanwhile.
  const ViewPortData::Items held = container->mPackItems;
  std::vector<ViewItem*> items = UpToDateItems(held);
  // Sorted after the refresh, so that the comparison sees the catalogue's values. Just the
  // pointers move; the container keeps its order.
  if (sort) MergeSort(items, [](const ViewItem* a, const ViewItem* b) { return a->CompareTo(b); });
  return items;
}

Value ViewPortManager::GetViewAllDataByLuaTable(const std::string& viewId) const {
  PATCHABLE(this, viewId);
  ViewPortData* container = ContainerIn(packageDic, viewId);
  if (!container) return Value();
  const ViewPortData::Items held = container->mPackItems;
  ValueMap table;
  // size() is read before the entry goes in, so three items get the keys 1, 2 and 3, in the order
  // in which their slots were filled.
  for (ViewItem* item : UpToDateItems(held)) table.emplace_back(table.size() + 1, item);
  return table;
}

Value ViewPortManager::GetViewIndexAndDataByLuaTable(const std::string& viewId) const {
  PATCHABLE(this, viewId);
  ViewPortData* container = ContainerIn(packageDic, viewId);
  if (!container) return Value();
  ValueMap table;
  // ReadSlot sets index to the slot, so gaps stay: items in slots 1 and 4 get the keys 1 and 4.
  // The catalogue's values are as the last refresh left them.
  for (const auto& [slot, item] : container->mPackItems) table.emplace_back(item->index, item.Get());
  return table;
}

}  // namespace game
