/*
 * Feeds the time manager server answers as messages and checks the clock, date, weekday and ping
 * it derives, then how it writes durations. The wall clock is held still during a test, while mNow
 * moves by hand, so each expected value is exact.
 */
#include "session/clock/TimeSyncManager.h"

#include "app/tools/GameTools.h"
#include "platform/phone/NotificationManager.h"
#include "platform/phone/PluginsManager.h"
#include "session/hubs/HubTest.h"

namespace game {
namespace {

using std::chrono_literals::operator""s;

class TimeSyncManagerTest : public HubTest {
 protected:
  TimeSyncManagerTest() {
    launch.Add<PluginsManager>();
    launch.Add<NotificationManager>();
    WallClock::Hold(UnixTime(1'000'000s));
  }
  // The held clock is static, and later tests need the real one.
  ~TimeSyncManagerTest() override { WallClock::Hold(std::nullopt); }

  void Answer(int64_t seconds, int64_t milliseconds, int zone, int daylightSaving) {
    Hear(ServerMessage(124)
             .I16(5)
             .U8(3)
             .I16(355)
             .U8(5)
             .I64(seconds)
             .U8(5)
             .I64(milliseconds)
             .U8(4)
             .I32(zone)
             .U8(4)
             .I32(daylightSaving));
  }

  TimeSyncManager& time = *TimeSyncManager::Instance;
};

TEST_F(TimeSyncManagerTest, FollowsTheServersClock) {
  constexpr int64_t kNewYear = 1704067200;  // 2024-01-01, a Monday, in UTC
  time.Init();
  mNow += 0.25;
  // Zone -5 with one hour of daylight saving makes -4, so midnight of the new year is still 20:00
  // on Sunday, December 31. That Sunday is 7 for GetNowWeekDay and 0 for GetServerDayOfWeek. The
  // 0.25 since Init gives the ping of 250.
  Answer(kNewYear, 5000, -5, 1);
  EXPECT_EQ(GameTools::GetPingTimeMS(), 250);
  EXPECT_EQ(time.GetServerData(), "2023-12-31");
  EXPECT_EQ(time.GetServerTotleSecond(), 20 * 3600);
  EXPECT_EQ(time.GetNowWeekDay(), 7);
  EXPECT_EQ(time.GetServerDayOfWeek(), 0);
  EXPECT_EQ(time.CorrectDataTimeToTimeStamp(time.GetServerDataTime()), kNewYear);
  EXPECT_EQ(time.ConvertSecsToString(kNewYear), "2023-12-31  20:00:00");

  mNow += 2;
  // The 5000 of the answer and the 2 seconds since.
  EXPECT_EQ(time.ServerNowTicks(), 7000);
  time.SetSendSysnHeart(false);  // while a level loads the ping isn't worth much
  Answer(kNewYear, 5000, 8, 0);
  EXPECT_EQ(GameTools::GetPingTimeMS(), 32);
  EXPECT_EQ(time.GetServerTotleSecond(), 8 * 3600);
}

TEST_F(TimeSyncManagerTest, WritesDurations) {
  // 93784 seconds: one day, 2 hours, 3 minutes and 4 seconds, so each part can be told apart in
  // the texts.
  constexpr int kDay = 86400, kLong = kDay + 2 * 3600 + 3 * 60 + 4;
  const std::pair<std::string, std::string> cases[] = {
      {time.changeSecsToTime(kLong), "01:02:03:04"},
      {time.changeSecsToTime(-61), "00:00:-01:-01"},
      {time.ChangeSecsToTimeNoDay(kLong), "26:03:04"},
      {time.CovertLongTimeToHms(-1), "00:00:00"},
      {time.CovertLongTimeToHms(100 * 3600), "100:00:00"},
      {time.ConvertSecsToTime(kLong), "03:04"},
      {time.ConvertSecsToMinute(int64_t(kLong)), "02:03"},
      {time.ConvertSecsToMinute(kLong), "03:04"},
      {time.ConvertSecsToSecond(kLong), "26:03:04"},
      {time.ConvertCountDownToSecond(kLong, "d", "h", "m", "s"), "01d02h03m04s"},
      {time.ConvertDaysToString(1), "24:00"},
      {time.ConvertDaysToString(1.5), "36:00"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
  // A whole day is hour 24, not 0, but of one and a half days only the 12 hours of the second
  // remain.
  EXPECT_EQ(time.ConvertDoubleTime(1).Hour, 24);
  EXPECT_EQ(time.ConvertDoubleTime(1.5).Hour, 12);
}

}  // namespace
}  // namespace game
