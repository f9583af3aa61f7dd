/*
 * Checks how tweens move a target over time: easing, delays, clocks, control through the target,
 * and how they end. A test starts a tween, steps the time with Frame or Frames and compares the
 * target with a value worked out by hand. Most tweens are linear, which makes those values plain
 * shares of the way. The last test does the same with a tween that is authored as a component in
 * XML.
 */
#include "engine/tween/TweenAnimation.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasTest.h"
#include "engine/ui/graphics/Text.h"

namespace engine {
namespace {

class TweenTest : public CanvasTest {
 protected:
  float X() const { return mover->LocalPosition().x; }
  // Takes one second at an even speed, so a frame of 0.25 covers a quarter of the way: 2 for a
  // move from 0 to 8.
  Tween& MoveTo(float x) { return Tweens::LocalMove(*mover, {x, 0, 0}, 1).SetEase(Ease::Linear); }

  Ref<Transform> mover = &SceneObject::Create("mover").GetTransform();
};

TEST_F(TweenTest, EasesFollowTheStandardEquations) {
  // Pairs of an Ease value and the share of the way done after a quarter of the time. The unknown
  // value 99 gives the same as 0.
  const std::pair<int, float> atAQuarter[] = {{0, 0.4375f},  {1, 0.25f},     {2, 0.0761f},   {3, 0.3827f},
                                              {4, 0.1464f},  {8, 0.0156f},   {12, 0.6836f},  {16, 0.0156f},
                                              {17, 0.0055f}, {21, 0.6614f},  {23, -0.0055f}, {24, 0.9116f},
                                              {25, 0.0120f}, {26, -0.0641f}, {28, -0.0997f}, {29, 0.0273f},
                                              {30, 0.4727f}, {31, 0.1172f},  {32, 0.75f},    {99, 0.4375f}};
  for (auto [ease, share] : atAQuarter) EXPECT_NEAR(Eased(Ease(ease), 0.25f), share, 1e-4) << ease;
}

TEST_F(TweenTest, TakesItsStartAfterTheDelayAndEndsExactly) {
  int completions = 0;
  Ref<Tween> tween = &MoveTo(0.7f).SetDelay(0.5f).OnComplete([&] { completions += X() == 0.7f; });
  Frame(0.25);
  // Moved during the delay, which ends at 0.5. At 1.0 the tween is halfway from -0.7 to 0.7, which
  // is 0; had it taken its start at once, it would be at 0.35.
  mover->SetLocalPosition({-0.7f, 0, 0});
  Frames(3, 0.25);
  EXPECT_EQ(X(), 0);
  // Two of these frames finish the tween and three are to spare, so a second completion would be
  // counted. The comparison in the callback is exact because the end value itself must be set.
  Frames(5, 0.25);
  EXPECT_EQ(completions, 1);
  EXPECT_FALSE(tween);
}

TEST_F(TweenTest, IsControlledThroughItsTarget) {
  bool completed = false;
  MoveTo(8).OnComplete([&] { completed = true; });
  // A control is applied, then a frame of 0.25 runs. Restart goes on from the beginning and so
  // reaches 2, while Rewind stays at 0 until Play. After Kill the target keeps its place.
  const std::pair<void (*)(Object&), float> steps[] = {{Tweens::Play, 2},
                                                       {Tweens::Pause, 2},
                                                       {Tweens::Play, 4},
                                                       {Tweens::Restart, 2},
                                                       {Tweens::Rewind, 0},
                                                       {Tweens::Play, 2},
                                                       {[](Object& target) { Tweens::Kill(target); }, 2}};
  for (auto [control, x] : steps) {
    control(*mover);
    Frame(0.25);
    EXPECT_EQ(X(), x);
  }
  Frames(8, 0.25);
  EXPECT_FALSE(completed);
}

TEST_F(TweenTest, RunsOnTheClockThatItIsGiven) {
  Time::SetScale(0);
  MoveTo(8);
  // The scaled clock stands still, but this tween runs on: a quarter of the way from 1 to 3 is
  // 1.5.
  Tweens::Scale(*mover, Vector3(3), 1).SetEase(Ease::Linear).SetClock(Tween::Clock::Real);
  Frame(0.25);
  EXPECT_EQ(X(), 0);
  EXPECT_EQ(mover->LocalScale().x, 1.5f);
  Time::SetScale(1);
  Tweens::Kill(*mover);
  MoveTo(1).SetClock(Tween::Clock::Physics);
  // Two and a half steps of time hold two whole physics steps, and the tween advances by those
  // alone.
  Frame(Time::PhysicsStep() * 2.5);
  EXPECT_FLOAT_EQ(X(), float(2 * Time::PhysicsStep()));
}

TEST_F(TweenTest, EndsWithItsTargetOrAnErrorAndMayStartTheNext) {
  Tweens::Number(*mover, 0, 1, 1, [](float) { throw Error("bad step"); });
  // The first move arrives in the fourth frame and starts the second, whose first quarter leads
  // from 4 to 3 in the fifth. Once the target is destroyed, the second move must not complete.
  MoveTo(4).OnComplete([&] { MoveTo(0).OnComplete([] { FAIL(); }); });
  Frames(5, 0.25);
  EXPECT_EQ(X(), 3);
  // One entry for five frames shows that the tween ended with its first error.
  EXPECT_EQ(mLog.size(), 1);
  mover->GetSceneObject().DestroyNow();
  Frames(8, 0.25);
}

TEST_F(TweenTest, RotatesInEachMode) {
  // Halfway from 20 to 300: the short way is -80 and passes -20, which reads as 340; the full way
  // is 280 and passes 160; adding 300 passes 20 + 150.
  for (auto [mode, halfWay] :
       {std::pair(RotateMode::Shortest, 340.0f), {RotateMode::Beyond360, 160}, {RotateMode::LocalAdd, 170}}) {
    mover->SetLocalAngles({0, 0, 20});
    Tweens::LocalRotate(*mover, {0, 0, 300}, 0.5f, mode).SetEase(Ease::Linear);
    Frame(0.25);
    EXPECT_NEAR(mover->LocalAngles().z, halfWay, 0.01);
    Tweens::Kill(*mover);
  }
}

TEST_F(TweenTest, APathIsFollowedAtAnEvenSpeedAndAShakeComesHome) {
  Tweens::Path(*mover, {{0, 0, 0}, {1, 0, 0}, {1, 0, 7}}, 1,
               {.curved = false, .orientation = PathOptions::Orientation::AlongPath})
      .SetEase(Ease::Linear);
  // The path is 1 + 7 long. Half the time covers 4 of it, the whole first leg and 3 of the second,
  // although the legs differ in length.
  Frames(2, 0.25);
  EXPECT_CLOSE(mover->Position(), Vector3(1, 0, 3));
  EXPECT_CLOSE(mover->Forward(), kForward);
  Frames(2, 0.25);
  Tweens::Shake(*mover, 1, {2, 2, 0});
  Frame(0.125);
  EXPECT_NE(mover->Position(), Vector3(1, 0, 7));
  Frames(4, 0.25);
  EXPECT_EQ(mover->Position(), Vector3(1, 0, 7));
}

TEST_F(TweenTest, TheTypewriterNeverShowsHalfATagOrCharacter) {
  Text& text = SceneObject::Create("text").Add<Text>();
  Tweens::Write(text, "忍<b>者</b>go", 1).SetEase(Ease::Linear);
  // Four characters are visible, so a quarter of the time shows one more. Tags take no time and
  // appear whole with the character before them.
  for (const char* shown : {"忍<b>", "忍<b>者</b>", "忍<b>者</b>g", "忍<b>者</b>go"}) {
    Frame(0.25);
    EXPECT_EQ(text.Content(), shown);
  }
}

TEST_F(TweenTest, AnAuthoredTweenLoopsStaysAndTakesANewEnd) {
  Show(
      "<Object name='a'><RectTransform/><TweenAnimation kind='Size' endValue='40 0 0' relative='true' "
      "duration='0.5'"
      " ease='Linear' loops='2' looping='Yoyo'/></Object>");
  auto widths = [&](int frames) {
    std::vector<float> seen;
    while (frames-- > 0) Frame(0.25), seen.push_back(At("a").Size().x);
    return seen;
  };
  // The width starts at 100 and a run of 0.5 takes two frames: up to 140, back to 100, then it
  // stays.
  EXPECT_EQ(widths(5), (std::vector<float>{120, 140, 120, 100, 100}));
  Tweens::Restart(At("a"));
  EXPECT_EQ(widths(1), std::vector<float>{120});
  // The new end counts from the width at this moment, so the tween runs from 120 to 20 and passes
  // 70.
  At<TweenAnimation>("a").ChangeEndValue({-100, 0, 0});
  EXPECT_EQ(widths(2), (std::vector<float>{70, 20}));
}

}  // namespace
}  // namespace engine
