/*
 * Answers what time it is on the server and turns Unix seconds into dates and texts on the
 * server's clock. Two sources feed it: ServerNowTicks gives the current timestamps, while
 * GetServerDataTime shifts the wall clock by compareTimeTicks and feeds the readings of day,
 * month, weekday and second of the day. A timestamp from a caller is mostly moved by OnServer,
 * which adds Server_TimeZone and Server_Isdst, and then split by DateTime into the numbers that
 * the texts are built from. The methods are const and read these offsets afresh at each call, so a
 * result is only as good as the offsets at that moment.
 */
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "session/clock/TimeSyncManager.h"

namespace game {

namespace {

using std::chrono::seconds;

// Runs from 0 at midnight to 86399; 01:02:03 gives 3600 + 120 + 3 = 3723.
int SecondOfDay(LocalTime time) {
  DateTime parts(time);
  return parts.hour * 3600 + parts.minute * 60 + parts.second;
}

// A moment of Unix time on the server's clock.
LocalTime OnServer(const TimeSyncManager& clock, int64_t t) {
  // The zone is in hours and is multiplied before the cast, so a fraction of an hour would
  // survive: 5.5 would become 19800 seconds. With zone 8 and no summer time, t = 0 becomes
  // 1970-01-01 08:00:00.
  return LocalTime(seconds(t + int64_t(clock.Server_TimeZone * 3600) + clock.Server_Isdst * 3600));
}

std::string Padded(int number) {
  return fmt::format("{:02}", number);
}

// Month and day are padded but the year is not, and the pieces of rest follow without a separator.
// Callers that add a time therefore bring their own two spaces.
std::string DateAnd(const DateTime& time, std::initializer_list<Value> rest) {
  ValueList pieces{time.year, "-", Padded(time.month), "-", Padded(time.day)};
  pieces.insert(pieces.end(), rest);
  return GameTools::StringBuilder(pieces);
}

int64_t WholeSeconds(LocalTime::duration duration) {
  return std::chrono::duration_cast<seconds>(duration).count();
}

}  // namespace

int64_t TimeSyncManager::ServerNowSecond() const {
  PATCHABLE(this);
  // ServerNowTicks counts milliseconds, unlike the finer ticks of compareTimeTicks.
  return ServerNowTicks() / 1000;
}

int64_t TimeSyncManager::GetNowUTCMTime() const {
  PATCHABLE(this);
  return ServerNowTicks();
}

int64_t TimeSyncManager::GetUTCTime() const {
  PATCHABLE(this);
  return ServerNowSecond();
}

LocalTime TimeSyncManager::GetServerDataTime() const {
  PATCHABLE(this);
  // The division is in whole numbers, so a part of the offset below one millisecond is dropped.
  return WallClock::LocalNow() + std::chrono::milliseconds(compareTimeTicks / kTicksPerMillisecond);
}

LocalTime TimeSyncManager::GetLocalDataTime() const {
  PATCHABLE(this);
  // This is the server's time as well, so GetCurrentMonth, which builds on it, changes month
  // together with the server.
  return GetServerDataTime();
}

int TimeSyncManager::GetServerTotleSecond() const {
  PATCHABLE(this);
  return SecondOfDay(GetServerDataTime());
}

int TimeSyncManager::GetServerTotleSeconds() const {
  PATCHABLE(this);
  return SecondOfDay(GetServerDataTime());
}

int TimeSyncManager::GetLocalTotleSecond() const {
  PATCHABLE(this);
  return SecondOfDay(GetServerDataTime());
}

int TimeSyncManager::GetServerTotleMilliSecond() const {
  PATCHABLE(this);
  // The clock is read once, so that the second and the millisecond belong to the same moment.
  // 01:02:03.004 gives 3723004, and the largest result, 86399999, fits an int.
  LocalTime now = GetServerDataTime();
  return SecondOfDay(now) * 1000 + DateTime(now).millisecond;
}

std::chrono::milliseconds TimeSyncManager::GetCurDaySurplus() const {
  PATCHABLE(this);
  // Counts from the start of the current second: 23:59:50 leaves 10000 ms. At midnight the whole
  // day is left, so the result never reaches zero.
  return std::chrono::days(1) - seconds(GetServerTotleSecond());
}

int TimeSyncManager::GetSeverMonthDay() const {
  PATCHABLE(this);
  return DateTime(GetServerDataTime()).day;
}

int TimeSyncManager::GetCurrentMonth() const {
  PATCHABLE(this);
  return DateTime(GetLocalDataTime()).month;
}

int TimeSyncManager::GetCurrentMonthHaveDay() const {
  PATCHABLE(this);
  using namespace std::chrono;
  DateTime now(GetServerDataTime());
  // The calendar finds the last day of the month, leap years included: February 2024 gives 29.
  return int(unsigned((year(now.year) / now.month / last).day()));
}

int TimeSyncManager::GetServerDayOfWeek() const {
  PATCHABLE(this);
  return DateTime(GetServerDataTime()).weekday;
}

int TimeSyncManager::GetNowWeekDay() const {
  PATCHABLE(this);
  int day = DateTime(GetServerDataTime()).weekday;
  // Weeks run from Monday as 1 to Sunday as 7 here, while GetServerDayOfWeek keeps Sunday as 0.
  return day == 0 ? 7 : day;
}

std::string TimeSyncManager::GetServerData() const {
  PATCHABLE(this);
  DateTime now(GetServerDataTime());
  return fmt::format("{:04}-{:02}-{:02}", now.year, now.month, now.day);
}

int64_t TimeSyncManager::GetTotleSeconds() const {
  PATCHABLE(this);
  // Counts the seconds of the shifted local reading, so the zone is still in them; ServerNowSecond
  // is the one for timestamps.
  return WholeSeconds(GetServerDataTime().time_since_epoch());
}

double TimeSyncManager::GetNowServerDoubleTime() const {
  PATCHABLE(this);
  constexpr int kDaysTo1970 = 25569;
  std::chrono::duration<double, std::ratio<86400>> days = GetServerDataTime().time_since_epoch();
  // The fraction is the time of day, and day 0 is 1899-12-30: noon on 1 January 1970 gives
  // 25569.5.
  return days.count() + kDaysTo1970;
}

LocalTime TimeSyncManager::ConvertSecsToDateTime(int64_t timestamp) const {
  PATCHABLE(this, timestamp);
  return OnServer(*this, timestamp);
}

int64_t TimeSyncManager::CorrectDataTimeToTimeStamp(LocalTime time) const {
  // Undoes OnServer: with zone 8 and no summer time, 1970-01-01 08:00:00 gives 0. A change to the
  // offsets there must be mirrored here.
  PATCHABLE(this, time);
  return WholeSeconds(time.time_since_epoch()) - int64_t(Server_TimeZone * 3600) -
         (Server_Isdst == 1 ? 3600 : 0);
}

LocalTime TimeSyncManager::GetTime(int64_t timeStamp) const {
  PATCHABLE(this, timeStamp);
  // Goes through WallClock and not OnServer, so neither Server_TimeZone nor Server_Isdst is added
  // here.
  return WallClock::ToLocal(UnixTime(seconds(timeStamp)));
}

int TimeSyncManager::CurrentDaySec(int64_t t) const {
  PATCHABLE(this, t);
  return SecondOfDay(OnServer(*this, t));
}

std::string TimeSyncManager::ConverLocSecsToTimeHM(int64_t t) const {
  PATCHABLE(this, t);
  DateTime time(OnServer(*this, t));
  return GameTools::StringBuilder({Padded(time.hour), ":", Padded(time.minute)});
}

std::string TimeSyncManager::ConverLocSecsToTime(int64_t t) const {
  PATCHABLE(this, t);
  DateTime time(OnServer(*this, t));
  return GameTools::StringBuilder({Padded(time.hour), ":", Padded(time.minute), ":", Padded(time.second)});
}

std::string TimeSyncManager::ConvertSecsToDay(int64_t t) const {
  PATCHABLE(this, t);
  return DateAnd(DateTime(OnServer(*this, t)), {});
}

std::string TimeSyncManager::ConvertSecsToHour(int64_t t) const {
  PATCHABLE(this, t);
  DateTime time(OnServer(*this, t));
  return DateAnd(time, {"  " + Padded(time.hour), TextData::GetText("Time_Hour")});
}

std::string TimeSyncManager::ConvertYearToMinute(int64_t t) const {
  PATCHABLE(this, t);
  DateTime time(OnServer(*this, t));
  return DateAnd(time, {"  " + Padded(time.hour), ":", Padded(time.minute)});
}

std::string TimeSyncManager::ConvertSecsToString(int64_t t) const {
  PATCHABLE(this, t);
  DateTime time(OnServer(*this, t));
  return DateAnd(time, {"  " + Padded(time.hour), ":", Padded(time.minute), ":", Padded(time.second)});
}

std::string TimeSyncManager::ConvertSecsToCString(int64_t t) const {
  PATCHABLE(this, t);
  DateTime time(OnServer(*this, t));
  // The numbers go in unpadded, and their order must match the places in the text.
  return FillPattern(TextData::GetText("AntiAddiction20"),
                     ValueList{time.year, time.month, time.day, time.hour, time.minute});
}

}  // namespace game
