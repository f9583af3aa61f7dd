/*
 * Checks the meshes that images and texts build and the order in which the canvas walk hands them
 * out. A test shows objects, runs a frame so that queued rebuilds take place, and then reads the
 * mesh of a graphic or collects the pieces of the walk. Changes made afterwards need another frame
 * before the mesh shows them. Images are 100 by 100 unless a test resizes them, which is where the
 * expected areas and corners come from.
 */
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasTest.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/CanvasWalk.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"

namespace engine {
namespace {

class GraphicsTest : public CanvasTest {
 protected:
  // 40 by 20 pixels of a texture of 80 by 80, with borders of 5.
  Image& ShowImage(const std::string& fields) {
    Show("<Object name='i'><Image " + fields + "/></Object>");
    // The sprite covers 0.5 to 1 of the texture's width and 0 to 0.25 of its height, the range
    // that the test of the types checks with a little tolerance.
    At<Image>("i").SetSprite(
        Make<Sprite>(Make<Texture>(80, 80), Rectangle{40, 0, 40, 20}, Vector2(0.5f), 100.0f, Vector4(5)));
    Frame();
    return At<Image>("i");
  }
};

TEST_F(GraphicsTest, AnImageCoversWhatItsTypeAndFillSay) {
  // Examples: keeping the shape of 40 by 20 gives 100 by 50, an area of 5,000. A horizontal fill
  // of 0.2 is a strip 20 wide from the left edge at -50, so its middle is at -40.
  const std::tuple<const char*, float, Vector2> cases[] = {
      // fields, area, its middle
      {"PreserveAspect='true'", 5000, {0, 0}},
      {"Type='Sliced'", 10000, {0, 0}},
      {"Type='Tiled'", 10000, {0, 0}},
      {"Type='Filled' FillMethod='Horizontal' FillAmount='0.2'", 2000, {-40, 0}},
      {"Type='Filled' FillMethod='Vertical' FillOrigin='1' FillAmount='0.2'", 2000, {0, 40}},
      {"Type='Filled' FillOrigin='2' FillAmount='0.25'", 2500, {25, 25}},
      {"Type='Filled' FillOrigin='1' FillClockwise='false' FillAmount='0.5'", 5000, {0, 25}},
      {"Type='Filled' FillMethod='Radial180' FillAmount='0.5'", 5000, {-25, 0}},
      {"Type='Filled' FillMethod='Radial90' FillAmount='0.5'", 5000, {-50 / 3.0f, 50 / 3.0f}},
  };
  for (auto [fields, area, middle] : cases) {
    std::vector<UiVertex> corners = ShowImage(fields).Mesh().TriangleList();
    float sum = 0;
    Vector3 moment(0);
    // Adds up the triangles, weighting their middles by area. A gap makes the sum too small and an
    // overlap too large, however the shape is divided.
    for (size_t i = 0; i < corners.size(); i += 3) {
      Vector3 a = corners[i].position, b = corners[i + 1].position, c = corners[i + 2].position;
      float part = glm::length(glm::cross(b - a, c - a)) / 2;
      sum += part;
      moment += (a + b + c) / 3.0f * part;
      EXPECT_TRUE(corners[i].uv.x >= 0.4999f && corners[i].uv.y <= 0.2501f) << fields;
    }
    EXPECT_NEAR(sum, area, 0.1) << fields;
    EXPECT_CLOSE(Vector2(moment / sum), middle) << fields;
    // The next case finds its image through the name "Canvas", so the old one has to be gone.
    SceneObject::Find("Canvas")->DestroyNow();
  }
}

TEST_F(GraphicsTest, SlicesKeepTheirBordersAndAChangeRebuildsOnce) {
  Image& image = ShowImage("Type='Sliced'");
  // The inner corner of the lower left border: -50 + 5. At the native size of 40 by 20 it is -20 +
  // 5 and -10 + 5, as the border doesn't shrink.
  EXPECT_CLOSE(image.Mesh().vertices[2].position, Vector3(-45, -45, 0));
  image.SetColor({1, 0, 0, 1});
  image.SetNativeSize();
  // Two changes are waiting, but the graphic is queued once.
  EXPECT_EQ(CanvasUpdates::GraphicQueue().size(), 1);
  Frame();
  EXPECT_CLOSE(image.Mesh().vertices[2].position, Vector3(-15, -5, 0));
  EXPECT_EQ(image.Mesh().vertices[0].color, (Color{1, 0, 0, 1}));
}

TEST_F(GraphicsTest, TheWalkGivesPiecesInOrderWithTheirAlphaAndClips) {
  Show(
      "<Object name='a'><Image/><Mask showsGraphic='false'/><CanvasGroup Alpha='0.5'/>"
      "  <Object name='b'><RectTransform AnchoredPosition='3 0'/><Text Content='hi'/><Outline/><RectMask/>"
      "    <Object name='c'><Image/></Object>"
      "    <Object name='top'><Canvas overrideSorting='true' "
      "sortingOrder='1'/><Image/></Object></Object></Object>"
      "<Object name='d'><Image/></Object><Object name='off'><Image Enabled='false'/></Object>");
  Frame();
  std::string drawn;
  for (Canvas* layer : Canvas::Layers())
    CanvasWalk::Draw(*layer, [&](const CanvasPiece& piece) {
      int clips = 0;
      for (const CanvasClip* clip = piece.clip; clip; clip = clip->outer) ++clips;
      drawn += fmt::format("{} {} {} {} {}, ", piece.graphic.GetSceneObject().Name(), piece.toWorld[3].x,
                           piece.alpha, clips, piece.mesh.vertices.size());
    });
  // The hidden "a" still clips what is inside it. "b" has 40 vertices because the outline makes
  // five sets of the eight for "hi", and its own RectMask clips its child but not itself. "top" is
  // sorted last and escapes the clips, yet keeps the alpha.
  EXPECT_EQ(drawn, "b 670 0.5 1 40, c 670 0.5 2 4, d 667 1 0 4, top 670 0.5 0 4, ");
}

TEST_F(GraphicsTest, TextsAreRebuiltWhenTheAtlasHasBeenEmptied) {
  Show("<Object name='t'><Text Content='g' FontSize='30'/></Object>");
  Frame();
  Font& font = Font::Default();
  // Large pictures of ever new characters fill the atlas until it is emptied, which leaves the
  // text with outdated places in it although nothing about the text has changed.
  for (uint32_t before = Font::TimesEmptied(), character = 0x4E00; before == Font::TimesEmptied();
       ++character)
    font.PictureOf(font.GlyphOf(character), Font::kLargestPicture, false);
  Frame();
  const std::vector<UiVertex>& corners = At<Text>("t").Mesh().vertices;
  EXPECT_EQ(corners[3].uv, font.PictureOf(font.GlyphOf('g'), 30, false).uvMin);
}

}  // namespace
}  // namespace engine
