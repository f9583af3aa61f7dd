/*
 * Defines the rows of the convoy grades and tips, filled from the current table row when made.
 */
#pragma once

#include "config/Column.h"

namespace game {

class ConvoyLordItem : public Object {
 public:
  int id = Column("ID");
  Nullable<std::string> name = Column("Name");
  int guildCapital = Column("GuildCapital");
  int billGold = Column("BillGold");
  Nullable<std::string> awardLevelDes = Column("AwardLevelDes");
  Nullable<std::string> qualityImageName = Column("QualityImageName");
  Nullable<std::string> vehicleImageName = Column("VehicleImageName");
};

class ConvoyLordTipData : public Object {
 public:
  int id = Column("ID");
  // The key for tip lookups; 64 bits wide, so the map and its getter use int64_t too.
  int64_t circleConfig = Column("CircleConfig");
  Nullable<std::string> tipBgName = Column("TipBgName");
  // Unlike the Nullable texts beside it, this one and tipString can't be null.
  std::string tipImageName = Column("TipImageName");
  std::string tipString = Column("TipString");
  int tipType = Column("TipType");
  Nullable<std::string> eventName = Column("EventName");
};

}  // namespace game
