/*
 * Checks what sets single kinds of NPC apart: bosses, alert foxes, mounts, traps, benches,
 * listeners, villagers and the dog that finds treasure. Each test creates one through the fixture,
 * brings the role or another player near or changes its properties, and then reads the unit's
 * state or the messages sent to the server. Effects and models load over time, so tests wait for
 * them before they look. Reading the sent messages takes them away, so each look sees only what is
 * new.
 */
#include <gmock/gmock.h>
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventManager.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "features/dungeons/treasure/TreasureData.h"
#include "units/UnitTest.h"
#include "units/kinds/local/MapItemNpcObject.h"
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "units/kinds/npcs/EventNpcObject.h"

namespace game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class NpcKindsTest : public UnitTest {};

TEST_F(NpcKindsTest, ABossIsLargeAndTakesTheCameraWhenTheRoleIsNear) {
  NpcObject& boss = AddNpc(11, kFoxKing, {10, 0, 25.5f}, {{"MaxWill", 99999}});
  EXPECT_TRUE(boss.IsBoss);
  EXPECT_FALSE(boss.mShowWill);
  EXPECT_FLOAT_EQ(boss.Scale().y, 2.2f);
  CameraManager& camera = *CameraManager::Instance;
  // The camera knows its boss from the start, but changes its action only once the role has come
  // near, here to 14.5 m.
  EXPECT_EQ(camera.mBoss.Get(), &boss);
  EXPECT_NE(camera.CameraAct(), CameraAction_Boss);
  Locate(kRole, {10, 0, 11});
  EXPECT_EQ(camera.CameraAct(), CameraAction_Boss);
  Remove(11);
  EXPECT_NE(camera.CameraAct(), CameraAction_Boss);
}

TEST_F(NpcKindsTest, AFighterWithoutARowGetsNoModel) {
  SendNpc(11, kFox, {20, 0, 20}, {{"ConfigID", 404}});
  Play(1);
  EXPECT_FALSE(Find(11)->ModelObject);
  EXPECT_TRUE(Logged("NpcItem null: id = 404"));
  // A unit that never got a model must still go without trouble.
  Remove(11);
  EXPECT_FALSE(Find(11));
}

TEST_F(NpcKindsTest, AnAlertShowsUntilTheFightBegins) {
  NpcObject& fox = AddNpc(11, kFox, {20, 0, 20});
  Change(11, {{"CurState", 8}});
  EXPECT_TRUE(fox.AnimatorComponent->isAlert());
  // The effect loads after the state has changed, so it has to be awaited before its disappearance
  // can mean anything.
  ASSERT_TRUE(PlayUntil([&] { return fox.mAlertEffect && fox.mAlertEffect->IsActive(); }));
  Change(11, {{"CurState", 2}, {"SubState", 2}, {"LastObject", Id(kRole)}});
  EXPECT_FALSE(fox.mAlertEffect->IsActive());
  // Half a turn and 45 degrees more: the fox looks back along both x and z, towards the role it
  // now fights.
  EXPECT_NEAR(fox.Transform()->Angles().y, 225, 1);
}

TEST_F(NpcKindsTest, AMountIsNotOfferedByAnEffectThatArrivesUnderItsRider) {
  auto& mount = dynamic_cast<CarrierNpcObject&>(AddNpc(11, kFox, {12, 0, 12}, {{"Script", "Mounts"}}));
  // Made by hand, so that the test decides when the effect arrives: after the rider has mounted.
  SceneObject& effect = SceneObject::Create("offer");
  mount.StartLink(AddPlayer(12, {12, 0, 12}).Ident(), Vector3(0), 0);
  mount.LoadEffectCallBack(&effect);
  EXPECT_FALSE(effect.IsActive());
  mount.UnLink();
  EXPECT_TRUE(effect.IsActive());
}

TEST_F(NpcKindsTest, ATrapReportsTheRoleEvery32Frames) {
  NpcObject& trap = AddNpc(11, kPoisonPool, {10, 0, 12});
  EXPECT_THAT(Sent(525), IsEmpty());
  trap.SetPosition({10, 0, 11});
  // Twice 32 frames, so two reports. The trap is moved away before they are counted, so that no
  // third one joins them.
  Frames(64);
  trap.SetPosition({10, 0, 12});
  EXPECT_EQ(Sent(525).size(), 2);
  trap.SetPosition({10, 0, 11});
  // One frame is enough after the role is inside again: the first report doesn't wait for the 32
  // frames.
  Frame();
  EXPECT_THAT(Sent(525), ElementsAre(Json::array({Id(11)})));
}

TEST_F(NpcKindsTest, ABenchSeatsWhoWaitsAndOffersItsFreeSeat) {
  auto& bench = dynamic_cast<EventNpcObject&>(AddNpc(11, kBench, {10.2f, 0, 11.5f}));
  PlayerObject& player = AddPlayer(12, {12, 0, 12});
  EXPECT_GT(bench.CheckSitAble(), 0);
  EXPECT_EQ(bench.GetSitDownIndex(), 1);

  Change(12, {{"SitDownObject", Id(11)}});
  Order({{"do", "rows"}, {"id", Id(11)}, {"record", "sit_down_rec"}, {"rows", {{1, Id(12)}}}});
  Play(0.75);
  EXPECT_TRUE(player.mSitDownState);
  // The seat lies half a metre to the side and half a metre ahead of the bench, from (10.2, 11.5)
  // to (9.7, 12).
  EXPECT_LT(distance(player.Position(), Vector3(9.7f, 0, 12)), 0.1f);
  // Called for its effect: it looks for a free seat again, and the index is read after that.
  bench.CheckSitAble();
  EXPECT_EQ(bench.GetSitDownIndex(), 2);

  PlayerObject& restless = AddPlayer(13, {12, 0, 12});
  Change(13, {{"SitDownObject", Id(11)}});
  // Given to the server directly and settled once below, so that taking the seat and leaving it
  // are both known before a frame has passed.
  mServer.Do(
      {{"do", "rows"}, {"id", Id(11)}, {"record", "sit_down_rec"}, {"rows", {{2, Id(13)}}}, {"start", 1}});
  mServer.Do({{"do", "change"}, {"id", Id(13)}, {"properties", {{"SitDownObject", {0, 0}}}}});
  PlayServer::Settle(mServers, mNow);  // so that both come in one frame
  Play(0.75);
  EXPECT_FALSE(restless.mSitDownState) << "got up before the bench seated him";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(NpcKindsTest, AKeywordSaidNearbyGoesToTheServer) {
  AddNpc(11, kBench, {10, 0, 12}, {{"HandleType", 32}});
  AddNpc(12, kBench, {10, 0, 20}, {{"HandleType", 32}});
  for (const char* said : {"open, sesame!", "open, barley!"})
    ClientEventManager::Instance->DispatchEvent("DetectionRoleChat", said);
  // Two phrases and two benches could give four messages. Only the nearer bench answers, and only
  // to one phrase.
  EXPECT_THAT(Sent(467), ElementsAre(Json{8, Id(11), 1}));
}

TEST_F(NpcKindsTest, AVillagerGreetsTheRoleWhenItComesBack) {
  NpcObject& gatekeeper = AddNpc(11, kGatekeeper, {10, 0, 20});
  // The role is still too far away, so time alone must not start the greeting.
  Play(0.5);
  EXPECT_EQ(gatekeeper.mRealTalkCd, 0);
  Locate(kRole, {10, 0, 16});
  Play(0.5);
  EXPECT_GT(gatekeeper.mRealTalkCd, 0.9f);
}

TEST_F(NpcKindsTest, TheDogFetchesAPlayerWhoStaysBehindAndFindsTheTreasure) {
  using enum MapItemNpcObject::SearchState;
  constexpr int kDog = 2007;
  constexpr Vector3 kTreasure{24, 0, 24};
  auto& dog = dynamic_cast<MapItemNpcObject&>(*Units().CreateLocalNpcUnit(500, kDog, "MapNpc", {11, 0, 10}));
  ASSERT_TRUE(PlayUntil([&] { return bool(dog.ModelObject); }));
  dog.StartTraceTreasure(kTreasure);
  // The role hasn't followed, so the dog must turn back for it before it takes up the trail again.
  ASSERT_TRUE(PlayUntil([&] { return dog.State() == InGoPlayer; }));
  ASSERT_TRUE(PlayUntil([&] { return dog.State() == InTrace; }));

  // Brings the role close to the treasure, so that the dog has no more reason to wait and can
  // finish.
  Locate(kRole, {20, 0, 20});
  ASSERT_TRUE(PlayUntil([&] { return dog.State() == TraceOver; }));
  EXPECT_LT(distance(dog.Position(), kTreasure), 1);
  EXPECT_TRUE(dog.IsShowSpeakUI());
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(NpcKindsTest, TheDogSniffsOnlyAsOftenAsABandAllows) {
  using enum MapItemNpcObject::SearchState;
  for (const auto& [id, band] : TreasureData::mTreasureDogActionDataList) {
    band->IsOnce = 1;
    // With equal limits the pause is exactly 0.2 s and not random, which makes the count below
    // repeatable.
    band->CDMin = band->CDMax = 0.2f;
  }
  auto& dog = dynamic_cast<MapItemNpcObject&>(*Units().CreateLocalNpcUnit(500, 2007, "MapNpc", {11, 0, 10}));
  ASSERT_TRUE(PlayUntil([&] { return bool(dog.ModelObject); }));
  dog.StartTraceTreasure({10, 0, 24});
  int sniffs = 0;
  auto before = dog.State();
  ASSERT_TRUE(PlayUntil([&] {
    // Leaves the new state in before and the previous one in state. Going from InTrace to
    // InSearchStay thus adds 1, while the next look finds InSearchStay in both and adds nothing.
    auto state = std::exchange(before, dog.State());
    sniffs += state == InTrace && (before == InSearchStay || before == InSearchSlow);
    return before == TraceOver;
  }));
  EXPECT_EQ(sniffs, 2) << "one from afar and one near it";
}

}  // namespace

}  // namespace game
