/*
 * Checks how many calls a timer makes, by moving the clock by hand and noting each call as a
 * character in one string.
 */
#include "app/TimerManager.h"

#include "EngineTest.h"
#include "engine/scene/SceneObject.h"

using namespace game;

class TimerManagerTest : public EngineTest {
 protected:
  void Tick(double seconds = 0) {
    mNow += seconds;
    timers.OnUpdate();
  }
  TimerCallback Note(std::string name) {
    return [this, name](const ValueList&) { called += name; };
  }

  TimerManager& timers = SceneObject::Create("Launch").Add<TimerManager>();
  std::string called;
};

TEST_F(TimerManagerTest, CallsAsOftenAsAsked) {
  timers.AddOnceTimer("once", 1, Note("o"));
  timers.AddRepeatTimer("thrice", 1, 3, Note("3"));
  timers.AddRepeatTimer("zero", 1, 0, Note("0"));
  Tick();
  EXPECT_EQ(called, "");
  Tick(1);
  EXPECT_EQ(called, "o30");
  // The timer thrice has two calls left and then stops; the one with a count of 0 has already
  // ended after a single call.
  for (int i = 0; i < 5; ++i) Tick(1);
  EXPECT_EQ(called, "o3033");
}
