#pragma once

#include "config/RowMap.h"

namespace game {

// A category of the auction house.
class AuctionGenreInfo : public Object {
 public:
  int COLUMN(Type);  // its level: 1 main, 2 sub, 3 minor
  int COLUMN(MainTypeID);
  int COLUMN(SubType);
  int COLUMN(MinType);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(Icon);
  uint8_t COLUMN(ShowInPresell);
  uint8_t COLUMN(ShowInPaimai);
  uint8_t COLUMN(Uncommon);  // its equipment is found by the uncommon types
  Nullable<std::string> COLUMN(Filter);
  Nullable<std::vector<int>> COLUMN(Parent).Split(",").EvenEmpty();
  int16_t COLUMN(Order);
};

class AuctionLevelInfo : public Object {
 public:
  int COLUMN(Level);
  Nullable<std::string> COLUMN(Name);
  int COLUMN(TotalNum);
  int COLUMN(TotalMoney);
  int COLUMN(Count);
};

// An auction; the scripts make sense of its times.
class AuctionDescInfo : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(StartTime);
  Nullable<std::string> COLUMN(GuildSellTime);
  Nullable<std::string> COLUMN(WorldSellTime);
  Nullable<std::string> COLUMN(LastFenHongTime);
  Nullable<std::vector<int64_t>> COLUMN(ItemList).Split(",").EvenEmpty();
  int COLUMN(Order);
};

class AuctionEquipRandomPropInfo : public Object {
 public:
  int Row = 0;
  int64_t PropColID = 0;
  int PropID = 0;
  Nullable<std::string> PropName;
  double PropValue = 0;
};

// A piece of equipment that is up for auction.
class AuctionEquipDescInfo : public Object {
 public:
  int64_t ConfigID = 0;
  int Amount = 0;
  int EquipType = 0;
  int Job = 0;
  int64_t PropPack = 0;
  int EquipStar = 0;
  int EquipPower = 0;
  int64_t SuitProp = 0;
  int RandomPropPower = 0;
  int EquipDefaultStar = 0;
  Nullable<std::vector<Own<AuctionEquipRandomPropInfo>>> RandomPropList;
};

}  // namespace game
