/*
 * Sends the game orders for time of day and weather and checks what the player would see: shader
 * keywords, fog, sky and scene objects. Order delivers the change, Play lets fades and loading
 * proceed, and the tests then read the shared DayNight, BoxRain, SnowEffect and Atmosphere state.
 * Checks that follow an order without a Play expect the change at once, those after a Play expect
 * a fade to have advanced.
 */
#include "Lua.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/animation/EffectAnimation.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "render/fog/LinearFogController.h"
#include "world/GameTest.h"
#include "world/weather/BoxRain.h"
#include "world/weather/DayNight.h"
#include "world/weather/SnowEffect.h"
#include "world/weather/WeatherManager.h"

namespace game {
namespace {

class WeatherTest : public GameTest {
 protected:
  // Joins the active keywords in the order of this list, each followed by a space. Comparing the
  // whole string therefore also proves that the other listed keywords are off.
  static std::string Keywords() {
    std::string on;
    for (const char* keyword :
         {"NIGHT_LIGHTMAP", "DAY_NIGHT_BLENDING", "RAIN_SKYBOX", "PUDDLE_PROCEDURAL", "SNOW_ON_PROCEDURAL"})
      if (ShaderKeywords::IsOn(keyword)) on += fmt::format("{} ", keyword);
    return on;
  }
  // Splashes are root objects of the scene, recognised by their sprite sheet animation, so they
  // can be counted without a name.
  static size_t Splashes() {
    return std::ranges::count_if(Scenes::Roots(),
                                 [](auto& root) { return root->template Get<SpriteSheetAnimation>(); });
  }
  void SetLevel(int level) { Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"Level", level}}}}); }
};

TEST_F(WeatherTest, NightFallsOverTheConfiguredTime) {
  DayNightType heard = DayNightType_None;
  ClientEventManager::Instance->AddEventListener("ChangeDayNightEvent",
                                                 [&](const Value& type) { heard = type.As<DayNightType>(); });
  Ref<SceneObject> root = DayNight::Instance->rootGo;
  EXPECT_TRUE(root->IsActive() && SceneObject::Find("Sun"));
  Order({{"do", "time"}, {"to", "night"}, {"gradual", true}});
  // Half the blend after 1.875 means 3.75 for the whole change. The blending keyword is on only in
  // between, and NIGHT_LIGHTMAP replaces it at the end.
  Play(1.875);
  EXPECT_NEAR(DayNight::Instance->blend, 0.5, 0.05);
  EXPECT_EQ(Keywords(), "DAY_NIGHT_BLENDING ");
  // Reversing must continue from the current blend of about 0.5. A restart from either end would
  // make the light jump.
  Order({{"do", "time"}, {"to", "day"}, {"gradual", true}});
  EXPECT_NEAR(DayNight::Instance->blend, 0.5, 0.05) << "it turns round where it is";
  Order({{"do", "time"}, {"to", "night"}, {"gradual", true}});
  EXPECT_FALSE(root->IsActive() || SceneObject::Find("Sun") || SceneObject::Find("Moon"));
  // From about 0.5 the night needs some 1.875 more, so 2.5 is enough to finish.
  Play(2.5);
  EXPECT_EQ(Keywords(), "NIGHT_LIGHTMAP ");
  EXPECT_EQ(heard, DayNightType_Night);
  EXPECT_TRUE(SceneObject::Find("Moon"));
  EXPECT_EQ(Atmosphere::Current().fogEnd, 70);
  // Without gradual the change skips the fade, so fog and sky are back to their day values with no
  // Play in between.
  Order({{"do", "time"}, {"to", "day"}});
  EXPECT_EQ(Atmosphere::Current().fogEnd, 160);
  EXPECT_EQ(Atmosphere::Current().sky, DayNight::Instance->skyboxMtrl);
}

TEST_F(WeatherTest, RainFadesInAndTheNextSceneStartsClean) {
  EXPECT_FALSE(BoxRain::Instance->Enabled());
  Order({{"do", "weather"}, {"to", "rain"}});
  Play(3);
  EXPECT_EQ(Keywords(), "RAIN_SKYBOX PUDDLE_PROCEDURAL ");
  EXPECT_EQ(LinearFogController::fogEndAdditive, -70);
  EXPECT_FALSE(DayNight::Instance->rootGo->IsActive());
  EXPECT_NEAR(glm::distance(BoxRain::Instance->GetTransform().Position(), {10, 6, 10}), 0, 0.2);
  // Splashes start all the time while it rains, yet after 3 the count stays between 18 and 26,
  // because ended ones are reused instead of piling up.
  EXPECT_NEAR(Splashes(), 22, 4) << "those that have ended are used again";
  for (const Own<SceneObject>& root : Scenes::Roots())
    if (root->Get<SpriteSheetAnimation>()) EXPECT_NEAR(root->GetTransform().Position().y, 0.1, 0.01);

  Order({{"do", "time"}, {"to", "night"}});
  EXPECT_EQ(LinearFogController::fogEndAdditive, 0) << "rain adds nothing to the night's fog";
  // Day returns before the journey, so that the empty keywords and the fog end of 160 below test
  // the clearing of the rain and are not confused by the night.
  Order({{"do", "time"}, {"to", "day"}});
  ASSERT_TRUE(GoToScene(1003));  // which has no rain
  EXPECT_EQ(Keywords(), "");
  EXPECT_EQ(WeatherManager::Instance->WeatherType, WEATHER_TYPE_NONE);
  EXPECT_EQ(LinearFogController::fogEndAdditive, 0);
  EXPECT_EQ(Atmosphere::Current().fogEnd, 160);
  EXPECT_EQ(Splashes(), 0u);
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(WeatherTest, LookingUpIntoTheRainWetsTheScreenOnce) {
  int offers = 0;
  ClientEventManager::Instance->AddEventListener("OnGoBlowRainState", [&](const Value&) { ++offers; });
  auto look = [&](float pitch) {
    CameraManager::Instance->mDesertRotate = FromEuler({pitch, 0, 0});
    Play(2);
  };
  Order({{"do", "weather"}, {"to", "rain"}});
  PlayerPrefsManager::Instance->SetGameOptions_Quality("Mid");
  // A negative pitch looks up. At Mid quality this offers nothing, and at High the same pitch
  // does.
  look(-30);
  EXPECT_EQ(offers, 0);
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  look(-30);
  EXPECT_EQ(offers, 1);
  // One offer is made per look upwards, so the camera has to come down before looking up can count
  // again.
  look(15);
  look(-30);
  EXPECT_EQ(offers, 2);
}

TEST_F(WeatherTest, SnowTakesTheRainsPlaceAndMelts) {
  Order({{"do", "weather"}, {"to", "rain"}});
  // The rain is not cleared first: ordering snow must itself remove the drops, and it covers the
  // ground at once with a blend of 1.
  Order({{"do", "weather"}, {"to", "snow"}});
  EXPECT_EQ(SnowEffect::Instance->blend, 1);
  EXPECT_TRUE(SceneObject::Find("Flakes") && !SceneObject::Find("Drops"));
  Order({{"do", "weather"}, {"to", "clear"}});
  // Clearing only starts the melting, so the blend is still close to 1 here. Keywords and flakes
  // must be gone after the Play(4) below.
  EXPECT_GT(SnowEffect::Instance->blend, 0.9);
  Play(4);
  EXPECT_EQ(Keywords(), "");
  EXPECT_FALSE(SceneObject::Find("Flakes"));
}

TEST_F(WeatherTest, ABeginnerSeesTheWeatherFromTheLevelThatUnlocksIt) {
  SetLevel(9);
  Order({{"do", "time"}, {"to", "night"}});
  Order({{"do", "weather"}, {"to", "rain"}});
  EXPECT_EQ(Keywords(), "");
  // The night and rain ordered at level 9 are not sent again. They must have been remembered while
  // hidden and appear once level 10 is reached.
  SetLevel(10);
  Play(1);
  EXPECT_EQ(Keywords(), "NIGHT_LIGHTMAP RAIN_SKYBOX PUDDLE_PROCEDURAL ");

  // With the row set to day, an order for night is overruled and the blend stays at 0, the day
  // end.
  GameData::GetSceneInfo(1001)->dayOrNight = DayNightType_Day;
  Order({{"do", "time"}, {"to", "night"}});
  EXPECT_EQ(DayNight::Instance->blend, 0) << "the scene's row has the last word";
}

TEST_F(WeatherTest, ANamedEffectIsPlacedOnceAndTakenAway) {
  auto copies = [] {
    return std::ranges::count(Scenes::Roots(), "fireflies_weather", [](auto& root) { return root->Name(); });
  };
  using Json = nlohmann::json;
  // Place, place again, then take away: an order without "at" removes the effect. All three are
  // sent before anything is played, so the removal meets an effect that is still loading and must
  // cancel it.
  for (const Json& order : {Json{{"at", {1, 2, 3, 0}}}, Json{{"at", {1, 2, 3, 0}}}, Json::object()}) {
    Json ask = {{"do", "weather effect"}, {"name", "fireflies"}};
    ask.update(order);
    mServer.Do(ask);
  }
  Play(1);
  EXPECT_EQ(copies(), 0) << "it was taken away while it loaded";
  // A position needs four numbers, and with three nothing is placed.
  Order({{"do", "weather effect"}, {"name", "fireflies"}, {"at", {1, 2, 3}}});
  EXPECT_EQ(copies(), 0);
  // The second identical order comes when the copy already exists and must not add another.
  for (int i = 0; i < 2; ++i) {
    Order({{"do", "weather effect"}, {"name", "fireflies"}, {"at", {1, 2, 3, 90}}});
    Play(1);
  }
  ASSERT_EQ(copies(), 1);
  EXPECT_EQ(SceneObject::Find("fireflies_weather")->GetTransform().Position(), Vector3(1, 2, 3));
  Order({{"do", "weather effect"}, {"name", "fireflies"}});
  EXPECT_EQ(copies(), 0);
}

TEST_F(WeatherTest, AScriptsGlowFadesWithTheDay) {
  Lua(R"(
    local tinted = Material()
    tinted:SetColor('_TintColor', Color(1, 1, 1, 0.8))
    glow = SceneObject.Create('glow')
    glow:Add(MeshRenderer).materials = { tinted }
    fade = glow:Add(DayNightAlphaBlendCrossFade))");
  Order({{"do", "time"}, {"to", "night"}, {"gradual", true}});
  Play(1.875);
  // The alpha of 0.8 is scaled by what is left of the day: halfway, 0.8 times 0.5 gives 0.4. Once
  // night is complete the renderer is switched off altogether.
  Lua("assert(math.abs(fade.mtrl:GetColor('_TintColor').a - 0.4) < 0.05)");
  Play(2.5);
  Lua("assert(not fade.mr.Enabled) glow:Destroy()");
  // The look-up comes a frame later, so that the destruction has taken effect.
  Frame();
  EXPECT_FALSE(SceneObject::Find("glow"));
}

TEST_F(WeatherTest, ASecondDayNightLeavesTheFirstAlone) {
  // Night is set first, so that a second component resetting the shared state to day would show in
  // the keywords.
  Order({{"do", "time"}, {"to", "night"}});
  Ref<DayNight> first = DayNight::Instance;
  SceneObject& second = SceneObject::Create("second");
  second.Add<DayNight>();
  // The surplus component removes itself while it is being added, so it is looked up again here
  // instead of using what Add returned.
  EXPECT_FALSE(second.Get<DayNight>());
  EXPECT_EQ(DayNight::Instance, first);
  EXPECT_EQ(Keywords(), "NIGHT_LIGHTMAP ");
}

}  // namespace
}  // namespace game
