/*
 * Reads clocks and writes times and durations as text. Three kinds of number come in: ticks, Unix
 * milliseconds for points in time, and whole seconds for durations. Points in time are split into
 * DateTime fields in local time before they are written, while durations are divided into units
 * directly.
 */
#include <langinfo.h>

#include <ctime>
#include <regex>

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/WallClock.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/Time.h"
#include "session/clock/TimeSyncManager.h"

namespace game {

namespace {

// A tick is 100 nanoseconds, counted from the start of the year 1. Taking off kTicksOf1970 moves
// the start to 1970, so 10,000,000 ticks beyond it are 1 second or 1000 milliseconds.
constexpr int64_t kTicksPerSecond = 10'000'000;
constexpr int64_t kTicksOf1970 = 621'355'968'000'000'000;
constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;

std::string ClockText(const DateTime& time) {
  return fmt::format("{:02}:{:02}:{:02}", time.hour, time.minute, time.second);
}

DateTime FromUnixMilliseconds(int64_t time) {
  return DateTime(WallClock::ToLocal(UnixTime(std::chrono::milliseconds(time))));
}

// A part of a duration with its unit text; nothing when it is zero.
std::string DurationPart(int count, const char* unit) {
  return count > 0 ? fmt::format("{}{}", count, TextData::GetText(unit)) : "";
}

// Each remainder drops the larger units: 93784 seconds are 1 day, 2 hours and 3 minutes, with 4
// seconds left for GetTimeFormatHMS to add. Parts of zero vanish, so 59 seconds give an empty
// text, and so does a negative time.
std::string DaysToMinutes(int time) {
  return DurationPart(time / kDay, "Time_Day") + DurationPart(time % kDay / kHour, "Time_Hour") +
         DurationPart(time % kHour / kMinute, "Time_Minute");
}

// Minutes are not carried into hours: 3725 seconds give "62:05". A negative time reads "00:00".
std::string MinutesAndSeconds(int time) {
  time = std::max(time, 0);
  int second = time % kMinute;
  return fmt::format("{:02}:", time / kMinute) +
         (second < 10 ? fmt::format("0{}", second) : GameTools::Int2String(second));
}

// How a language writes hours and minutes, taken from its longer form: 15:04, 15.04 or 3:04 PM.
std::string ShortTimePattern(locale_t language) {
  std::string pattern = nl_langinfo_l(T_FMT, language);
  std::smatch hour;  // with the separator behind it; flags may stand in it, as in "%OI"
  // Group 1 is set only for the 12-hour forms, and group 2 is the character behind the hour.
  // "%H.%M.%S" thus leads to "%H.%M". With no match at all, both groups are empty and the result
  // is "%H:%M".
  std::regex_search(pattern, hour, std::regex("%[-_0^#]*[EO]?(?:([Ilr])|[HkRT])(.?)"));
  std::string clock = hour[2] == "." ? ".%M" : ":%M";
  // Some languages count to 12, but have no words for AM and PM.
  if (!hour[1].matched || !*nl_langinfo_l(PM_STR, language)) return "%H" + clock;
  // AM or PM keeps its side of the hour. If the pattern has no "%p", as with "%r", find gives the
  // largest size_t, so the mark goes behind.
  return pattern.find("%p") < size_t(hour.position()) ? "%p %-I" + clock : "%-I" + clock + " %p";
}

std::string ShortTimeText(const DateTime& time) {
  // The empty name takes the language from the environment; if that can't be loaded, "C" steps in.
  // All three statics are set on the first call, so a later change of language has no effect until
  // a restart.
  static const locale_t device = newlocale(LC_TIME_MASK, "", nullptr);
  static const locale_t language = device ? device : newlocale(LC_TIME_MASK, "C", nullptr);
  static const std::string pattern = ShortTimePattern(language);
  // Only hour and minute are filled in, as the patterns made above use nothing else.
  tm clock{};
  clock.tm_hour = time.hour;
  clock.tm_min = time.minute;
  char text[64];
  return {text, strftime_l(text, sizeof(text), pattern.c_str(), &clock, language)};
}

}  // namespace

double GameTools::GetTotalSeconds() {
  PATCHABLE();
  // The count is in milliseconds of local time, so the result depends on the device's time zone.
  // The overload for ticks makes no such shift.
  return double(WallClock::LocalNow().time_since_epoch().count()) / 1000;
}

double GameTools::GetTotalSeconds(int64_t ticks) {
  PATCHABLE(ticks);
  return double(ticks - kTicksOf1970) / kTicksPerSecond;
}

double GameTools::GetTotalMilliseconds() {
  PATCHABLE();
  return double(WallClock::LocalNow().time_since_epoch().count());
}

double GameTools::GetTotalMilliseconds(int64_t ticks) {
  PATCHABLE(ticks);
  return double(ticks - kTicksOf1970) / (kTicksPerSecond / 1000);
}

// Counts the whole periods of the given length: with 60, both 60.0 and 119.9 seconds give 1. A
// length below 1 gives 0, which also avoids dividing by zero.
double GameTools::GetTimestamp(int second) {
  PATCHABLE(second);
  return second < 1 ? 0 : std::trunc(GetTotalSeconds() / second);
}

float GameTools::GetRealTimeSceneStartup() {
  PATCHABLE();
  return float(Time::SinceStart());
}

float GameTools::TimeScale() {
  PATCHABLE();
  return float(Time::Scale());
}

void GameTools::SetTimeScale(float scale) {
  PATCHABLE(scale);
  Time::SetScale(scale);
}

std::string GameTools::GetTime() {
  PATCHABLE();
  DateTime now(WallClock::LocalNow());
  // Midnight and noon are both written as 12, and 13 becomes 01. The text has no mark for the half
  // of the day, unlike GetTime with an argument, which counts to 23.
  int hour = now.hour % 12 == 0 ? 12 : now.hour % 12;
  return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}:{:03}", now.year, now.month, now.day, hour,
                     now.minute, now.second, now.millisecond);
}

std::string GameTools::GetTimeDaty() {
  PATCHABLE();
  DateTime now(WallClock::LocalNow());
  return fmt::format("{:04}-{:02}-{:02}", now.year, now.month, now.day);
}

std::string GameTools::GetHouseTime() {
  PATCHABLE();
  return ClockText(DateTime(WallClock::LocalNow()));
}

std::string GameTools::GetCurrentTime() {
  PATCHABLE();
  return ShortTimeText(DateTime(WallClock::LocalNow()));
}

// Goes by the server's time, where the other calendar methods here use the device's clock or the
// time passed in.
int GameTools::GetNowDayOfWeek() {
  PATCHABLE();
  return DateTime(TimeSyncManager::Instance->GetServerDataTime()).weekday;
}

std::string GameTools::GetTime(int64_t time) {
  PATCHABLE(time);
  return ClockText(FromUnixMilliseconds(time));
}

int GameTools::GetHour(int64_t time) {
  PATCHABLE(time);
  return FromUnixMilliseconds(time).hour;
}

int GameTools::GetDay(int64_t time) {
  PATCHABLE(time);
  return FromUnixMilliseconds(time).day;
}

std::string GameTools::GetDate(int64_t time) {
  PATCHABLE(time);
  DateTime date = FromUnixMilliseconds(time);
  return fmt::format("{:04}/{:02}/{:02} {}", date.year, date.month, date.day, ClockText(date));
}

std::string GameTools::GetDateText(int64_t time) {
  PATCHABLE(time);
  DateTime date = FromUnixMilliseconds(time);
  return FillPattern(TextData::GetText("AntiAddiction20"),
                     ValueList{date.year, date.month, date.day, date.hour, date.minute});
}

std::string GameTools::GetTimeFormatHMS(int time) {
  PATCHABLE(time);
  return DaysToMinutes(time) + DurationPart(time % kMinute, "Time_Second");
}

std::string GameTools::GetTimeFormatHM(int time) {
  PATCHABLE(time);
  return DaysToMinutes(time);
}

// Hours are not carried into days: 90061 seconds give "25:01:01". A negative time counts as zero.
std::string GameTools::GetTimeDotHMS(int time) {
  PATCHABLE(time);
  time = std::max(time, 0);
  return fmt::format("{:02}:{:02}:{:02}", time / kHour, time % kHour / kMinute, time % kMinute);
}

std::string GameTools::GetTimeFormalFull(int time) {
  PATCHABLE(time);
  return MinutesAndSeconds(time);
}

std::string GameTools::GetTimeFormal(int time) {
  PATCHABLE(time);
  return MinutesAndSeconds(time);
}

}  // namespace game
