#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/events/pass/ZhangLingReward.h"

namespace game {

class TbXmlNode;

// A level of the battle pass with its rewards, and the table of them.
class ZhanLingData : public IConfigData {
 public:
  IN_TIER(ZhanLingData, Extend, 55);

  using Rewards = std::vector<Own<ZhangLingReward>>;

  int mId = Column("ID").As<int>() % 10000;
  Nullable<std::string> mName = Column("Name");
  int mSeason = Column("Season");
  int mLevel = Column("Level");
  Own<ZhangLingReward> mNormalReward;
  Rewards mHoaredReward;  // one or two, of the bought track
  bool mIsSpecial = Column("IsSpecial").Is(1);

  static inline Ref<ZhanLingData> Instance;
  static inline RowMap<int, ZhanLingData> mZhanLingDataDic;  // 0 has the base reward

  void Init() override;
  void Clear() override;
  void LoadZhanLingComplete(const Own<Object>& o, const Value& obj);

  static void ParseZhanLingXML(const TbXmlNode& doc, const std::string& head);
  READABLE static RowMap<int, ZhanLingData>& ZhanLingDataDic();
  static std::vector<Own<ZhangLingReward>> CreatShareDate();  // all that the role has reached
  static std::vector<Own<ZhangLingReward>> CreatShowRewardDate(bool isNormal);  // all of one track
  static int CountGoodNum(int startLevel, int endLevel);
  static void AddNotRe(std::vector<Own<ZhangLingReward>>& zhangLingRewards,
                       const ZhangLingReward& item);  // all shards of partners count as one entry, the first
};

}  // namespace game
