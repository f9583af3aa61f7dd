/*
 * Reads the device's local clock as numbers since 1970 and as formatted texts, and passes engine
 * time through. The overloads that take ticks convert a given moment instead of the current one.
 * Both count in local time if the ticks do, and only then can they be compared.
 */
#include "app/GameTools.h"
#include "engine/core/WallClock.h"
#include "engine/scene/Time.h"

namespace game {

namespace {

constexpr int64_t kTicksPerSecond = 10'000'000;
constexpr int64_t kTicksOf1970 = 621'355'968'000'000'000;

}  // namespace

double GameTools::GetTotalSeconds() {
  return GetTotalMilliseconds() / 1000;
}

double GameTools::GetTotalSeconds(int64_t ticks) {
  // 15,000,000 ticks after the start of 1970 give 1.5 seconds.
  return double(ticks - kTicksOf1970) / kTicksPerSecond;
}

double GameTools::GetTotalMilliseconds() {
  return double(WallClock::LocalNow().time_since_epoch().count());
}

double GameTools::GetTotalMilliseconds(int64_t ticks) {
  return double(ticks - kTicksOf1970) / (kTicksPerSecond / 1000);
}

double GameTools::GetTimestamp(int second) {
  // With spans of 60 seconds, second 125 lies in span 2. Lengths below 1 give 0, which also avoids
  // dividing by zero.
  return second < 1 ? 0 : std::floor(GetTotalSeconds() / second);
}

float GameTools::GetRealTimeSceneStartup() {
  return float(Time::SinceStart());
}

float GameTools::TimeScale() {
  return float(Time::Scale());
}

void GameTools::SetTimeScale(float scale) {
  Time::SetScale(scale);
}

std::string GameTools::GetTime() {
  DateTime now(WallClock::LocalNow());
  // Hours 0 and 12 both show as 12, and 13 shows as 01.
  int hour = now.hour % 12 == 0 ? 12 : now.hour % 12;
  return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}:{:03}", now.year, now.month, now.day, hour,
                     now.minute, now.second, now.millisecond);
}

std::string GameTools::GetTimeDaty() {
  DateTime now(WallClock::LocalNow());
  return fmt::format("{:04}-{:02}-{:02}", now.year, now.month, now.day);
}

// Unlike GetTime, this and GetCurrentTime keep the hour on the 24-hour clock.
std::string GameTools::GetHouseTime() {
  DateTime now(WallClock::LocalNow());
  return fmt::format("{:02}:{:02}:{:02}", now.hour, now.minute, now.second);
}

std::string GameTools::GetCurrentTime() {
  DateTime now(WallClock::LocalNow());
  return fmt::format("{:02}:{:02}", now.hour, now.minute);
}

}  // namespace game
