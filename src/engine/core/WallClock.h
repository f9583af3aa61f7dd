#pragma once

#include <chrono>
#include <optional>

namespace engine {

using UnixTime = std::chrono::sys_time<std::chrono::milliseconds>;
// A date and time as a calendar and a clock on the wall show them, without a time zone.
using LocalTime = std::chrono::local_time<std::chrono::milliseconds>;

// A local time in its parts; weekday 0 is Sunday.
struct DateTime {
  explicit DateTime(LocalTime time);
  int year, month, day, hour, minute, second, millisecond, weekday;
};

// The device's date and time. Asked from any thread.
class WallClock {
 public:
  static UnixTime Now();
  static LocalTime LocalNow() { return ToLocal(Now()); }
  // In the device's time zone, by the rules in force at that moment.
  static LocalTime ToLocal(UnixTime time);

  // Holds the clock at a moment, for tests; nothing lets it run again.
  static void Hold(std::optional<UnixTime> at);
};

}  // namespace engine
