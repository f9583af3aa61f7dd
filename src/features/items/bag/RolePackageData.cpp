/*
 * Keeps the bag's items sorted into static lists by tab and maps colour levels to frame names.
 * InitPackageData rebuilds the lists from the bag's view; PackageAddItem and PackageRemoveItem
 * then adjust them one item at a time, and GetPackItemData reads them by position. An item is
 * listed under "All" and, if it has one, under its own tab, so adding and removing both go through
 * TabsOf to stay in step.
 */
#include "features/items/bag/RolePackageData.h"

#include "engine/core/MergeSort.h"
#include "engine/core/text/ReadNumber.h"
#include "features/items/ItemData.h"
#include "features/items/ItemDataItem.h"
#include "session/containers/ViewPortManager.h"

namespace game {

constexpr int kTabOfAll = RolePackageData::kTabOfAll;
constexpr const char* kTabNames[] = {"Equip", "Item", "Other", "Live", "All"};

static std::vector<Own<ViewItem>>* TabList(int tab) {
  // Tabs count from 1: tab 2 is "Item" and tab 5 is "All". The result is null for other numbers or
  // a name missing from the map.
  if (tab < 1 || tab > kTabOfAll) return nullptr;
  auto found = RolePackageData::dicToolBox.find(kTabNames[tab - 1]);
  return found == RolePackageData::dicToolBox.end() ? nullptr : &found.value();
}

static std::string FrameOf(int level) {
  constexpr std::string_view kGrades = "DCBAS";
  // Level 1 gives D, level 3 gives B and level 5 gives S. Levels outside 1 to 5 fall back to D.
  return std::string("Common_ItemFrame_") + kGrades[level >= 1 && level <= 5 ? level - 1 : 0];
}

static std::vector<int> TabsOf(const ViewItem& item) {
  // Type 2 gives tabs 5 and 2; types 0 and 9 give only 5. Type 5 belongs here too, or the item
  // would stand in "All" twice.
  if (item.tabType < 1 || item.tabType >= kTabOfAll) return {kTabOfAll};
  return {kTabOfAll, item.tabType};
}

static void AddToTabs(ViewItem& item) {
  for (int tab : TabsOf(item))
    if (auto* list = TabList(tab)) list->emplace_back(&item);
}

void RolePackageData::InitPackageData() {
  PATCHABLE();
  // Starts from empty lists, so calling this again does not double the items.
  dicToolBox = {{"All", {}}, {"Equip", {}}, {"Item", {}}, {"Other", {}}, {"Live", {}}};
  if (auto items = ViewPortManager::Instance->GetViewAllPackageData(kBagView, true))
    for (ViewItem* item : *items) AddToTabs(*item);
}

ViewItem* RolePackageData::GetPackItemData(int index, int type) {
  PATCHABLE(index, type);
  // Widened before the subtraction, so that the smallest int does not overflow.
  return EntryAt(TabList(type), int64_t(index) - 1).value_or(nullptr).Get();
}

int RolePackageData::GetPackageMaxCount() {
  PATCHABLE();
  constexpr int kCapacityItem = 31300002, kUsualCapacity = 200;
  const ItemDataItem* item = ItemData::GetItem(kCapacityItem);
  // A missing item is read as "", which is no number and so gives the usual capacity.
  return ReadNumber<int>(item ? item->EffectValue2() : "").value_or(kUsualCapacity);
}

std::string RolePackageData::GetEquipmentIconDi(int level) {
  PATCHABLE(level);
  return FrameOf(level);
}

std::string RolePackageData::GetNewColorLevel(int level) {
  PATCHABLE(level);
  return level == 6 ? "Common_ItemFrame_SS" : FrameOf(level);
}

ViewItem* RolePackageData::GetViewItemData(int index) {
  PATCHABLE(index);
  return ViewPortManager::Instance->GetViewItemData(kBagView, index);
}

int RolePackageData::GetViewItemCount() {
  PATCHABLE();
  return ViewPortManager::Instance->GetViewItemCount(kBagView);
}

void RolePackageData::PackageAddItem(ViewItem& item, int type) {
  PATCHABLE(item, type);
  AddToTabs(item);
}

int RolePackageData::PackageRemoveItem(const ViewItem& item, int type) {
  PATCHABLE(item, type);
  // Items are matched by slot and not by pointer, so a different object listed for the same slot
  // goes as well.
  int slot = item.index;
  for (int tab : TabsOf(item))
    if (auto* list = TabList(tab))
      std::erase_if(*list, [&](const Own<ViewItem>& held) { return held && held->index == slot; });
  const auto* items = TabList(type);
  // Counted after the removal: three items left give 2, and an emptied tab gives -1. `type` only
  // chooses the tab to count, not the tabs the item leaves.
  return items ? int(items->size()) - 1 : 0;
}

int RolePackageData::PackageCompare::Compare(const ViewItem* a, const ViewItem* b) {
  PATCHABLE(this, a, b);
  return 0;
}

void RolePackageData::SortPackageData() {
  PATCHABLE(this);
  // Loops over a copy, so that writing to dicToolBox in the body cannot upset the loop.
  for (auto [tab, items] : decltype(dicToolBox)(dicToolBox)) {
    SortPackageTableByRule(items);
    dicToolBox[tab] = items;
  }
}

void RolePackageData::SortPackageTableByRule(std::vector<Own<ViewItem>>& items) {
  PATCHABLE(this, items);
  Own<PackageCompare> order = Make<PackageCompare>();
  MergeSort(items, [&](const auto& a, const auto& b) { return order->Compare(a.Get(), b.Get()); });
}

}  // namespace game
