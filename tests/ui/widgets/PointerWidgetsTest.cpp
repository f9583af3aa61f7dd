/*
 * Sends taps, holds and drags through the pointer to the widgets that listen for them, and checks
 * what they report or how they move. Callbacks write notes, and Notes hands these over and starts
 * afresh, so an expectation covers what has happened since the one before. Many reports depend on
 * time; the frames played between two touches are therefore part of the case and can't be changed
 * freely.
 */
#include "app/tools/GameTools.h"
#include "engine/input/Pointer.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "ui/PanelTest.h"
#include "ui/widgets/controls/ImageToggleBtn.h"
#include "ui/widgets/controls/TabButtonGroupController.h"
#include "ui/widgets/controls/UGUIMoveScale.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/pointer/UGUIDoubleListener.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

namespace {

class PointerWidgetsTest : public PanelTest {
 protected:
  GameObjectDelegate Noting(const std::string& text) {
    return [=, this](SceneObject*) { Note(text); };
  }
  // This is the middle of a screen of 1334 by 750, where the widgets under test lie unless a place
  // is given.
  const Vector2 kMiddle{667, 375};
};

TEST_F(PointerWidgetsTest, AListenerReportsTapsOnceAndHoldsRepeatedly) {
  Show("<Object name='Buy' look='Button'/>");
  UGUIEventListener& buy = UGUIEventListener::Get(At("Buy"));
  buy.onClick = Noting("click");
  buy.onPress = [&](SceneObject*, bool down) { Note(down ? "down" : "up"); };
  auto tapQuickly = [&] {
    Pointer::Press(0, kMiddle);
    Pointer::Release(0);
    // Just 0.03 seconds pass before the next tap, which is too soon for a second click, though its
    // down and up are still reported.
    Frames(3, 0.01);
  };
  tapQuickly();
  tapQuickly();
  EXPECT_EQ(Notes(), "down, up, click, down, up");

  buy.PointUpClick = true;
  Frames(4);
  tapQuickly();
  EXPECT_EQ(Notes(), "down, up, click");

  buy.PointUpClick = false;
  buy.OpenLongPress = true;
  Pointer::Press(0, kMiddle);
  Frames(70);  // 2.2 seconds
  // A held button repeats its report as up, without a down before the first one.
  EXPECT_EQ(Notes(), "up, up, up");
  EXPECT_FLOAT_EQ(At<Transform>("Buy").LocalScale().x, 1.05f);
  // Once the finger has left the button the repeats stop, and the release out there isn't reported
  // either.
  Pointer::Move(0, {10, 10});
  Frames(70);
  EXPECT_EQ(Notes(), "");
  Pointer::Release(0);
  Press(kMiddle);
  // Hiding the button must end the hold. The 70 frames after it is shown again would be long
  // enough for three repeats, as above.
  At("Buy").SetActive(false);
  Release();
  At("Buy").SetActive(true);
  Frames(70);
  EXPECT_EQ(Notes(), "") << "hidden under the finger";
}

TEST_F(PointerWidgetsTest, APictureIsPannedAndZoomedByTheFingersOnIt) {
  Show(
      "<Object name='Map' look='Window'><UGUIMoveScale/></Object><Object name='Buy' look='Button' at='0 "
      "300'/>");
  const Transform& map = At<Transform>("Map");
  const Vector3 place = map.Position();
  const Vector2 button = PlaceOf(At("Buy"));
  Press(button, 5);
  // Finger 5 began on the other button and stays down. It neither moves the map nor counts as a
  // second finger when finger 1 pans, which is why the scale is still 1 then.
  Slide(button + Vector2(50, 0), 4, 5);
  EXPECT_EQ(map.Position(), place);
  Press(kMiddle, 1);
  Slide(kMiddle + Vector2(50, 0), 4, 1);
  EXPECT_GT(map.Position().x, place.x);
  EXPECT_EQ(map.LocalScale().x, 1);
  Press(kMiddle, 2);
  Slide(kMiddle - Vector2(50, 0), 4, 2);
  // The distance between fingers 1 and 2 grows from 50 to 100, yet the scale goes to 1.5 and not
  // to 2.
  EXPECT_NEAR(map.LocalScale().x, 1.5f, 0.01f);
}

TEST_F(PointerWidgetsTest, ADoubleListenerWaitsForTheLastTap) {
  Show("<Object name='Item' look='Window'/>");
  UGUIDoubleListener& item = UGUIDoubleListener::Get(At("Item"));
  item.onClick = Noting("single");
  item.onDoubleClick = Noting("double");
  for (int taps : {1, 3}) {
    for (int i = 0; i < taps; ++i) Tap(kMiddle);
    // This note comes before the listener's own, which shows that the tap isn't reported until the
    // frames below have passed. Three taps make one double click and no single one.
    Note("waiting");
    Frames(14);
  }
  EXPECT_EQ(Notes(), "waiting, single, waiting, double");
}

TEST_F(PointerWidgetsTest, AnOverlayPassesATapToThreeObjectsBeneathEvenWhenOneOfThemIsAnOverlay) {
  Show(
      "<Object name='$i' repeat='a b c' look='Window'/><Object name='Veil$i' repeat='1..2' "
      "look='Group'><UGUINoDrawingRayCast/><PassUIEvent/></Object>");
  for (const char* name : {"a", "b", "c"}) UGUIEventListener::Get(At(name)).onClick = Noting(name);
  Tap(kMiddle);
  // Veil2 lies on top and passes the tap to Veil1, c and b. Veil1 is one of the three but doesn't
  // pass the tap on again, so c and b are noted once and a is not reached.
  EXPECT_EQ(Notes(), "c, b");
}

TEST_F(PointerWidgetsTest, ADragScrollsTheListOrThePagerAroundItByItsDirection) {
  Show(R"(<Object name='Pager' look='Window'><ScrollRect content='Pages' vertical='false' inertia='false'/>
            <Object name='Pages' look='Box' size='2000 380'>
              <Object name='List' look='Window'><ScrollRect content='Rows' horizontal='false' inertia='false'/><ContactScrollRectUtil/>
                <Object name='Rows' look='Box' size='640 2000'/>
              </Object></Object></Object>)");
  auto moved = [&] {
    return std::pair(At<RectTransform>("Pager/Pages").AnchoredPosition().x,
                     At<RectTransform>("Pager/Pages/List/Rows").AnchoredPosition().y);
  };
  // The drag is mainly vertical and belongs to the list; the one after it is mainly horizontal and
  // belongs to the pager. The other of the two may move by less than 15.
  Drag(kMiddle, kMiddle + Vector2(60, 150));
  auto [pager, list] = moved();
  EXPECT_NEAR(pager, 0, 15);
  EXPECT_GT(list, 100);
  Drag(kMiddle, kMiddle + Vector2(150, 60));
  EXPECT_GT(moved().first, 100);
  EXPECT_NEAR(moved().second, list, 15);

  At<ScrollRect>("Pager").velocity = {300, 0};
  Press(kMiddle);
  EXPECT_EQ(At<ScrollRect>("Pager").velocity, Vector2(0)) << "a finger on the list stops the pager, too";
}

TEST_F(PointerWidgetsTest, TabsShowWhichOneIsChosen) {
  Show(
      R"(<Object name='Tab$i' repeat='1..2' look='Button' at='${300 * n} 200'><Object name='down' look='Box'/></Object>
          <Object name='Channel$i' repeat='1..2' look='AtlasPicture' at='${300 * n} 0'><Image takesPointer='true'/><ImageToggleBtn m_GroupName='A'/></Object>)");
  TabButtonGroupController::create({&At("Tab1"), &At("Tab2")}, 2, [&](int tab) { Note(std::to_string(tab)); },
                                   {{{"down", &At("Tab1/down")}}, {{"down", &At("Tab2/down")}}});
  EXPECT_FALSE(At("Tab1/down").IsActive());
  Tap(At("Tab1"));
  // The 2 is reported for the tab chosen at creation, and the single tap reports its 1 twice.
  EXPECT_EQ(Notes(), "2, 1, 1");
  EXPECT_TRUE(At("Tab1/down").IsActive() && !At("Tab2/down").IsActive());

  At<ImageToggleBtn>("Channel1").SetisOn(true);
  Tap(At("Channel2"));
  EXPECT_FALSE(At<ImageToggleBtn>("Channel1").isOn());
  EXPECT_EQ(At<UGUISpriteName>("Channel1").SpriteName(), "shaixuan_di02");
  EXPECT_EQ(At<RectTransform>("Channel1").Size().x, 100);
  EXPECT_EQ(At<RectTransform>("Channel2").Size().x, 121);

  At("Channel1").Destroy();
  Frames(4);
  // The group has lost a member by now and must still let the remaining button be switched on by a
  // tap.
  At<ImageToggleBtn>("Channel2").SetisOn(false);
  Tap(At("Channel2"));
  EXPECT_TRUE(At<ImageToggleBtn>("Channel2").isOn());
}

TEST_F(PointerWidgetsTest, AButtonThatIsHiddenByItsScaleStaysAsItIsToldTo) {
  Show(R"(<Object name='Team' look='Group' active='false'>
            <Object name='Join' look='Button'><RectTransform LocalScale='0 0 0'/></Object></Object>)");
  At("Team").SetActive(true);
  GameTools::SafeActive(&At("Team/Join"), true);
  UGUIEventListener::Get(At("Team/Join")).onClick = Noting("joins");
  // The second tap reaches the button only if the first one has left it at a visible size.
  for (int taps = 0; taps < 2; ++taps) {
    Tap(kMiddle);
    Frames(8);
  }
  EXPECT_EQ(Notes(), "joins, joins");

  UGUIEventListener::Get(At("Team/Join")).onClick = [](SceneObject* button) {
    // The button is hidden from within its own click. Whatever the tap does to its scale in the
    // following frames must not bring it back from 0.
    GameTools::SafeActive(button, false);
  };
  Tap(kMiddle);
  Frames(8);
  EXPECT_EQ(At<Transform>("Team/Join").LocalScale(), Vector3(0));
}

TEST_F(PointerWidgetsTest, AFieldRefusesEmojiAndForbiddenIdeographs) {
  Show("<Object name='Name' look='Window'><InputField/><MyInputField mIsSwitch='true'/></Object>");
  // The tap gives the field the focus, without which the typed text would not go there.
  Tap(kMiddle);
  TypeText("a\U0001F600\u2708\u4E2D\u9FBCz");
  // U+4E2D is refused but U+9FBC stays, so not every ideograph is forbidden.
  EXPECT_EQ(At<InputField>("Name").Content(), "a\u9FBCz");
}

}  // namespace

}  // namespace game
