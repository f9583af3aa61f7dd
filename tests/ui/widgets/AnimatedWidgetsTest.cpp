/*
 * Lets moving widgets run for a counted number of frames and compares where they are and how often
 * they called back. A frame lasts 1/32 of a second, so 8 frames are 0.25 seconds and the expected
 * values can be worked out from the durations. Changing a duration or a frame count means working
 * out both the position and the number of callbacks again.
 */
#include "app/events/ClientEventManager.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "ui/PanelTest.h"
#include "ui/widgets/animations/PanelShowTween.h"
#include "ui/widgets/animations/ShowNumberAnimation.h"
#include "ui/widgets/gauges/UGUIImageCD.h"
#include "ui/widgets/gauges/UGUIImageProg.h"
#include "ui/widgets/gauges/UGUIImageSlider.h"
#include "ui/widgets/tweens/TweenManager.h"
#include "ui/widgets/tweens/UGUIAnchoredPositionMove.h"
#include "ui/widgets/tweens/UGUITweenPosition.h"
#include "ui/widgets/tweens/UGUITweenTop.h"

namespace game {

namespace {

class AnimatedWidgetsTest : public PanelTest {};

TEST_F(AnimatedWidgetsTest, TweensGoThereAndBackAndAKilledMoveGoesOn) {
  Show(
      R"(<Object name='Arrow' look='Box'><UGUITweenPosition looptype='PingPong' from='-40 0 0' to='80 0 0' duration='0.25'/></Object>
          <Object name='Once' look='Box'><UGUITweenPosition to='50 0 0' duration='0.25'/></Object>
          <Object name='Drawer' look='Group'><UGUITweenTop looptype='Loop' to='200' duration='0.25' PlayAwake='false'/></Object>)");
  RectTransform &arrow = At<RectTransform>("Arrow"), &drawer = At<RectTransform>("Drawer");
  At<UGUITweenPosition>("Arrow").mCompleteCallback = [&] {
    Note(fmt::format("{}", arrow.LocalPosition().x));
  };
  TweenManager::Instance->DoKill(At<RectTransform>("Once"));
  // A run takes 8 frames, so 28 hold three whole runs, ending at 80, -40 and 80, and half of a
  // fourth. Once reaches its end although DoKill was called for it.
  Frames(28);
  EXPECT_EQ(Notes(), "80, -40, 80");
  EXPECT_EQ(At<Transform>("Once").LocalPosition().x, 50);

  // Without this the arrow's notes would mix with the drawer's.
  At("Arrow").Destroy();
  At<UGUITweenTop>("Drawer").Play([&] { Note(fmt::format("{}", drawer.OffsetMax().y)); });
  Frames(20);
  EXPECT_EQ(Notes(), "-200, -200");
}

TEST_F(AnimatedWidgetsTest, ALoopThatIsRestartedWithTheScreenRunsOnce) {
  Show(R"(<Object name='From' look='Box' at='-100 0'/><Object name='To' look='Box' at='100 0'/>
          <Object name='Hand' look='Box'><UGUIAnchoredPositionMove start='/From' end='/To' looptype='Loop' duration='0.5'/></Object>)");
  At<UGUIAnchoredPositionMove>("Hand").mCompleteCallback = [&] { Note("pass"); };
  Frames(8);
  ClientEventManager::Instance->DispatchEvent("UniqueRestoreScreen");
  // The event starts the move again from -100, so 8 of its 16 frames lead to 0. If the first loop
  // still ran beside it, it would end a pass here and 'pass' would be noted twice.
  Frames(8);
  EXPECT_EQ(At<Transform>("Hand").LocalPosition().x, 0);
  Frames(12);
  EXPECT_EQ(Notes(), "pass");
}

TEST_F(AnimatedWidgetsTest, APanelSlidesInStaysAndHides) {
  Show("<Object name='Banner' look='Box'><PanelShowTween bDelay='true' hideDelay='2'/></Object>");
  auto state = [&] {
    return std::pair(At<CanvasGroup>("Banner").Alpha(), At<RectTransform>("Banner").AnchoredPosition().y);
  };
  At<PanelShowTween>("Banner").ResetPanel();
  At<PanelShowTween>("Banner").Play();
  Frames(8);
  // Halfway through sliding in, the opacity is 0.5 but the position just a quarter of 61, so the
  // two do not follow the same curve.
  EXPECT_EQ(state(), std::pair(0.5f, 15.25f));
  Frames(80);
  EXPECT_EQ(state(), std::pair(1.0f, 61.0f));
  Frames(12);
  EXPECT_EQ(state(), std::pair(0.0f, 0.0f));
}

TEST_F(AnimatedWidgetsTest, ANumberRollsInFromItsLastDigit) {
  Text& label = SceneObject::Create("Power").Add<Text>();
  ShowNumberAnimation roll;
  roll.onShowComplete = [&] { Note("done"); };
  std::string shown;
  // Nothing else calls Update() on this local object, so the loop does it once a frame. A digit
  // goes through all ten figures before it may stop: the 2 is reached on the second round, and
  // then the 1 before it, while the 2 stands still.
  for (roll.SetNumber(label, 12); roll.IsPlaying(); shown += label.Content() + " ") {
    Frames(1);
    roll.Update();
  }
  EXPECT_EQ(shown, "0 1 2 3 4 5 6 7 8 9 0 1 2 02 12 22 32 42 52 62 72 82 92 02 12 12 ");
  EXPECT_EQ(Notes(), "done");
}

TEST_F(AnimatedWidgetsTest, GaugesRunToTheirEndAndCallBackOnce) {
  Show(
      "<Object name='Skill' look='Picture'><UGUIImageCD/></Object><Object name='Exp' look='Bar' size='100 "
      "10'/>");
  // One second of two is left; after 0.25 seconds that is 0.75 / 2 = 0.375. The bar covers its
  // whole width in a second: from 80 it gains 25, passes the end at 100 and stands at 5.
  At<UGUIImageCD>("Skill").SetCD(
      1, 2, false, [&] { Note("ready"); }, true);
  At<UGUIImageSlider>("Exp/Fill").SetSliderByAnimator(3, 4, 0.8f, 0.3f, 1000, [&] { Note("level"); });
  Frames(8);
  EXPECT_EQ(At<Image>("Skill").FillAmount(), 0.375f);
  EXPECT_NEAR(At<RectTransform>("Exp/Fill").Size().x, 5, 0.01);
  Frames(64);
  EXPECT_EQ(Notes(), "level, ready");
  EXPECT_EQ(At<Image>("Skill").FillAmount(), 0);
  EXPECT_FLOAT_EQ(At<RectTransform>("Exp/Fill").Size().x, 30);
}

TEST_F(AnimatedWidgetsTest, ABarGoesToItsValueFromEitherSideAndOnceRoundForALevel) {
  Show("<Object name='Exp' look='Bar' size='100 10'/>");
  UGUIImageSlider& bar = At<UGUIImageSlider>("Exp/Fill");
  auto noteWidth = [&] { Note(fmt::format("{}", At<RectTransform>("Exp/Fill").Size().x)); };
  // The last pair has no way to go, and its callback must come all the same.
  for (auto [from, to] : {std::pair(0, 50), std::pair(50, 20), std::pair(20, 20)}) {
    bar.SetSliderAnimatorWidth(float(from), float(to), 100, 0.5f, nullptr, noteWidth);
    Frames(20);
  }
  EXPECT_EQ(Notes(), "50, 20, 20");
  // The way is 75 to the end and 50 beyond, 1.25 seconds or 40 frames. After 16 frames the bar is
  // at 25 + 50 = 75, and the callback comes within the 26 that follow.
  bar.SetSliderByAnimator(3, 4, 0.25f, 0.5f, 1000, noteWidth);
  Frames(16);
  EXPECT_NEAR(At<RectTransform>("Exp/Fill").Size().x, 75, 5);
  EXPECT_EQ(Notes(), "");
  Frames(26);
  EXPECT_EQ(Notes(), "50");
}

TEST_F(AnimatedWidgetsTest, AProgressThatBeginsOnAHiddenPageFillsItsBar) {
  Show(R"(<Object name='Page' look='Group' active='false'>
            <Object name='Bar' look='Picture' size='200 10'><UGUIImageProg/></Object></Object>)");
  // The page has not been active yet, so SetCD must work before the widget has had its first
  // frame.
  At<UGUIImageProg>("Page/Bar").SetCD(0, 1, {});
  At("Page").SetActive(true);
  Frames(16);
  EXPECT_NEAR(At<RectTransform>("Page/Bar").Size().x, 100, 10);
}

TEST_F(AnimatedWidgetsTest, ALoopThatWasHiddenWithItsParentRunsOnceAfterwards) {
  Show(R"(<Object name='Page' look='Group'>
            <Object name='Glow' look='Picture' color='#000'><UGUITweenColor from='#000' to='#fff' looptype='Loop' duration='1'/></Object>
            <Object name='Spinner' look='Spinner'/></Object>)");
  Frames(16);
  At("Page").SetActive(false);
  Frames(8);
  At("Page").SetActive(true);
  auto turned = [&] { return At<Transform>("Page/Spinner").LocalAngles().z; };
  const float before = turned();
  float darker = 0, last = At<Image>("Page/Glow").GetColor().r;
  for (int i = 0; i < 16; ++i, Frame()) {
    const float now = At<Image>("Page/Glow").GetColor().r;
    // Keeps the greatest drop in brightness between two frames. A single rising run has none; a
    // second loop writing to the same colour would make it jump back.
    darker = std::max(darker, last - now);
    last = now;
  }
  EXPECT_EQ(darker, 0);
  // Half a turn is due in 16 frames. The remainder brings the difference into -180 to 180, so
  // passing 360 degrees does no harm, while a spinner at double speed would be off by 180.
  EXPECT_NEAR(std::remainder(before - turned() - 180, 360), 0, 25);
}

}  // namespace

}  // namespace game
