#pragma once

#include "features/items/CostText.h"

namespace game {

// A daily activity.
class NinjaDelegaItem : public Object {
 public:
  static constexpr int kDailyTask = 3;  // an ActivityType

  int ID = ReadId();
  Nullable<std::string> COLUMN(ActivityName);
  int COLUMN(FunctionSwitch);
  int COLUMN(ActivityType);
  std::vector<int> COLUMN(ActivityTip).Split(",").EvenEmpty();
  Nullable<std::string> COLUMN(ActivityDesc);
  int COLUMN(LimitLevel);
  Nullable<std::string> COLUMN(ActivityIcon);
  Nullable<std::string> COLUMN(ActivityTimeIcon);
  int COLUMN(Index);  // its place in lists
  int COLUMN(OnceActivityValue);
  int COLUMN(Team);
  Nullable<std::string> COLUMN(TimeDesc);
  int COLUMN(IsNotShowDaily);
  HIDDEN std::string mSchedule = Column("TimeType");
  tsl::ordered_map<int, std::vector<int>> TimeType = SlotsIn(mSchedule);  // the time slots of each week day
  Nullable<std::string> COLUMN(Info);
  int COLUMN(DoWay);
  int COLUMN(MaxActivityValue);
  std::vector<int64_t> AwardList = Column("Award").Split(",");
  Nullable<tsl::ordered_map<int, std::vector<int64_t>>> CycleAwardDic = ReadCycleAwards();  // by week, from 1
  int COLUMN(GoType);
  Nullable<std::string> PanelName = Column("PanelId");
  int64_t COLUMN(NpcId);
  int SceneID = Column("SceneId");
  Nullable<std::string> COLUMN(AwardShow);
  Vector3 Pos = ReadPlace();
  Nullable<std::string> COLUMN(ButtonName).Or("UINinjaDelega_12");
  Nullable<std::string> COLUMN(CustomType);
  int COLUMN(Recommend);
  Nullable<std::string> COLUMN(Mark);
  int COLUMN(RequireNum);
  int COLUMN(OtherNum);  // further times
  Nullable<std::string> COLUMN(GotoImgName);
  Nullable<std::vector<std::string>> COLUMN(ItemIds).Split(",").EvenEmpty();
  int COLUMN(RecommendFriend);
  int COLUMN(ComplateCountChange);
  int NeedTeam = Column("Team");
  int NeedGuild = Column("Guild");
  int COLUMN(ExtraRewardTime);
  Nullable<std::string> COLUMN(ExtraReward);  // "item:count:bound"
  int COLUMN(HideWhenClose);
  Nullable<std::string> COLUMN(TabTimeDesc);
  int COLUMN(MainRewardItem);
  int COLUMN(ActType);  // its list
  int Solo = 0;
  int COLUMN(FilterIcon);
  Nullable<std::string> COLUMN(RequireNumProp);  // with one, the server's count is what is left
  Nullable<std::string> COLUMN(GameScene);
  Nullable<std::string> COLUMN(MainType);
  int COLUMN(NoticeType);
  Nullable<std::string> COLUMN(ActTips);
  Nullable<std::string> COLUMN(MainTypeDecs);
  int COLUMN(LowPower);
  int COLUMN(RecommendPower);
  Nullable<std::string> COLUMN(GreatIcon);
  Nullable<std::string> COLUMN(OnePeopleBigIcon);
  Nullable<std::string> OnePeopleNmaeIcon = Column("OnePeopleNameIcon");
  Nullable<std::string> COLUMN(MultiSceneMainBigIcon);
  Nullable<std::string> COLUMN(MultiSceneMainNameIcon);
  Nullable<std::string> COLUMN(MultiSceneHelpInfo);
  int64_t COLUMN(SelfHelpReward);
  int COLUMN(VipRightID);
  bool COLUMN(IsPreOpenPop).Is(1);
  bool COLUMN(bHideReddot).Is(1);

  READABLE std::vector<int> ActivitySceneList() const;
  bool IsInActivitySceneID(int sceneId) const;
  const std::vector<int64_t>* GetCycleAward(int week) const;
  HIDDEN int MainTypeNumber() const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static int ReadId();
  HIDDEN static tsl::ordered_map<int, std::vector<int>> SlotsIn(const std::string& schedule);
  HIDDEN static std::optional<tsl::ordered_map<int, std::vector<int64_t>>> ReadCycleAwards();
  HIDDEN static Vector3 ReadPlace();
};

// What a day's activity value earns.
class NinjaDelegaAwardItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(ActivityValue);
  Nullable<std::string> COLUMN(ItemList);
  Nullable<std::string> COLUMN(SpecialRewardItem);
  Nullable<std::string> COLUMN(NewYearRewardItem);
};

// What a rank in the arena earns.
class NinjaRankReward : public Object {
 public:
  NinjaRankReward();

  int id = 0;
  int rank = Column("Rank");
  int64_t reward = Column("RewardID");
  int capitaltype = 0;  // -1: no money
  int count = 0;
};

// A time slot of the schedule.
class TimeTableItem : public Object {
 public:
  int COLUMN(Type);
  Nullable<std::string> TimeStr = Column("Time");
};

// A reminder of an activity.
class ActivityRemind : public Object {
 public:
  ActivityRemind();

  int COLUMN(ID);
  int COLUMN(ActID);
  int COLUMN(FuncLockId);
  Nullable<std::string> COLUMN(ActivityIcon);
  Nullable<std::string> COLUMN(ActivityName);
  int COLUMN(SceneID);
  Vector3 Pos{0};
  Nullable<std::vector<int>> RemindDay, RemindTime;  // the latter in seconds since midnight
  float COLUMN(DurationTime);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void SetTimes(const std::vector<std::string>& entries);
};

// How far the role has come with an activity.
class NinjaDelegaDataItem : public Object {
 public:
  static constexpr int kDone = 1, kClosed = 2;  // any other state is open

  int activityId = 0;
  int complateCount = 0;
  int requireCount = 0;
  int state = 0;
  int activityValue = 0;
  int levelLimit = 0;
  Nullable<std::string> nextTime;  // of the next opening
  int nextWeek = 0;
  Own<NinjaDelegaItem> conf;
  bool checkState = false;  // it is selected

  HIDDEN int AllowedTimes() const;  // with the further ones; 0 without a limit
  HIDDEN int TimesLeft() const;
};

// An award for the day's activity value, as the role has it.
class NinjaDelegaAwardRecordClass : public Object {
 public:
  static constexpr int kUnearned = 0, kClaimable = 1;

  int actValue = 0;
  int state = 0;
};

// A reward in a row of icons.
class NinJaRenderItem : public Object {
 public:
  static constexpr int kDoubled = 1, kSpeciallyDoubled = 2;

  int64_t AwardId = 0;
  int doubleType = 0;
};

// What the panel of the kinds of copies is to open with.
class RequireData : public Object {
 public:
  int tab = 0;
  int activityId = 0;
};

}  // namespace game
