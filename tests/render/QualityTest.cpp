/*
 * Runs the game under a small quality table and checks what a tier changes: screen size, number of
 * shader passes, far plane, fog and lookup keywords. A tier is chosen through the player's saved
 * option, and the quality manager carries it to the screen, the camera and the effects, whose
 * results are read after some frames. The table has to be loaded before a tier is chosen. Screen
 * size and settings are global, so they carry over from one step to the next.
 */
#include "world/GameTest.h"

#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/device/Screen.h"
#include "engine/device/SystemFacts.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/render/passes/DrawLog.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/scene/SceneObject.h"
#include "net/values/ObjID.h"
#include "render/fog/CurveFog.h"
#include "render/quality/QualityCulling.h"
#include "render/quality/QualityManager.h"
#include "render/shadows/SelfShadowObject.h"
#include "render/shadows/ShadowOcclusion.h"

namespace game {

class QualityTest : public GameTest {
 protected:
  static void Choose(const std::string& tier) { PlayerPrefsManager::Instance->SetGameOptions_Quality(tier); }

  static void LoadTable() {
    // Flags come as text in either case and as real booleans, and the loader has to take them all.
    // The middle tier leaves most fields out on purpose, to show what a missing value does.
    QualityManager::Instance->LoadJson(R"({"AndroidQuality": [
      {"QualityType": 0, "CameraFar": 150, "MaxScreenWidth": 0.75, "PostEffect": "true", "CullingParam": 0.6},
      {"QualityType": 1, "CameraFar": 300},
      {"QualityType": 2, "CameraFar": 500, "MaxScreenWidth": 1, "PostEffect": true, "CameraBloom": "True",
       "CameraColorGrading": true, "ShadowOcclusion": true, "CurveFog": true, "CullingParam": 1}],
      "Device": [{"DeviceName": "Brick", "QualityType": 0}],
      "AndroidCPU": [{"CPUName": "fast9", "QualityType": 2}]})");
  }

  // Counts the draws with a material, so plain copies don't count. Two frames run first, so that a
  // tier chosen just before is in effect in the frame that is counted.
  int Passes() {
    Frames(2);
    EXPECT_EQ(RenderTarget::TemporariesOut(), 0);
    return int(std::ranges::count_if(DrawLog::Draws(), [](const Draw& draw) { return bool(draw.material); }));
  }
};

TEST_F(QualityTest, TiersChangeResolutionAndPassesAndComeBack) {
  LoadTable();
  // The tiers scale from this recorded size, so it is set to the real one before the first choice.
  GlobalData::DeviceDefaultScreenWidth = Screen::Width();
  GlobalData::DeviceDefaultScreenHeight = Screen::Height();
  Choose("High");
  // The initializers run from left to right, so the width is read after the frames of the high
  // tier.
  int high = Passes(), width = Screen::Width();
  EXPECT_GT(high, 4);
  EXPECT_TRUE(DrawLog::Draws().size() && ShadowOcclusion::Instance->Enabled());

  Choose("Low");
  // Low has post effects switched on but names no bloom, grading or shadow occlusion, so no pass
  // remains.
  EXPECT_EQ(Passes(), 0);
  EXPECT_EQ(Screen::Width(), width * 3 / 4);
  EXPECT_EQ(Camera::Main()->farPlane, 150);

  Choose("High");
  PlayerPrefsManager::Instance->SetRenderingPrecision("High");
  QualityManager::Instance->SetRenderPrec();
  // The same count as at first: the way down and up again neither drops an effect nor adds one
  // twice.
  EXPECT_EQ(Passes(), high);
  EXPECT_EQ(Screen::Width(), width);

  GlobalData::HighMidScreenWidth = true;
  Choose("Mid");  // which has no scale
  EXPECT_EQ(Screen::Width(), width);

  const int height = Screen::Height();
  // A size set from elsewhere becomes the new base: 900 * 0.75 = 675 and 800 * 0.75 = 600.
  Screen::SetResolution(900, 800);  // by the player
  Choose("Low");
  EXPECT_EQ(std::pair(Screen::Width(), Screen::Height()), std::pair(675, 600));
  // One pixel off the scaled size still counts as that size. Taken for a new base, it would lose
  // the 900 by 800 that High has to bring back.
  Screen::SetResolution(676, 601);  // by the return from a pause
  Choose("High");
  QualityManager::Instance->SetRenderPrec();
  EXPECT_EQ(std::pair(Screen::Width(), Screen::Height()), std::pair(900, 800));
  // The screen outlives the test, so its first size is put back for the tests after it.
  Screen::SetResolution(width, height);
}

TEST_F(QualityTest, DuskAndRainChangeTheLookupAndTheFog) {
  LoadTable();
  Choose("High");
  // Gives the keywords of the first draw that uses the lookup, or an empty text if none does,
  // which makes a missing grading pass show up as a plain mismatch.
  auto lookup = [&] {
    Frames(2);
    auto draw = std::ranges::find_if(DrawLog::Draws(), [](const Draw& draw) {
      return draw.material && draw.material->HasKeyword("USER_LUT");
    });
    return draw == DrawLog::Draws().end() ? "" : fmt::to_string(fmt::join(draw->material->Keywords(), " "));
  };
  auto fogEnd = [] { return CurveFog::instance()->currentFogEnd(); };
  EXPECT_EQ(lookup(), "BLOOM USER_LUT GAMMA_COLORS");
  EXPECT_TRUE(ShaderKeywords::IsOn("CURVE_FOG"));
  EXPECT_EQ(fogEnd(), 160);

  Order({{"do", "weather"}, {"to", "rain"}});
  Play(3);
  EXPECT_EQ(lookup(), "BLOOM USER_LUT USER_LUT_DAY_RAIN GAMMA_COLORS");
  EXPECT_EQ(fogEnd(), 110);

  Order({{"do", "time"}, {"to", "night"}, {"gradual", true}});
  // Stops in the middle of the change, where the rainy day and the night are mixed under a keyword
  // of their own. After the next stretch the night stands alone and the rain keyword is gone.
  Play(2);
  EXPECT_EQ(lookup(), "BLOOM USER_LUT USER_LUT_BLEND USER_LUT_DAY_RAIN_BLEND_TO_NIGHT GAMMA_COLORS");
  Play(3);
  EXPECT_EQ(lookup(), "BLOOM USER_LUT USER_LUT_NIGHT GAMMA_COLORS");
  EXPECT_LE(fogEnd(), 70);

  Choose("Low");
  // The fog keyword is global to the shaders, so a tier without fog has to switch it off itself.
  EXPECT_FALSE(ShaderKeywords::IsOn("CURVE_FOG"));
}

TEST_F(QualityTest, AViewersShadowOutlivesTheScene) {
  // Cleared so that no tier's settings have a say in the shadow.
  QualityCulling::ShadowOcclusionLOD::qualityInfo = nullptr;
  SceneObject& model = SceneObject::Create("Model");
  model.SurviveSceneLoads();
  auto& shadow = model.Add<SelfShadowObject>();
  shadow.role = &model;
  shadow.cam = &model.Add<Camera>();
  // The shadow runs for two frames first, so that the scene changes under a component already at
  // work. The model with its camera survives the change, and nothing may be logged as an error.
  Frames(2);
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(QualityTest, TheDevicesTierGoesByModelThenLimits) {
  LoadTable();
  struct Device {
    const char* model;
    int megahertz;
    const char* tier;
  };
  // The table's "Brick" is found inside the model name whatever its case, and it wins over a fast
  // processor. Otherwise the clock decides, and the upper limit is exclusive: 2201 is High, 2200
  // is still Mid.
  for (auto [model, megahertz, tier] :
       {Device{"Old BRICK 2", 3000, "Low"}, {"X", 2201, "High"}, {"X", 2200, "Mid"}, {"X", 1800, "Low"}}) {
    SystemFacts::Current().deviceModel = model;
    SystemFacts::Current().megahertz = megahertz;
    QualityManager::Instance->TestDeviceQuality();
    EXPECT_EQ(PlayerPrefsManager::Instance->GameOptions_DefaultQuality(), tier) << model << megahertz;
  }
}

}  // namespace game
