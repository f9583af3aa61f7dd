/*
 * Reads the system clock in milliseconds, shifts a moment to the device's time zone and splits a
 * local time into its parts. Now and Hold share one atomic number, through which a held moment
 * replaces the running clock.
 */
#include "engine/core/WallClock.h"

#include <ctime>

namespace engine {

using std::chrono::days;
using std::chrono::floor;
using std::chrono::milliseconds;

namespace {

constexpr int64_t kRunning = INT64_MIN;
std::atomic<int64_t> gHeldAt = kRunning;

}  // namespace

DateTime::DateTime(LocalTime time) {
  // Rounds towards the past, so the time of day isn't negative before 1970: -1 ms falls on 31
  // December 1969 at 23:59:59.999.
  auto midnight = floor<days>(time);
  std::chrono::year_month_day date(midnight);
  std::chrono::hh_mm_ss clock(time - midnight);
  year = int(date.year());
  month = int(unsigned(date.month()));
  day = int(unsigned(date.day()));
  hour = int(clock.hours().count());
  minute = int(clock.minutes().count());
  second = int(clock.seconds().count());
  millisecond = int(clock.subseconds().count());
  weekday = int(std::chrono::weekday(midnight).c_encoding());
}

UnixTime WallClock::Now() {
  // Read once, so a Hold from another thread can't fall between the test and the use.
  int64_t held = gHeldAt;
  return held == kRunning ? floor<milliseconds>(std::chrono::system_clock::now())
                          : UnixTime(milliseconds(held));
}

LocalTime WallClock::ToLocal(UnixTime time) {
  time_t seconds = floor<std::chrono::seconds>(time).time_since_epoch().count();
  tm local{};
  localtime_r(&seconds, &local);
  // Only the offset from UTC comes from the system call; adding it to the original time keeps the
  // milliseconds.
  return LocalTime(time.time_since_epoch() + std::chrono::seconds(local.tm_gmtoff));
}

void WallClock::Hold(std::optional<UnixTime> at) {
  gHeldAt = at ? at->time_since_epoch().count() : kRunning;
}

}  // namespace engine
