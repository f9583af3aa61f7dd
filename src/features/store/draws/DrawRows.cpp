/*
 * Splits an item's tab text into numbers on the first request and keeps them, and builds the pairs
 * of item and preview types.
 */
#include "features/store/draws/DrawRows.h"

#include "app/tools/DelimitedText.h"

namespace game {

const std::vector<int>& SmokeItemData::Tab() {
  PATCHABLE(this);
  if (!mTab.IsThere()) mTab = ParseNumbers<int>(TabStr, ":");
  return mTab;
}

SmokeItemDataByType::SmokeItemDataByType(const Own<SmokeItemData>& item, const std::vector<int>& types)
    : itemData(item), type(types) {
  PATCHABLE_CONSTRUCTOR(this, item, types);
}

}  // namespace game
