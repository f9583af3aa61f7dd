/*
 * Drives an animator through a small controller written as XML and compares the order of enters,
 * exits and clip events with the text in the diary. The fixture sets up a model whose diary
 * receives the notes; the tests set parameters or call Play, let time pass and then read state,
 * pose and notes. The frame counts fit a step of 1/32 second, so four frames are 0.125 s. The last
 * two tests need no model: they check the errors of the parser and the blending of curves and
 * gradients.
 */
#include <gmock/gmock.h>

#include "AllocationCount.h"
#include "EngineTest.h"
#include "engine/animation/AnimatorDiary.h"
#include "engine/core/math/Curve.h"
#include "engine/core/math/Gradient.h"

namespace engine {
namespace {

// The tests rely on details of this text. Strike lists its later event first, so calls must be
// ordered by time and not by place. Fall has two events at the same moment, the first of which
// leaves the state. Each NotingBehaviour bears the name of its state, so that the notes read as a
// list of states; Recover, Fall and Odd have none and leave no enter or exit notes.
constexpr const char* kFighter = R"(<AnimatorController>
  <Parameters bool="Run" int="Attack" float="SpeedRatio=1"/>
  <Layer name="Base">
    <State name="Idle" loop="true">
      <NotingBehaviour name="Idle"/>
      <To state="Run" when="Run" duration="0.25"/>
    </State>
    <State name="Run" length="0.5" loop="true" speedParameter="SpeedRatio">
      <NotingBehaviour name="Run"/>
      <Event time="0" call="Step"/> <Event time="0.25" call="Step"/>
      <Track path="Hip/Head" position="0 0 2 0, 0.5 0 2 0"/>
      <To state="Idle" when="!Run"/>
    </State>
    <State name="Strike" length="0.5">
      <NotingBehaviour name="Strike"/>
      <Event time="0.5" call="Mark" text="end"/> <Event time="0.25" call="Mark" text="hit"/>
      <To state="Recover" exitTime="1"/>
    </State>
    <State name="Recover" length="0.25">
      <Event time="0.125" call="Mark" text="breath"/>
      <To state="Idle" exitTime="1"/>
    </State>
    <State name="Fall">
      <Event time="0.25" call="Jump" text="Strike"/> <Event time="0.25" call="Mark" text="thud"/>
      <Event time="0.5" call="Mark" text="never"/>
    </State>
    <State name="Odd"><Event call="Nobody"/><Event call="Mark" int="1"/><Event call="Mark" text="after"/></State>
    <To state="Strike" when="Attack=1; !Run"/>
  </Layer>
  <Layer name="Arms">
    <State name="Empty"/>
    <State name="Aim"><Track path="Hip/Head" position="0 0 0 0, 1 8 0 0"/></State>
  </Layer>
</AnimatorController>)";

class AnimatorTest : public EngineTest {
 protected:
  AnimatorTest() {
    // At rest the head is at height 1, while the track of Run holds it at 2, so a pose tells how
    // far a blend has gone.
    head.SetLocalPosition({0, 1, 0});
    animator.SetController(AnimatorController::Parse(kFighter, "fighter").Get());
  }
  // Empties the diary too, so that the next check sees only what was noted since.
  std::string Notes() { return std::exchange(diary.notes, ""); }
  // Looks at the current state alone; during a transition the state being entered is found by
  // NextState. The name may carry its layer, as in "Base.Idle".
  bool IsIn(std::string_view state, int layer = 0) const {
    return animator.CurrentState(layer).IsName(state);
  }

  // Members are initialised in the order of declaration, so the model must come before the three
  // that are built on it. The names Hip and Head form the path "Hip/Head" of the tracks.
  SceneObject& model = SceneObject::Create("model");
  Transform& head =
      SceneObject::Create("Head", &SceneObject::Create("Hip", &model.GetTransform()).GetTransform())
          .GetTransform();
  Animator& animator = model.Add<Animator>();
  AnimatorDiary& diary = model.Add<AnimatorDiary>();
};

TEST_F(AnimatorTest, TheOldStateStaysCurrentUntilATransitionEnds) {
  animator.SetBool("Run", true);
  Frames(4);
  EXPECT_TRUE(IsIn("Base.Idle") && animator.IsInTransition(0) && animator.NextState(0).IsName("Run"));
  EXPECT_EQ(Notes(), "+Idle +Run");
  // Four frames are half of the transition's 0.25 s, so the head is halfway between 1 and 2.
  EXPECT_FLOAT_EQ(head.LocalPosition().y, 1.5f);
  Frames(4);
  EXPECT_TRUE(IsIn("Run") && !animator.IsInTransition(0));
  // Run has played since the transition began: 0.25 s of its 0.5 s.
  EXPECT_FLOAT_EQ(animator.CurrentState(0).normalizedTime, 0.5f);

  animator.SetBool("Run", false);
  Frame();
  // The first exit stems from the end of the transition above. The way back has no duration, so
  // Run is left and Idle entered within this one frame.
  EXPECT_EQ(Notes(), "-Idle -Run +Idle'");
  // Idle has no track for the head, which returns to its rest position.
  EXPECT_EQ(head.LocalPosition(), Vector3(0, 1, 0));
}

TEST_F(AnimatorTest, ALongFrameGoesThroughAllThatShortOnesDo) {
  for (int frames : {1, 32}) {
    // Switching the model off and on starts it afresh. Otherwise the second round would note an
    // exit first and add apostrophes to the names.
    model.SetActive(false);
    model.SetActive(true);
    animator.Play("Strike");
    for (int i = 0; i < frames; ++i) animator.Update(1.f / float(frames));
    EXPECT_EQ(Notes(), "+Strike hit end -Strike breath +Idle");
    // One second less 0.5 in Strike and 0.25 in Recover leaves 0.25 for Idle.
    EXPECT_FLOAT_EQ(animator.CurrentState(0).normalizedTime, 0.25f);
  }
  animator.SetBool("Run", true);
  animator.SetFloat("SpeedRatio", 4);
  animator.speed = 0.5f;
  animator.Update(1.1f);
  // 1.1 s at half speed and ratio 4 are 2.2 s of the clip. Its events, at 0 and 0.25 of each 0.5 s
  // loop, fall on 0, 0.25 and so on up to 2, which makes nine.
  EXPECT_EQ(diary.steps, 9);
}

TEST_F(AnimatorTest, APlayWaitsForTheNextUpdateAndRestartsOnlyWithATime) {
  animator.SetInteger("Attack", 1);
  Frames(4);
  // Strike is playing already, and without a time this Play leaves it at its place. The unknown
  // name changes nothing either.
  animator.Play("Strike");
  animator.Play("Unknown");
  animator.Play("Aim", Animator::kAnyLayer, 0.5f);
  EXPECT_TRUE(IsIn("Empty", 1));
  NotingBehaviour::updates = 0;
  animator.Update(0);
  // An update of no time carries out the waiting plays but doesn't call OnStateUpdate.
  EXPECT_EQ(NotingBehaviour::updates, 0);
  EXPECT_FLOAT_EQ(animator.CurrentState(0).normalizedTime, 0.25f);
  // Aim runs from 0 to 8 within a second and was started at half. Its layer comes after Base and
  // decides where the head is.
  EXPECT_EQ(head.LocalPosition(), Vector3(4, 0, 0));
  EXPECT_EQ(Notes(), "+Idle -Idle +Strike");

  animator.Play("Strike", 0, 0);
  animator.Update(0);
  EXPECT_EQ(animator.CurrentState(0).normalizedTime, 0);
  EXPECT_EQ(Notes(), "-Strike +Strike'");
}

TEST_F(AnimatorTest, AnEventMayPlayAnotherState) {
  animator.Play("Fall");
  animator.Update(0.625f);
  // The jump comes at 0.25, but the other event of that moment is still called before the switch,
  // even though Jump itself calls Update. The remaining 0.375 s reach the hit of Strike at 0.25
  // and not its end at 0.5.
  EXPECT_EQ(Notes(), "thud +Strike hit");
}

TEST_F(AnimatorTest, AnyCallMayReplaceTheControllerOrEndTheModel) {
  Own<AnimatorController> other = AnimatorController::Parse(kFighter, "other");
  // Swaps the controller in the middle of Update, while an event of the old one is being called.
  diary.then = [&](const std::string& note) {
    if (note != "hit") return;
    animator.SetController(other.Get());
    animator.Play("Run");
  };
  animator.SetInteger("Attack", 1);
  animator.Play("Strike");
  animator.Update(2);
  // The new controller starts with its own parameters: Run is false there, so the state Run is
  // left for Idle at once, and Attack is back at 0.
  EXPECT_EQ(Notes(), "+Strike hit -Strike +Run -Run +Idle");
  EXPECT_EQ(animator.GetInteger("Attack"), 0);

  // The next note destroys the model during the call that made it. The fixture's references are
  // dead after that, so only the log can be checked.
  diary.then = [&](const std::string&) { model.DestroyNow(); };
  animator.Play("Strike");
  Frame();
  EXPECT_THAT(mLog, testing::IsEmpty());
}

TEST_F(AnimatorTest, AFaultyEventIsLoggedAndTheNextIsCalled) {
  animator.Play("Odd");
  Frame();
  EXPECT_TRUE(Logged("clip event Nobody on 'model': no component takes it"));
  // Mark takes a text but is given a number; the event after it must still be called.
  EXPECT_TRUE(Logged("clip event Mark on 'model'"));
  EXPECT_EQ(Notes(), "after");
}

TEST_F(AnimatorTest, AFrameOf300AllocatesNothing) {
  for (int i = 0; i < 300; ++i) SceneObject::Copy(model).Get<Animator>()->SetBool("Run", true);
  // Ten frames outlast the eight of the transition to Run, so that the count begins with one
  // noting state per animator. The original stays in Idle and makes the 301st.
  Frames(10);
  NotingBehaviour::updates = 0;
  AllocationCount allocations;
  Frames(20);
  EXPECT_EQ(allocations.Since(), 0u);
  EXPECT_EQ(NotingBehaviour::updates, 20 * 301);
}

TEST(AnimatorControllerTest, AFaultNamesTheFileAndTheState) {
  const std::pair<const char*, const char*> faults[] = {
      {R"(<To state="Gone" exitTime="1"/>)", "there is no 'Gone'"},
      {R"(<To state="A" when="Speed>1"/>)", "needs the parameter 'Speed'"},
      {R"(<Event time="2" call="Late"/>)", "a time within its clip"},
      {R"(<Track position="1 0 0 0, 0 0 0 0"/>)", "out of order"},
      {R"(<Animator/>)", "is no state behaviour"},
      {R"(<NotingBehaviour size="1"/>)", "has no field 'size'"}};
  for (auto [part, complaint] : faults) {
    std::string text = fmt::format(
        R"(<AnimatorController><Layer><State name="A">{}</State></Layer></AnimatorController>)", part);
    EXPECT_THAT([&] { AnimatorController::Parse(text, "hero"); },
                testing::ThrowsMessage<Error>(testing::AllOf(testing::StartsWith("hero: "),
                                                             testing::HasSubstr(complaint),
                                                             testing::EndsWith("in the state 'A'"))));
  }
}

TEST(KeysTest, CurvesAndGradientsBlendBetweenTheirKeysAndHoldBeyond) {
  Curve straight = ParseText<Curve>("0 0, 2 4, 3 1"), eased = ParseText<Curve>("0 0 0 0, 1 1 0 0");
  for (auto [time, value] : {std::pair(-1.f, 0.f), {0.5f, 1}, {2, 4}, {2.5f, 2.5f}, {9, 1}})
    EXPECT_FLOAT_EQ(straight.Evaluate(time), value);
  // With flat tangents the curve is 3t² - 2t³: at 0.25 that is 0.1875 - 0.03125.
  EXPECT_FLOAT_EQ(eased.Evaluate(0.25f), 0.15625f);
  // Halfway between opaque red at 0.5 and transparent blue at 1; alpha blends like the colours.
  EXPECT_EQ(ParseText<Gradient>("0.5 1 0 0 1, 1 0 0 1 0").Evaluate(0.75f), (Color{0.5f, 0, 0.5f, 0.5f}));
}

}  // namespace
}  // namespace engine
