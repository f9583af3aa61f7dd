/*
 * Answers questions about the items held, mostly by walking them in the order in which their slots
 * were filled. Find stops at the first match and Count adds up the stacks, while a lookup by slot
 * uses the map's key. The pointers handed out are borrowed from the container, so don't keep them
 * across changes to it.
 */
#include "session/containers/ViewPortData.h"

namespace game {

template <class Condition>
ViewItem* ViewPortData::Find(Condition condition) const {
  for (const auto& [slot, item] : mPackItems)
    if (condition(*item)) return item.Get();
  return nullptr;
}

template <class Condition>
int ViewPortData::Count(Condition condition) const {
  // Adds amounts, not slots: stacks of 20 and 5 give 25, and no match gives 0.
  int amount = 0;
  for (const auto& [slot, item] : mPackItems)
    if (condition(*item)) amount += item->amount;
  return amount;
}

ViewItem* ViewPortData::GetViewItemByIndex(int index) const {
  PATCHABLE(this, index);
  auto found = mPackItems.find(index);
  return found == mPackItems.end() ? nullptr : found->second.Get();
}

ViewItem* ViewPortData::GetItemByUniqueId(const std::string& uniqueId) const {
  PATCHABLE(this, uniqueId);
  return Find([&](const ViewItem& item) { return item.uniqueId == uniqueId; });
}

ViewItem* ViewPortData::GetItemByItemId(int64_t itemId) const {
  PATCHABLE(this, itemId);
  return Find([&](const ViewItem& item) { return item.itemId == itemId; });
}

ViewItem* ViewPortData::GetItemByItemIdPriorityBind(int64_t itemId) const {
  PATCHABLE(this, itemId);
  // Two passes, so that a bound item in a late slot still wins over an unbound one in an early
  // slot.
  ViewItem* bound = Find([&](const ViewItem& item) { return item.itemId == itemId && item.bindStatus; });
  return bound ? bound : Find([&](const ViewItem& item) { return item.itemId == itemId; });
}

ViewItem* ViewPortData::GetItemByLeastPriorityBind(int64_t itemId) const {
  PATCHABLE(this, itemId);
  ViewItem* boundOnes = nullptr;
  ViewItem* all = nullptr;
  auto keepSmaller = [](ViewItem*& smallest, ViewItem* item) {
    constexpr int kTooMany = 99999;
    // The strict comparison keeps the earlier of two equal stacks.
    if (item->amount < (smallest ? smallest->amount : kTooMany)) smallest = item;
  };
  for (const auto& [slot, item] : mPackItems) {
    if (item->itemId != itemId) continue;
    keepSmaller(all, item.Get());
    if (item->bindStatus) keepSmaller(boundOnes, item.Get());
  }
  // With bound stacks of 30 and 12 and an unbound one of 5, all ends at 5 and boundOnes at 12, and
  // the bound 12 is the answer.
  return boundOnes ? boundOnes : all;
}

int ViewPortData::GetViewItemCount() const {
  PATCHABLE(this);
  // Counts taken slots, however large their stacks.
  return int(mPackItems.size());
}

const ViewPortData::Items* ViewPortData::GetViewItemsDic() const {
  PATCHABLE(this);
  return mPackItems.IsThere() ? &mPackItems : nullptr;
}

int ViewPortData::GetItemCountByItemId(int64_t itemId) const {
  PATCHABLE(this, itemId);
  return Count([&](const ViewItem& item) { return item.itemId == itemId; });
}

int ViewPortData::GetItemCountByItemIdWithBindStatus(int64_t itemId, bool bindStatus) const {
  PATCHABLE(this, itemId, bindStatus);
  return Count([&](const ViewItem& item) { return item.itemId == itemId && item.bindStatus == bindStatus; });
}

std::string ViewPortData::GetUseItemUniqueId(int64_t itemId) const {
  PATCHABLE(this, itemId);
  ViewItem* item = Find([&](const ViewItem& held) { return held.itemId == itemId; });
  return item ? item->uniqueId : "";
}

}  // namespace game
