#pragma once

#include "features/items/CatalogueItem.h"
#include "features/items/CostText.h"
#include "features/items/ItemCost.h"

namespace game {

// A row of the item catalogue.
class ItemDataItem : public CatalogueItem {
 public:
  Nullable<std::string> COLUMN(Photo);   // the icon's path
  Nullable<std::string> COLUMN(Script);  // the item's kind
  int COLUMN(SortPriority);
  uint8_t COLUMN(ColorLevel);  // the quality, 1 to 6
  uint8_t COLUMN(TabType);     // the bag's tab
  Nullable<std::string> COLUMN(ScriptName);
  uint8_t COLUMN(Level);
  int COLUMN(ItemType);
  int COLUMN(Durability);
  int COLUMN(CollectType);
  uint16_t COLUMN(LimitLevel).Or(1);  // the role's, to use it
  HIDDEN Kept mLimitMaxLevel = KeepLimitMaxLevel();
  int COLUMN(SellPrice);
  uint8_t JobLimit = Column("Job").Or(123);
  uint8_t COLUMN(UseEffect);
  int64_t COLUMN(ValidItemId);
  HIDDEN Kept mEffectID = KeepEffectID();
  int64_t COLUMN(AimItem);
  HIDDEN Kept mEffectValues = KeepEffectValues();
  Nullable<std::string> PackId = Column("PropPack");
  int COLUMN(UseNum);
  int64_t COLUMN(CoolDownType);
  int64_t COLUMN(CoolDownTime);
  uint8_t COLUMN(IsUse);
  uint8_t COLUMN(IsSell).Or(1);
  int COLUMN(SellLevel);
  Nullable<std::string> COLUMN(Resource).Or(
      "Prefab/Effect/Common/fx_diaoluo_bag");  // how it lies on the ground
  int COLUMN(JumpRelation);
  int COLUMN(CapitalType).Or(-1);
  bool COLUMN(IsClip).Is<uint8_t>(1);
  std::vector<Own<ItemCost>> SelectItemList = Choices(Column("SelectItem"));
  uint8_t CanSellInAuction = Column("Auction");
  int COLUMN(DayLimitCount);
  int64_t COLUMN(InitMagatamaId);
  HIDDEN Kept mTypes = KeepTypes();
  int COLUMN(BasePrice);
  HIDDEN Kept mPrices = KeepPrices();
  std::vector<Own<ItemCost>> Compose = CostsOf<ItemCost>(Column("Compose"), ";,");
  int64_t chipid = Column("ChipId");
  int chipcount = Column("ChipCount");
  Nullable<std::vector<int>> COLUMN(Way).OrNothing();

  READABLE uint16_t LimitMaxLevel() const;
  READABLE std::string EffectID() const;
  READABLE std::string EffectValue1() const;
  READABLE std::string EffectValue2() const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Kept KeepLimitMaxLevel() const;
  HIDDEN Kept KeepEffectID() const;
  HIDDEN Kept KeepEffectValues() const;
  HIDDEN static std::vector<Own<ItemCost>> Choices(std::string text);
};

}  // namespace game
