#pragma once

#include "engine/core/Nullable.h"
#include "features/items/CatalogueItem.h"
#include "features/items/ItemCost.h"

namespace game {

// A row of the item catalogue. ItemData reads its lists.
class ItemDataItem : public CatalogueItem {
 public:
  Nullable<std::string> COLUMN(Photo);   // the icon's path
  Nullable<std::string> COLUMN(Script);  // the item's kind
  uint8_t COLUMN(TabType);               // the bag's tab
  Nullable<std::string> COLUMN(ScriptName);
  int COLUMN(SortPriority);
  uint8_t COLUMN(ColorLevel);  // the quality, 1 to 6
  uint8_t COLUMN(Level);
  uint16_t COLUMN(LimitLevel).Or(1);  // the role's, to use it
  int COLUMN(ItemType);
  int COLUMN(Durability);
  int COLUMN(CollectType);
  bool COLUMN(IsClip).Is<uint8_t>(1);
  int COLUMN(JumpRelation);
  int COLUMN(CapitalType).Or(-1);
  int COLUMN(SellPrice);
  uint8_t JobLimit = Column("Job").Or(123);
  uint8_t COLUMN(UseEffect);
  int64_t COLUMN(AimItem);
  int64_t COLUMN(ValidItemId);
  int COLUMN(DayLimitCount);
  int64_t COLUMN(InitMagatamaId);
  Nullable<std::string> PackId = Column("PropPack");
  int COLUMN(UseNum);
  int64_t COLUMN(CoolDownType);
  int64_t COLUMN(CoolDownTime);
  std::vector<Own<ItemCost>> Compose;
  uint8_t COLUMN(IsUse);
  uint8_t COLUMN(IsSell).Or(1);
  int COLUMN(SellLevel);
  Nullable<std::string> COLUMN(Resource).Or(
      "Prefab/Effect/Common/fx_diaoluo_bag");  // how it lies on the ground
  std::vector<Own<ItemCost>> SelectItemList;
  Nullable<std::vector<int>> Way;
  Nullable<std::string> COLUMN(ShowLimit);
  uint8_t CanSellInAuction = Column("Auction");
  int COLUMN(BasePrice);
  int64_t chipid = Column("ChipId");
  int chipcount = Column("ChipCount");

  READABLE uint16_t LimitMaxLevel() const;
  READABLE std::string EffectID() const;
  READABLE std::string EffectValue1() const;
  READABLE std::string EffectValue2() const;
};

}  // namespace game
