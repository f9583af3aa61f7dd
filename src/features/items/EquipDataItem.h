/*
 * Holds one row of the equipment table. FillFrom stores the common columns as fields and puts the
 * rarer ones into ItemData's stores, from which the accessors fetch them by ID. A row therefore
 * has to be filled before its accessors can answer for it.
 */
#pragma once

#include "features/items/CatalogueItem.h"
#include "features/items/ItemCost.h"

namespace game {

// A row of the equipment catalogue.
class EquipDataItem : public CatalogueItem {
 public:
  Nullable<std::string> Photo;  // the icon's path
  Nullable<std::string> Script;
  uint8_t EquipType = 0;  // where it is worn
  uint8_t EquipDefaultStar = 0;
  bool isMaterial = false;
  int SortPriority = 0;
  uint8_t ColorLevel = 0;
  int Level = 0;
  uint16_t LimitLevel = 0;
  int LimitMaxLevel = 0;
  int SellPrice = 0;
  uint8_t JobLimit = 0;
  int64_t SuitId = 0;
  Nullable<std::string> PackId;
  std::vector<Own<ItemCost>> Compose;
  Nullable<std::string> ShowLimit;
  int EquipFightPower = 0;
  Nullable<std::string> Resource;
  Nullable<std::vector<std::string>> Model;
  tsl::ordered_map<int64_t, std::string> ModelEffect;
  tsl::ordered_map<int, std::string> StarEffect;
  Nullable<std::vector<int>> Way;
  Nullable<std::string> BandTrans;
  bool CanMake = false;
  // Only 1 puts the row on the auction list, and then only if its SubType isn't 0.
  int CanSellInAuction = 0;
  // With the next two, the row's place in the auction when the genre asked for is an uncommon one.
  int UncommonMainTypeID = 0;
  int UncommonSubType = 0;
  int UncommonMinType = 0;
  int BasePrice = 0;

  READABLE uint8_t ItemType() const;
  READABLE int IsUse() const;
  READABLE uint8_t IsSell() const;
  READABLE uint8_t CantBaptize() const;

  HIDDEN void FillFrom(const TbXmlNode& element);  // in the order of its columns
};

}  // namespace game
