/*
 * Sets a countdown to end some seconds after the server's present time and reads its text back:
 * which units appear, what becomes of the larger ones, and what shows outside its window and at
 * its end.
 */
#include "EngineTest.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Text.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/widgets/texts/CountDown.h"

namespace game {

namespace {

class CountDownTest : public EngineTest {};

TEST_F(CountDownTest, ShowsWhatRemainsWithinItsWindowAndEndsByItself) {
  SceneObject& label = SceneObject::Create("Label");
  TimeSyncManager& clock = label.Add<TimeSyncManager>();
  CountDown& timer = label.Add<CountDown>();
  timer.text = &label.Add<Text>();
  auto shown = [&](int64_t remaining) {
    timer.setTime(clock.ServerNowSecond() + remaining, "closed");
    return timer.text->Content();
  };
  // This is 1 day, 2 hours, 3 minutes and 4 seconds. Without days shown, the day counts as 24 more
  // hours (26); without hours, both are dropped (03:04).
  constexpr int kLong = 86400 + 2 * 3600 + 3 * 60 + 4;
  EXPECT_EQ(shown(kLong), "03:04");
  timer.uiString = "{0}/{1}/{2}";  // an unknown key is its own text
  timer.showHour = true;
  EXPECT_EQ(shown(kLong), "26/03/04");
  timer.showDay = true;
  EXPECT_EQ(shown(kLong), "1/02/03");
  // Exactly 600 seconds left is still outside a window of 600, so the closing text shows.
  timer.startCountDownTime = 600;
  EXPECT_EQ(shown(600), "closed");
  EXPECT_EQ(shown(2), "0/00/00");
  Frames(100);
  EXPECT_EQ(timer.text->Content(), "closed");
  EXPECT_FALSE(timer.Enabled());
}

}  // namespace

}  // namespace game
