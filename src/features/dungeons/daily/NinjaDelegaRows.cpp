#include "features/dungeons/daily/NinjaDelegaRows.h"

#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/DelimitedText.h"

namespace game {

int NinjaDelegaItem::ReadId() {
  int activity = Column("ActID"), row = Column("ID");
  return activity > 0 ? activity : row;
}

// "1,3|2;5|1,2": week days, and their time slots.
tsl::ordered_map<int, std::vector<int>> NinjaDelegaItem::ReadSchedule() {
  tsl::ordered_map<int, std::vector<int>> schedule;
  for (const auto& group :
       Column("TimeType").Split(";|,").EvenEmpty().As<std::vector<std::vector<std::vector<int>>>>()) {
    if (group.size() != 2) continue;
    for (int day : group[0]) schedule[day].insert(schedule[day].end(), group[1].begin(), group[1].end());
  }
  return schedule;
}

std::optional<tsl::ordered_map<int, std::vector<int64_t>>> NinjaDelegaItem::ReadCycleAwards() {
  if (Column("CycleAward").As<std::string>().empty()) return std::nullopt;
  tsl::ordered_map<int, std::vector<int64_t>> weeks;
  for (auto& awards : Column("CycleAward").Split(";,").EvenEmpty().As<std::vector<std::vector<int64_t>>>())
    weeks.emplace(int(weeks.size()) + 1, std::move(awards));
  return weeks;
}

std::vector<int> NinjaDelegaItem::ActivitySceneList() const {
  PATCHABLE(this);
  return GameScene.empty() ? std::vector{0} : ReadDelimited<std::vector<int>>(GameScene, ",");
}

bool NinjaDelegaItem::IsInActivitySceneID(int sceneId) const {
  PATCHABLE(this, sceneId);
  return Contains(ActivitySceneList(), sceneId);
}

const std::vector<int64_t>* NinjaDelegaItem::GetCycleAward(int week) const {
  PATCHABLE(this, week);
  return CycleAwardDic.IsThere() ? Lookup(CycleAwardDic, week) : nullptr;
}

int NinjaDelegaItem::MainTypeNumber() const {
  return GameTools::IntParse(MainType.substr(0, MainType.find('-')));
}

NinjaRankReward::NinjaRankReward() {
  std::vector<int> money{Column::Element() ? -1 : 0, 0};
  if (!Column("Money").As<std::string>().empty())
    money = Column("Money").Split(",").Required().As<std::vector<int>>();
  if (money.size() != 2) throw Error("Money: a kind and an amount are wanted");
  capitaltype = money[0];
  count = money[1];
  PATCHABLE_CONSTRUCTOR(this);
}

ActivityRemind::ActivityRemind() {
  std::vector<float> place = Column("Pos").Split(",");
  if (place.size() == 3) Pos = {place[0], place[1], place[2]};
  if (!Column("RemindTime").As<std::string>().empty()) ReadTimes();
  PATCHABLE_CONSTRUCTOR(this);
}

// "1|20:30,3|8": a week day and a time of it.
void ActivityRemind::ReadTimes() {
  constexpr int kHour = 3600, kMinute = 60;
  RemindDay.clear();
  RemindTime.clear();
  for (const auto& entry :
       Column("RemindTime").Split(",|:").EvenEmpty().As<std::vector<std::vector<std::vector<int>>>>()) {
    bool whole = entry.size() >= 2;
    const std::vector<int> time = whole && entry[1].size() <= 2 ? entry[1] : std::vector{0};
    RemindDay.push_back(whole ? entry[0].at(0) : 0);
    RemindTime.push_back(time.at(0) * kHour + (time.size() == 2 ? time[1] * kMinute : 0));
  }
}

int NinjaDelegaDataItem::AllowedTimes() const {
  return requireCount < 1 ? 0 : requireCount + std::max(conf->OtherNum, 0);
}

int NinjaDelegaDataItem::TimesLeft() const {
  if (!conf->RequireNumProp.empty()) return requireCount;
  return requireCount < 1 ? 0 : AllowedTimes() - complateCount;
}

}  // namespace game
