/*
 * Exercises TimerManager on a clock the tests move by hand, then the RoutineTimer built on it and
 * the separate stopwatch of SystemHelper. A new timer first waits and is taken up by the next
 * tick, so a tick without time often comes before the one that counts. Named timers and weighted
 * scale timers are kept apart; the latter also bring the time scale back to 1. Callbacks may add,
 * remove or throw while a tick visits the timers.
 */
#include "app/timing/TimerManager.h"

#include "AllocationCount.h"
#include "EngineTest.h"
#include "app/helpers/SystemHelper.h"
#include "app/timing/RoutineTimer.h"
#include "engine/scene/SceneObject.h"

using namespace game;

class TimerManagerTest : public EngineTest {
 protected:
  // Moves the clock, then updates once. Without an argument it only takes up the waiting timers
  // and calls those already due.
  void Tick(double seconds = 0) {
    mNow += seconds;
    timers.OnUpdate();
  }
  // Adds the text to `called`.
  TimerCallback Note(std::string text) {
    return [this, text](const ValueList&) { called += text; };
  }

  TimerManager& timers = SceneObject::Create("Launch").Add<TimerManager>();
  std::string called;
};

// A count of 0 still means one call, and -1 means no end. An interval of 0 gives one call in each
// tick, not a loop within it.
TEST_F(TimerManagerTest, CallsAsOftenAsAsked) {
  timers.AddOnceTimer("once", 1, Note("o"));
  timers.AddRepeatTimer("thrice", 1, 3, Note("3"));
  timers.AddRepeatTimer("zero", 1, 0, Note("0"));
  timers.AddRepeatTimer("always", 0, -1, Note("."));
  Tick();
  EXPECT_EQ(called, ".");
  Tick(1);
  EXPECT_EQ(called, ".o30.");
  for (int i = 0; i < 4; ++i) Tick(1);
  EXPECT_EQ(called, ".o30.3.3...");
  EXPECT_FALSE(timers.HasTimer("thrice"));
}

TEST_F(TimerManagerTest, HandsOverItsArguments) {
  Value got;
  timers.AddOnceTimer("client", 0, [&](const ValueList& args) { got = args.at(1); }, {1, "two"});
  Tick();
  EXPECT_EQ(got, Value("two"));
  timers.AddLuaOnceTimer(
      "script", 0, [&](const Value& arg) { got = arg; }, 3);
  Tick();
  EXPECT_EQ(got, Value(3));
}

// The time left is rounded to cents with halves going to the even one: 0.375 becomes 0.38. The
// third tick overshoots by 0.125 but reports 0, and the fourth reports nothing because the timer
// is gone.
TEST_F(TimerManagerTest, CountsDownToZero) {
  std::vector<float> left;
  timers.AddDelayTimer("delay", 1, [&](float seconds, const ValueList&) { left.push_back(seconds); });
  Tick();
  Tick(0.625);  // 0.375 lies between two cents: the even one is taken
  Tick(0.5);
  Tick(0.5);
  EXPECT_EQ(left, (std::vector<float>{1, 0.38f, 0}));
}

// A name in use keeps its timer: a second one is ignored both while the first waits and once it
// runs. After the removal the name is free at once. "first" would have been due after one second,
// so the silence there proves that it is gone.
TEST_F(TimerManagerTest, RemovingAndAddingReplacesATimer) {
  timers.AddOnceTimer("a", 1, Note("first"));
  timers.AddOnceTimer("a", 1, Note("dropped"));
  Tick();
  timers.AddOnceTimer("a", 1, Note("dropped too"));
  Tick();
  timers.RemoveTimer("a", false);
  EXPECT_FALSE(timers.HasTimer("a"));
  timers.AddOnceTimer("a", 2, Note("second"));
  EXPECT_TRUE(timers.HasTimer("a"));
  Tick(1);
  EXPECT_EQ(called, "");
  Tick(1);
  EXPECT_EQ(called, "second");
}

// With false the removal leaves a timer alone that no tick has taken up yet; true reaches it as
// well.
TEST_F(TimerManagerTest, OnlyAnImmediateRemovalCancelsATimerThatWaits) {
  timers.AddOnceTimer("runs", 0, Note("runs"));
  timers.RemoveTimer("runs", false);
  timers.AddOnceTimer("cancelled", 0, Note("cancelled"));
  timers.RemoveTimer("cancelled", true);
  Tick();
  EXPECT_EQ(called, "runs");
}

// Whichever comes first in the table, the other one isn't called.
TEST_F(TimerManagerTest, RemovesAnotherTimerOfTheSameTick) {
  // Neither name starts with "y", but both contain it and "night" doesn't: the text is matched
  // inside the name.
  timers.AddOnceTimer("day one", 1,
                      [&](const ValueList&) { called += "1", timers.RemoveTimerByPrefix("y"); });
  timers.AddOnceTimer("day two", 1,
                      [&](const ValueList&) { called += "2", timers.RemoveTimerByPrefix("y"); });
  timers.AddOnceTimer("night", 1, Note("n"));
  Tick(1);
  EXPECT_EQ(called, "1n");
}

TEST_F(TimerManagerTest, AddsItselfAgain) {
  // The function captures itself by reference so that it can pass itself on. Adding works only
  // because its name is already free while it is being called; otherwise the new timer would be
  // ignored as a duplicate.
  std::function<void(const ValueList&)> again = [&](const ValueList&) {
    called += ".";
    timers.AddOnceTimer("self", 1, again);
  };
  timers.AddOnceTimer("self", 1, again);
  for (int i = 0; i < 3; ++i) Tick(1);
  EXPECT_EQ(called, "...");
}

// One named and one scale timer throw. The third must still be called in the same tick, and the
// next tick must not raise the count above 2.
TEST_F(TimerManagerTest, WhoFailsKeepsNobodyWaitingAndIsntCalledAgain) {
  int failures = 0;
  auto fail = [&](const ValueList&) { ++failures, throw Error("no"); };
  timers.AddOnceTimer("fails", 0, fail);
  timers.AddOnceTimerScale(0, TimerWeight2, fail);
  timers.AddOnceTimer("waits", 0, Note("w"));
  Tick(1);
  EXPECT_EQ(called, "w");
  Tick(1);
  EXPECT_EQ(failures, 2);
}

TEST_F(TimerManagerTest, ScaleTimersEndASlowMotion) {
  Time::SetScale(0.5);
  timers.AddOnceTimerScale(1, TimerWeight4, Note("heavy"));
  timers.AddOnceTimerScale(1, TimerWeight2, Note("light"));
  EXPECT_TRUE(timers.HasHighWeightTimer(TimerWeight4));
  EXPECT_FALSE(timers.HasHighWeightTimer(TimerWeight8));
  // Drops the timers below the given weight. "light" goes and "heavy", of exactly that weight,
  // stays.
  timers.RemoveLowWeightTimer(TimerWeight4);
  Tick(1);
  EXPECT_EQ(Time::Scale(), 0.5) << "the time must have passed";
  Tick(0.5);
  EXPECT_EQ(Time::Scale(), 1);
  EXPECT_EQ(called, "heavy");
  EXPECT_FALSE(timers.HasHighWeightTimer(TimerWeight0));

  Time::SetScale(0.5);
  Tick();
  EXPECT_EQ(Time::Scale(), 1) << "nobody else ends it";

  Time::SetScale(0.5);
  // These have no callback and serve only to hold the slow motion. It ends with the last of them,
  // not the first.
  for (int seconds : {1, 2}) timers.AddOnceTimerScale(float(seconds), TimerWeight0, nullptr);
  Tick(1.5);
  EXPECT_EQ(Time::Scale(), 0.5) << "the second one goes on";
  Tick(1);
  EXPECT_EQ(Time::Scale(), 1);
}

// A callback may change the list that is being visited.
TEST_F(TimerManagerTest, ScaleTimersMayClearEachOther) {
  // All three are due in the same tick. The first one called empties the list, so the visit must
  // notice that and stop.
  for (int i = 0; i < 3; ++i)
    timers.AddOnceTimerScale(0, TimerWeight2,
                             [&](const ValueList&) { called += ".", timers.ClearTimerScale(); });
  Tick(1);
  EXPECT_EQ(called, ".");
}

TEST_F(TimerManagerTest, ATickWithManyTimersAllocatesNothing) {
  int calls = 0;
  for (int i = 0; i < 1000; ++i)
    timers.AddRepeatTimer("timer number " + std::to_string(i), i % 2, -1, [&](const ValueList&) { ++calls; },
                          {i});
  // Takes up all the timers before allocations are counted. The half with an interval of 0 is
  // already called here, so only the difference in calls is checked below.
  Tick();
  int before = calls;
  AllocationCount allocations;
  Tick(1);
  EXPECT_EQ(allocations.Since(), 0u);
  EXPECT_EQ(calls - before, 1000);
}

// At half speed four frames make 0.5 seconds of game time and nine make 1.125, which passes the
// one second.
TEST_F(TimerManagerTest, RoutineTimersCountGameTime) {
  RoutineTimer::Start(timers, 1, [this] { called += "r"; });
  Time::SetScale(0.5);
  Frames(4, 0.25);
  EXPECT_EQ(called, "");
  Frames(5, 0.25);
  EXPECT_EQ(called, "r");
}

// It starts with 5 seconds on it and runs from 10 to 12, giving 7. The second pause at 20 must not
// add the 8 seconds in between. Resumed at 20 and read at 21, it shows 8. A start drops
// everything, the initial 5 included.
TEST(StopwatchTest, StandsStillWhilePaused) {
  struct Stopwatch : SystemHelper::Timer {
    using Timer::Timer;
    float CurrentTime() const override { return now; }
    float now = 10;
  } watch(5);
  watch.resume();
  watch.now = 12;
  EXPECT_EQ(watch.Elaspsed(), 7);
  watch.pause();
  watch.now = 20;
  watch.pause();
  EXPECT_EQ(watch.Elaspsed(), 7);
  watch.resume();
  watch.now = 21;
  EXPECT_EQ(watch.Elaspsed(), 8);
  watch.start();
  EXPECT_EQ(watch.Elaspsed(), 0);
}
