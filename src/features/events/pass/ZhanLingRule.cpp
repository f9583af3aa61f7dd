/*
 * Loads the seasons of the battle pass and derives their start and end from the opening time. Rows
 * are stored by their place in the file, and GetZhanlingRule uses the role's season number as that
 * place, so reordering the rows changes which season is found.
 */
#include "features/events/pass/ZhanLingRule.h"

#include "config/ConfigFile.h"
#include "config/binary/TbXmlNode.h"
#include "session/clock/TimeSyncManager.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

constexpr int kMonday = 1;

// "year-month-day-hour"
LocalTime ZhanLingRule::OpeningTime(const std::vector<int>& parts) {
  using namespace std::chrono;
  // With no row being read there is no opening time to demand, so an object made outside a parse
  // gets an empty time instead of an error.
  if (!Column::Element()) return {};
  if (parts.size() >= 4) {
    year_month_day date = year(parts[0]) / parts[1] / parts[2];
    if (date.ok()) return local_days(date) + hours(parts[3]);
  }
  throw Error("OpenTime: year-month-day-hour is wanted");
}

void ZhanLingRule::Init() {
  PATCHABLE(this);
  LoadConfig("zhanling_rule", {this, &ZhanLingRule::LoadZhanLingComplete});
}

void ZhanLingRule::Clear() {
  PATCHABLE(this);
  ClearWith(mZhanlingRules);
}

void ZhanLingRule::LoadZhanLingComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseSkillXML, "zhanling_rules/zhanling_rule");
}

void ZhanLingRule::ParseSkillXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  using namespace std::chrono;
  int place = 0;
  ConfigFile(doc).Each<ZhanLingRule>(head, [&](const Own<ZhanLingRule>& season) {
    season->mProtectOpenTime = season->mOpenTime - 30s;
    // The start moves to a Monday but keeps the hour: an opening on a Wednesday at 10 gives the
    // Monday two days earlier at 10. The end is mDuringWeek whole weeks after that, not after the
    // opening.
    season->mStartTime = season->mOpenTime + days(kMonday - DateTime(season->mOpenTime).weekday);
    season->mEndTime = season->mStartTime + weeks(season->mDuringWeek);
    mZhanlingRules.Store(++place, season);
  });
}

ZhanLingRule* ZhanLingRule::GetZhanlingRule() {
  PATCHABLE();
  return mZhanlingRules.Find(RolePropQueryMgr::ZhanlingSeason());
}

LocalTime ZhanLingRule::GetCurrentWeekend() {
  PATCHABLE();
  using namespace std::chrono;
  constexpr hours kTurnOfWeek(5);
  // Taking off five hours makes the day, and so the week, turn at five. Monday 04:00 still counts
  // as Sunday and gives 05:00 the same morning; Monday 05:00 gives the Monday a week later.
  local_days today = floor<days>(TimeSyncManager::Instance->GetServerDataTime() - kTurnOfWeek);
  return today + weeks(1) - (weekday(today) - Monday) + kTurnOfWeek;
}

}  // namespace game
