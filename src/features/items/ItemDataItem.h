#pragma once

#include "features/items/CatalogueItem.h"
#include "features/items/ItemCost.h"

namespace game {

// A row of the item catalogue.
class ItemDataItem : public CatalogueItem {
 public:
  Nullable<std::string> Photo;   // the icon's path
  Nullable<std::string> Script;  // the item's kind
  uint8_t TabType = 0;           // the bag's tab
  Nullable<std::string> ScriptName;
  int SortPriority = 0;
  uint8_t ColorLevel = 0;  // the quality, 1 to 6
  uint8_t Level = 0;
  uint16_t LimitLevel = 0;  // the role's, to use it
  int ItemType = 0;
  int Durability = 0;
  int CollectType = 0;
  bool IsClip = false;
  int JumpRelation = 0;
  int CapitalType = 0;
  int SellPrice = 0;
  uint8_t JobLimit = 0;
  uint8_t UseEffect = 0;
  int64_t AimItem = 0;
  int64_t ValidItemId = 0;
  int DayLimitCount = 0;
  int64_t InitMagatamaId = 0;
  Nullable<std::string> PackId;
  int UseNum = 0;
  int64_t CoolDownType = 0;
  int64_t CoolDownTime = 0;
  std::vector<Own<ItemCost>> Compose;
  uint8_t IsUse = 0;
  uint8_t IsSell = 0;
  int SellLevel = 0;
  Nullable<std::string> Resource;  // how it lies on the ground
  std::vector<Own<ItemCost>> SelectItemList;
  Nullable<std::vector<int>> Way;
  Nullable<std::string> ShowLimit;
  uint8_t CanSellInAuction = 0;
  int BasePrice = 0;
  int64_t chipid = 0;
  int chipcount = 0;

  READABLE uint16_t LimitMaxLevel() const;
  READABLE std::string EffectID() const;
  READABLE std::string EffectValue1() const;
  READABLE std::string EffectValue2() const;

  HIDDEN void FillFrom(const TbXmlNode& element);  // in the order of its columns
};

}  // namespace game
