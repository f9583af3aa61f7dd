/*
 * Splits lengths of time into days, hours, minutes and seconds and writes them as texts for
 * countdowns and the like. Lengths in seconds go through Parts, lengths in days through SplitDays,
 * and most texts are then joined by WithColons. The methods differ mainly in which parts they show
 * and whether days are folded into the hours, so a caller has to pick the one that fits the
 * longest span it can meet. No clock or time zone is involved.
 */
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "session/clock/TimeSyncManager.h"

namespace game {

namespace {

constexpr int64_t kMinute = 60, kHour = 3600, kDay = 86400;

// At least two digits, without counting a minus sign.
std::string TwoDigits(int64_t number) {
  // The format counts a minus sign as part of the width, so -5 would come out as "-5"; handling
  // the sign apart gives "-05".
  return number < 0 ? fmt::format("-{:02}", -number) : fmt::format("{:02}", number);
}

// Holds the same length in two ways: hour is what remains after whole days, hours is the total.
// 93784 seconds give day 1, hour 2, minute 3, second 4 and hours 26. Division drops towards zero,
// so a negative length makes its parts negative or zero.
struct Parts {
  explicit Parts(int64_t t)
      : day(t / kDay),
        hour(t % kDay / kHour),
        minute(t % kHour / kMinute),
        second(t % kMinute),
        hours(t / kHour) {}
  int64_t day, hour, minute, second;
  int64_t hours;  // with those of the days
};

std::string WithColons(std::initializer_list<int64_t> numbers) {
  ValueList pieces;
  for (int64_t number : numbers) {
    // The colon goes before each number but the first, which leaves none at the end.
    if (!pieces.empty()) pieces.emplace_back(":");
    pieces.emplace_back(TwoDigits(number));
  }
  return GameTools::StringBuilder(pieces);
}

// Whole days above one, and the seconds of the rest.
std::pair<int, int> SplitDays(double t) {
  // A length of exactly 1 stays in the rest as 86400 seconds, while 2.5 gives 2 days and 43200
  // seconds.
  int days = t > 1 ? int(t) : 0;
  return {days, int((t - days) * 24 * 3600)};
}

}  // namespace

std::string TimeSyncManager::changeSecsToTime(int t) const {
  PATCHABLE(this, t);
  Parts parts(t);
  return WithColons({parts.day, parts.hour, parts.minute, parts.second});
}

std::string TimeSyncManager::changeDaySecsToTime(int t) const {
  PATCHABLE(this, t);
  Parts parts(t);
  // The day stands unpadded before its word, the others have two digits: 93784 gives "1", a space,
  // the word and ":02:03:04".
  return GameTools::StringBuilder({fmt::format("{} {}", parts.day, TextData::GetText("UI_Mentor_Time_Day")),
                                   ":", TwoDigits(parts.hour), ":", TwoDigits(parts.minute), ":",
                                   TwoDigits(parts.second)});
}

// Days are folded into the hours, so 93784 gives "26:03:04". SetFormat puts the sign after its
// number, hence the empty one at the end.
std::string TimeSyncManager::ChangeSecsToTimeNoDay(int64_t t) const {
  PATCHABLE(this, t);
  Parts parts(t);
  return GameTools::StringBuilder(
      {SetFormat(parts.hours, ":"), SetFormat(parts.minute, ":"), SetFormat(parts.second, "")});
}

std::string TimeSyncManager::SetFormat(int64_t time, const std::string& sign) const {
  PATCHABLE(this, time, sign);
  return GameTools::StringBuilder({TwoDigits(time), sign});
}

std::string TimeSyncManager::ConvertSecsToHours(int64_t t) const {
  PATCHABLE(this, t);
  Parts parts(t);
  return WithColons({parts.hours, parts.minute, parts.second});
}

std::string TimeSyncManager::CovertLongTimeToHms(int64_t t) const {
  PATCHABLE(this, t);
  // A countdown that has run out shows zeros; ConvertSecsToHours would write a minus sign on each
  // part that isn't zero.
  if (t < 0) return "00:00:00";
  Parts parts(t);
  return WithColons({parts.hours, parts.minute, parts.second});
}

// Meant for spans below an hour, since whole hours are dropped: 3661 reads "01:01", the same as
// 61.
std::string TimeSyncManager::ConvertSecsToTime(int t) const {
  PATCHABLE(this, t);
  Parts parts(t);
  return WithColons({parts.minute, parts.second});
}

// The argument's type picks the text: 7384 as int64_t gives hours and minutes, "02:03", but as int
// gives minutes and seconds, "03:04". Changing a caller's variable from one type to the other
// changes what is shown.
std::string TimeSyncManager::ConvertSecsToMinute(int64_t t) const {
  PATCHABLE(this, t);
  Parts parts(t);
  return WithColons({parts.hour, parts.minute});
}

std::string TimeSyncManager::ConvertSecsToMinute(int t) const {
  PATCHABLE(this, t);
  Parts parts(t);
  return WithColons({parts.minute, parts.second});
}

std::string TimeSyncManager::ConvertSecsToSecond(int64_t t) const {
  PATCHABLE(this, t);
  Parts parts(t);
  return WithColons({parts.hours, parts.minute, parts.second});
}

// Seconds are cut off, not rounded, so the last 59 seconds show zero everywhere. With the suffixes
// "d ", "h " and "m", 93784 gives "01d 02h 03m".
std::string TimeSyncManager::ConvertCountDownToMinute(int t, const std::string& daySuffix,
                                                      const std::string& hourSuffix,
                                                      const std::string& minuteSuffix) const {
  PATCHABLE(this, t, daySuffix, hourSuffix, minuteSuffix);
  Parts parts(t);
  return GameTools::StringBuilder({TwoDigits(parts.day), daySuffix, TwoDigits(parts.hour), hourSuffix,
                                   TwoDigits(parts.minute), minuteSuffix});
}

std::string TimeSyncManager::ConvertCountDownToSecond(int t, const std::string& daySuffix,
                                                      const std::string& hourSuffix,
                                                      const std::string& minuteSuffix,
                                                      const std::string& secSuffix) const {
  PATCHABLE(this, t, daySuffix, hourSuffix, minuteSuffix, secSuffix);
  Parts parts(t);
  return GameTools::StringBuilder({TwoDigits(parts.day), daySuffix, TwoDigits(parts.hour), hourSuffix,
                                   TwoDigits(parts.minute), minuteSuffix, TwoDigits(parts.second),
                                   secSuffix});
}

// Overwrites all four outputs, zeros included; 93784 gives 1, 2, 3 and 4.
void TimeSyncManager::ConvertSecondToDate(int64_t time, int& day, int& hour, int& minute, int& second) const {
  PATCHABLE(this, time, day, hour, minute, second);
  Parts parts(time);
  day = int(parts.day);
  hour = int(parts.hour);
  minute = int(parts.minute);
  second = int(parts.second);
}

std::string TimeSyncManager::ConvertDaysToString(double t) const {
  PATCHABLE(this, t);
  auto [days, rest] = SplitDays(t);
  // Days are turned back into hours: 2.5 has a rest of 43200 seconds, so 12 + 48 hours give
  // "60:00".
  return WithColons({rest / kHour + days * 24, rest % kHour / kMinute});
}

FormatTime TimeSyncManager::ConvertDoubleTime(double t) const {
  PATCHABLE(this, t);
  auto [days, rest] = SplitDays(t);
  // The quotients are int64_t because kHour and kMinute are, and braces don't allow silent
  // narrowing, hence the casts. 2.5 gives 2 days, 12 hours, 0 minutes and 0 seconds.
  return {days, int(rest / kHour), int(rest % kHour / kMinute), int(rest % kMinute)};
}

}  // namespace game
