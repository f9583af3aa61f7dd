/*
 * Checks where rectangles end up when the screen, a parent, a text or the order of children
 * changes. A test shows a tree, runs a frame so that the layout is worked out, and compares sizes
 * and positions; after a change it runs another frame first. Heights count upwards, so positions
 * below a parent's top edge are negative.
 */
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasTest.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/graphics/Text.h"

namespace engine {
namespace {

class LayoutTest : public CanvasTest {};

TEST_F(LayoutTest, RectanglesFollowTheirParentsAndSaySo) {
  Show(
      "<Object name='bar'><RectTransform AnchorMin='0 1' AnchorMax='1 1' OffsetMin='10 -50' OffsetMax='-30 "
      "0'/>"
      "<Object name='end'><RectTransform AnchorMin='1 0' AnchorMax='1 0' AnchoredPosition='-0.1 "
      "0'/></Object></Object>");
  int notices = 0;
  At("bar").onResized = [&] { ++notices; };
  Screen::SetResolution(1000, 500);
  Frames(2);
  // Two frames have passed, but the one change of size is told once.
  EXPECT_EQ(notices, 1);
  EXPECT_EQ(At("bar").WorldCorners()[0], Vector3(10, 450, 0));
  // The bar keeps its distances from the edges of the new screen: 1,000 - 30 on the right, 500 at
  // the top and, for the lower corner, 500 - 50.
  EXPECT_EQ(At("bar").WorldCorners()[2], Vector3(970, 500, 0));
  EXPECT_EQ(At("bar/end").AnchoredPosition(), Vector2(-0.1f, 0));
  EXPECT_CLOSE(PlaceOf("end"), Vector2(969.9f, 450));
}

TEST_F(LayoutTest, APanelThatGetsItsCanvasBeforeItsParentKeepsItsShape) {
  SceneObject& canvas = Show("", "referenceSize='667 375'");
  auto& panel = SceneObject::Create("panel").Add<RectTransform>();
  panel.FillParent();
  // Without a parent this is a canvas of its own. Under a canvas with half the screen's size as
  // reference it must take that size and no scale of its own.
  panel.GetSceneObject().Add<Canvas>();
  panel.SetParent(&canvas.GetTransform(), false);
  EXPECT_EQ(panel.Size(), Vector2(667, 375));
  EXPECT_EQ(panel.LocalScale(), Vector3(1));
  EXPECT_EQ(panel.LocalPosition(), Vector3(0));
}

TEST_F(LayoutTest, AColumnGrowsWithItsTextsAndClosesItsGaps) {
  Show(
      "<Object name='column'><RectTransform SizeDelta='120 0'/><ContentSizeFitter "
      "VerticalFit='PreferredSize'/>"
      "<VerticalLayoutGroup Padding='10 1 10 2' Spacing='5' ControlsWidth='true' ControlsHeight='true' "
      "ExpandsWidth='true'/>"
      "<Object name='a'><Text Content='one'/></Object><Object name='b'><LayoutElement MinSize='-1 "
      "40'/></Object>"
      "<Object name='c'><LayoutElement MinSize='-1 7'/></Object><Object><LayoutElement "
      "IgnoreLayout='true'/></Object></Object>");
  Frame();
  float line = At("column/a").Size().y;
  // The padding is left, bottom, right, top. The height is 2 + line + 5 + 40 + 5 + 7 + 1, as the
  // ignored child adds neither height nor a gap.
  EXPECT_CLOSE(At("column").Size(), Vector2(120, line + 60));
  At<Text>("column/a").SetContent("a text that needs two lines");
  Frame();
  EXPECT_CLOSE(At("column/a").Size(), Vector2(100, 2 * line));
  // The middle of "b": 2 of padding, two lines, a gap of 5 and half of its 40.
  EXPECT_CLOSE(At("column/b").AnchoredPosition(), Vector2(60, -2 * line - 27));
  EXPECT_TRUE(CanvasUpdates::LayoutQueue().empty() && CanvasUpdates::GraphicQueue().empty());
  At("column/a").GetSceneObject().SetActive(false);
  Frame();
  // With "a" inactive its gap goes too: 2 + 40 + 5 + 7 + 1. Without "b" there is no gap left and
  // the height is 10.
  EXPECT_EQ(At("column").Size().y, 55);
  At("column/b").GetSceneObject().DestroyNow();
  Frame();
  EXPECT_EQ(At("column").Size().y, 10);
}

TEST_F(LayoutTest, ARowSharesItsRoomAndAGridWraps) {
  Show(
      "<Object name='row'><RectTransform SizeDelta='400 50'/><HorizontalLayoutGroup ControlsWidth='true'/>"
      "<Object name='a'><LayoutElement PreferredSize='100 -1' FlexibleSize='1 -1'/></Object>"
      "<Object name='b'><LayoutElement FlexibleSize='2 -1'/></Object></Object>"
      "<Object name='grid'><RectTransform SizeDelta='110 100'/><GridLayoutGroup CellSize='50 20' Spacing='10 "
      "4'/>"
      "<Object name='a'><Image/></Object><Object><Image/></Object><Object "
      "name='c'><Image/></Object></Object>");
  Frame();
  // Of the 400, "a" prefers 100 and "b" nothing. The other 300 are shared 1 to 2, so both get 200.
  EXPECT_EQ(At("row/a").Size().x, 200);
  EXPECT_EQ(At("row/b").OffsetMin().x, 200);
  // Two cells of 50 and a gap of 10 just fill the 110, so the third wraps. Its middle is 20 + 4 +
  // 10 below the top.
  EXPECT_EQ(At("grid/c").AnchoredPosition(), Vector2(25, -34));
  At("grid/c").SetSiblingIndex(0);
  Frame();
  EXPECT_EQ(At("grid/a").AnchoredPosition(), Vector2(85, -10));
}

}  // namespace
}  // namespace engine
