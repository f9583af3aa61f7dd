#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "engine/core/WallClock.h"

namespace game {

class TbXmlNode;

// A season of the battle pass, and the table of them. Times are on the server's clock.
class ZhanLingRule : public IConfigData {
 public:
  IN_TIER(ZhanLingRule, Extend, 54);

  int mOpenLevel = Column("OpenLevel");
  LocalTime mOpenTime = OpeningTime(Column("OpenTime").Split("-").Required());
  LocalTime mProtectOpenTime;
  LocalTime mStartTime, mEndTime;  // Mondays
  int mDuringWeek = Column("Week");
  int mSeason = Column("Season");
  int mExp = Column("Exp");
  Nullable<std::string> mShowPartner = Column("ShowPartner");
  Nullable<std::string> mShowPartnerPath = Column("ShowPartnerPic");
  int mWeekMaxExp = Column("WeekMaxExp");
  Nullable<std::string> mBaseReward = Column("BaseReward");
  Nullable<std::string> mBaseRewardIcon = Column("BaseRewardIcon");  // an item
  int mNormalHoardPrice = Column("NormalHoardPrice");
  int mSpecialHoardPrice = Column("SpecialHoardPrice");
  int mSpecialHoardLevel = Column("SpecialHoardLevel");
  int mRefreshCount = Column("RefreshCount");
  int mMaxView = Column("MaxView");
  int mMaxViewAdd = Column("MaxViewAdd");

  // By their places in the table, from 1, which stand for the seasons.
  static inline RowMap<int, ZhanLingRule> mZhanlingRules;

  void Init() override;
  void Clear() override;
  void LoadZhanLingComplete(const Own<Object>& o, const Value& obj);

  static void ParseSkillXML(const TbXmlNode& doc, const std::string& head);
  static ZhanLingRule* GetZhanlingRule();
  static LocalTime GetCurrentWeekend();  // the next Monday at five in the morning

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static LocalTime OpeningTime(const std::vector<int>& parts);
};

}  // namespace game
