
/*
 * Checks the parts that dress a scene: culling distances, shadows, water, fog, lightmaps, flashes
 * and thrown objects. The tests build a few objects around one camera, run frames, and read the
 * outcome from the draw log, the global shader values or the objects themselves. Several of them
 * repeat a step, such as enabling, adding or uploading, and check that its effect isn't applied
 * twice. Others switch a component off and check that materials, targets and helper objects are as
 * before.
 */
#include "EngineTest.h"
#include "engine/assets/Texture.h"
#include "engine/core/math/Colors.h"
#include "engine/core/math/Curve.h"
#include "engine/core/math/Geometry.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/Mesh.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/render/materials/ShaderValues.h"
#include "engine/render/passes/DrawLog.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "net/values/ObjID.h"
#include "render/fog/CurveFog.h"
#include "render/lights/ObjectFlash.h"
#include "render/materials/LightMapAsset.h"
#include "render/materials/LightMapLoader.h"
#include "render/motion/Parabola.h"
#include "render/quality/CullingDistances.h"
#include "render/shadows/SelfShadowObject.h"
#include "render/shadows/ShadowOcclusion.h"
#include "render/water/VantorWater.h"

namespace game {

class SceneryTest : public EngineTest {
 protected:
  // The eye stands 3 above the ground and isn't turned, which the water test relies on for its
  // numbers.
  SceneryTest() {
    mEye.SetTag("MainCamera");
    mEye.Add<Camera>();
    mEye.GetTransform().SetPosition({0, 3, -5});
  }

  // Keeps the order of the log, so the first element is the first such draw of the frame.
  static std::vector<Draw> DrawsOf(Draw::Kind kind) {
    std::vector<Draw> draws;
    std::ranges::copy_if(DrawLog::Draws(), std::back_inserter(draws),
                         [&](const Draw& draw) { return draw.kind == kind; });
    return draws;
  }

  SceneObject& mEye = SceneObject::Create("Eye");
};

TEST_F(SceneryTest, DistancesAreScaledOnceHoweverOftenTheyAreEnabled) {
  auto& culling = mEye.Add<CullingDistances>();
  // Adding has already enabled the component with its default values, so it is switched off before
  // the fields are set.
  culling.SetEnabled(false);
  culling.enabledAmount = 2;
  // Layers go from 0 to 31, so 40 has to be passed over and its distance of 80 stays unscaled.
  culling.layers = {8, 40};
  culling.distances = {50, 80};
  culling.startDistances.clear();
  culling.cullingParam = 0.5f;
  // Enabled twice, yet 50 becomes 50 * 0.5 = 25 and not 12.5.
  for (bool enabled : {true, false, true}) culling.SetEnabled(enabled);
  EXPECT_EQ(mEye.Get<Camera>()->layerDistances[8], 25);
  EXPECT_EQ(culling.distances, (std::vector<float>{25, 80}));
}

TEST_F(SceneryTest, ASecondOneLeavesTheFirstInPlace) {
  Ref first = &mEye.Add<ShadowOcclusion>();
  auto& fog = mEye.Add<CurveFog>();
  SceneObject& other = SceneObject::Create("Other");
  other.Add<ShadowOcclusion>();
  other.Add<CurveFog>();
  // The one component left is neither of the two just added: each has removed itself on finding an
  // earlier instance.
  EXPECT_EQ(other.Components().size(), 1u);
  EXPECT_EQ(ShadowOcclusion::Instance, first);
  EXPECT_EQ(CurveFog::instance().Get(), &fog);
}

TEST_F(SceneryTest, AViewersModelShadowsItself) {
  SceneObject& model = SceneObject::Create("Model");
  auto& skin = model.Add<SkinnedMeshRenderer>();
  (skin.mesh = Make<Mesh>())->subMeshes = {{}, {}};
  skin.SetSharedMaterial(Make<Material>("CelShading/CelShading"));
  auto& shadow = model.Add<SelfShadowObject>();
  shadow.role = &model;
  shadow.cam2 = mEye.Get<Camera>();
  shadow.rt_true_1024_false_2048 = false;
  Frames(3);
  // One draw for each of the two submeshes, so the mesh isn't cast twice in a frame.
  ASSERT_EQ(DrawsOf(Draw::Kind::Surface).size(), 2u);
  EXPECT_EQ(DrawsOf(Draw::Kind::Surface)[0].target->Width(), 2048);
  EXPECT_TRUE(skin.SharedMaterial()->HasKeyword("SELF_SHADOW"));
  // Three frames have run, and the camera still carries one proxy rather than one a frame.
  EXPECT_EQ(mEye.GetAll<SelfShadowObject::CameraProxy>().size(), 1u);
  shadow.Destroy();
  // The destruction is given a frame to take effect. Afterwards the eye and the model are the only
  // roots, so nothing the shadow created for itself is left in the scene.
  Frame();
  EXPECT_FALSE(skin.SharedMaterial()->HasKeyword("SELF_SHADOW"));
  EXPECT_EQ(Scenes::Roots().size(), 2u);
}

TEST_F(SceneryTest, WaterMirrorsTheSceneFromItsSecondFrameOn) {
  SceneObject& lake = SceneObject::Create("Lake");
  lake.Add<Shape>().SetSharedMaterial(Make<Material>("Water/Surface"));
  auto& water = lake.Add<VantorWater>();
  auto layers = [&] {
    Frame();
    std::vector<int32_t> masks;
    for (const Draw& draw : DrawsOf(Draw::Kind::Scene)) masks.push_back(draw.layers);
    return masks;
  };
  // The water draws the scene twice before the main camera, whose mask of -1 means every layer. In
  // the first frame its two draws have an empty mask. From the second on, ~16 takes in everything
  // but layer 4.
  EXPECT_EQ(layers(), (std::vector{0, 0, -1}));
  EXPECT_EQ(layers(), (std::vector{~16, ~16, -1}));
  Vector3 seen = TransformPoint(DrawsOf(Draw::Kind::Scene)[0].camera->WorldToCamera(), {0, 1, 0});
  // The point at height 1 is mirrored in a plane raised by the offset, to 2 * offset - 1, and the
  // camera's height of 3 is then taken off.
  EXPECT_NEAR(seen.y, -3 - 1 + 2 * water.clipPlaneOffset, 1e-4);
  EXPECT_TRUE(ShaderKeywords::IsOn("WATER_REFRACTIVE"));
  water.SetEnabled(false);
  EXPECT_EQ(RenderTarget::TemporariesOut(), 0);
}

TEST_F(SceneryTest, CurveFogBlendsToTheNightAndUploadsEachBlendOnce) {
  SceneObject::Create("Sun").Add<Light>().castsShadows = true;
  auto& fog = mEye.Add<CurveFog>();
  fog.hCurve = Curve::Linear(0, 0, 1, 1);
  fog.gradient = {{{0, kWhite}, {1, kWhite}}};
  fog.hResolution = 3;
  fog.fogStart = 500;
  // Adding has enabled the fog with its defaults. Switching it off and on makes it build its
  // buffers from the fields set above.
  fog.SetEnabled(false);
  fog.SetEnabled(true);
  Frame();
  const ShaderValues& global = ShaderValues::Global();
  // The rising line sampled three times comes out falling from 1 to 0, and one more 0 follows it.
  EXPECT_EQ(global.GetBuffer("_CurveFogH")->Data(), (std::vector<float>{1, 0.5f, 0, 0}));
  EXPECT_EQ(global.GetVector("_CurveFogParams"), Vector4(-1, 501, 1, 0));

  for (int i = 0; i < 2; ++i) fog.UpdateDayNightGNDC({{{0, kBlack}, {1, kBlack}}}, 0.25f);
  fog.UpdateDayNightData(0, 300, 200, 1);
  // One upload came from enabling and one from the first blend. The second call passes the same
  // colors and weight, so it uploads nothing.
  EXPECT_EQ(global.GetBuffer("_GndC")->Uploads(), 2);
  // White a quarter of the way to black: 1 * 0.75 + 0 * 0.25.
  EXPECT_EQ(global.GetBuffer("_GndC")->Data().back(), 0.75f);
  // The start stays one below the end, so the blend runs from 499 to 199: 499 * 0.75 + 199 * 0.25
  // = 424.
  EXPECT_EQ(fog.currentFogStart(), 424);  // a quarter of the way to 199
}

TEST_F(SceneryTest, LightmapsJoinTheScenesOnce) {
  auto set = Make<LightMapAsset>();
  set->lightmapColor = {Make<Texture>(1, 1), Make<Texture>(1, 1)};
  set->infos = {{0, {}}};
  // The scene already has the second texture of the set, so just the first is added. It lands at
  // index 1, and the wall's index of 0 within the set has to be moved there.
  Atmosphere::Current().lightmaps = {{set->lightmapColor[1], nullptr}};
  auto& wall = mEye.Add<Shape>();
  auto& loader = mEye.Add<LightMapLoader>();
  loader.lightMapAsset = {set};
  // The loader has one asset, so index 5 is out of range and has to be ignored without spoiling
  // the valid call after it.
  for (int index : {5, 0}) loader.ReadLightMapByIndex(index);
  EXPECT_EQ(wall.lightmapIndex, 1);
  EXPECT_EQ(Atmosphere::Current().lightmaps.size(), 2u);
}

TEST_F(SceneryTest, AFlashLeavesTheMaterialsAsTheyWere) {
  auto& body = mEye.Add<Shape>();
  body.SetSharedMaterial(Make<Material>("CelShading/CelShading"));
  auto& bare = SceneObject::Create("Head", &mEye.GetTransform()).Add<Shape>();
  auto& flash = mEye.Add<ObjectFlash>();
  Frame();
  // The flash is started, interrupted by a model change and by disabling, and started again. One
  // extra material on the body shows that the starts don't pile up.
  flash.ResetTime();
  flash.ModelChange(nullptr, false);
  flash.SetEnabled(false);
  flash.ResetTime();
  Frames(2);
  EXPECT_EQ(body.materials.size(), 2u);
  EXPECT_EQ(bare.materials.size(), 2u) << "it would only glow";
  Frames(9);
  EXPECT_EQ(body.materials.size(), 1u);
  // The object without materials gets back to none, so the filler added for the flash goes away
  // together with it.
  EXPECT_EQ(bare.materials.size(), 0u);
}

TEST_F(SceneryTest, AThrowToTheSameHeightFliesAtEveryRate) {
  auto& stone = mEye.Add<Parabola>();
  stone.pointA = {0, 1, 0};
  stone.pointB = {4, 1, 0};
  stone.time = 1;
  Frame(0.001);  // without a physics step
  Frames(15);
  // Between equal heights a straight path would stay at 1, so a height above 1.5 shows the arc.
  EXPECT_GT(mEye.GetTransform().Position().y, 1.5f);
  Frames(30);
  // The component switches itself off on landing, so nothing moves the stone any further.
  EXPECT_FALSE(stone.Enabled());
  EXPECT_LT(glm::distance(mEye.GetTransform().Position(), stone.pointB), 1);
}

}  // namespace game
