#include "features/store/funds/FoundationUtil.h"

#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "features/items/ItemData.h"

namespace game {

std::vector<FoundationDef::IconViewData> FoundationUtil::GetArrFromConfig(const std::string& rewardConfig) {
  PATCHABLE(rewardConfig);
  std::vector<FoundationDef::IconViewData> items;
  for (std::string_view item : Split(rewardConfig, ';'))
    if (std::vector<std::string_view> parts = Split(item, ','); parts.size() >= 3)
      items.push_back({ReadNumber<int64_t>(parts[0]).value_or(0), ReadNumber<int64_t>(parts[1]).value_or(0),
                       ReadNumber<int>(parts[2]) == 1});
  return items;
}

std::optional<std::string> FoundationUtil::GetIconPath(int64_t itemID) {
  PATCHABLE(itemID);
  std::optional<std::string> photo = ItemData::GetPhoto(itemID);
  const EquipDataItem* equip = ItemData::GetEquip(itemID);
  return !photo && equip ? equip->Photo : photo;
}

bool FoundationUtil::IsBroken(int64_t itemID) {
  PATCHABLE(itemID);
  const ItemDataItem* item = ItemData::GetItem(itemID);
  return item && item->IsClip;
}

int FoundationUtil::GetQuality(int64_t itemID) {
  PATCHABLE(itemID);
  if (ItemData::GetItem(itemID)) return ItemData::GetColorLevel(itemID);
  return FieldOr(ItemData::GetEquip(itemID), &EquipDataItem::ColorLevel);
}

}  // namespace game
