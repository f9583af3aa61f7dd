/*
 * Exercises lists that reuse a few cells for many records inside a scroll view. ShowView builds
 * the view from markup, SmartGridUtil::create puts a list on the grid found there, and setData
 * mostly hands over numbers that equal their own index. The tests then drag, jump or refill and
 * ask SeenAt which cell stands at a place of the view, so a wrong record or place shows as a wrong
 * number. Frames have to pass before a template loaded by name has made its cells.
 */
#include <fmt/ranges.h>
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "ui/PanelTest.h"
#include "ui/lists/smart/SmartCustomGrid.h"
#include "ui/lists/smart/SmartGrid.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

namespace {

// Shows a number, and the icon whose width is 10 more than the number's rest by 3.
class NumberRenderer : public SmartCustomGridItem {
 public:
  NumberRenderer(SceneObject* cell, SceneObject* grid) : SmartCustomGridItem(cell, grid) { FindWidgets(); }
  void setData(const Value& data) override {
    number = int(data.AsInt());
    mIcon->SetImagePath(fmt::format("Icons/{}", number % 3));
  }
  void select(bool chosen) override { selected = chosen; }

  Ref<UGUIImageLoader> WIDGET(mIcon, "Icon");
  int number = -1;
  bool selected = false;
};

// Closes its panel, as a cell's script may.
class ClosingRenderer : public NumberRenderer {
 public:
  using NumberRenderer::NumberRenderer;
  // The exchange empties the shared pointer before destroy runs, so cells that are filled after
  // this one find null and do nothing.
  void setData(const Value&) override {
    if (list) std::exchange(list, nullptr)->destroy();
  }
  static inline Own<SmartGridInstance> list;
};

class SmartGridsTest : public PanelTest {
 protected:
  // A view of 400 by 300 in the middle of the screen.
  void ShowView(const std::string& content, const std::string& more = "") {
    for (int i = 0; i < 3; ++i)
      mContent.Add(fmt::format("Icons/{}.xml", i), fmt::format("<Texture width='{}' height='8'/>", 10 + i));
    mContent.Add("Prefab/UI/UIRenderer/Number.xml",
                 "<Template><Object name='Number' look='Cell'><Object name='Icon' look='Icon'>"
                 "<UGUIImageLoader mLoadAsync='true'/></Object></Object></Template>");
    Show("<Object name='View' look='ScrollView' " + more + "><Object name='Viewport/Content'>" + content +
         "</Object></Object>");
  }
  template <class T = RectTransform>
  T& Content() {
    return At<T>("View/Viewport/Content");
  }
  void ScrollTo(const Vector2& place) {
    Content().SetAnchoredPosition(place);
    Frame();
  }
  static std::vector<int> Numbers(int count) {
    std::vector<int> numbers(size_t(count), 0);
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
  }
  // The cell that is seen at a place of the view, from its upper left corner.
  NumberRenderer* SeenAt(const SmartGridInstance& list, const Vector2& place) {
    // The view's upper left corner is at 467, 525 on a screen whose y grows upwards, so place 50,
    // 50 is looked for at 517, 475. Cells are 100 apart, so a centre within 50 on both axes covers
    // the place. Inactive cells are passed over, as the pool may keep some that show nothing.
    for (NumberRenderer* renderer : list.getRenderers<NumberRenderer>()) {
      Vector2 apart = glm::abs(PlaceOf(*renderer->gameObject) - Vector2(467 + place.x, 525 - place.y));
      if (renderer->gameObject->IsActive() && apart.x < 50.01f && apart.y < 50.01f) return renderer;
    }
    return nullptr;
  }
};

TEST_F(SmartGridsTest, DraggingThroughAThousandRecordsShowsEachInItsPlaceAndMakesNoObject) {
  ShowView("<SmartGridEx ConstraintCount='4'/>");
  Own<SmartGridInstance> list = SmartGridUtil::create<NumberRenderer>(Content<SmartGridEx>(), 20, "Number");
  list->setData(Numbers(1000), false);
  Frames(3);
  EXPECT_EQ(Content().SizeDelta(), Vector2(400, 25000));
  std::vector<Transform*> objects = At("View").GetAll<Transform>(true);

  auto check = [&] {
    FinishLoading();
    for (Vector2 place : {Vector2(50, 1), Vector2(150, 150), Vector2(350, 299)}) {
      NumberRenderer* cell = SeenAt(*list, place);
      ASSERT_TRUE(cell);
      EXPECT_NEAR(cell->number / 4, (Content().AnchoredPosition().y + place.y - 50) / 100, 0.501);
      EXPECT_EQ(cell->number % 4, int(place.x / 100));
      EXPECT_EQ(cell->mIcon->GetImage()->OverrideSprite()->rect.width, 10 + cell->number % 3);
    }
  };
  // An ASSERT that fails in the lambda leaves just the lambda, hence the look at HasFailure. A
  // drag moves by 510, so 48 of them pass 24000 even without gliding, and 99 ends the loop should
  // the content not move.
  for (int drags = 0; drags < 99 && Content().AnchoredPosition().y < 24000 && !HasFailure(); ++drags) {
    Drag({600, 230}, {600, 740});
    check();
  }
  EXPECT_GE(Content().AnchoredPosition().y, 24000);
  for (float y : {24700, 0, 12345}) {  // as with a scrollbar
    ScrollTo({0, y});
    check();
  }
  // The same pointers in the same order: the cells were refilled, and none was made or destroyed.
  EXPECT_EQ(At("View").GetAll<Transform>(true), objects);
}

TEST_F(SmartGridsTest, WhatIsAskedBeforeTheTemplateHasComeIsDoneThen) {
  ShowView("<SmartGridEx ConstraintCount='4'/>");
  Own<SmartGridInstance> dropped = SmartGridUtil::create<NumberRenderer>(Content<SmartGridEx>(), 5, "Number");
  dropped->destroy();
  Own<SmartGridInstance> list = SmartGridUtil::create<NumberRenderer>(
      Content<SmartGridEx>(), 20, "Number", [&] { Note("cells"); }, [&] { Note("data"); });
  // Records are counted from 1 here: the ninth has index 8 and begins the third line, so 8 is seen
  // in the corner.
  list->scrollTo(9);
  list->selectItem(2, false);
  list->select(true);
  // Two fills wait for the template and the later one wins: data is noted once, and the first fill
  // had no number above 2.
  list->setData(Numbers(3), false);
  list->setData(Numbers(100), true);
  Frames(3);
  EXPECT_EQ(Notes(), "cells, data");
  EXPECT_EQ(Content().ChildCount(), 20);
  EXPECT_EQ(SeenAt(*list, {50, 50})->number, 8);
  EXPECT_TRUE(list->getRenderers<NumberRenderer>()[0]->selected);
  EXPECT_FALSE(list->getRenderers<NumberRenderer>()[1]->selected);

  // The ninth record changes at once, but its cell keeps showing 8 until updateData; 101 lies
  // behind the last record and changes nothing seen.
  list->setOneData(9, 77);
  list->setOneData(101, 0);
  EXPECT_EQ(SeenAt(*list, {50, 50})->number, 8);
  list->updateData();
  EXPECT_EQ(SeenAt(*list, {50, 50})->number, 77);
  list->setData(Numbers(14), std::nullopt);  // the place stays
  EXPECT_EQ(SeenAt(*list, {150, 150})->number, 13);
  EXPECT_FALSE(SeenAt(*list, {250, 150}));
  list->setData({}, false);
  EXPECT_EQ(Content().LocalScale(), Vector3(0));
  list->destroy();
  Frame();
  EXPECT_EQ(Content().ChildCount(), 0);
}

TEST_F(SmartGridsTest, ACellMayCloseThePanelWhileTheListIsFilled) {
  ShowView("<SmartGridEx ConstraintCount='4'/>");
  auto& list = ClosingRenderer::list;
  list = SmartGridUtil::create<ClosingRenderer>(Content<SmartGridEx>(), 20, "Number");
  Frames(3);
  // The first cell to be filled destroys the list while this call still runs on it, and the call
  // has to come back regardless.
  list->setData(Numbers(100), false);
  EXPECT_FALSE(list);
}

TEST_F(SmartGridsTest, ASidewaysGridFollowsAFarScrollAlsoAfterItsViewHasMoved) {
  ShowView("<SmartGridEx arrangeType='Vertical' ConstraintCount='3' updateOffset='true'/>",
           "horizontal='true' vertical='false'");
  At<RectTransform>("View").SetAnchoredPosition({-900, 0});
  Own<SmartGridInstance> list = SmartGridUtil::create<NumberRenderer>(Content<SmartGridEx>(), 18, "Number");
  list->setData(Numbers(300), false);
  Frames(3);
  At<RectTransform>("View").SetAnchoredPosition({0, 0});
  Content<SmartGridEx>().onUpdateIndex = [&](int line) { Note(std::to_string(line)); };
  list->scrollTo(152);
  Frame();
  EXPECT_EQ(Notes(), "50");
  EXPECT_EQ(SeenAt(*list, {50, 50})->number, 150);
  // Records run down columns of three here: the fourth column seen begins at 159, and its third
  // row is 161.
  EXPECT_EQ(SeenAt(*list, {350, 250})->number, 161);

  list->setData(Numbers(300), false);
  Frame();
  NumberRenderer* last = SeenAt(*list, {350, 250});
  EXPECT_EQ(last ? last->number : -1, 161);
}

TEST_F(SmartGridsTest, AGridThatIsScrolledBeforeItsFirstFrameKeepsItsRecords) {
  ShowView("<Object name='Cell' look='Cell'><Object name='Icon' look='Icon'/></Object>");
  SceneObject& cell = At("View/Viewport/Content/Cell");
  cell.GetTransform().SetParent(&At<RectTransform>("View"));
  SmartGridEx& grid = Content<SceneObject>().Add<SmartGridEx>();
  grid.ConstraintCount = 4;
  Own<SmartGridInstance> list = SmartGridUtil::create<NumberRenderer>(grid, 20, ToValue(Ref(&cell)));
  list->setData(Numbers(100), false);
  list->scrollTo(41);
  Frames(3);
  EXPECT_EQ(SeenAt(*list, {50, 50})->number, 40);
  EXPECT_EQ(SeenAt(*list, {350, 250})->number, 51);
}

TEST_F(SmartGridsTest, AScrolledGridKeepsItsPlaceWhenRecordsAreAdded) {
  ShowView("<SmartGridEx maxIndex='100'/><Object name='C$i' repeat='0..6' look='Cell'/>");
  Frames(2);
  ScrollTo({0, 2000});
  std::map<std::string, int> records;
  Content<SmartGridEx>().onInitializeItem = [&](SceneObject* cell, int, int record) {
    records[cell->Name()] = record;
  };
  // SetLength has to tell the seven cells their records again, as the callback was set after the
  // scroll. Record 20 stands at -2050, half a cell below its line's top.
  Content<SmartGridEx>().SetLength(101);
  for (const auto& [cell, record] : records)
    EXPECT_EQ(At<Transform>("View/Viewport/Content/" + cell).LocalPosition().y, -100 * record - 50);
  EXPECT_EQ(records.size(), 7);
  EXPECT_EQ(records["C0"], 20);
}

TEST_F(SmartGridsTest, AListThatTakesTheFormerOnesPlaceInAFrameBeginsAtTheTop) {
  ShowView("<SmartGridEx/><Object name='Cell' look='Cell'><Object name='Icon' look='Icon'/></Object>");
  SceneObject& cell = At("View/Viewport/Content/Cell");
  cell.GetTransform().SetParent(&At<RectTransform>("View"));
  Own<SmartGridInstance> list;
  // No frame passes between the two rounds, so the second list meets the grid just as the first
  // one left it.
  for (int times = 0; times < 2; ++times) {
    if (list) list->destroy();
    list = SmartGridUtil::create<NumberRenderer>(Content<SmartGridEx>(), 5, ToValue(Ref(&cell)));
    list->setData(Numbers(9), false);
  }
  Frame();
  NumberRenderer* first = SeenAt(*list, {50, 50});
  EXPECT_EQ(first ? first->number : -1, 0);
}

TEST_F(SmartGridsTest, AGridStandsInLineAfterItWasScrolledByAPartOfOne) {
  ShowView("<SmartGridEx ConstraintCount='4'/>");
  Own<SmartGridInstance> list = SmartGridUtil::create<NumberRenderer>(Content<SmartGridEx>(), 20, "Number");
  list->setData(Numbers(1000), false);
  Frames(3);
  Drag({600, 230}, {600, 560});  // it glides on
  list->scrollTo(1);
  Frames(3);
  EXPECT_EQ(Content().AnchoredPosition().y, 0);
  NumberRenderer* first = SeenAt(*list, {50, 50});
  ASSERT_TRUE(first);
  EXPECT_EQ(first->number, 0);
  // SeenAt would accept a cell that is off by half its size, so a rest of the drag by 3.3 lines
  // shows only in the exact place.
  EXPECT_NEAR(PlaceOf(*first->gameObject).y, 525 - 50, 0.01);
}

TEST_F(SmartGridsTest, AGridThatIsPulledDownFromItsBeginningKeepsItsFirstLine) {
  ShowView("<SmartGridEx ConstraintCount='4'/>");
  Own<SmartGridInstance> list = SmartGridUtil::create<NumberRenderer>(Content<SmartGridEx>(), 20, "Number");
  list->setData(Numbers(1000), false);
  Frames(3);
  for (auto change :
       {+[](SmartGridEx& grid) { grid.ScrollTo(1); }, +[](SmartGridEx& grid) { grid.SetLength(99); }}) {
    // 130 below the beginning is more than a line, so a line reckoned from this place would be
    // negative.
    Content().SetAnchoredPosition({0, -130});
    change(Content<SmartGridEx>());
    Frames(200);  // it springs back
    NumberRenderer* first = SeenAt(*list, {50, 50});
    EXPECT_EQ(first ? first->number : -1, 0);
  }
}

TEST_F(SmartGridsTest, TheOlderGridGrowsAsItIsScrolled) {
  ShowView("<SmartGrid maxIndex='7' cullContent='true'/><Object name='C$i' repeat='0..4' look='Cell'/>");
  Frames(2);
  Content<SmartGrid>().onInitializeItem = [&](SceneObject* cell, int, int record) {
    Note(fmt::format("{}={}", cell->Name(), record));
  };
  EXPECT_EQ(Content().SizeDelta(), Vector2(100, 500));
  // The five cells reach 500. To show records 5 and 6 the grid takes up C0 and C1 again and grows
  // to 700, whose end is at 400.
  for (float y : {190, 290, 390, 400}) ScrollTo({0, y});
  EXPECT_EQ(Notes(), "C0=5, C1=6");
  EXPECT_EQ(Content().SizeDelta(), Vector2(100, 700));
  Content<SmartGrid>().maxIndex = 4;
  Content<SmartGrid>().RePosition();
  EXPECT_FALSE(At("View/Viewport/Content/C4").IsActive());
  EXPECT_FALSE(Content<SmartGrid>().cullContent);
}

TEST_F(SmartGridsTest, RowsOfTheirOwnSizesShareThePool) {
  ShowView("<SmartCustomGrid arrangeType='Vertical'/><Object name='C$i' repeat='0..5' look='Row'/>");
  SmartCustomGrid& grid = Content<SmartCustomGrid>();
  grid.ReCheckRect();
  std::map<int, SceneObject*> shown;
  grid.onInitItem = [&](SceneObject* child, int, int row) { shown[row] = child; };
  grid.onResetItem = [&](SceneObject*, int, int row) { shown.erase(row); };
  auto rows = [&] {
    std::string text;
    for (auto [row, child] : shown)
      text += fmt::format("{}@{} ", row, child->GetTransform().LocalPosition().y);
    return text;
  };
  // Rows of 50 and 130 take turns with a gap of 10, so a pair takes 200: row 1 is at -60, row 2 at
  // -200 and row 100 at -10000.
  for (int row = 0; row < 200; ++row) grid.AddSmartCustomGridItem({380, row % 2 ? 130 : 50, 0}, true);
  Content().SetSizeDelta({400, 20000});
  EXPECT_EQ(rows(), "0@0 1@-60 2@-200 3@-260 ");
  SceneObject* first = shown[0];
  // Row 0 ends at 50 and is given back to the pool; row 4 begins at 400, below the view's end at
  // 355.
  ScrollTo({0, 55});
  EXPECT_EQ(rows(), "1@-60 2@-200 3@-260 ");
  ScrollTo({0, 0});
  EXPECT_EQ(shown[0], first);
  ScrollTo({0, 10005});
  EXPECT_EQ(rows(), "100@-10000 101@-10060 102@-10200 103@-10260 ");
  ScrollTo({0, 2005});
  EXPECT_EQ(rows(), "20@-2000 21@-2060 22@-2200 23@-2260 ");
  ScrollTo({0, 5});
  EXPECT_EQ(rows(), "0@0 1@-60 2@-200 3@-260 ");

  grid.RemoveSmartCustomGridItemAtFirst();
  EXPECT_EQ(Content().LocalPosition(), Vector3(0, 60, 0));
  EXPECT_FALSE(Logged("No FreeItem"));
  grid.ClearSmartCustomGridItem();
  EXPECT_TRUE(At("View/Viewport/Content").GetAll<Image>().empty());
  shown.clear();
  grid.AddSmartCustomGridItem({380, 50, 0}, true);
  // With false the row goes before the first: its height of 20 and the gap of 10 put it at 30. The
  // content is then pulled down by 40 to bring it into view.
  grid.AddSmartCustomGridItem({380, 20, 0}, false);
  Content().SetAnchoredPosition({0, -40});
  grid.WrapContent();
  EXPECT_EQ(rows(), "0@30 ");
  // Five more make seven rows for six cells, and they would fit into the view together, so the
  // pool runs out.
  for (int row = 0; row < 5; ++row) grid.AddSmartCustomGridItem({380, 10, 0}, true);
  EXPECT_TRUE(Logged("No FreeItem"));
}

}  // namespace

}  // namespace game
