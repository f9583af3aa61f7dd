/*
 * Checks how a unit trades one model for another when its shape, resource or clothing changes,
 * also when the change comes during a load or when the unit ends halfway. Each test sends the
 * change, plays time so that the load can finish, then looks at the unit and at the scene. Models
 * are reused between units, so several checks ask whether the old owner has let go of everything
 * it shared with the new one.
 */
#include "actions/movement/MoveComponent.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "units/base/UnitBaseTest.h"

namespace game {
namespace {

using UnitModelsTest = UnitBaseTest;

constexpr int64_t kOwnShape = 0, kShape = 10020001, kOtherShape = 10020002, kMissingShape = 404;

// The instances of a model that are in the scene and not parked.
int Shown(const std::string& resource) {
  int count = 0;
  // Walks the whole tree under every root. A match adds 1, and since only the end of the name is
  // compared, whatever stands before "Role/" doesn't matter.
  for (const Own<SceneObject>& root : Scenes::Roots())
    for (Transform* node : root->GetAll<Transform>())
      count += node->GetSceneObject().Name().ends_with("Role/" + resource);
  return count;
}

TEST_F(UnitModelsTest, AChangeOfShapeDuringTheFirstLoadIsNotLost) {
  IUnitObject& byProperty = LoadingPlayer(20, "10010002");
  Set(byProperty, "TransfigurationModel", kShape);
  IUnitObject& bySwap = LoadingPlayer(21, "10010002");
  // The second player changes through a direct call and the first through a property, so both ways
  // must survive a load that is still under way.
  bySwap.OnResourceChange("10020002");
  Play(2);
  EXPECT_EQ(ModelOf(byProperty), "10020001");
  EXPECT_EQ(ModelOf(bySwap), "10020002");
  EXPECT_EQ(Shown("10010002"), 0);
  EXPECT_TRUE(BindPropManager::IsHaveBind(bySwap.Ident())) << "it was placed like any other";
}

TEST_F(UnitModelsTest, WhoSetsOutBeforeHisModelHasComeRunsInIt) {
  IUnitObject& player = LoadingPlayer(20, "10010002");
  SendMove(player, ClientConstDefine::MMODE_MOTION, {12, 0, 40}, 5.5f);
  ASSERT_TRUE(PlayUntil([&] { return bool(player.ModelObject); }));
  Play(0.25);
  EXPECT_TRUE(player.LuaisRun());
}

TEST_F(UnitModelsTest, ChangesOfShapeComeInTurnAndAFailedOneBlocksNone) {
  IUnitObject& role = Role();
  // Kept as a reference because the list goes on filling while time is played; a copy taken here
  // would stay empty.
  auto& swaps = Heard("Role_ChangeResource");
  Ref<MoveComponent> movement = role.MoveComponent;
  // No time passes between the three, so they wait for each other. The middle one has no file, and
  // the last must still be reached.
  for (int64_t shape : {kShape, kMissingShape, kOtherShape}) Set(role, "TransfigurationModel", shape);
  Play(3);
  EXPECT_EQ(ModelOf(role), "10020002");
  EXPECT_TRUE(role.ChangeResource);
  // Three requests less the one that failed: only a model that really came is announced.
  EXPECT_EQ(swaps.size(), 2);

  Set(role, "TransfigurationModel", kOwnShape);
  Play(1);
  EXPECT_EQ(ModelOf(role), "10010001");
  EXPECT_FALSE(role.ChangeResource);
  // The component taken before the first swap must still be the same one, so a swap may not
  // rebuild it.
  EXPECT_EQ(role.MoveComponent, movement);
  EXPECT_EQ(role.ModelObject->GetInChildren<Renderer>()->GetSceneObject().Layer(), GameDefine::LAYER_PLAYER);
  EXPECT_TRUE(role.AnimatorComponent && role.AutoFightComponent);
  // The points belong to the model, so each swap has to look them up anew; one left from the old
  // model would not be a child of this one.
  for (const Ref<Transform>& point :
       {role.HeadPoint, role.HitPoint, role.BossHurtPoint, role.TalkCameraPoint})
    EXPECT_TRUE(point->IsChildOf(role.ModelObject->GetTransform()));
  mErrors.clear();  // of the missing file
}

TEST_F(UnitModelsTest, AModelThatWasGivenUpBelongsToItsNextUnitAlone) {
  IUnitObject& first = Player(20);
  // Held only to compare identities later: the same object is expected to pass from the first unit
  // to the second.
  const SceneObject* model = first.ModelObject.Get();
  first.ShowModel(false);
  first.OnResourceChange("10020001");
  EXPECT_NEAR(first.GetHeadPosition().y, 2, 0.2) << "its label stays over it";

  IUnitObject& second = Player(21);
  // The rest means nothing unless the second unit really got the model that the first gave up.
  ASSERT_EQ(second.ModelObject.Get(), model);
  first.OnResourceChange("10020002");
  // Each now looks at a point of the other, so the end of the first must send the second back to
  // its own mLookAt.
  second.SetLookAtPoint(first.LookAtPoint());
  first.SetLookAtPoint(second.HeadPoint);
  End(first);  // between two models
  Play(1);

  EXPECT_EQ(model->GetTransform().Parent(), second.Transform().Get());
  EXPECT_TRUE(model->IsActive());
  EXPECT_EQ(model->Layer(), GameDefine::LAYER_PLAYER);
  EXPECT_TRUE(second.HeadPoint);
  EXPECT_EQ(second.LookAtPoint(), second.mLookAt);
  EXPECT_EQ(Shown("10020001") + Shown("10020002"), 0);
}

TEST_F(UnitModelsTest, ChangesOfOutfitThatComeTogetherSwapOnce) {
  IUnitObject& player = Player(20, {{"clothing", 77}});
  auto& swaps = Heard("BossLineRefrush");
  Set(player, "clothing", 0);
  Play(0.125);
  Set(player, "clothing", 78);
  Set(player, "clothing", 0);
  // The first change is an eighth of a second old and still pending, so the next two can join it.
  EXPECT_EQ(swaps.size(), 0);
  Play(1);
  EXPECT_EQ(swaps.size(), 1);
  EXPECT_EQ(ModelOf(player), "10010001");
}

TEST_F(UnitModelsTest, TheServerScalesOnlyWithAllThreeFactors) {
  // Without "sz" the other two factors are ignored as well, and the scale stays 1 on every axis.
  EXPECT_EQ(Player(20, {{"sx", 2.0}, {"sy", 2.0}}).Scale(), Vector3(1));
  IUnitObject& giant = Player(21, {{"sx", 2.0}, {"sy", 3.0}, {"sz", 2.0}});
  Set(giant, "TransfigurationModel", kShape);
  Play(1);
  EXPECT_EQ(giant.Scale(), Vector3(2, 3, 2));
}

}  // namespace
}  // namespace game
