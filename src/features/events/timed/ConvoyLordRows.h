#pragma once

#include "config/Column.h"

namespace game {

class ConvoyLordItem : public Object {
 public:
  int id = Column("ID");
  std::string name = Column("Name");
  int guildCapital = Column("GuildCapital");
  int billGold = Column("BillGold");
  std::string awardLevelDes = Column("AwardLevelDes");
  std::string qualityImageName = Column("QualityImageName");
  std::string vehicleImageName = Column("VehicleImageName");
};

class ConvoyLordTipData : public Object {
 public:
  int id = Column("ID");
  int64_t circleConfig = Column("CircleConfig");
  std::string tipBgName = Column("TipBgName");
  std::string tipImageName = Column("TipImageName");
  std::string tipString = Column("TipString");
  int tipType = Column("TipType");
  std::string eventName = Column("EventName");
};

}  // namespace game
