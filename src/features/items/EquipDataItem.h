#pragma once

#include "engine/core/Nullable.h"
#include "features/items/ItemDataItem.h"

namespace game {

// A row of the equipment catalogue. ItemData reads its lists.
class EquipDataItem : public CatalogueItem {
 public:
  Nullable<std::string> COLUMN(Photo);  // the icon's path
  Nullable<std::string> COLUMN(Script).Or("Equipment");
  uint8_t COLUMN(EquipType);  // where it is worn
  uint8_t COLUMN(EquipDefaultStar);
  bool isMaterial = Column("IsMaterial").As<int>() != 0;
  int COLUMN(SortPriority).Or(99999);
  uint8_t COLUMN(ColorLevel);
  int COLUMN(Level);
  uint16_t COLUMN(LimitLevel).As<uint8_t>();
  int COLUMN(LimitMaxLevel);
  int COLUMN(SellPrice);
  uint8_t JobLimit = Column("Job");
  int64_t SuitId = Column("SuitProp");
  Nullable<std::string> PackId = Column("PropPack");
  std::vector<Own<ItemCost>> Compose;
  Nullable<std::string> COLUMN(ShowLimit);
  int COLUMN(EquipFightPower);
  Nullable<std::string> COLUMN(Resource);
  Nullable<std::vector<std::string>> COLUMN(Model).EvenEmpty();
  tsl::ordered_map<int64_t, std::string> ModelEffect;
  tsl::ordered_map<int, std::string> StarEffect;
  Nullable<std::vector<int>> Way;
  Nullable<std::string> COLUMN(BandTrans);
  bool CanMake = Column("IsMake").Is(0);
  int CanSellInAuction = Column("Auction");
  int COLUMN(UncommonMainTypeID);
  int COLUMN(UncommonSubType);
  int COLUMN(UncommonMinType);
  int COLUMN(BasePrice);

  READABLE uint8_t ItemType() const;
  READABLE int IsUse() const;
  READABLE uint8_t IsSell() const;
  READABLE uint8_t CantBaptize() const;
};

}  // namespace game
