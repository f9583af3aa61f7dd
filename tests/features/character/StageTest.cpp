/*
 * Drives a UI3DScene from Lua and checks what becomes of its models, camera, atmosphere and
 * borrowed scenery. SetUp leaves the globals stage and slot behind for the cases to build on, and
 * values that C++ has to judge come back through further globals. Loading and destroying take
 * frames, so the cases play some time between a request and its check.
 */
#include "Lua.h"
#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "units/UnitTest.h"

namespace game {
namespace {

using testing::IsEmpty;

// The bag's stage, driven as a panel's script would.
class StageTest : public UnitTest {
 protected:
  void SetUp() override {
    // A fatal failure ends just the function that it happens in, so without this wrapper the stage
    // would be built on a half-made base.
    ASSERT_NO_FATAL_FAILURE(UnitTest::SetUp());
    // These are globals because a local would end with its chunk. The stage's calls count models
    // from 0 while Models counts from 1, so index 0 in the cases means this slot.
    Lua(R"(
      stage = SceneObject.Create('Stage'):Add(UI3DScene)
      stage:Initialize('8', nil)
      slot = stage.Models[1])");
  }
};

TEST_F(StageTest, AWeaponGetsItsGlowOrItsEnchantedMaterial) {
  // blade is a function and not a kept transform, so each check finds the model that stands there
  // at that time, also after the second load.
  Lua(R"(
    assert(SceneObject.Create('Loose'):Add(ModelLoader).LayerName == nil)
    function blade() return slot.Transform:FindChild('ember_blade(Model)/ember_blade(Clone)/ember_blade/ember_blade') end
    slot:LoadEffectModel('ember_blade', 'fx_blade_3', 4, false, 0, nil, nil, 1, -1, 21, 0))");
  Play(0.5);
  Lua(R"(
    assert(blade():FindChild('Fm').ChildCount == 1)
    stage:AddModels(0, 'ember_blade', nil, 4, true, 'NormalIdle', 0, nil, nil, 1, -1, 2, 0))");
  Play(1);
  Lua(R"(
    assert(blade():FindChild('Fm').ChildCount == 0)
    assert(blade().SceneObject:Get(Renderer).SharedMaterial.MainColor.b < 0.2))");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StageTest, CallsBackWhenDelayedModelsAreThere) {
  // complete is read inside the callback, so it tells whether the model was there when the call
  // came, not a second later.
  Lua(R"(
    local request = ModelLoaderData()
    request.modelId, request.modelType, request.delay = '20010002', 3, true
    stage:LoadModels({ request }, function() complete = slot.ModelLoadComplete end))");
  Play(1);
  Lua("assert(complete)");
}

TEST_F(StageTest, CallsBackOnceAndPutsAModelUnderItsWidget) {
  Lua(R"(
    local request = ModelLoaderData()
    request.modelId, request.modelType, calls = '20010002', 3, 0
    stage:LoadModels({ request, request }, function() calls = calls + 1 end))");
  Play(1);
  SceneObject* widget = Widget("MainPanel/content/RT/Menu/Partner_Title");
  Lua(R"(
    assert(calls == 1 and slot.ModelLoadComplete)
    stage:SetUIHeadPosition(0, GUIManager.Instance:GetView('MainPanel'):GetChildObject('content/RT/Menu/Partner_Title').Transform)
    x = stage.ModelCamera:WorldToScreen(slot.Transform.Position).x)");
  EXPECT_NEAR(LuaManager::Instance->GetGlobalLuaValue<float>("x"),
              RectTransform::Of(&widget->GetTransform())->LocalToScreen({0, 0}).x, 1);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StageTest, ShrinksItsModelsWithTheScreensPanels) {
  auto fieldOfView = [] {
    Lua("view = stage.ModelCamera.fieldOfView");
    return LuaManager::Instance->GetGlobalLuaValue<float>("view");
  };
  EXPECT_EQ(fieldOfView(), 30);
  Screen::SetResolution(1335, 751);  // as a resume does
  EXPECT_EQ(fieldOfView(), 30);
  Screen::SetResolution(1024, 768);
  // The number fits a view that keeps its width: 2 * atan(tan(15°) * (16/9) / (4/3)) is about 39.3
  // degrees.
  EXPECT_NEAR(fieldOfView(), 39.35, 0.05);
}

TEST_F(StageTest, AModelThatArrivesOnAHiddenStageIsThereWhenItShows) {
  // Hiding comes before loading, so the model arrives on a hidden stage. loaded is set last: if
  // the callback fails earlier, the wait below runs out.
  Lua(R"(
    local request = ModelLoaderData()
    request.modelId, request.modelType, request.job, request.suffix = '10010001', 1, 1, 'BG'
    request.weaponId = 1
    stage:HideModels()
    stage:LoadModels({ request }, function()
      assert(slot.ModelLoadComplete)
      stage:ShowModels()
      stage:PlayAction(0, 'WQ_show')
      loaded = true
    end))");
  EXPECT_TRUE(PlayUntil([] {
    Lua("acts = loaded and slot.Animtor.SceneObject:Get(Animator):CurrentState(0):IsName('WQ_show')");
    return LuaManager::Instance->GetGlobalLuaValue<bool>("acts");
  }));
  Lua(R"(
    local body = slot.Animtor.SceneObject
    assert(body.Layer == Layers.Number(stage.LayerName))
    local glow = SceneObject.Create('Glow')
    stage:ShowEffect(1, glow.Transform, nil)
    assert(glow.Layer == body.Layer and glow.Transform.LocalPosition.x == 0))");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StageTest, IsAsBrightByNightAndGivesEachAtmosphereItsColourBack) {
  Lua("stage.SceneObject:Destroy()");
  Frames(2);
  Lua(R"(
    day = Atmosphere.Current()
    light = day.ambient.b
    stage = SceneObject.Create('Stage'):Add(UI3DScene)
    night = SceneObject.Create('Night'):Add(Atmosphere)
    night.ambient = Color(0, 0, 0.3, 1)
    assert(Atmosphere.Current() == night and day.ambient.b ~= light))");
  Frames(2);
  // The brightening has moved with the current atmosphere: day has its old blue back, and night
  // regains its 0.3 once the stage is gone.
  Lua(R"(
    assert(night.ambient.b > 0.7 and day.ambient.b == light)
    stage.SceneObject:Destroy())");
  Frames(2);
  Lua("assert(night.ambient.b < 0.31 and day.ambient.b == light)");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StageTest, BorrowsTheScenesBuildingsWhileItShows) {
  Lua(R"(
    SceneObject.Create('background')
    SceneObject.Create('Maker'):Add(UI3DScenePrefabMaker))");
  Frames(2);
  Lua(R"(
    local copy = UI3DScenePrefabMaker.Instance:GetSceneInst().Transform
    assert(copy.Position.x == 9999)
    stage.buildings = slot.SceneObject:Add(UI3DSceneBuildings)
    stage:ShowModels()
    assert(copy.Parent == slot.Transform)
    stage:HideModels()
    assert(not copy.Parent and copy.Position.x == 9999)
    stage:ShowModels()
    slot.SceneObject:Destroy())");
  // The slot dies while it holds the copy. The copy must be let go first, or it would be destroyed
  // with its parent.
  Frames(2);
  Lua("assert(not UI3DScenePrefabMaker.Instance:GetSceneInst().Transform.Parent)");
}

}  // namespace
}  // namespace game
