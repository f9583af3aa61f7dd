/*
 * Tests two kinds of bookkeeping for scene objects: a pool of 300 numbered holders, and the layers
 * of registered controls. The first test fills the pool, frees holders and checks which number
 * comes next and what is left below it. The second nests layer changes and checks that controls go
 * back only with the last recovery. The layer state is static, so that test resets it first.
 */
#include "EngineTest.h"
#include "units/base/GameObjectLayerManager.h"
#include "units/base/VisualObjectManager.h"
#include "units/kinds/NpcObject.h"

namespace game {
namespace {

using HoldersTest = EngineTest;

TEST_F(HoldersTest, TheLowestFreeHolderIsHandedOutWithoutItsLastUnit) {
  auto& holders = SceneObject::Create("Launch").Add<VisualObjectManager>();
  Frame();
  auto take = [&] { return holders.CreateVisualObject(Vector3(0), kNoRotation); };
  for (int number = 1; number <= 300; ++number) ASSERT_EQ(take()->mIndex, number);
  EXPECT_EQ(take(), nullptr);

  SceneObject& third = *holders.FindVisualObject(3)->mVisualObject;
  Ref<NpcObject> unit = &third.Add<NpcObject>();
  Ref<SceneObject> shadow = &SceneObject::Create("Shadow", &third.GetTransform());
  holders.DeleteVisualObject(200);
  holders.DeleteVisualObject(3);
  EXPECT_FALSE(unit);
  // 200 was freed before 3, yet the lowest number wins.
  EXPECT_EQ(take()->mIndex, 3);
  // Added before the frame in which the old shadow is gone: the clearing may only take what hung
  // there at the deletion.
  Ref<SceneObject> model = &SceneObject::Create("Model", &third.GetTransform());
  Frame();
  EXPECT_FALSE(shadow);
  EXPECT_TRUE(model);

  holders.ClearVisualObject();
  EXPECT_FALSE(model);
  EXPECT_EQ(take()->mIndex, 1);
}

using LayerMasksTest = EngineTest;

TEST_F(LayerMasksTest, ControlsComeBackWhenTheLastViewCloses) {
  using Masks = GameObjectLayerManager;
  constexpr auto kScene = Masks::LayerMask::Layer_UI3DScene;
  Masks::ResetIt();
  auto control = [](const char* name) -> SceneObject& {
    SceneObject& object = SceneObject::Create(name);
    object.SetLayer(5);
    Masks::Register(kScene, &object);
    return object;
  };
  SceneObject& stick = control("Stick");
  control("Gone").DestroyNow();

  Masks::RecoverLayer(kScene);  // one too many is forgotten
  Masks::BranchSetLayer(kScene, 21);
  Masks::BranchSetLayer(kScene, 21);
  // Two settings less one recovery leave a count of 1, so the stick stays on 21.
  Masks::RecoverLayer(kScene);
  EXPECT_EQ(stick.Layer(), 21);
  EXPECT_EQ(Masks::sObjectRefCount, 1);
  Masks::RecoverLayer(kScene);
  EXPECT_EQ(stick.Layer(), 5);
  EXPECT_EQ(Masks::MaskUniqueDic.size(), 1);

  Masks::BranchSetLayer(kScene, 21);
  SceneObject& late = control("Late");
  EXPECT_EQ(late.Layer(), 20);
  Masks::RecoverLayer(kScene);
  EXPECT_EQ(late.Layer(), 5);
  EXPECT_EQ(Masks::sHudRefCount, 0);
}

}  // namespace
}  // namespace game
