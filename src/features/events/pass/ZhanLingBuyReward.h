#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"

namespace game {

class TbXmlNode;

// A reward that buying the battle pass brings, and the table of them.
class ZhanLingBuyReward : public IConfigData {
 public:
  IN_TIER(ZhanLingBuyReward, Extend, 58);

  int mId = Column("ID");
  int mSeason = Column("Season");
  Nullable<std::string> mType = Column("Type");
  int mNum = 0;  // how many of the item the levels up to mLimLevel give
  int mReward = Column("Reward");
  int mLimLevel = Column("Level");

  static inline RowMap<int, ZhanLingBuyReward> ZhanLingBuyRewardDic;

  void Init() override;
  void Clear() override;
  void LoadZhanLingComplete(const Own<Object>& o, const Value& obj);

  static void ParseZhanLingXML(const TbXmlNode& doc, const std::string& head);
  static RowMap<int, ZhanLingBuyReward> GetCurrentZhanLingBuyReward();
  static ZhanLingBuyReward* GetZLBuyReward(int id);
};

}  // namespace game
