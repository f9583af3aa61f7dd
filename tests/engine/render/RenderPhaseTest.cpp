/*
 * Runs a camera over a few objects and checks the order of the render hooks, the chain of targets
 * between camera effects, the agreement of matrices with points and rays, and the separation of a
 * renderer's material from the shared one. The hooks append to one string while a frame runs, and
 * the draw log tells which target each draw read and wrote.
 */
#include "EngineTest.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/passes/DrawLog.h"
#include "engine/render/passes/RenderHooks.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

// Shared by both hook types, so that their order among each other shows. Nothing clears it, so
// another test that uses these hooks has to do so first.
std::string gRenderDiary;

struct TellingEffect : CameraEffect {
  void OnBeforeCulling() override { gRenderDiary += "cull "; }
  void OnBeforeRendering() override { gRenderDiary += "before "; }
  void OnAfterRendering() override { gRenderDiary += "after "; }
  // An effect has to pass the picture on itself; without the copy the next one in the chain would
  // get nothing from it.
  void OnPicture(RenderTarget& source, RenderTarget* destination) override {
    gRenderDiary += "picture ";
    Rendering::Blit(&source, destination);
  }
};

struct TellingSurface : SurfaceHooks {
  void OnSurfaceVisible(Camera&) override { gRenderDiary += GetSceneObject().Name() + " "; }
};

class RenderPhaseTest : public EngineTest {
 protected:
  Camera& mCamera = SceneObject::Create("camera").Add<Camera>();
};

TEST_F(RenderPhaseTest, HooksComeInOrderAndEffectsFormAChain) {
  for (auto [name, z, layer] :
       {std::tuple{"seen", 5, 0}, {"behind", -5, 0}, {"masked", 5, 1}, {"far", 50, 2}}) {
    SceneObject& object = SceneObject::Create(name);
    object.SetLayer(layer);
    object.GetTransform().SetPosition({0, 0, z});
    object.Add<Shape>();
    object.Add<TellingSurface>();
  }
  // ~2 clears bit 1 and so hides layer 1. The next line ends layer 2 at a distance of 20, which
  // drops the object at 50.
  mCamera.cullingMask = ~2;
  mCamera.layerDistances[2] = 20;
  for (int i = 0; i < 2; ++i) mCamera.GetSceneObject().Add<TellingEffect>();
  Frame();
  EXPECT_EQ(gRenderDiary, "cull cull seen before before after after picture picture ");
  const std::vector<Draw>& draws = DrawLog::Draws();
  ASSERT_EQ(draws.size(), 3u);
  // Draw 0 is the visible shape, 1 and 2 are the copies of the two effects. Each reads what the
  // one before wrote, and the last has no target object.
  EXPECT_EQ(draws[1].source.Get(), draws[0].target.Get());
  EXPECT_EQ(draws[2].source.Get(), draws[1].target.Get());
  EXPECT_FALSE(draws[2].target);
  EXPECT_EQ(RenderTarget::TemporariesOut(), 0);
}

TEST_F(RenderPhaseTest, MatricesPointsAndRaysAgree) {
  mCamera.GetTransform().SetPosition({1, 4, -6});
  mCamera.GetTransform().SetAngles({20, 30, 5});
  const Vector3 point(4, 1, 2);
  for (bool orthographic : {false, true}) {
    mCamera.orthographic = orthographic;
    Vector4 clip = mCamera.Projection() * mCamera.WorldToCamera() * Vector4(point, 1);
    // Division by w gives -1 to 1, halving and adding 0.5 gives the viewport's 0 to 1.
    EXPECT_LT(glm::distance(Vector2(clip) / clip.w / 2.0f + 0.5f, Vector2(mCamera.WorldToViewport(point))),
              1e-4f);
    // The point is found again at its distance from the origin, which holds only if the ray's
    // direction has unit length.
    Ray ray = mCamera.ScreenToRay(mCamera.WorldToScreen(point));
    EXPECT_LT(glm::distance(ray.At(glm::distance(ray.origin, point)), point), 1e-3f);
  }
}

TEST_F(RenderPhaseTest, ARenderersOwnMaterialLeavesTheSharedOneAlone) {
  Own<Material> shared = Make<Material>();
  auto& renderer = SceneObject::Create("thing").Add<MeshRenderer>();
  renderer.SetSharedMaterial(shared);
  renderer.OwnMaterial()->SetFloat("_Rim", 2);
  // The second call must return the material made by the first; a fresh copy of the shared one
  // would lack the value.
  EXPECT_EQ(renderer.OwnMaterial()->GetFloat("_Rim"), 2);
  EXPECT_FALSE(shared->Has("_Rim"));
}

}  // namespace
}  // namespace engine
