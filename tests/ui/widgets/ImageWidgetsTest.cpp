/*
 * Checks the widgets that put pictures into an Image: loaders by path, sprites cut from an atlas,
 * numbers made of digit pictures and a mirrored quarter. Loading and cutting finish after the call
 * that asks for them, so the tests ask several times in a row, let the work finish and then look
 * at which picture is shown. The pictures are told apart by their width or their place in the
 * texture.
 */
#include "app/tools/GameTools.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "ui/PanelTest.h"
#include "ui/widgets/images/AsyncLoadSpriteManager.h"
#include "ui/widgets/images/DynamicTextureLoaderManager.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/texts/CustomImageNumber.h"

namespace game {

namespace {

class ImageWidgetsTest : public PanelTest {
 protected:
  // The caches and the flag are static and would otherwise carry over into the next test.
  ~ImageWidgetsTest() override {
    AsyncLoadSpriteManager::ClearAll();
    DynamicTextureLoaderManager::Clear();
    GameTools::sbNeedK = false;
  }
};

TEST_F(ImageWidgetsTest, ThePictureAskedForLastIsShownWhicheverArrivesLast) {
  for (int width : {10, 20})
    mContent.Add(fmt::format("Icons/{}.xml", width), fmt::format("<Texture width='{}' height='8'/>", width));
  Show("<Object name='Icon' look='Icon'><UGUIImageLoader mLoadAsync='true'/></Object>");
  auto ask = [&](const std::string& path) {
    At<UGUIImageLoader>("Icon").SetImagePath(path, [=, this] { Note(path); });
  };
  auto shown = [&] {
    FinishLoading();
    return At<Image>("Icon").OverrideSprite()->rect.width;
  };

  ask("Icons/10");
  EXPECT_EQ(shown(), 10);
  ask("Icons/20");
  ask("Icons/10");  // at hand by now
  EXPECT_EQ(shown(), 10);
  // The overtaken request for Icons/20 doesn't run its callback either, so its path is missing
  // here.
  EXPECT_EQ(Notes(), "Icons/10, Icons/10");

  UGUIImageLoader::AddCache("Shared", Sprite::Of(Make<Texture>(30, 8)));
  ask("Shared");
  EXPECT_EQ(shown(), 30);
  ask("Icons/20");
  EXPECT_EQ(shown(), 20);
  // A path without a picture leaves the former one in place and its callback unrun.
  ask("Icons/None");
  EXPECT_EQ(shown(), 20);
  EXPECT_EQ(Notes(), "Shared, Icons/20");
}

TEST_F(ImageWidgetsTest, APictureGivenToAHiddenRowIsNotReplacedByItsDefault) {
  // The width is the length of the name, so 3 tells of Own and 10 of zh/Default, the default
  // picture in its language folder.
  for (const char* name : {"Own", "zh/Default"})
    mContent.Add(fmt::format("Icons/{}.xml", name),
                 fmt::format("<Texture width='{}' height='8'/>", std::string_view(name).size()));
  Show(R"(<Object name='Row' look='Group' active='false'><Object name='Icon$i' repeat='1..3' look='Icon'>
            <UGUIImageLoader mDeaultPath='Icons/' mDeaultImageName='Default'/></Object></Object>)");
  At<UGUIImageLoader>("Row/Icon1").SetImagePath("Icons/Own");
  At<UGUIImageLoader>("Row/Icon2").SetImagePath("");
  ShowPictureOrNone(At<UGUIImageLoader>("Row/Icon3"), "Icons/Own");
  At("Row").SetActive(true);
  FinishLoading();
  for (const char* icon : {"Row/Icon1", "Row/Icon3"})
    EXPECT_EQ(At<Image>(icon).OverrideSprite()->rect.width, 3);
  EXPECT_EQ(At<Image>("Row/Icon2").OverrideSprite()->rect.width, 10);
}

TEST_F(ImageWidgetsTest, TheSpriteNamedLastIsShownAlsoWhenAnEarlierOneIsStillToBeCut) {
  Show(
      "<Object name='Own' look='AtlasPicture'/><Object name='Grouped' look='AtlasPicture'><UGUISpriteName "
      "GroupName='Bag'/></Object>");
  for (const char* frame : {"Own", "Grouped"}) {
    At<UGUISpriteName>(frame).SetSpriteName("Common_ItemFrame_2");
    Frames(4);
    // The 5 still has to be cut, the 2 is at hand from before, and the unknown name changes
    // nothing. The frames that follow give the 5 time to arrive, and it must not replace the 2.
    for (const char* name : {"Common_ItemFrame_5", "Common_ItemFrame_2", "unknown"})
      At<UGUISpriteName>(frame).SetSpriteName(name);
    Frames(4);
    EXPECT_EQ(At<Image>(frame).GetSprite()->rect, (Rectangle{64, 0, 64, 64})) << frame;
  }
}

TEST_F(ImageWidgetsTest, ANumberIsARowOfItsDigits) {
  AddFromClient("Textures/DynamicAtlas");
  Show("<Object name='Combo' look='Number'/>");
  auto digits = [&](int number) {
    At<CustomImageNumber>("Combo").SetNumber(number);
    std::string shown;
    for (Image* digit : At("Combo").GetAll<Image>())
      if (digit->Enabled()) shown += "0123456789,"[int(digit->GetSprite()->rect.x) / 24];
    return shown;
  };
  GameTools::sbNeedK = true;
  EXPECT_EQ(digits(1234567), "1,234,567");
  EXPECT_EQ(digits(90), "90");
  // Two digits of 24 make 48; the seven places that 1,234,567 needed beyond them no longer count.
  EXPECT_EQ(At<RectTransform>("Combo").Size(), Vector2(48, 40));
}

TEST_F(ImageWidgetsTest, AMirroredQuarterCoversTheWholeRectangle) {
  Show("<Object name='Frame' look='Icon' size='100 100'><UGUIImageMirror _direction='Quater'/></Object>");
  float area = 0;
  std::vector<UiVertex> corners = At<Image>("Frame").Mesh().TriangleList();
  for (size_t i = 0; i < corners.size(); i += 3)
    area += glm::length(glm::cross(corners[i + 1].position - corners[i].position,
                                   corners[i + 2].position - corners[i].position)) /
            2;
  EXPECT_EQ(area, 100 * 100);
  // The picture's uv is 1 at the centre and 0 at the outer edges: a corner at (-50, 0) gets 1 -
  // 50/50 = 0 across and 1 - 0 = 1 upwards, so the quarters mirror each other.
  for (const UiVertex& corner : corners)
    EXPECT_EQ(corner.uv, 1.0f - glm::abs(Vector2(corner.position)) / 50.0f);
}

}  // namespace

}  // namespace game
