/*
 * Checks what reaches the screen by drawing a frame and reading its pixels, for walls in a scene,
 * light and fog, a camera's target, masks and letters. A test builds a scene or shows a canvas,
 * calls Look to draw and copy the screen, and then compares single pixels through Seen. Positions
 * count from the middle of the screen, with y upwards.
 */
#include "engine/assets/Picture.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/passes/RenderHooks.h"
#include "engine/render/passes/Rendering.h"
#include "engine/ui/CanvasTest.h"
#include "engine/ui/graphics/RawImage.h"

namespace engine {
namespace {

class DrawerTest : public CanvasTest {
 protected:
  // A scene before a camera at the origin, in a light that leaves colours as they are.
  static void ShowScene(const std::string& objects, const std::string& air = "") {
    ObjectTree::Parse(
        "<Scene><Object name='Camera'><Camera clear='Color' background='#00f'/></Object>"
        "<Object name='Air'><Light intensity='0'/><Atmosphere ambient='#fff' " +
            air + "/></Object>" + objects + "</Scene>",
        "the test")
        ->BuildScene();
  }
  static std::string Wall(const std::string& at, const std::string& color,
                          const std::string& size = "2 2 0.1") {
    return fmt::format("<Object name='Wall'><Shape at='{}' size='{}' color='{}'/></Object>", at, size, color);
  }
  // Seen reads this copy, so a change to the scene shows only after another Look.
  void Look() {
    Frame();
    mPicture = Screen::Pixels();
  }
  // With a hexadecimal digit for each channel.
  std::string Seen(float x, float y) const {
    Color color = mPicture.At(int(kMiddle.x + x), int(kMiddle.y + y));
    // Cutting off after multiplying by 15.5 gives 0 to 15: a full channel becomes f, and a half,
    // 7.75, becomes 7.
    return fmt::format("{:x}{:x}{:x}", int(color.r * 15.5f), int(color.g * 15.5f), int(color.b * 15.5f));
  }

  Picture mPicture;
};

TEST_F(DrawerTest, WhatIsNearerCoversWhatIsFartherInWhateverOrderItStands) {
  // The walls stand from near to far, so painting them in this order without comparing depth would
  // let the farther ones cover the nearer.
  ShowScene(Wall("0 0 4", "#ffffff80", "0.2 0.2 0.1") + Wall("0.8 0.8 5", "#f00") + Wall("0 0 6", "#0f0") +
            Wall("0 0 7", "#ffffff80", "4 4 0.1"));
  Look();
  EXPECT_EQ(Seen(60, 60), "f00");
  EXPECT_EQ(Seen(-60, -60), "0f0");
  // The red wall reaches from -0.2 to 1.8 and so covers the middle. Half white over it keeps red
  // full and lifts the other channels to a half.
  EXPECT_EQ(Seen(0, 0), "f77");
  // Beside the green wall only the large half-white one is left, over the blue background.
  EXPECT_EQ(Seen(-150, 0), "77f");
  EXPECT_EQ(Seen(-400, 0), "00f");
}

TEST_F(DrawerTest, LightAndFogReachFronts) {
  ShowScene(Wall("-3 0 5", "#444") + Wall("0 0 50", "#f00") + Wall("0 0 0", "#fff", "4 4 4"),
            "fog='true' fogColor='#0f0' fogStart='10' fogEnd='40'");
  // ShowScene turns the light off, and this test needs it.
  SceneObject::Find("Air")->Get<Light>()->intensity = 1;
  Look();
  EXPECT_EQ(Seen(300, 0), "00f") << "the box around the camera has only backs";
  // The red wall at 50 lies beyond the fog's end at 40, so nothing but the fog's colour is left of
  // it.
  EXPECT_EQ(Seen(0, 0), "0f0");
  // This wall is nearer than the fog's start at 10. The light comes on top of the white ambient
  // and lifts 4 to 6.
  EXPECT_EQ(Seen(-390, 0), "666");
}

TEST_F(DrawerTest, ACameraShowsThroughItsEffectsAndInItsTarget) {
  struct Shrinking : CameraEffect {
    void OnPicture(RenderTarget& source, RenderTarget* destination) override {
      Own<RenderTarget> tiny = Make<RenderTarget>(1, 1);
      Rendering::Blit(&source, tiny.Get());
      Rendering::Blit(tiny.Get(), destination);
    }
  };
  ShowScene(Wall("0 1 5", "#f00"));
  Camera& camera = *SceneObject::Find("Camera")->Get<Camera>();
  camera.GetSceneObject().Add<Shrinking>();
  Show("<Object name='view'><RawImage/></Object>");
  // The image shows the same target that the camera draws into, so the scene reaches the screen
  // only through the canvas.
  At<RawImage>("view").texture = camera.target = Make<RenderTarget>(64, 64);
  Look();
  // The wall is 2 high around y = 1, so its lower edge is level with the camera: red above the
  // middle, background below. A point 60 up is already outside the image.
  EXPECT_EQ(Seen(0, 20), "f00");
  EXPECT_EQ(Seen(0, -20), "00f");
  EXPECT_EQ(Seen(0, 60), "000");
}

TEST_F(DrawerTest, MasksCutWhatIsBelowThemAndNothingElse) {
  Show(R"(<Object name='window'><RectTransform SizeDelta='200 100'/><RectMask/>
            <Object name='half'><RectTransform SizeDelta='400 400'/><Mask showsGraphic='false'/>
              <Image Type='Filled' FillMethod='Horizontal' FillAmount='0.5'/>
              <Object name='red'><RectTransform SizeDelta='600 600'/><Image Color='#f00'/></Object>
            </Object>
            <Object name='green'><RectTransform AnchoredPosition='110 0'/><Image Color='#0f0'/></Object>
          </Object>
          <Object name='free'><RectTransform AnchoredPosition='0 200'/><Image/></Object>)");
  Look();
  // The window leaves x from -100 to 100 and y from -50 to 50, and the half-filled mask leaves
  // only the left of that to the red image. The green one stands beside the mask, not below it, so
  // just the window cuts it: 80 shows and 110 doesn't. The free image lies outside both.
  const std::tuple<float, float, const char*> cases[] = {{-50, 0, "f00"}, {-110, 0, "000"}, {-50, 60, "000"},
                                                         {30, 0, "000"},  {80, 0, "0f0"},   {110, 0, "000"},
                                                         {0, 200, "fff"}};
  for (auto [x, y, color] : cases) EXPECT_EQ(Seen(x, y), color) << x << " " << y;
}

TEST_F(DrawerTest, ALetterHasItsShapeWithAndWithoutACamera) {
  for (const char* fields : {"", "camera='Eye' planeDistance='10'"}) {
    Show(
        "<Object name='Eye'><Camera clear='Color' background='#000'/></Object>"
        "<Object name='t'><Text Content='L' FontSize='80' Color='#ff0' Truncates='false'/></Object>",
        fields);
    // Show puts the camera below the canvas; taken out, it isn't a child of the canvas that it
    // shows.
    SceneObject::Find("Canvas/Eye")->GetTransform().SetParent(nullptr);
    Look();
    // Start at the opposite edges of the searched square, so that the first yellow pixel sets both
    // corners.
    Vector2 least(100), most(-100);
    for (float y = -100; y < 100; ++y)
      for (float x = -100; x < 100; ++x)
        if (Seen(x, y) == "ff0") least = glm::min(least, {x, y}), most = glm::max(most, {x, y});
    // 56 is 0.7 of the font size, the height of the capital letter.
    EXPECT_NEAR(most.y - least.y, 56, 6) << fields;
    // Ink at the upper left and lower right but none at the upper right: a mirrored or upturned L
    // would fail.
    EXPECT_EQ(Seen(least.x + 1, most.y - 1), "ff0") << fields;
    EXPECT_EQ(Seen(most.x - 1, least.y + 1), "ff0") << fields;
    EXPECT_EQ(Seen(most.x - 1, most.y - 1), "000") << fields;
    Loop::Reset();
  }
}

}  // namespace
}  // namespace engine
