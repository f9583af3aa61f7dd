/*
 * Declares two shared maps and their lookups. The callbacks are members and need the instance,
 * while the lookups are static and read the maps directly.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/items/tables/ItemButtonRows.h"

namespace game {

// The buttons that an item's tip offers.
class ItemButtonData : public IConfigData {
 public:
  IN_TIER(ItemButtonData, Extend, 38);

  static inline RowMap<std::string, ItemSort> mItemSortDic;
  static inline RowMap<int, ItemButton> mItemButtonDic;

  void Init() override;
  void Clear() override;
  void LoaditemSortDataComplete(const Own<Object>& o, const Value& obj);
  void LoaditemButtonDataComplete(const Own<Object>& o, const Value& obj);

  // The pointer refers to a row of the map and should not be kept across Clear or a reload.
  static ItemSort* GetItemSort(const std::string& script);
  static ItemButton* GetItemButton(int id);
};

}  // namespace game
