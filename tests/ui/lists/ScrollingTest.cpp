/*
 * Simulated drags and direct moves of the content check that pages snap into place and that a
 * looping list recycles its few rows for many items. Callbacks record page changes and the item
 * each row takes on, and the positions are compared after the frames have run.
 */
#include "engine/input/Pointer.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/controls/Toggle.h"
#include "ui/PanelTest.h"
#include "ui/lists/scrolling/ListLooper.h"
#include "ui/lists/scrolling/PageView.h"

namespace game {

namespace {

using ScrollingTest = PanelTest;

TEST_F(ScrollingTest, PagesSnapAfterADrag) {
  Show(R"(<Object name='View' look='ScrollView' horizontal='true' vertical='false'>
            <PageView content='Viewport/Content' toggleList='/Dots'/>
            <Object name='Viewport/Content/Page$i' repeat='1..4' look='Cell'/>
          </Object>
          <Object name='Dots/Dot$i' repeat='0..3' look='Box'><Toggle/></Object>)");
  PageView& pages = At<PageView>("View");
  pages.init();
  pages.OnPageChanged = [&](int page) { Note(std::to_string(page)); };
  auto dragBy = [&](float way) {
    Drag({850, 375}, {850 - way, 375}, 30);
    // The drag has ended by now; these frames let the content glide to its page before it is
    // measured.
    Frames(12);
    return std::round(At<RectTransform>("View/Viewport/Content").AnchoredPosition().x);
  };
  // Pages are 400 wide. A drag of 300 passes the middle and turns the page, whereas the next one
  // of 150 falls back until the sensitivity is raised.
  EXPECT_EQ(dragBy(300), -400);
  EXPECT_TRUE(At<Toggle>("Dots/Dot1").IsOn());
  EXPECT_EQ(dragBy(150), -400);
  pages.sensitivity = 1;
  EXPECT_EQ(dragBy(150), -800);
  for (int page : {2, 4, -1, 0}) pages.pageTo(page);
  // The drags report 1 and 2. After that page 2 is already current, 4 and -1 lie outside the four
  // pages 0 to 3, and only 0 is reported.
  EXPECT_EQ(Notes(), "1, 2, 0");

  // A flick that leads to a page at once leaves no glide.
  At<Toggle>("Dots/Dot1").SetIsOn(false);
  At<Toggle>("Dots/Dot1").onValueChanged = [&](bool on) { on ? pages.pageTo(1) : void(); };
  Pointer::Press(0, {850, 375});
  Frame();
  Pointer::Move(0, {550, 375});
  Pointer::Release(0);
  Frames(12);
  EXPECT_EQ(At<RectTransform>("View/Viewport/Content").AnchoredPosition().x, -400);
}

TEST_F(ScrollingTest, ALoopersRowsGoToTheOtherEndAlsoWhenTheFingerTurns) {
  Show(R"(<Object name='View' look='ScrollView' size='400 200'>
            <Object name='Viewport/Content'><ListLooper/><Object name='R$i' repeat='0..5' look='Row'/></Object>
          </Object>)");
  ListLooper& looper = At<ListLooper>("View/Viewport/Content");
  RectTransform& content = At<RectTransform>("View/Viewport/Content");
  looper.SetShowCount(4);
  looper.SetMaxLengh(20);
  looper.OnEnterItem = [&](const std::string& name, int index) { Note(fmt::format("{}={}", name, index)); };
  for (int i = 0; i < 6; ++i) looper.Add();
  EXPECT_EQ(Notes(), "R0=1, R1=2, R2=3, R3=4, R4=5, R5=6");
  // Six rows of 50 make 300, and the view shows 200, so adding has scrolled the content to its end
  // at 100.
  EXPECT_EQ(content.AnchoredPosition().y, 100);

  looper.SetSetLenth(20);
  for (float y : {50, 60, 110, 120, 130, 140, 60}) {
    content.SetAnchoredPosition({0, y});
    Frame();
  }
  // Moving down sends the two top rows to the end as items 7 and 8. When the finger turns, they
  // return in swapped order: R0, once item 1, is now item 2 and lies at -50.
  EXPECT_EQ(Notes(), "R0=7, R1=8, R0=2, R1=1");
  EXPECT_EQ(At<RectTransform>("View/Viewport/Content/R0").AnchoredPosition().y, -50);
}

TEST_F(ScrollingTest, ALooperShowsTheLastOfManyItemsThatComeAtOnce) {
  Show(R"(<Object name='View' look='ScrollView' size='400 200'>
            <Object name='Viewport/Content'><ListLooper/><Object name='R$i' repeat='0..4' look='Row'/></Object>
          </Object>)");
  ListLooper& looper = At<ListLooper>("View/Viewport/Content");
  std::map<std::string, int> items;
  // Later calls overwrite earlier ones, so the map ends with the item each row shows last.
  looper.OnEnterItem = [&](const std::string& name, int index) { items[name] = index; };
  looper.SetShowCount(4);
  looper.SetMaxLengh(100);
  for (int i = 0; i < 23; ++i) looper.Add();
  Frame();
  // Item numbers start at 1, so item 23 would belong at -50 * 22 = -1100. All five rows must agree
  // with their items although no frame passed between the additions.
  for (const auto& [name, item] : items)
    EXPECT_EQ(At<RectTransform>("View/Viewport/Content/" + name).AnchoredPosition().y, -50 * (item - 1));
  EXPECT_EQ(items.size(), 5);
}

}  // namespace

}  // namespace game
