/*
 * Checks the controls by feeding them touches, keys and wheel turns and then reading their values,
 * events and the rectangles they drive. A test builds its controls from XML with Show, sets
 * callbacks that count or collect what is reported, and then acts on them. Some helpers, such as
 * Tap and TypeText, stand for whole gestures, while others, such as Pointer::Press and
 * Pointer::Move, leave it to the test to run the frames between. In the XML a path that begins
 * with "/" starts at the canvas.
 */
#include <gmock/gmock.h>

#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/CanvasTest.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"

namespace engine {
namespace {

class ControlsTest : public CanvasTest {
 protected:
  // A view of 200 on a content of 1,000, with a bar beside it.
  ScrollRect& ShowList(const std::string& fields) {
    // The given fields become attributes of the ScrollRect. The content hangs from the top edge of
    // the view and is moved up to scroll.
    Show(
        "<Object name='view'><RectTransform SizeDelta='200 200'/><Image/>"
        "  <ScrollRect content='content' horizontal='false' verticalScrollbar='/bar' " +
        fields +
        "/>"
        "  <Object name='content'><RectTransform AnchorMin='0 1' AnchorMax='1 1' Pivot='0 1' SizeDelta='0 "
        "1000'/></Object>"
        "</Object>"
        "<Object name='bar'><RectTransform AnchoredPosition='200 0' SizeDelta='20 200'/><Image/>"
        "  <Scrollbar direction='BottomToTop' handle='handle'/>"
        "  <Object name='handle'><RectTransform SizeDelta='0 0'/></Object></Object>");
    Frame();
    return At<ScrollRect>("view");
  }
  // 0 at the top and 800 at the end, as the view shows 200 of the 1,000. Pulling beyond the top
  // makes it negative.
  static float Scrolled() { return At("view/content").AnchoredPosition().y; }
};

TEST_F(ControlsTest, AButtonAnswersTapsAndReturnWhileItIsInteractable) {
  // The button has no graphic of its own, so the tap lands on the label and has to find its way up
  // to the button.
  SceneObject& canvas = Show("<Object name='ok'><Button/><Object name='label'><Text/></Object></Object>");
  int clicks = 0;
  At<Button>("ok").onClick = [&] { ++clicks; };
  Tap("ok");
  // Return reaches the button because the tap has selected it.
  PressKey(KeyCode::Return);
  EXPECT_EQ(clicks, 2);
  canvas.Add<CanvasGroup>().interactable = false;
  Tap("ok");
  EXPECT_EQ(clicks, 2);
}

TEST_F(ControlsTest, OneToggleOfAGroupIsOn) {
  Show(
      "<ToggleGroup/><Object name='a'><Image/><Toggle group='/' IsOn='true'/></Object>"
      "<Object name='b'><RectTransform AnchoredPosition='200 0'/><Image/><Toggle group='/' checkMark='mark'/>"
      "<Object name='mark'><Image/></Object></Object>");
  std::string changes;
  // The name is captured as a copy because the loop's variable is gone when the callback runs.
  for (std::string name : {"a", "b"})
    At<Toggle>(name).onValueChanged = [&, name](bool on) { changes += name + (on ? "+" : "-"); };
  EXPECT_FALSE(At<Graphic>("b/mark").Enabled());
  Tap("b");
  // The second tap must report nothing: it would switch off the one toggle that is on, and the
  // group keeps one on.
  Tap("b");
  EXPECT_EQ(changes, "a-b+");
  EXPECT_TRUE(At<Graphic>("b/mark").Enabled());
}

TEST_F(ControlsTest, ASliderFollowsTheFinger) {
  Show(
      "<Object name='s'><RectTransform SizeDelta='200 20'/><Image/><Slider maximum='10' wholeNumbers='true' "
      "fill='fill'/>"
      "<Object name='fill'><RectTransform SizeDelta='0 0'/></Object></Object>");
  // The slider is 200 wide around the middle, so 43 to the right is 143 / 200 of the way. That is
  // 7.15 of 10, rounded to 7, and the fill is then 0.7 * 200 wide.
  Tap(kMiddle + Vector2(43, 0));
  EXPECT_EQ(At<Slider>("s").Value(), 7);
  EXPECT_CLOSE(At("s/fill").Size(), Vector2(140, 20));
  // The finger goes far beyond the left end, where the value is held at the minimum.
  Drag(kMiddle, kMiddle - Vector2(500, 0));
  EXPECT_EQ(At<Slider>("s").Value(), 0);
}

TEST_F(ControlsTest, AScrollViewIsDraggedFlungAndSpringsBack) {
  ScrollRect& view = ShowList("");
  Drag(kMiddle, kMiddle + Vector2(30, 160));
  Frames(10);
  EXPECT_NEAR(Scrolled(), 160, 0.01);

  Press(kMiddle);
  Slide(kMiddle + Vector2(0, 80), 4);
  Release();
  float released = Scrolled();
  Frames(200);
  // The content glides on after the release, and must come to a full stop and not just become
  // slow.
  EXPECT_GT(Scrolled(), released + 50);
  EXPECT_EQ(view.velocity, Vector2(0));

  view.SetVerticalPosition(1);
  Press(kMiddle);
  // At the top there is nothing more to show, so the content follows a pull of 300 by less than
  // 200. After the release it returns to 0.
  Slide(kMiddle - Vector2(0, 300));
  EXPECT_TRUE(Scrolled() < -50 && Scrolled() > -200) << Scrolled();
  Release();
  Frames(60);
  EXPECT_NEAR(Scrolled(), 0, 0.01);
}

TEST_F(ControlsTest, AFlickIsAsFarAsItIsQuickAtAnyFrameRate) {
  ShowList("");
  struct Case {
    int framesASecond, frames;
    double rest = 0;  // before the flick
  };
  // The finger moves at 600 a second in each case, for one to five frames. At 20 frames a second
  // and 5 frames that drags 150, and with the glide of about 300 the list stays clear of its end
  // at 800.
  for (auto [framesASecond, frames, rest] :
       {Case{20, 1}, {20, 2}, {20, 5}, {30, 1}, {30, 2}, {30, 5, 0.5}, {60, 1, 0.5}, {60, 2}, {60, 5}}) {
    At("view/content").SetAnchoredPosition({0, 0});
    Pointer::Press(0, kMiddle);
    // At least one frame passes with the finger down and still. A rest of 0.5 at 30 frames a
    // second makes 16 of them, and that time must not make the flick count as slower.
    Frames(1 + int(rest * framesASecond), 1.0 / framesASecond);
    for (int i = 1; i <= frames; ++i) {
      Pointer::Move(0, kMiddle + Vector2(0, 600.0f * float(i) / float(framesASecond)));
      // The finger leaves in the same frame as its last move, so that move has to be counted
      // before the speed is taken.
      if (i == frames) Pointer::Release(0);
      Frame(1.0 / framesASecond);
    }
    const float dragged = 600.0f * float(frames) / float(framesASecond);
    EXPECT_NEAR(Scrolled(), dragged, 0.1f);
    Frames(5 * framesASecond, 1.0 / framesASecond);
    EXPECT_NEAR(Scrolled(), dragged + 300, 20) << frames << " frames at " << framesASecond;
  }
}

TEST_F(ControlsTest, AFingerThatStopsAGlidingListTapsNothing) {
  ShowList("");
  int taps = 0;
  At("view/content").GetSceneObject().Add<Image>();
  At("view/content").GetSceneObject().Add<Button>().onClick = [&] { ++taps; };
  // A touch on a fast list stops it and does no more, while on a slow one it also counts as a tap.
  // The count is never reset, so it is 0 and then 1.
  for (auto [speed, tapped] : {std::pair(300.0f, 0), {50.0f, 1}}) {
    At<ScrollRect>("view").velocity = {0, speed};
    Frames(2);
    Tap(kMiddle);
    EXPECT_EQ(taps, tapped) << speed;
    const float stopped = Scrolled();
    Frames(10);
    EXPECT_EQ(Scrolled(), stopped);
  }
}

TEST_F(ControlsTest, AScrollViewReportsEveryMoveOnceAndKeepsToItsBar) {
  ScrollRect& view = ShowList("movement='Clamped'");
  std::vector<float> reports;
  view.onValueChanged = [&](Vector2 position) { reports.push_back(position.y); };
  At("view/content").SetAnchoredPosition({0, 200});
  Frames(3);
  At("view/content").SetAnchoredPosition({0, 5000});
  Frames(3);
  Tap("bar");
  // The position is 1 at the top and 0 at the end: 200 of 800 gives 0.75, 5,000 is held to 800,
  // and a tap on the middle of the bar gives 0.5. Each change is reported once although three
  // frames follow.
  EXPECT_EQ(reports, (std::vector<float>{0.75f, 0, 0.5f}));
  // The handle takes the share of the bar that the view shows of the content: 200 * 200 / 1,000.
  EXPECT_CLOSE(At("bar/handle").Size(), Vector2(20, 40));
  Pointer::TurnWheel(-2, kMiddle);
  Frame();
  // The list was at 400 after the tap on the bar, and the two notches of the wheel move it by 30
  // each.
  EXPECT_NEAR(Scrolled(), 460, 0.01);
}

TEST_F(ControlsTest, AnInputFieldTakesWhatIsTypedWhileItIsSelected) {
  Show(
      "<Object name='in'><Image/><InputField label='text' characterLimit='4'/><Object "
      "name='text'><Text/></Object></Object>");
  auto& field = At<InputField>("in");
  std::vector<std::string> ended;
  field.onEndEdit = [&](const std::string& text) { ended.push_back(text); };
  // Returning 0 refuses a character, here those beyond the first 65,536, such as the emoji.
  field.onValidateInput = [](const std::string&, int32_t, int32_t character) {
    return character > 0xFFFF ? 0 : character;
  };
  TypeText("early");
  Tap("in");
  // The emoji is refused and the backspace takes away one character, not one byte. After "b" the
  // limit of 4 is reached, so "c" and "d" are dropped.
  TypeText("a😀中文\b国bcd");
  Tap(Vector2(1, 1));
  TypeText("\blate");
  Tap("in");
  // The line break ends the edit, so "more" goes nowhere.
  TypeText("\b\nmore");
  EXPECT_EQ(ended, (std::vector<std::string>{"a中国b", "a中国"}));
  EXPECT_EQ(At<Text>("in/text").Content(), "a中国");
}

TEST_F(ControlsTest, AnInputFieldShowsTheEndOfALongLine) {
  Show(
      "<Object name='in'><Image/><InputField label='text'/><Object name='text'><RectTransform "
      "SizeDelta='100 30'/><Text/></Object></Object>");
  Tap("in");
  TypeText("Shall we meet at the gate of the Fox Forest tonight?");
  EXPECT_EQ(At<InputField>("in").Content().size(), 52u);
  EXPECT_THAT(At<Text>("in/text").Content(), testing::EndsWith("tonight?"));
  // The field keeps the whole text and shortens just what its label shows, so that the end fits
  // into the width of 100.
  EXPECT_LE(At<Text>("in/text").PreferredWidth(), 100);
}

TEST_F(ControlsTest, AnInputFieldIsEditedWithTheUsualKeys) {
  using enum KeyCode;
  Show(
      "<Object name='in'><Image/><InputField label='text' frame='frame' cursor='text/cursor' "
      "characterLimit='9' contentType='Alphanumeric'/>"
      "<Object name='text'><Text/><Object name='cursor'><Image/></Object></Object>"
      "<Object name='frame'><Image Enabled='false' takesPointer='false'/></Object></Object>");
  auto& field = At<InputField>("in");
  // The third value extends the selection while the cursor moves, and the fourth makes the key a
  // command such as copy.
  const KeyStroke left{LeftArrow}, leftToo{LeftArrow, 0, true}, home{Home}, end{End}, homeToo{Home, 0, true},
      erase{Delete}, back{Backspace}, all{A, 0, false, true}, copy{C, 0, false, true}, cut{X, 0, false, true},
      paste{V, 0, false, true}, x{X, 'x'}, space{Space, ' '};
  // Each case starts with the cursor behind "forest". Left after a selection goes to its left end
  // without a further step, which gives "foresxt". A refused space leaves the selected text in
  // place.
  const struct {
    std::vector<KeyStroke> keys;
    std::string text;
  } cases[] = {
      {{left, left, x}, "forexst"},
      {{home, erase, x}, "xorest"},
      {{home, left, back, end, erase, left, back}, "foret"},
      {{leftToo, leftToo, x}, "forex"},
      {{leftToo, left, x}, "foresxt"},
      {{all, x}, "x"},
      {{all, space}, "forest"},
      {{homeToo, back, x}, "x"},
      {{all, copy, end, paste}, "forestfor"},  // as far as there is room
      {{leftToo, leftToo, cut, home, paste}, "stfore"},
  };
  EXPECT_FALSE(At<Graphic>("in/frame").Enabled());
  for (const auto& [keys, text] : cases) {
    field.SetContent("forest");
    Tap("in");
    // A tap may put the cursor somewhere else, so it is brought to the end first.
    Keyboard::Strike({End});
    for (const KeyStroke& key : keys) Keyboard::Strike(key);
    Frame();
    EXPECT_EQ(field.Content(), text);
  }
  EXPECT_TRUE(At<Graphic>("in/frame").Enabled());
}

TEST_F(ControlsTest, TabGoesToTheNextFieldAndReturnPressesTheFormsButton) {
  Show(
      "<Object name='a'><RectTransform AnchoredPosition='0 200'/><Image/><InputField submit='/ok'/></Object>"
      "<Object name='b'><Image/><InputField submit='/ok'/></Object>"
      "<Object name='ok'><RectTransform AnchoredPosition='0 -200'/><Image/><Button/></Object>"
      "<Object name='cover'><RectTransform SizeDelta='900 900'/><Image Enabled='false'/></Object>");
  int pressed = 0;
  At<Button>("ok").onClick = [&] { ++pressed; };
  At<InputField>("b").SetContent("old");
  Tap("a");
  // The tab selects the second field with its whole content, so "secret" takes the place of "old".
  // The line break then presses the button that the field names in submit.
  TypeText("name\tsecret\n");
  EXPECT_EQ(At<InputField>("a").Content(), "name");
  EXPECT_EQ(At<InputField>("b").Content(), "secret");
  EXPECT_EQ(pressed, 1);
  At<Graphic>("cover").SetEnabled(true);
  TypeText("er\n");
  EXPECT_EQ(At<InputField>("b").Content(), "secret") << "what is covered takes no keys";
  EXPECT_EQ(pressed, 1);
  At("b").SetLocalPosition({0, 0, 9999});
  Frame();
  EXPECT_FALSE(EventSystem::Selected()) << "what was moved away keeps none from others";
}

TEST_F(ControlsTest, ADropdownListsItsOptions) {
  Show(
      "<Object name='d'><Text/><Dropdown options='low;mid;high' caption='.' row='list/row'/>"
      "<Object name='list' active='false'><Object name='row' active='false'>"
      "<RectTransform AnchoredPosition='0 -80' SizeDelta='100 30'/><Text/></Object></Object></Object>");
  Tap("d");
  Tap("high");
  EXPECT_EQ(At<Dropdown>("d").Value(), 2);
  EXPECT_EQ(At<Text>("d").Content(), "high");
  // The rows for the options were made from the template row. After the choice they are gone and
  // just the template is left.
  EXPECT_EQ(At<Transform>("d/list").ChildCount(), 1);
}

}  // namespace
}  // namespace engine
