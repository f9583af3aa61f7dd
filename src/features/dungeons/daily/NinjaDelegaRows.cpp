/*
 * Parses the config columns that hold more than a plain value and works out how many times an
 * activity can still be done. The field initialisers in the header call the Read functions and
 * SlotsIn while a row is being built, so fields depend on their order of declaration: mSchedule
 * has to stand before TimeType, which is made from it. NinjaRankReward and ActivityRemind do their
 * parsing in their constructors, after the plain columns.
 */
#include "features/dungeons/daily/NinjaDelegaRows.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"

namespace game {

using Texts = std::vector<std::string>;

// Needs at least three parts; both callers check the size first.
static Vector3 ThreeFloats(const Texts& parts) {
  Vector3 place;
  for (int i = 0; i < 3; ++i) place[i] = ParseNumber<float>(parts[i]);
  return place;
}

// A positive ActID replaces the row's own ID, so rows with different IDs can end up with the same
// one.
int NinjaDelegaItem::ReadId() {
  int activity = Column("ActID"), row = Column("ID");
  return activity > 0 ? activity : row;
}

// "1,3|2;5|1,2": week days, and their time slots.
tsl::ordered_map<int, std::vector<int>> NinjaDelegaItem::SlotsIn(const std::string& schedule) {
  // The example gives day 1 slot 2, day 3 slot 2 and day 5 slots 1 and 2.
  tsl::ordered_map<int, std::vector<int>> slotsOfDays;
  for (const std::string& group : ReadDelimited<Texts>(schedule, ";")) {
    auto parts = ReadDelimited<Texts>(group, "|");
    if (parts.size() != 2) continue;
    auto days = ParseNumbers<int>(parts[0]), slots = ParseNumbers<int>(parts[1]);
    // Appending lets a day that is named in two groups collect the slots of both.
    for (int day : days) slotsOfDays[day].insert(slotsOfDays[day].end(), slots.begin(), slots.end());
  }
  return slotsOfDays;
}

std::optional<tsl::ordered_map<int, std::vector<int64_t>>> NinjaDelegaItem::ReadCycleAwards() {
  std::optional<Texts> groups = Column("CycleAward").Split(";").OrNothing();
  if (!groups) return std::nullopt;
  tsl::ordered_map<int, std::vector<int64_t>> weeks;
  for (const std::string& awards : *groups)
    weeks.emplace(int(weeks.size()) + 1, ParseNumbers<int64_t>(awards));
  return weeks;
}

Vector3 NinjaDelegaItem::ReadPlace() {
  Texts parts = Column("Pos").Split(",");
  return parts.size() < 3 ? Vector3(0) : ThreeFloats(parts);
}

std::vector<int> NinjaDelegaItem::ActivitySceneList() const {
  PATCHABLE(this);
  const std::string text = GameScene;
  return ParseNumbers<int>(text);
}

bool NinjaDelegaItem::IsInActivitySceneID(int sceneId) const {
  PATCHABLE(this, sceneId);
  return Contains(ActivitySceneList(), sceneId);
}

const std::vector<int64_t>* NinjaDelegaItem::GetCycleAward(int week) const {
  PATCHABLE(this, week);
  return CycleAwardDic.IsThere() ? Lookup(CycleAwardDic, week) : nullptr;
}

// "3-1" gives 3. Without a dash, find returns npos and the whole text is parsed.
int NinjaDelegaItem::MainTypeNumber() const {
  return GameTools::IntParse(MainType.substr(0, MainType.find('-')));
}

NinjaRankReward::NinjaRankReward() {
  std::optional<std::vector<int>> money = Column("Money").Split(",").Required().OrNothing();
  if (money && money->size() != 2) throw Error("Money: a kind and an amount are wanted");
  if (money) {
    capitaltype = money->front();
    count = money->back();
  } else if (Column::Element()) {
    capitaltype = -1;
  }
  PATCHABLE_CONSTRUCTOR(this);
}

ActivityRemind::ActivityRemind() {
  Texts place = Column("Pos").Split(",");
  if (place.size() == 3) Pos = ThreeFloats(place);
  if (std::optional<Texts> entries = Column("RemindTime").Split(",").OrNothing()) SetTimes(*entries);
  PATCHABLE_CONSTRUCTOR(this);
}

// "1|20:30,3|8": a week day and a time of it.
void ActivityRemind::SetTimes(const Texts& entries) {
  constexpr int kHour = 3600, kMinute = 60;
  RemindDay.clear();
  RemindTime.clear();
  for (const std::string& entry : entries) {
    auto parts = ReadDelimited<Texts>(entry, "|");
    int day = 0, hours = 0, minutes = 0;
    if (parts.size() >= 2) {
      day = ParseNumber<int>(parts[0]);
      auto time = ReadDelimited<Texts>(parts[1], ":");
      if (time.size() == 1 || time.size() == 2) hours = ParseNumber<int>(time[0]);
      if (time.size() == 2) minutes = ParseNumber<int>(time[1]);
    }
    // A malformed entry still adds 0 to both lists, so they stay equally long and share their
    // indexes. "1|20:30" adds day 1 and 73800 seconds.
    RemindDay.push_back(day);
    RemindTime.push_back(hours * kHour + minutes * kMinute);
  }
}

int NinjaDelegaDataItem::AllowedTimes() const {
  return requireCount < 1 ? 0 : requireCount + std::max(conf->OtherNum, 0);
}

// With a requireCount of 3, an OtherNum of 2 and 4 times done, 1 is left. The check for a limit
// keeps the times done from being subtracted from 0.
int NinjaDelegaDataItem::TimesLeft() const {
  if (!conf->RequireNumProp.empty()) return requireCount;
  return requireCount < 1 ? 0 : AllowedTimes() - complateCount;
}

}  // namespace game
