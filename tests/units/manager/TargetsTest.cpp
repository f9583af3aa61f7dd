/*
 * Places units around the role at (10, 0, 10) and checks whom the searches find, who counts as a
 * friend and which NPC is announced. The searches return units, which Numbers turns into the
 * numbers given on adding them, so a test compares both the choice and the order. Friend or foe is
 * asked of IsTeam directly, after the properties and fields it depends on have been set.
 */
#include <gmock/gmock.h>
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "session/mirror/GameSceneObj.h"
#include "units/UnitTest.h"

namespace game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class UnitTargetsTest : public UnitTest {
 protected:
  // The circle lies around the role's place whoever searches. With pve set, the size of the bodies
  // counts too.
  static std::vector<int> InCircle(float radius, bool pve = false, IUnitObject* searcher = &Role()) {
    return Numbers(Units().GetEnemysInCircle(searcher, {10, 0, 10}, kForward, radius, 0, true, pve));
  }
};

TEST_F(UnitTargetsTest, EachRegionHoldsItsOwn) {
  AddNpc(11, kFox, {10, 0, 14});     // ahead
  AddNpc(12, kFox, {13, 0, 12});     // ahead and to the right
  AddNpc(13, kFoxKing, {10, 0, 5});  // behind
  AddNpc(14, kGatekeeper, {10, 0, 12});
  const Vector3 at{10, 0, 10};
  // The foxes are 4 and 3.6 metres away and the boss 5, so the order is not that of distance. The
  // gatekeeper is nearest of all, but is no enemy.
  EXPECT_THAT(InCircle(5.1f), ElementsAre(13, 11, 12)) << "the boss first";
  EXPECT_THAT(InCircle(3.2f), IsEmpty());
  EXPECT_THAT(InCircle(3.2f, true), ElementsAre(13, 11, 12)) << "with their bodies";
  EXPECT_THAT(InCircle(9, false, Find(11)), ElementsAre(kRole)) << "an NPC finds no NPC";
  // Ninety degrees reach 45 to each side. Number 12 is about 56 degrees to the right and falls
  // outside.
  EXPECT_THAT(Numbers(Units().GetEnemysInSector(&Role(), at, kForward, 6, 90, false)), ElementsAre(11));
  // Only the 4 metres of number 11 lie between the two radii: 12 is at 3.6 and 13 at 5.
  EXPECT_THAT(Numbers(Units().GetEnemysInRing(&Role(), at, kForward, 3.8f, 4.5f, 0, false)), ElementsAre(11));
  // The offset of -5 puts the centre behind the role, right on number 13.
  EXPECT_THAT(Numbers(Units().GetEnemysInBall(&Role(), at, kForward, 1, -5, false)), ElementsAre(13));
  // The strip is 100 wide but only 3 deep. Number 12 is 2 metres ahead and so inside, despite
  // being 3 to the side; 11 is 4 ahead.
  EXPECT_THAT(Numbers(Units().GetEnemysInRect(Role(), kForward, 100, 3, false)), ElementsAre(12));
  EXPECT_EQ(Units().GetEnemysNearestRoleByDistance(&Role(), 10), Find(12));
}

TEST_F(UnitTargetsTest, WhatTheServerReservesIsNoTarget) {
  const std::pair<Json, bool> cases[] = {
      {{{"ExclusiveGUID", 7001}}, true},
      {{{"ExclusiveGUID", 7002}}, false},
      {{{"ExclusiveTeamID", 3}}, false},
      {{{"CantBeLtdLock", 1}}, false},
      {{{"CurState", 0}}, false},
      {{{"Dead", 1}}, false},
      {{{"NpcType", 17}}, false},
      {{{"Force", 3}}, false},
      {{{"Script", "ShadowNpc"}}, true},
      {{{"Script", "PatrolNpc"}}, false},
      {{{"Script", "PatrolNpc"}, {"NpcType", 14}}, true},
      {{{"Script", "EventNpc"}}, true},
  };
  // One fox with the listed properties stands 4 metres ahead in each case, so only they decide.
  // The bool compares as a count of 1 or 0.
  for (const auto& [properties, found] : cases) {
    AddNpc(11, kFox, {10, 0, 14}, properties);
    EXPECT_EQ(InCircle(5).size(), found) << properties;
    Remove(11);
  }
  AddNpc(12, kCrate, {10, 0, 14}, {{"Force", 2}});
  EXPECT_THAT(InCircle(5), IsEmpty()) << "its row doesn't allow a lock";
  // The same crate in the same place is found by the search that takes in event NPCs.
  EXPECT_THAT(
      Numbers(Units().GetEnemysInCircleContrainsEventNpc(&Role(), {10, 0, 10}, kForward, 5, 0, false)),
      ElementsAre(12));
}

TEST_F(UnitTargetsTest, SidesFollowTheKindOfFight) {
  PlayerObject& other = AddPlayer(11, {20, 0, 20});
  // Belongs to the other player through MasterID, so it mostly shares his side, but not in every
  // kind of fight.
  NpcObject& hisFox = AddNpc(12, kFox, {20, 0, 22}, {{"MasterID", Id(11)}, {"Force", 1}});
  struct Case {
    const char* fight;
    GameDefine::ForceState state;
    std::function<void()> arrange;
    bool playerIsFriend, foxIsFriend;
  };
  using enum GameDefine::ForceState;
  // What a case arranges stays for those after it, so their order matters. In "bells" the role
  // gets camp 1 while the other still has camp 2 from the case before.
  const Case cases[] = {
      {"none", FORCE_STATE_NORMAL, [] {}, true, true},
      {"others' duel", FORCE_STATE_CHALLENGE, [] {}, true, true},
      {"their duel", FORCE_STATE_CHALLENGE, [] { Role().PKOpponent = 11; }, false, false},
      {"one camp", FORCE_STATE_WORLD_WAR, [] {}, true, true},
      {"two camps", FORCE_STATE_WORLD_WAR, [&] { other.mWorldWarCamp = 2; }, false, false},
      {"bells, no camp", FORCE_STATE_SMALL_FIGHT, [&] { other.mSFCamp = 2; }, true, true},
      {"bells", FORCE_STATE_SMALL_FIGHT, [] { Role().mSFCamp = 1; }, false, true},
      {"guilds, both attack", FORCE_STATE_RM, [&] { other.GuildGuid = 5; }, true, true},
      {"guilds, he defends", FORCE_STATE_RM, [&] { other.mRMForce = 2; }, false, false},
      {"single match", FORCE_STATE_SINGLE_MATCHMAKING, [] {}, false, false},
      {"teams", FORCE_STATE_MULTI_MATCHMAKING, [&] { other.TeamID = 9; }, false, false},
      {"no chase", FORCE_STATE_HIRED_KILLER, [] {}, true, true},
      {"chase", FORCE_STATE_HIRED_KILLER,
       [] { Role().DataObject()->UpdateProperty("ChaseTargetRGuid", Var(VarType::Int64, int64_t(11))); },
       false, true},
      {"a force without a row", FORCE_STATE_NORMAL, [] { Role().Force = 77; }, false, false},
      {"he rides", FORCE_STATE_NORMAL, [&] { other.mIsCarrier = true; }, true, false},
  };
  // The new state is set on all three before the arrangement, since the role, the player and his
  // fox each carry their own.
  for (const Case& one : cases) {
    for (int number : {kRole, 11, 12})
      Find(number)->DataObject()->UpdateProperty("ForceState", Var(VarType::Int, int(one.state)));
    one.arrange();
    EXPECT_EQ(Units().IsTeam(&Role(), &other), one.playerIsFriend) << one.fight;
    EXPECT_EQ(Units().IsTeam(&Role(), &hisFox), one.foxIsFriend) << one.fight;
  }
}

TEST_F(UnitTargetsTest, TheRoleMayStrikeBack) {
  PlayerObject& attacker = AddPlayer(11, {20, 0, 20});
  EXPECT_TRUE(Units().IsTeam(&Role(), &attacker));
  // The row goes into the attacker's record and not the role's. It alone turns him from friend to
  // foe.
  Order({{"do", "rows"}, {"id", Id(11)}, {"record", "fight_back_rec"}, {"rows", {{7001}}}});
  EXPECT_FALSE(Units().IsTeam(&Role(), &attacker));
}

TEST_F(UnitTargetsTest, TheNearestNpcThatOffersSomethingIsAnnounced) {
  std::vector<std::string>& offers = Heard("FindEventNpcEvent");
  // Lets time pass for the next announcement and returns the latest one.
  auto offered = [&] { return Play(0.75), offers.back(); };
  AddNpc(11, kGatekeeper, {10, 0, 12.5f});
  AddNpc(12, kCrate, {11.5f, 0, 10});
  AddNpc(13, kCrate, {9, 0, 10}, {{"HandleType", 4}});  // only to be tapped
  // The crate at 1.5 metres wins over the gatekeeper at 2.5. Number 13 is nearer still, at 1, but
  // its HandleType keeps it out.
  EXPECT_EQ(offered(), "12-1");
  Remove(12);
  EXPECT_EQ(offered(), "11-1");
  Locate(kRole, {10, 0, 9});
  // The gatekeeper is now 3.5 metres off and out of reach. An empty identity is announced, so that
  // listeners drop the last offer.
  EXPECT_EQ(offered(), "0-0");
}

}  // namespace

}  // namespace game
