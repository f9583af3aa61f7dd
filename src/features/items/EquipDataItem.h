#pragma once

#include "features/items/CatalogueItem.h"
#include "features/items/CostText.h"
#include "features/items/ItemCost.h"

namespace game {

// A row of the equipment catalogue.
class EquipDataItem : public CatalogueItem {
 public:
  Nullable<std::string> COLUMN(Photo);  // the icon's path
  Nullable<std::string> COLUMN(Script).Or("Equipment");
  HIDDEN Kept mItemType = KeepItemType();
  bool isMaterial = Column("IsMaterial").As<int>() != 0;
  int COLUMN(SortPriority).Or(99999);
  uint8_t COLUMN(ColorLevel);
  int COLUMN(Level);
  uint16_t COLUMN(LimitLevel).As<uint8_t>();
  int COLUMN(LimitMaxLevel);
  int COLUMN(SellPrice);
  uint8_t JobLimit = Column("Job");
  int64_t SuitId = Column("SuitProp");
  uint8_t COLUMN(EquipType);  // where it is worn
  uint8_t COLUMN(EquipDefaultStar);
  Nullable<std::string> PackId = Column("PropPack");
  HIDDEN Kept mUse = KeepUse();
  Nullable<std::string> COLUMN(Resource);
  Nullable<std::vector<std::string>> COLUMN(Model).EvenEmpty();
  Nullable<std::string> COLUMN(BandTrans);
  bool CanMake = Column("IsMake").Is(0);
  int CanSellInAuction = Column("Auction");
  HIDDEN Kept mTypes = KeepTypes();
  int COLUMN(UncommonMainTypeID);
  int COLUMN(UncommonSubType);
  int COLUMN(UncommonMinType);
  int COLUMN(BasePrice);
  int COLUMN(EquipFightPower);
  HIDDEN Kept mPrices = KeepPrices();
  tsl::ordered_map<int64_t, std::string> ModelEffect = ModelEffects(Column("ModelEffect"));
  tsl::ordered_map<int, std::string> StarEffect = StarEffects(Column("StarEffect"));
  HIDDEN Kept mRandom = KeepRandom();
  std::vector<Own<ItemCost>> Compose = CostsOf<ItemCost>(Column("Compose"), ";,");
  Nullable<std::vector<int>> COLUMN(Way).OrNothing();

  READABLE uint8_t ItemType() const;
  READABLE int IsUse() const;
  READABLE uint8_t IsSell() const;
  READABLE uint8_t CantBaptize() const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Kept KeepItemType() const;
  HIDDEN Kept KeepUse() const;  // "IsUse" and "IsSell"
  HIDDEN Kept KeepRandom() const;
  HIDDEN static tsl::ordered_map<int64_t, std::string> ModelEffects(std::string text);
  HIDDEN static tsl::ordered_map<int, std::string> StarEffects(std::string text);
};

}  // namespace game
