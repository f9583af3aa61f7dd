
/*
 * Puts one effect component at a time on a tagged camera, runs whole frames and compares the blits
 * in DrawLog with a written list of shader passes and target widths. The profile-driven stacks are
 * set up through their profile first, and the snow and hour components are then added as separate
 * scene objects whose values the stack picks up in the next frame. What a pass was given is read
 * from its material after the frame. The log holds the latest frame, so a test that needs two
 * states runs a frame for each.
 */
#include "EngineTest.h"
#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/Material.h"
#include "engine/render/passes/DrawLog.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "net/values/ObjID.h"
#include "render/grading/ImageEffectComponent.h"
#include "render/image/Quorel_Blur.h"
#include "render/image/ScreenRain.h"
#include "render/image/SimpleMotionBlur.h"
#include "render/image/StylizedImageEffect.h"
#include "render/post/PostProcessingProfile.h"
#include "render/post/PostProcessingStack.h"
#include "render/screen/VXRBlackCamera.h"
#include "world/weather/DayNight.h"
#include "world/weather/SnowEffect.h"

namespace game {

class ImageEffectsTest : public EngineTest {
 protected:
  // The widths in the expectations derive from 1280: 320 is a quarter of it, and 426 is a third,
  // rounded down. mEye has a default initializer, so it exists before this body runs.
  ImageEffectsTest() {
    Screen::SetResolution(1280, 720);
    mEye.SetTag("MainCamera");
    mEye.Add<Camera>();
  }

  // The frame's blits as "pass@width"; the screen has no width.
  std::string Blits() {
    // Runs a frame of its own, so two calls in a row compare two successive frames.
    Frame();
    std::string blits;
    for (const Draw& draw : DrawLog::Draws())
      if (draw.kind == Draw::Kind::Blit)
        blits += fmt::format("{}@{} ", draw.material ? std::to_string(draw.pass) : "copy",
                             draw.target ? draw.target->Width() : 0);
    // Checked with every list of blits: an effect has to hand back its temporary targets within
    // the frame.
    EXPECT_EQ(RenderTarget::TemporariesOut(), 0);
    return blits;
  }

  // Needs a last draw that has a material. A plain copy has none, so this can't be used after a
  // frame that ends with "copy@0".
  static Material& LastMaterial() { return *DrawLog::Draws().back().material; }

  SceneObject& mEye = SceneObject::Create("Eye");
};

TEST_F(ImageEffectsTest, TheBlurWidensWithEachRound) {
  mEye.Add<Quorel_Blur>().BlurIterations = 2;
  std::vector<float> spreads;
  // The spread is read while each draw happens, because it changes between rounds and would show
  // just its last value after the frame. The closing copy has no material, so six blits give five
  // values: 0.75 for pass 0 and the first round, 1.75 for the second.
  DrawLog::onDraw = [&](const Draw& draw) {
    if (draw.material) spreads.push_back(draw.material->GetFloat("_DownSampleValue"));
  };
  EXPECT_EQ(Blits(), "0@320 1@320 2@320 1@320 2@320 copy@0 ");
  EXPECT_EQ(spreads, (std::vector{0.75f, 0.75f, 0.75f, 1.75f, 1.75f}));
}

TEST_F(ImageEffectsTest, MotionSoftensWhatLingers) {
  mEye.Add<SimpleMotionBlur>();
  Frame();
  EXPECT_EQ(Blits(), "0@1280 copy@0 ");
  // At rest the effect takes two blits. The move adds three copies before them, at a quarter, the
  // full and half of the width.
  mEye.GetTransform().SetPosition({0.7f, 0, 0});
  EXPECT_EQ(Blits(), "copy@320 copy@1280 copy@640 0@1280 copy@0 ");
}

TEST_F(ImageEffectsTest, AStylizedPictureStaysUntilItIsReleased) {
  auto& effect = mEye.Add<StylizedImageEffect>();
  effect.type = StylizedImageEffect::Type::GOUACHE;
  // The request is spent in one frame: pass 2 fills a kept picture, and the next frame just copies
  // that to the screen. After the release, pass 2 draws straight to the screen again.
  effect.RenderScreenshot();
  EXPECT_EQ(Blits(), "2@1280 copy@0 ");
  EXPECT_EQ(Blits(), "copy@0 ");
  effect.ReleaseScreenshot();
  EXPECT_EQ(Blits(), "2@0 ");
}

TEST_F(ImageEffectsTest, RainKeepsWhatWasWiped) {
  mEye.Add<ScreenRain>();
  Press({100, 200});
  EXPECT_EQ(Blits(), "2@1280 3@1280 4@1280 copy@1280 copy@426 0@426 1@0 ");
  EXPECT_EQ(LastMaterial().GetVector("_WipeScreenPos"), Vector4(100, 200, 0, 0));
  // What was wiped has to carry over from frame to frame in the targets, and a clear would erase
  // it.
  EXPECT_EQ(std::ranges::count(DrawLog::Draws(), Draw::Kind::Clear, &Draw::kind), 0);
}

TEST_F(ImageEffectsTest, BloomGoesDownAndUpItsPyramidAndSnowDampsIt) {
  auto& stack = mEye.Add<Vantor::ImageEffect::ImageEffectBehaviour>();
  stack.profile = Make<Vantor::ImageEffect::ImageEffectProfile>();
  EXPECT_EQ(Blits(), "copy@0 ");
  stack.profile->bloomPro.Setenabled(true);
  // A radius of 4 gives four levels going down, 320 to 40, then two going up, 80 and 160, before
  // the last pass combines them on the screen.
  stack.profile->bloomPro.m_Settings.bloom = {.intensity = 2, .radius = 4};
  EXPECT_EQ(Blits(), "0@320 1@160 2@80 2@40 3@80 3@160 0@0 ");

  auto& snow = SceneObject::Create("Snow").Add<SnowEffect>();
  snow.blend = 1;
  snow.bloomAtten = 0.25f;
  Frame();
  // The intensity of 2 is damped to 2 * (1 - 0.25) = 1.5. At an attenuation of 1 nothing is left
  // of it, and the bloom passes are skipped for a plain copy.
  EXPECT_EQ(LastMaterial().GetVector("_Bloom_Settings").y, 1.5f);
  snow.bloomAtten = 1;
  EXPECT_EQ(Blits(), "copy@0 ");
}

TEST_F(ImageEffectsTest, TheLookupFollowsTheHourUnlessItIsToldNotTo) {
  auto& stack = mEye.Add<PostProcessingBehaviour>();
  stack.profile = Make<PostProcessingProfile>();
  stack.profile->userLut.Setenabled(true);
  stack.profile->userLut.m_Settings = {Make<Texture>(256, 16), Make<Texture>(256, 16), nullptr, 1};
  auto& hour = SceneObject::Create("Sky").Add<DayNight>();
  // The two ends of the blend use one lookup, so the blend keyword is set just in between, and at
  // most one of the two keywords is on.
  for (auto [blend, keyword] : {std::pair{0.f, ""}, {0.5f, "USER_LUT_BLEND"}, {1.f, "USER_LUT_NIGHT"}}) {
    hour.blend = blend;
    Frame();
    for (std::string_view each : {"USER_LUT_BLEND", "USER_LUT_NIGHT"})
      EXPECT_EQ(LastMaterial().HasKeyword(each), each == keyword) << blend;
  }
  // One over the width, one over the height and the height less one, 16 - 1 = 15, then the 1 from
  // the settings.
  EXPECT_EQ(LastMaterial().GetVector("_UserLut_Params"), Vector4(1 / 256.f, 1 / 16.f, 15, 1));
  // The hour still stands at full night here, so the keyword can go off just because the stack no
  // longer follows it.
  stack.SetUseDayNight(false);
  Frame();
  EXPECT_FALSE(LastMaterial().HasKeyword("USER_LUT_NIGHT"));
}

TEST_F(ImageEffectsTest, TheFullStackLeavesNothingOnItsCamera) {
  auto& stack = mEye.Add<TalkPostProcessingBehaviour>();
  PostProcessingProfile& profile = *(stack.profile = Make<PostProcessingProfile>());
  for (ImageEffectModel* model :
       {&profile.fog, &profile.vignette, &profile.grain, (ImageEffectModel*)&profile.antialiasing})
    model->Setenabled(true);
  EXPECT_EQ(Blits(), "0@0 0@1280 0@0 ");
  EXPECT_TRUE(LastMaterial().HasKeyword("GRAIN"));
  // What the stack hangs on the camera has to come off when it is disabled, or it would go on
  // drawing there.
  EXPECT_EQ(mEye.Get<Camera>()->AttachedCount(), 1);
  stack.SetEnabled(false);
  EXPECT_EQ(mEye.Get<Camera>()->AttachedCount(), 0);
}

TEST_F(ImageEffectsTest, TheBlackFadeHoldsAndHidesItself) {
  SceneObject& ui = SceneObject::Create("PreviewUICamera", &mEye.GetTransform());
  auto& mask = SceneObject::Create("mask", &ui.GetTransform()).Add<Image>();
  mEye.Add<VXRBlackCamera>().StartFade(2, 2, 1, 200);
  std::vector<int> alphas;
  // The cap of 20 makes a fade that never ends fail the comparison instead of hanging the test.
  while (mEye.IsActive() && alphas.size() < 20) {
    Frame();
    alphas.push_back(int(std::round(mask.GetColor().a * 255)));
  }
  // Two frames up in steps of 200 / 2 = 100, a hold at 200, two frames down, and a last frame at 0
  // in which the eye deactivates itself.
  EXPECT_EQ(alphas, (std::vector{100, 200, 200, 200, 200, 100, 0, 0}));

  // The first fade has left the eye inactive. In the second one, 50 levels over 60 frames are less
  // than one level a frame, so a step cut to a whole number would be 0 and the fade would not end.
  mEye.SetActive(true);
  mEye.Get<VXRBlackCamera>()->StartFade(10, 60, 5, 50);  // over more frames than it has levels
  Frames(80);
  EXPECT_FALSE(mEye.IsActive());
}

}  // namespace game
