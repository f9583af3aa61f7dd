// What scripts can do with a LocalTime, their DateTime, and with a number of milliseconds, their TimeSpan.

#include "engine/core/WallClock.h"
#include "engine/core/classes/DescribedByHand.h"

namespace engine::description {
namespace {

namespace chrono = std::chrono;
using TimeSpan = chrono::milliseconds;

LocalTime DateAndTime(int year, int month, int day, int hour, int minute, int second) {
  constexpr int kLastYear = 9999;
  chrono::year_month_day date = chrono::year(year) / month / day;
  if (year < 1 || year > kLastYear || month > 12 || day > 31 || std::min(month, day) < 1 || !date.ok())
    throw Error("there is no day {}-{}-{}", year, month, day);
  return chrono::local_days(date) + chrono::hours(hour) + chrono::minutes(minute) + chrono::seconds(second);
}

template <class Unit>
TimeSpan SpanOf(double count) {
  constexpr double kLongest = 1e15;  // milliseconds: longer than the calendar
  double milliseconds = count * double(TimeSpan(Unit(1)).count());
  if (!(std::abs(milliseconds) < kLongest)) throw Error("the time span is too long");
  return TimeSpan(std::llround(milliseconds));
}

template <class Unit>
double TotalOf(TimeSpan span) {
  return chrono::duration<double, typename Unit::period>(span).count();
}

std::string DateTimeText(LocalTime time) {
  DateTime parts(time);
  return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", parts.year, parts.month, parts.day, parts.hour,
                     parts.minute, parts.second);
}

std::string TimeSpanText(TimeSpan span) {
  int64_t seconds = std::abs(span.count() / 1000), days = seconds / 86400;
  return fmt::format("{}{}{:02}:{:02}:{:02}", span.count() < 0 ? "-" : "",
                     days ? fmt::format("{}.", days) : "", seconds / 3600 % 24, seconds / 60 % 60,
                     seconds % 60);
}

template <int DateTime::*part>
constexpr OperationInfo PartOfDate(std::string_view name) {
  return Reads<LocalTime>(name, [](LocalTime time) { return DateTime(time).*part; });
}

const std::array kDateTimeProperties{
    PartOfDate<&DateTime::year>("Year"),
    PartOfDate<&DateTime::month>("Month"),
    PartOfDate<&DateTime::day>("Day"),
    PartOfDate<&DateTime::hour>("Hour"),
    PartOfDate<&DateTime::minute>("Minute"),
    PartOfDate<&DateTime::second>("Second"),
    PartOfDate<&DateTime::millisecond>("Millisecond"),
    PartOfDate<&DateTime::weekday>("DayOfWeek"),
    Reads<LocalTime>("Date", [](LocalTime time) { return LocalTime(chrono::floor<chrono::days>(time)); }),
    Does("Now", [] { return WallClock::LocalNow(); }),
};
const std::array kDateTimeOperations{
    Makes("DateTime", [](int year, int month, int day) { return DateAndTime(year, month, day, 0, 0, 0); }),
    Makes("DateTime", [](int year, int month, int day, int hour, int minute,
                         int second) { return DateAndTime(year, month, day, hour, minute, second); }),
    Does("__lt", [](LocalTime a, LocalTime b) { return a < b; }),
    Does("__le", [](LocalTime a, LocalTime b) { return a <= b; }),
    Does("__add", [](LocalTime a, TimeSpan b) { return a + b; }),
    Does("__sub", [](LocalTime a, TimeSpan b) { return a - b; }),
    Does("__sub", [](LocalTime a, LocalTime b) { return a - b; }),
    Does("AddSeconds", [](LocalTime a, double count) { return a + SpanOf<chrono::seconds>(count); }),
    Does("AddDays", [](LocalTime a, double count) { return a + SpanOf<chrono::days>(count); }),
    Reads<LocalTime>("ToString", [](LocalTime time) { return DateTimeText(time); }),
};

const std::array kTimeSpanProperties{
    Reads<TimeSpan>("Days", [](TimeSpan span) { return span / chrono::days(1); }),
    Reads<TimeSpan>("Hours", [](TimeSpan span) { return span / chrono::hours(1) % 24; }),
    Reads<TimeSpan>("Minutes", [](TimeSpan span) { return span / chrono::minutes(1) % 60; }),
    Reads<TimeSpan>("Seconds", [](TimeSpan span) { return span / chrono::seconds(1) % 60; }),
    Reads<TimeSpan>("Milliseconds", [](TimeSpan span) { return span.count() % 1000; }),
    Reads<TimeSpan>("TotalDays", [](TimeSpan span) { return TotalOf<chrono::days>(span); }),
    Reads<TimeSpan>("TotalHours", [](TimeSpan span) { return TotalOf<chrono::hours>(span); }),
    Reads<TimeSpan>("TotalMinutes", [](TimeSpan span) { return TotalOf<chrono::minutes>(span); }),
    Reads<TimeSpan>("TotalSeconds", [](TimeSpan span) { return TotalOf<chrono::seconds>(span); }),
    Reads<TimeSpan>("TotalMilliseconds", [](TimeSpan span) { return span.count(); }),
};
const std::array kTimeSpanOperations{
    Does("FromSeconds", [](double count) { return SpanOf<chrono::seconds>(count); }),
    Does("__lt", [](TimeSpan a, TimeSpan b) { return a < b; }),
    Does("__le", [](TimeSpan a, TimeSpan b) { return a <= b; }),
    Does("__add", [](TimeSpan a, TimeSpan b) { return a + b; }),
    Does("__sub", [](TimeSpan a, TimeSpan b) { return a - b; }),
    Reads<TimeSpan>("ToString", [](TimeSpan span) { return TimeSpanText(span); }),
};

template <class T>
std::vector<FieldInfo> PropertiesOf(std::span<const OperationInfo> getters) {
  std::vector<FieldInfo> fields;
  for (const OperationInfo& getter : getters) fields.push_back(Property<T>(getter));
  return fields;
}

const auto kDateTimeFields = PropertiesOf<LocalTime>(kDateTimeProperties);
const auto kTimeSpanFields = PropertiesOf<TimeSpan>(kTimeSpanProperties);
const ClassInfo kTimeClasses[] = {Class<LocalTime>("DateTime", kDateTimeFields, kDateTimeOperations),
                                  Class<TimeSpan>("TimeSpan", kTimeSpanFields, kTimeSpanOperations)};
const bool timeRegistered [[maybe_unused]] = (ClassInfo::Register(kTimeClasses), true);

}  // namespace
}  // namespace engine::description
