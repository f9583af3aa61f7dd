/*
 * Plays particle effects inside a panel and checks their drawing order, their reuse through the
 * pool, their timing and their clipping. An effect is asked for with a parent transform and
 * arrives later, so frames are played before it is looked up under Slot. Its drawing order comes
 * from the panel, whose own place can change while the effect plays.
 */
#include "engine/render/ParticleSystem.h"
#include "engine/ui/RectTransform.h"
#include "ui/PanelTest.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "ui/widgets/effects/UIEffectPlayManager.h"
#include "ui/widgets/effects/UIEffectPool.h"

namespace game {

namespace {

class PanelEffectsTest : public PanelTest {
 protected:
  PanelEffectsTest() {
    mContent.Add(
        kGlow + ".xml",
        "<Template><Object name='Glow' look='Box'><ParticleSystem sortingOrder='2'/></Object></Template>");
  }
  ParticleSystem* Playing() { return At("Slot").GetInChildren<ParticleSystem>(); }

  // Its initializer runs before the constructor's body, which already uses it.
  const std::string kGlow = "Prefab/EffectUI/Glow";
};

TEST_F(PanelEffectsTest, AnEffectFollowsItsPanelsOrderAndIsUsedAgain) {
  AddPanel("Below", "").index = -1;
  Show(
      "<Object name='Slot' look='Picture'/><Object name='Flame' look='Box'><UIPanelSortTools/>"
      "<ParticleSystem sortingOrder='3'/></Object>");
  Ref<SceneObject> glow;
  auto take = [&] {
    UIEffectManager::GetUIEffect(
        "Glow", [&](SceneObject* effect) { glow = effect; }, &At<Transform>("Slot"), false, false);
  };
  take();
  Frame();
  EXPECT_EQ(Playing()->sortingOrder, 4001);
  EXPECT_EQ(At<ParticleSystem>("Flame").sortingOrder, 4013);
  mPanels.CreateView("Below", true);
  Frame();
  // Below opens beneath the panel shown, which moves up a layer: both orders grow by 1000 and keep
  // their distance.
  EXPECT_EQ(Playing()->sortingOrder, 5001);
  EXPECT_EQ(At<ParticleSystem>("Flame").sortingOrder, 5013);

  Ref<SceneObject> first = glow;
  UIEffectManager::DestoryEffect(first.Get());
  // The second call must not put the effect into the pool again, or both takes below would get the
  // same object.
  UIEffectManager::DestoryEffect(first.Get());
  EXPECT_FALSE(Playing());
  take();
  EXPECT_EQ(glow, first);
  take();
  EXPECT_NE(glow, first);
}

TEST_F(PanelEffectsTest, AnEffectThatArrivesAfterItsPanelHasGoneDoesNotPlay) {
  Show("<Object name='Slot' look='Picture'/>");
  UIEffectManager::GetUIEffect(
      "Glow", [&](SceneObject*) { Note("arrived"); }, &At<Transform>("Slot"), false, true);
  mPanels.DestroyView("Shown");
  Frame();
  FinishLoading();
  EXPECT_EQ(Notes(), "");
  // The effect asked for as Glow is pooled under its whole path. Coming too late to be shown, it
  // is kept for the next request.
  EXPECT_TRUE(UIEffectPool::Instance().InPool(kGlow));
}

TEST_F(PanelEffectsTest, APlayedEffectWaitsFliesAndEnds) {
  Show("<Object name='Slot' look='Picture'/>");
  UIEffectPlayManager& effects = *UIEffectPlayManager::Instance;
  Transform* slot = &At<Transform>("Slot");
  // It waits 0.5 seconds and flies for 1. With 70 frames in 2.2 seconds, 35 frames take 1.1
  // seconds, so 0.6 of the way is done: -100 + 200 * 0.6 = 20, within the 25 allowed below.
  uint64_t flying =
      effects.PlayUIMoveEffect(kGlow, slot, 0.5f, 1, {-100, 0, 0}, {100, 0, 0}, kAbsentText, true, 10);
  Frames(15);
  EXPECT_TRUE(effects.HasWaitEffectByID(flying));
  Frames(20);
  EXPECT_EQ(Playing()->sortingOrder, 4012);
  EXPECT_NEAR(Playing()->GetTransform().LocalPosition().x, 0, 25);
  Frames(20);
  EXPECT_FALSE(effects.HasWaitEffectByIDBoth(flying));

  // With a length of -1 neither effect ends by itself within the 40 frames; the flag before the
  // last argument decides which of them ClearEffect takes away.
  uint64_t staying = effects.PlayUIEffect(kGlow, slot, 0, -1, kAbsentText, false, 0);
  uint64_t leaving = effects.PlayUIEffect(kGlow, slot, 0, -1, kAbsentText, true, 0);
  effects.ClearEffect(true, true);
  Frames(40);
  EXPECT_TRUE(effects.HasPlayingEffectByID(staying));
  EXPECT_FALSE(effects.HasPlayingEffectByID(leaving));
  EXPECT_EQ(Playing()->sortingOrder, 4002);
  EXPECT_EQ(Playing()->GetTransform().LocalPosition(), Vector3(0));
}

TEST_F(PanelEffectsTest, ParticlesAreClippedToTheMaskAroundThem) {
  mContent.Add("Mat/Spark.xml", "<Material Shader='Particles/Additive'/>");
  Show(
      "<Object name='Slot' look='Picture'><RectMask/><Object name='Row/Spark'><ParticleSystem "
      "materials='Mat/Spark'/><EffectMask/></Object></Object>");
  Material& material = *Playing()->SharedMaterial();
  std::vector<Vector3> corners = At<RectTransform>("Slot").WorldCorners();
  EXPECT_EQ(material.ShaderName(), "SuperTextMeshShaders/Particle Add");
  // The clip rectangle consists of two opposite corners of the mask in world space, so it has to
  // follow the RectMask on Slot and not the row inside it.
  EXPECT_EQ(material.GetVector("_ClipRect"), Vector4(corners[0].x, corners[0].y, corners[2].x, corners[2].y));
}

}  // namespace

}  // namespace game
