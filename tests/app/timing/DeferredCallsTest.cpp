/*
 * Tests the small helpers that run something later: AsyncOperator works off a queue by frames,
 * DelayCall repeats a call after a pause, and Delay and DelayInactive show or hide their object.
 * AsyncOperator is driven by the update of NoneDisplayUpdaterManager and DelayCall by hand, while
 * the other two run with the engine's frames. They differ in the clock they follow, so some tests
 * change the time scale.
 */
#include "EngineTest.h"
#include "app/timing/AsyncOperator.h"
#include "app/timing/Delay.h"
#include "app/timing/DelayCall.h"
#include "app/timing/DelayInactive.h"
#include "app/timing/NoneDisplayUpdaterManager.h"
#include "engine/scene/SceneObject.h"

using namespace game;

class AsyncOperatorTest : public EngineTest {
 protected:
  AsyncOperatorTest() { SceneObject::Create("Launch").Add<NoneDisplayUpdaterManager>(); }

  // Ticks the pump and notes behind each tick what it has called.
  std::string Ticks(int count) {
    called.clear();
    while (count-- > 0) {
      NoneDisplayUpdaterManager::Instance->OnUpdate();
      called += '.';
    }
    return called;
  }
  // Queues one call per character; each adds its character to `called`.
  void Push(AsyncOperator& ao, const char* names) {
    for (; *names; ++names)
      ao.Push([this](const Value& name) { called += name.AsText(); }, std::string(1, *names));
  }

  std::string called;
};

// A dot ends each tick. With a wait of 1 the calls come in ticks 2, 4 and 6. With a wait of 2 they
// come in ticks 3 and 6, and the third is due in tick 9, so only that operator is still running
// after eight.
TEST_F(AsyncOperatorTest, RunsOneCallEveryFewFramesAndUnhooksItself) {
  struct {
    int waitFrame;
    const char* ticks;
  } cases[] = {{0, "a.b.c......"}, {1, ".a..b..c..."}, {2, "..a...b..."}};
  for (auto& [waitFrame, ticks] : cases) {
    Own<AsyncOperator> ao = Make<AsyncOperator>();
    Push(*ao, "abc");
    ao->SetWaitFrame(waitFrame);
    ao->Play();
    ao->Play();  // changes nothing
    EXPECT_EQ(Ticks(8), ticks);
    EXPECT_EQ(ao->Running(), waitFrame == 2);
    ao->Stop(true);
  }
  // Taking the manager's own Test handler out must leave nothing, which shows that finished and
  // stopped operators have unhooked themselves.
  EXPECT_FALSE(NoneDisplayUpdaterManager::Instance->onExcute -
               NoneDisplayUpdaterManager::ExcuteUpdate(NoneDisplayUpdaterManager::Instance.Get(),
                                                       &NoneDisplayUpdaterManager::Test));
}

TEST_F(AsyncOperatorTest, LivesAsLongAsItRunsAndIsReusedOnceReleased) {
  Ref<AsyncOperator> used;
  {
    // The only Own here ends with the block. From then on the running operator is kept alive by
    // its hook in the manager until its first call releases it.
    Own<AsyncOperator> ao = AsyncOperator::Retrieve();
    used = ao;
    ao->Push([&](const Value&) { used->Release(); }, {});
    Push(*ao, "x");
    ao->SetWaitFrame(0);
    ao->Play();
  }
  EXPECT_EQ(Ticks(3), "...");  // the release has dropped x
  ASSERT_TRUE(used);
  EXPECT_TRUE(AsyncOperator::Contains(Own<AsyncOperator>(used.Get())));
  // A second release must not put it into the pool twice. If it did, the pool would still hold it
  // after the Retrieve below, and `used` would stay valid.
  used->Release();
  EXPECT_EQ(AsyncOperator::Retrieve(), Own<AsyncOperator>(used.Get()));
  EXPECT_FALSE(used);  // it was there once, and nobody kept it
}

TEST_F(AsyncOperatorTest, DropsCallsFromTheFront) {
  Own<AsyncOperator> ao = Make<AsyncOperator>();
  ao->SetWaitFrame(0);
  Push(*ao, "abcd");
  ao->Pop(2);
  ao->Play();
  EXPECT_EQ(Ticks(1), "c.");
  // Only d is left, so asking for more than there are just empties the queue.
  ao->Pop(5);
  EXPECT_EQ(Ticks(1), ".");
}

// The calls add 1 and 100, so a sum tells who has run: 101 means both. At half speed 15 quarters
// of a second make 1.875 seconds of game time, and the sixteenth completes the two that `repeated`
// waits.
TEST_F(EngineTest, DelayCallCountsFromItsLastCall) {
  int calls = 0;
  auto call = [&](const ValueList& args) { calls += int(args.at(0).AsInt()); };
  // Time that passes before the calls exist must not count towards their delays.
  Frames(10, 0.25);
  DelayCall once(call, 1, true, true, {1});
  DelayCall repeated(call, 2, false, false, {100});
  Time::SetScale(0.5);
  auto tick = [&](int quarters) {
    Frames(quarters, 0.25);
    once.OnUpdate();
    repeated.OnUpdate();
    return std::exchange(calls, 0);
  };
  EXPECT_EQ(tick(0), 0);
  once.Play();
  repeated.Play();
  EXPECT_EQ(tick(0), 101);
  EXPECT_EQ(tick(15), 0);  // not yet two seconds of game time
  EXPECT_EQ(tick(1), 100);
  repeated.Destroy();
  EXPECT_EQ(tick(16), 0);
}

TEST_F(EngineTest, DelayShowsItsObjectLater) {
  SceneObject& object = SceneObject::Create("effect");
  object.Add<Delay>();
  // The second round shows that switching the object on again hides it and starts the one-second
  // delay anew.
  for (int round = 0; round < 2; ++round) {
    EXPECT_FALSE(object.IsActive());
    Frames(3, 0.25);
    EXPECT_FALSE(object.IsActive());
    Frame(0.25);
    EXPECT_TRUE(object.IsActive());
    Frames(8, 0.25);
    EXPECT_TRUE(object.IsActive());
    object.SetActive(false);
    object.SetActive(true);
  }
}

TEST_F(EngineTest, DelayInactiveHidesItsObjectAfterRealTime) {
  SceneObject& object = SceneObject::Create("notice");
  object.Add<DelayInactive>().delayTime = 1;
  // Game time stands still at scale 0, so only real time can use up the delay.
  Time::SetScale(0);
  object.SetActive(false);
  object.SetActive(true);
  Frame(0.75);
  EXPECT_TRUE(object.IsActive());
  Frame(0.25);
  EXPECT_FALSE(object.IsActive());
}
