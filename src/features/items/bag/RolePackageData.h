#pragma once

#include "engine/core/Nullable.h"
#include "session/containers/ViewItem.h"

namespace game {

// The bag's items by tab. It follows the bag only as far as its panel tells it.
class RolePackageData : public Object {
 public:
  static constexpr const char* kBagView = "2";
  static constexpr int kTabOfAll = 5;

  static inline int packageTab = kTabOfAll;  // or 1 to 4, as the items' tabs
  static inline Nullable<tsl::ordered_map<std::string, std::vector<Own<ViewItem>>>> dicToolBox;

  static void InitPackageData();
  static ViewItem* GetPackItemData(int index, int type);  // from 1
  static int GetPackageMaxCount();
  static std::string GetEquipmentIconDi(int level);
  static std::string GetNewColorLevel(int level);
  static ViewItem* GetViewItemData(int index);
  static int GetViewItemCount();
  static void PackageAddItem(ViewItem& item, int type);
  static int PackageRemoveItem(const ViewItem& item, int type);  // the index of the tab's last item

  // All items rank the same, unless a script's patch says otherwise.
  class PackageCompare : public Object {
   public:
    int Compare(const ViewItem* a, const ViewItem* b);
  };
  void SortPackageData();
  void SortPackageTableByRule(std::vector<Own<ViewItem>>& items);
};

}  // namespace game
