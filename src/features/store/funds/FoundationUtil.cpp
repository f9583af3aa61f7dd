#include "features/store/funds/FoundationUtil.h"

#include "features/items/ItemData.h"

namespace game {

bool FoundationUtil::IsBroken(int64_t itemID) {
  PATCHABLE(itemID);
  const ItemDataItem* item = ItemData::GetItem(itemID);
  return item && item->IsClip;
}

}  // namespace game
