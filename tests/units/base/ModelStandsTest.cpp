/*
 * Checks that a unit whose model is exchanged while it is busy goes on as before: in its
 * animation, place, load, seat, cart and layer. Such a test brings the unit into a state, lets it
 * settle, swaps the model through a changed property and looks again. Swap waits for an event, so
 * a change that does not raise it fails there. The last test swaps nothing and looks at units that
 * arrive with their state already set.
 */
#include "actions/ActionTest.h"
#include "actions/fighting/AutoFightComponent.h"
#include "app/defines/GameDefine.h"
#include "engine/physics/CharacterController.h"
#include "engine/render/Layers.h"
#include "engine/render/Renderer.h"

namespace game {

namespace {

constexpr int kLentShape = 10020001, kHandlessShape = 20010003, kOutfit = 12;

class ModelStandsTest : public ActionTest {
 protected:
  // Plays on until the change has brought another model, and what that begins with is over.
  void Swap(int number, const Json& change) {
    std::vector<std::string>& swaps = Heard("BossLineRefrush");
    // The list may still hold events of earlier swaps, so only its growth tells of this one.
    const size_t before = swaps.size();
    Change(number, change);
    ASSERT_TRUE(PlayUntil([&] { return swaps.size() > before; }));
    Run(1.5);
  }
  void Link(int follower, int target) { Order({{"do", "link"}, {"id", Id(follower)}, {"to", Id(target)}}); }
};

TEST_F(ModelStandsTest, APlayerShowsInEachModelWhatHeIsDoing) {
  const struct {
    Json properties;
    const char* state;
  } cases[] = {{{{"ActionState", 7}}, "fishingLoop"},
               {{{"ChuangongStatus", 1}}, "SendPower"},
               {{{"MoveType", 15104}}, "HandstandPatrol"},
               {{{"Dead", 1}}, "GetHitGroundLay"}};
  int number = 20;
  for (const auto& [properties, state] : cases) {
    SCOPED_TRACE(state);
    PlayerObject& player = AddPlayer(number, {12, 0, 10}, properties);
    Run(1.5);
    EXPECT_EQ(StateOf(player), state);
    Swap(number, {{"TransfigurationModel", kLentShape}});
    EXPECT_EQ(StateOf(player), state);
    // The next case gets a new player under the next number, so no state carries over.
    Remove(number++);
  }
}

TEST_F(ModelStandsTest, AChangeOfOutfitLeavesTheRoleWhereItIsAndAtWhatItDoes) {
  const Vector3 place{14, 0, 14};  // the server knows of another
  // Were the swap to take the server's place for the role, who begins at 10, 0, 10, he would stand
  // some 5.7 away from here.
  Role().SetPosition(place);
  Role().AutoFightComponent->SetAutoFight(true);
  Swap(kRole, {{"clothing", kOutfit}});
  EXPECT_LT(glm::distance(Role().Position(), place), 0.1f);
  EXPECT_TRUE(Role().AutoFight());
  Role().AutoFightComponent->SetAutoFight(false);

  IUnitObject& crate = AddNpc(20, kCrate, {14, 0, 15});
  Link(20, kRole);
  Change(kRole, {{"CarryObject", Id(20)}});
  Run(1);
  for (const Json& change : {Json{{"clothing", 0}}, Json{{"TransfigurationModel", kHandlessShape}}}) {
    SCOPED_TRACE(change.dump());
    Swap(kRole, change);
    EXPECT_EQ(StateOf(Role()), "LiftIdle");
    // The lifting point is asked for after the swap, so the crate must have come along to where
    // the role holds it now.
    EXPECT_LT(glm::distance(crate.Position(), Role().GetLiftHindPos()->Position()), 0.001f);
  }
}

TEST_F(ModelStandsTest, ACameraThatLeavesTheNpcsOutShowsNoneOfTheirParts) {
  IUnitObject& fox = AddNpc(20, kFox, {12, 0, 12});
  const auto isAside = [&] {
    // A layer belongs to a single object, so each part is looked at, not just the root of the
    // model.
    return std::ranges::all_of(fox.ModelObject->GetAll<Renderer>(true), [](const Renderer* part) {
      return part->GetSceneObject().Layer() == Layers::Number(GameDefine::LayerMask_Npc);
    });
  };
  EXPECT_TRUE(isAside());
  Swap(20, {{"TransfigurationModel", 20020404}});
  EXPECT_TRUE(isAside());
}

TEST_F(ModelStandsTest, ASitterKeepsHisSeatInHisNextModel) {
  AddNpc(20, kBench, {10.2f, 0, 11.5f});
  // Both sides are told of the seat: the bench's record names 21, who has yet to arrive, and his
  // own property names the bench.
  Order({{"do", "rows"}, {"id", Id(20)}, {"record", "sit_down_rec"}, {"rows", {{1, Id(21)}}}});
  PlayerObject& sitter = AddPlayer(21, {12, 0, 12}, {{"SitDownObject", Id(20)}});
  Run(1.5);
  // Read once he has settled, since it is compared below without any tolerance.
  const Vector3 seat = sitter.Position();
  EXPECT_EQ(StateOf(sitter), "SitIdle");
  Swap(21, {{"TransfigurationModel", kLentShape}});
  EXPECT_EQ(StateOf(sitter), "SitIdle");
  EXPECT_EQ(sitter.Position(), seat);
}

TEST_F(ModelStandsTest, ADriverWhoArrivesAfterHisCartDrivesItInEachModel) {
  IUnitObject& cart = AddNpc(20, kFox, {10, 0, 13}, {{"Script", "Mounts"}});
  // Unit 21 does not exist yet, so the link has to wait for him.
  Link(20, 21);
  PlayerObject& driver = AddPlayer(21, {14, 0, 10});
  const float radius = 0.25f;
  for (int shape : {0, kLentShape}) {
    if (shape != 0) Swap(21, {{"TransfigurationModel", shape}});
    // Each round has a place of its own, or the cart could pass by standing still: x is 14 for
    // shape 0 and 19 for 10020001, whose remainder by 7 is 5.
    driver.SetPosition({14.f + float(shape % 7), 0, 12});
    Run(0.1);
    EXPECT_LT(glm::distance(cart.Position(), driver.Position()), 0.01f);
    EXPECT_EQ(driver.ModelObject->Layer(), GameDefine::LAYER_INVISIBLE);
  }
  Order({{"do", "unlink"}, {"id", Id(20)}});
  EXPECT_EQ(driver.MoveComponent->CharacterCtrl()->Radius(), radius);
}

TEST_F(ModelStandsTest, AnNpcShowsTheStateInWhichItArrives) {
  // AddNpc returns as soon as the model is there, so the state must show without any time to
  // settle.
  EXPECT_EQ(StateOf(AddNpc(20, kFox, {12, 0, 10}, {{"Dead", 1}})), "GetHitGround");
  NpcObject& king = AddNpc(21, kFoxKing, {16, 0, 10}, {{"ShowingState", 1}});
  EXPECT_EQ(king.bossState, GameDefine::ShowingStep::READY_IDLE);
  EXPECT_TRUE(AddNpc(22, kCrate, {20, 0, 10}, {{"Script", "GatherNpc"}}).CanGatherEffect);

  NpcObject& convoy = AddNpc(23, kFox, {14, 0, 10}, {{"Script", "ConvoyNpc"}, {"ConvoyWERideRatio", 1.5}});
  ASSERT_TRUE(PlayUntil([&] { return bool(convoy.ConvoyLordFastRunEffect); }));
  EXPECT_TRUE(convoy.ConvoyLordFastRunEffect->IsActive());
}

}  // namespace

}  // namespace game
