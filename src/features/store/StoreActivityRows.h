#pragma once

#include "config/RowMap.h"
#include "engine/core/Nullable.h"

// The timed offers that the server describes. A window runs from StartDate up to EndDate, in milliseconds
// since 1970. The TimerType tells what the server counted them from: "1" in days from its opening, "2" in
// days from the role's creation.

namespace game {

class TimeMember : public Object {
 public:
  int64_t StartTime = 0, EndTime = 0;
};

// A step of an activity's awards; what the values mean depends on the activity.
class PayAwardItem : public Object {
 public:
  int Index = 0;
  int Value = 0, Value2 = 0;
  int64_t Value3 = 0;
  int Value4 = 0, Value5 = 0;
  Nullable<std::string> Value6;
  Nullable<std::string> UIText;
  Nullable<std::string> ItemReward;
  int Day = 0;
  int LogicType = 0;
};

class PayAwardRoot : public Object {
 public:
  int64_t ID = 0;
  int Version = 0;
  int State = 0;  // 1: switched on
  int ActivityType = 0;
  Nullable<std::string> Desc;
  int64_t StartDate = 0, EndDate = 0;
  Nullable<std::string> ActivityName, UITitle, UIDesc;
  int OpenLevel = 0;
  Nullable<std::string> TimerType;
  Nullable<std::string> ActivityImg, Show_Array;  // of the new year's activities only
  Nullable<std::vector<Own<PayAwardItem>>> mPayAwardItemList;
};

// A way to get draws at the round table.
class DrawCountItem : public Object {
 public:
  HIDDEN static constexpr int16_t kRecharge = 0, kConsumption = 1;

  int Index = 0;
  int16_t Type = 0;
  int16_t CapitalType = 0;
  Nullable<std::string> CapitalTypeDesc;
  int Value = 0;  // paid for `Count` draws
  int Count = 0;
};

class IconItemInfo : public Object {
 public:
  int64_t itemID = 0;
  int count = 0;
  int band = 0;
};

class RoundTabldAwardItem : public Object {
 public:
  int Index = 0;
  int Count = 0;  // of draws
  Nullable<std::vector<Own<IconItemInfo>>> items;
};

class RoundTableData : public Object {
 public:
  int16_t State = 0;
  int64_t StartDate = 0, EndDate = 0;
  int16_t OpenLevel = 0;
  int16_t UpdateInterval = 0;
  int CircleUpdate = 0;
  Nullable<std::string> TimerType;
  RowMap<int16_t, DrawCountItem> drawCounts;         // by type
  std::vector<Own<RoundTabldAwardItem>> awardItems;  // the fewest draws first
};

// A video of a user.
class DrovaneItem : public Object {
 public:
  Nullable<std::string> nickname, avatar;
  Nullable<std::string> video_id, cover, download_url, like_count;
};

}  // namespace game
