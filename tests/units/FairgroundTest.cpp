/*
 * Plays a client in the fairground scene against a server that takes orders, and uses the things
 * there as a player would: walk up, press the button that appears, push the stick. A step is sent
 * to the server and its effect comes back later, so the tests wait with PlayUntil or Await before
 * they check or go on. Find, Use, Press and Locate are the shared steps, and a second player is
 * played by orders to the server. Units are looked up again by their config id, because they come
 * and go with the scene.
 */
#include <gmock/gmock.h>
#include "actions/animator/AnimatorComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUD.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

using testing::IsEmpty;

// The scene with one of every kind of NPC, and its things, used by taps.
class FairgroundTest : public GameTest {
 protected:
  static constexpr int kFairground = 1003, kForest = 1002;
  static constexpr int kCrate = 2101, kBench = 2102, kBox = 2103, kGate = 2631, kWheel = 2632,
                       kSupplies = 2638, kCart = 2643, kCircle = 2633, kGiant = 2617;

  // The role must be present; while a scene is being left or entered, check for it first, as the
  // test of the lost connection does.
  static RoleObject& Role() { return *UnitObjectManager::Role(); }
  // The result is null while no such unit is there, so callers wait for it before they use it.
  static IUnitObject* Find(int config) {
    return UnitObjectManager::Instance->FindUnitObjectByConfigId(config);
  }
  static size_t Models() {
    size_t count = 0;
    // A unit exists before its model has been loaded, and those without one are not counted.
    UnitObjectManager::Instance->ForEachUnit([&](IUnitObject& unit) { count += bool(unit.ModelObject); });
    return count;
  }

  void Locate(const Vector3& at) {
    // The id {1, 1} is the role's own, here and in the other orders. The server moves it, so the
    // client sees the new place a little later.
    Order({{"do", "locate"}, {"id", {1, 1}}, {"position", {at.x, at.y, at.z}}});
  }
  // Goes to a thing, and does what its button says.
  std::string Use(int config) {
    // Waits for the model as well as the unit. A failure is returned as text, so that it shows up
    // in the caller's comparison with the expected button.
    if (!PlayUntil([&] { return Find(config) && Find(config)->ModelObject; })) return "it isn't there";
    Locate(Find(config)->Position() - Vector3(0, 0, 1.5f));
    Play(1);  // the client looks for things now and then
    return Press();
  }
  std::string Press() {
    if (!Await("ThingPanel/Act")) return "no button";
    // The text is read before the tap, because the tap may change the button or take it away.
    std::string text = TextAt("ThingPanel/Act/Text");
    TapWhenFree("ThingPanel/Act");
    return text;
  }
};

TEST_F(FairgroundTest, OneOfEveryKindStandsThere) {
  constexpr size_t kStalls = 49, kRole = 1;
  ASSERT_TRUE(GoToScene(kFairground));
  EXPECT_TRUE(PlayUntil([] { return Models() == kStalls + kRole; })) << Models();
  // Ten more seconds give errors time to turn up that don't come with the loading itself.
  Play(10);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(FairgroundTest, ItsThingsAreForUse) {
  ASSERT_TRUE(GoToScene(kFairground));
  EXPECT_EQ(Use(kCrate), "Pick up");
  EXPECT_TRUE(PlayUntil([] { return Role().AnimatorComponent->isLiftState(); }));
  TapWhenFree("JoyStickPanel/RB/RB/Skill1");
  EXPECT_TRUE(Await("TipsPanel/Tip1")) << "nothing tells why there is no skill";
  // The role now stands close to a wall. The crate is put down in front of it and has to end on
  // the near side, at a z below 29.
  Locate({10, 0, 29});
  EXPECT_EQ(Press(), "Put down");
  EXPECT_TRUE(PlayUntil([] { return !Role().isCarryState(); }));
  // The wait is short on purpose: the crate has to be on the ground right away, not just in the
  // end.
  Play(0.1);
  EXPECT_EQ(Find(kCrate)->Position().y, 0) << "it was out of sight for a moment";
  EXPECT_LT(Find(kCrate)->Position().z, 29) << "it went into the wall";

  EXPECT_EQ(Use(kBench), "Sit down");
  EXPECT_TRUE(PlayUntil([] { return Role().mSitDownState; }));
  EXPECT_EQ(Press(), "Stand up");
  EXPECT_TRUE(PlayUntil([] { return !Role().mSitDownState; }));
  // The role is still getting up when it asks to sit down again, and the request must not get
  // lost.
  EXPECT_EQ(Press(), "Sit down");
  ASSERT_TRUE(PlayUntil([] { return Role().mSitDownState; })) << "he asked while he was getting up";
  // A drag upwards from the middle of the stick walks towards greater z, here and in the other
  // tests.
  Drag({180, 160}, {180, 240});
  EXPECT_TRUE(PlayUntil([] { return !Role().mSitDownState; })) << "a push of the stick";

  EXPECT_EQ(Use(kCart), "Get on");
  EXPECT_TRUE(PlayUntil([] { return Role().mIsCarrier; }));
  const Vector3 start = Role().Position();
  Drag({180, 160}, {180, 240});
  EXPECT_GT(Role().Position().z, start.z + 0.5f);
  // The cart must carry the role forward without lifting or sinking it.
  EXPECT_NEAR(Role().Position().y, start.y, 0.1f);
  // Beside this wall there is no room on one side, so getting off has to place the role back at an
  // x below 28.
  Locate({28.9f, 0, 0});
  TapWhenFree("JoyStickPanel/RB/RB/TakeOff");
  EXPECT_TRUE(PlayUntil([] { return !Role().mIsCarrier; }));
  Play(1);
  EXPECT_LT(Role().Position().x, 28) << "it got off into the wall";

  EXPECT_EQ(Use(kSupplies), "Take");
  EXPECT_TRUE(PlayUntil([] { return !Find(kSupplies); }));

  const Vector3 gate = Find(kGate)->Position();
  auto runAtGate = [&] {
    Locate(gate - Vector3(0, 0, 1));
    Drag({180, 160}, {180, 240});
    Play(1);
    // The run starts 1 before the gate, so a result below 0 means that the bars have held the role
    // back.
    return Role().Position().z - gate.z;
  };
  EXPECT_LT(runAtGate(), 0) << "through the bars";
  Locate(Find(kWheel)->Position() - Vector3(0, 0, 2));
  TapWhenFree("OperatorPanel/Turn");
  EXPECT_TRUE(PlayUntil([] { return Find(kGate)->AnimatorComponent->mAnimator->GetBool("Opened"); }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(FairgroundTest, ACrateIsPutDownBesideAnother) {
  ASSERT_TRUE(GoToScene(kFairground));
  Use(kCrate);
  ASSERT_TRUE(PlayUntil([] { return Role().AnimatorComponent->isLiftState(); }));
  const IUnitObject &crate = *Find(kCrate), &box = *Find(kBox);
  // The box stands 1.5 in front of the role, about where the crate would go. It has to find a
  // place more than 1 from the box and still within 2 of the role.
  Locate(box.Position() - Vector3(0, 0, 1.5f));
  EXPECT_EQ(Press(), "Put down");
  // The crate is above the ground while it is carried, so a height of 0 tells that it has been put
  // down.
  ASSERT_TRUE(PlayUntil([&] { return crate.Position().y == 0; }));
  EXPECT_GT(glm::distance(crate.Position(), box.Position()), 1);
  EXPECT_LT(glm::distance(crate.Position(), Role().Position()), 2);
}

TEST_F(FairgroundTest, ALostConnectionLeavesTheRolesHandsFull) {
  constexpr int64_t kLady = 10020009;
  ASSERT_TRUE(GoToScene(kFairground));
  // The role takes another shape before it lifts the crate, so after the reconnection both the
  // shape and the load have to be restored.
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"TransfigurationModel", kLady}}}});
  Use(kCrate);
  auto lifts = [] {
    // Role data and animator are missing for a while after the connection drops, so both are
    // checked before the state is asked for.
    return UnitObjectManager::RoleData() && Role().AnimatorComponent &&
           Role().AnimatorComponent->isLiftState();
  };
  ASSERT_TRUE(PlayUntil(lifts));
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  EXPECT_TRUE(PlayUntil(lifts));
  Play(1);
  EXPECT_FALSE(Widget("JoyStickPanel/RB/RB/Attack")) << "it shows behind the button to throw";
  EXPECT_EQ(Press(), "Put down");
}

TEST_F(FairgroundTest, WhatAnotherPlayerCarriesIsSeenByNewcomersAndStaysWhereHeLeaves) {
  constexpr int kThings = 467, kPickUp = 1, kCarriers = 483, kBoard = 0;
  // The -1 stands for a crate that isn't there, which differs from 0 on the ground and from more
  // than 1 in somebody's hands.
  auto height = [] { return Find(kCrate) ? Find(kCrate)->Position().y : -1; };
  ASSERT_TRUE(GoToScene(kFairground));
  ASSERT_TRUE(PlayUntil([&] { return height() == 0; }));
  // The ids are taken now, because the things can't be found any more once the role is in the
  // forest.
  const nlohmann::json crate{"object", {Find(kCrate)->Ident().m_nIdent, 1}};
  const nlohmann::json cart{"object", {Find(kCart)->Ident().m_nIdent, 1}};
  ASSERT_TRUE(GoToScene(kForest));
  Order({{"do", "visit"}, {"name", "Mira"}});
  Order({{"do", "visitor goes"}, {"name", "Mira"}, {"scene", kFairground}});
  // Mira picks up the crate while the role is away. What the role sees on its return must come
  // from the state of the scene, not from watching it happen.
  Order({{"do", "visitor sends"}, {"name", "Mira"}, {"id", kThings}, {"values", {kPickUp, crate}}});
  Order({{"do", "visitor sends"}, {"name", "Mira"}, {"id", kCarriers}, {"values", {kBoard, cart}}});
  ASSERT_TRUE(GoToScene(kFairground));
  EXPECT_TRUE(PlayUntil([&] { return height() > 1; }));
  EXPECT_FALSE(Find(kCart)->linkObj) << "asked for before the crate's answer came, it was granted too";
  // Her leaving must put the crate back on the ground instead of taking it away with her.
  Order({{"do", "visitor leaves"}, {"name", "Mira"}});
  EXPECT_TRUE(PlayUntil([&] { return height() == 0; }));
}

TEST_F(FairgroundTest, ItsSquadHealsAndItsCircleChangesShapes) {
  auto own = [](const char* property) { return Role().DataObject()->QueryPropInt64(property); };
  ASSERT_TRUE(GoToScene(kFairground));
  Play(1);
  TapWhenFree("JoyStickPanel/RB/RB/Skill13");
  EXPECT_TRUE(PlayUntil([&] { return own("Hp") == own("MaxHp"); }));
  ASSERT_TRUE(PlayUntil([] { return Find(kCircle) && Find(kCircle)->ModelObject; }));
  const Vector3 circle = Find(kCircle)->Position();
  Locate(circle - Vector3(0, 0, 3));
  Drag({180, 160}, {180, 240}, 40);
  // The new shape has no jump button, so its absence shows that the client has taken the change
  // over, not just the property.
  EXPECT_TRUE(PlayUntil([&] { return own("TransfigurationModel") && !Widget("JoyStickPanel/RB/RB/Jump"); }));
  // The role started 3 before the circle, so it must have kept at least 1 of the way it walked
  // when its shape changed.
  EXPECT_GT(Role().Position().z, circle.z - 2) << "it stays where it has walked to";
}

TEST_F(FairgroundTest, WhoLeavesOnTheCartHasItsButtonsNoLonger) {
  const std::string getOff = "JoyStickPanel/RB/RB/TakeOff";
  ASSERT_TRUE(GoToScene(kFairground));
  EXPECT_EQ(Use(kCart), "Get on");
  ASSERT_TRUE(Await(getOff));
  ASSERT_TRUE(GoToScene(kForest));
  // The button still exists after the change of scene and is hidden by a scale of 0, so it is the
  // scale that is checked.
  EXPECT_EQ(Widget(getOff)->GetTransform().LocalScale(), Vector3(0));
}

TEST_F(FairgroundTest, ABeatenGiantIsSealedByTheButtonOnItsLabel) {
  ASSERT_TRUE(GoToScene(kFairground));
  ASSERT_TRUE(PlayUntil([] { return Find(kGiant) && Find(kGiant)->HudComponent; }));
  IUnitObject& giant = *Find(kGiant);
  auto button = [&] { return giant.HudComponent->GetTransform().FindChild("WarUnit/Seal/SealBg"); };
  Locate(giant.Position() - Vector3(3, 0, 4));
  Drag({180, 160}, {180, 240}, 4);
  // The giant hasn't been beaten yet, so its label has no seal button to offer.
  EXPECT_FALSE(button()->GetSceneObject().IsActive());

  // The damage is dealt in the role's name, and after it the button has to appear.
  Order({{"do", "hurt"},
         {"id", {giant.Ident().m_nIdent, 1}},
         {"by", {1, 1}},
         {"skill", 20010101},
         {"damage", 100}});
  ASSERT_TRUE(PlayUntil([&] { return button()->GetSceneObject().IsActive(); }));
  Tap(button()->GetSceneObject());
  EXPECT_TRUE(PlayUntil([] { return bool(Role().mWorldSealEffect); }));
  Drag({180, 160}, {180, 240});
  EXPECT_TRUE(PlayUntil([] { return !Role().mWorldSealEffect; }));
  // Points that were still on their way would arrive within this second.
  Play(1);
  EXPECT_EQ(giant.DataObject()->QueryPropInt("WorldWarSealPoints"), 0) << "a push of the stick gives it up";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(FairgroundTest, AGateInTheForestLeadsThere) {
  ASSERT_TRUE(GoToScene(kForest, {{"position", {-24, 0, -30}}}));
  ASSERT_TRUE(Await("NewWorldEntryTipsPanel"));
  constexpr int kEntrance = 66551001;
  // The entry is kept so that it can be given back below, which must move the entrance back, too.
  const std::string entry = Role().DataObject()->QueryPropString("WorldTeamScene");
  auto isAt = [&](float x) {
    return PlayUntil([&] { return Find(kEntrance) && Find(kEntrance)->Position().x == x; });
  };
  auto tell = [&](const std::string& text) {
    Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"WorldTeamScene", text}}}});
  };
  // The third value is the forest's scene id and the last three are the position, so the entrance
  // has to move to x -20.
  tell("9999999999,0,1002,-20,0,-26");
  EXPECT_TRUE(isAt(-20));
  tell(entry);
  EXPECT_TRUE(isAt(-24));
  // The role goes to the entrance at x -24, where the panel's button leads into the fairground.
  Locate({-24, 0, -26});
  TapWhenFree("NewWorldEntryTipsPanel/Enter");
  EXPECT_TRUE(PlayUntil([] { return GameSceneManager::Instance->SceneId == kFairground; }));
}

}  // namespace

}  // namespace game
