/*
 * Checks clock readings, calendar fields and the writing of durations. The fixture holds the wall
 * clock at a chosen moment and sets the time zone of the process, so the expected texts don't
 * depend on the machine or the day. A test sets its zone before it asks for local time.
 */
#include "EngineTest.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/WallClock.h"
#include "engine/scene/SceneObject.h"
#include "session/clock/TimeSyncManager.h"

namespace game {
namespace {

constexpr int64_t kSecond = 1000, kHour = 3600 * kSecond;

class GameToolsTime : public EngineTest {
 protected:
  // Clock and zone belong to the whole process, so they are put back for the tests that follow.
  ~GameToolsTime() override {
    WallClock::Hold({});
    SetZone("UTC");
  }
  // A name of the time zone database, or a rule such as "XXX-8" for 8 hours ahead of UTC.
  static void SetZone(const char* zone) {
    setenv("TZ", zone, 1);
    // The C library need not notice a changed TZ until it is told to read it again.
    tzset();
  }
  static void SetTime(int64_t unixMilliseconds) {
    WallClock::Hold(UnixTime(std::chrono::milliseconds(unixMilliseconds)));
  }
};

TEST_F(GameToolsTime, TellsTheDevicesOwnTime) {
  SetZone("XXX-8");
  SetTime(1704207845678);  // 2 January 2024, 15:04:05 UTC
  // The hour runs from 1 to 12 with no mark for the half of the day: 15:04 UTC is 23:04 in this
  // zone and is written as 11:04. The other readings below use 24 hours.
  EXPECT_EQ(GameTools::GetTime(), "2024-01-02 11:04:05:678");
  EXPECT_EQ(GameTools::GetTimeDaty(), "2024-01-02");
  EXPECT_EQ(GameTools::GetHouseTime(), "23:04:05");
  EXPECT_EQ(GameTools::GetCurrentTime(), "23:04");
  // The count is of local time, hence 8 hours more than the Unix time.
  EXPECT_EQ(GameTools::GetTotalMilliseconds(), 1704207845678 + 8 * kHour);
  // The argument is in ten-millionths of a second, so 15,000,000 of them make 1.5 seconds.
  EXPECT_EQ(GameTools::GetTotalSeconds(621355968000000000 + 15'000'000), 1.5);
  // Gives the number of whole periods in the local time. A period of zero or less gives 0 instead
  // of a division.
  EXPECT_EQ(GameTools::GetTimestamp(300), (1704207845 + 8 * 3600) / 300);
  EXPECT_EQ(GameTools::GetTimestamp(0), 0);
  EXPECT_EQ(GameTools::GetTimestamp(-5), 0);

  SetTime(1704124800000);  // midnight there
  EXPECT_EQ(GameTools::GetTime(), "2024-01-02 12:00:00:000");
}

TEST_F(GameToolsTime, ShowsMomentsByTheRulesOfTheirDay) {
  SetZone("XXX-8");
  EXPECT_EQ(GameTools::GetTime(0), "08:00:00");
  // Summer and winter time.
  SetZone("EST5EDT,M3.2.0,M11.1.0");
  // The offset is that of the moment shown, not of today: noon UTC is 8 o'clock in July, 4 hours
  // behind, and 7 o'clock in January, 5 hours behind.
  EXPECT_EQ(GameTools::GetDate(1719835200000), "2024/07/01 08:00:00");
  EXPECT_EQ(GameTools::GetHour(1704110400000), 7);
  // Already 1 January in UTC, but still the evening of 31 December in this zone.
  EXPECT_EQ(GameTools::GetDay(1704070800000 - 1), 31);
  const auto& clock = SceneObject::Create("Clock").Add<TimeSyncManager>();
  // This clock takes seconds, so it is the same July moment as above without the last three zeros.
  EXPECT_EQ(DateTime(clock.GetTime(1719835200)).hour, 8);
}

TEST_F(GameToolsTime, WritesDurations) {
  // The unit names come from the text table, so the cases hold whatever its wording.
  std::string d = TextData::GetText("Time_Day"), h = TextData::GetText("Time_Hour"),
              m = TextData::GetText("Time_Minute"), s = TextData::GetText("Time_Second");
  // Units that are zero are left out: 3605 seconds are 1 hour and 5 seconds with no minutes
  // between. The colon forms don't carry into a larger unit, so a day is 24:00:00 or 1440:00.
  struct {
    int time;
    std::string units, withoutSeconds, colons, minutes;
  } cases[] = {
      {0, "", "", "00:00:00", "00:00"},
      {9, "9" + s, "", "00:00:09", "00:09"},
      {60, "1" + m, "1" + m, "00:01:00", "01:00"},
      {3605, "1" + h + "5" + s, "1" + h, "01:00:05", "60:05"},
      {86400, "1" + d, "1" + d, "24:00:00", "1440:00"},
      {90061, "1" + d + "1" + h + "1" + m + "1" + s, "1" + d + "1" + h + "1" + m, "25:01:01", "1501:01"},
      {360000, "4" + d + "4" + h, "4" + d + "4" + h, "100:00:00", "6000:00"},
  };
  for (const auto& [time, units, withoutSeconds, colons, minutes] : cases) {
    EXPECT_EQ(GameTools::GetTimeFormatHMS(time), units);
    EXPECT_EQ(GameTools::GetTimeFormatHM(time), withoutSeconds);
    EXPECT_EQ(GameTools::GetTimeDotHMS(time), colons);
    EXPECT_EQ(GameTools::GetTimeFormalFull(time), minutes);
  }
}

}  // namespace
}  // namespace game
