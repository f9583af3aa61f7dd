/*
 * Reads a reward text into the data of its icons and looks up what an id's icon needs, asking the
 * items before the equipment.
 */
#include "features/store/funds/FoundationUtil.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "features/items/ItemData.h"

namespace game {

std::vector<FoundationDef::IconViewData> FoundationUtil::GetArrFromConfig(const std::string& rewardConfig) {
  PATCHABLE(rewardConfig);
  std::vector<FoundationDef::IconViewData> items;
  // "3001,5,1;3002,2" gives one entry, 3001 with 5 pieces and bound, since the second group has
  // two parts. A third part other than 1 means not bound.
  for (const auto& parts : ReadDelimited<std::vector<std::vector<std::string>>>(rewardConfig, ";,"))
    if (parts.size() >= 3)
      items.push_back({GameTools::LongParse(parts[0]), GameTools::LongParse(parts[1]),
                       GameTools::IntParse(parts[2]) == 1});
  return items;
}

std::optional<std::string> FoundationUtil::GetIconPath(int64_t itemID) {
  PATCHABLE(itemID);
  if (std::optional<std::string> photo = ItemData::GetPhoto(itemID)) return photo;
  return FieldOrNothing(ItemData::GetEquip(itemID), &EquipDataItem::Photo);
}

bool FoundationUtil::IsBroken(int64_t itemID) {
  PATCHABLE(itemID);
  const ItemDataItem* item = ItemData::GetItem(itemID);
  // An id the item table doesn't know, such as one of equipment, is no fragment.
  return item && item->IsClip;
}

int FoundationUtil::GetQuality(int64_t itemID) {
  PATCHABLE(itemID);
  // A level of 0 or less counts as no answer, so the equipment is asked next.
  if (int level = ItemData::GetColorLevel(itemID); level > 0) return level;
  return FieldOr(ItemData::GetEquip(itemID), &EquipDataItem::ColorLevel);
}

}  // namespace game
