/*
 * Plays units through deaths, links, lifts, embraces, teleports, teams and broken wills, and
 * checks what they show and when they are free again. Set writes a property into the client's
 * mirror and reports it at once, so two changes can follow each other with no time between them;
 * Order goes by the server. Play and Frames then let loads, clips and timers run, and many checks
 * depend on how far. Since the fixture ends each test by asking for an empty error log, a test
 * that causes an error clears it itself.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/links/LinkNpcManager.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/ClientEventManager.h"
#include "engine/scene/SceneObject.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUD.h"
#include "units/base/UnitBaseTest.h"

namespace game {
namespace {

using UnitConductTest = UnitBaseTest;

TEST_F(UnitConductTest, AHandlerThatFailsOrEndsTheUnitHarmsNobody) {
  IUnitObject& fox = Npc(20, kFox);
  std::string calls;
  auto note = [&](char mark) { return [&calls, mark](auto&&) { calls += mark; }; };
  fox.BindProp("Mood", note('b'), false);
  fox.RegistPropChange(
      "Mood", [](const std::string&) { throw Error("moody"); }, false);
  fox.RegistPropChange("Mood", note('1'), false);
  Set(fox, "Mood", 1);
  // The handler that throws does not keep the next from its turn. The one from BindProp comes
  // last, though it was bound first.
  EXPECT_EQ(calls, "1b");
  EXPECT_TRUE(Logged("moody"));

  fox.RegistPropChange(
      "Mood", [&](const std::string&) { End(fox); }, false);
  fox.RegistPropChange("Mood", note('2'), false);
  Set(fox, "Mood", 2);
  // Only one more 1 is added: once a handler has ended the fox, neither 2 nor b is called.
  EXPECT_EQ(calls, "1b1");
  // The handler threw on both changes, and TearDown accepts no errors.
  mErrors.clear();
}

TEST_F(UnitConductTest, TheDeadLieDownLoseTheLockAndRiseAgain) {
  IUnitObject& fallen = Player(20, {{"Dead", 1}});
  EXPECT_TRUE(fallen.IsDead());
  EXPECT_FALSE(fallen.LuaisIdle());
  Order({{"do", "change"}, {"id", {20, 1}}, {"properties", {{"Dead", 0}}}});
  EXPECT_FALSE(fallen.IsDead());
  EXPECT_TRUE(fallen.LuaisIdle());

  IUnitObject& fox = Npc(21, kFox);
  Role().SetmLockTarget(&fox);
  Set(fox, "Dead", 1);
  // No time is played after the death, so the lock must be gone by the end of Set.
  EXPECT_FALSE(Role().mLockTarget());
}

TEST_F(UnitConductTest, ALinkWaitsForItsTargetAndFindsItAgain) {
  IUnitObject& crate = Npc(20, kCrate);
  crate.StartLink(ObjID(21, 1), Vector3(0), 0);
  // Nobody has the number 21 yet; the link exists, but counts as lost.
  EXPECT_TRUE(crate.linkObj->isLose);

  IUnitObject& porter = LoadingPlayer(21, "10020001");
  // The porter is there but has no model to hang a crate on, so the link is queued with him until
  // the model has loaded.
  EXPECT_EQ(porter.cacheLinkNpcList.size(), 1);
  Play(1);
  // Both ends share one link object.
  EXPECT_EQ(porter.GetLinkObj(crate.Ident()), crate.linkObj.Get());
  EXPECT_THAT(porter.cacheLinkNpcList, testing::IsEmpty());

  End(porter);
  // The crate keeps its link object when the target ends. A unit with the same identity later
  // takes it up, without another StartLink.
  EXPECT_EQ(crate.linkObj->linkState, LinkState::Null);
  IUnitObject& returned = Player(21);
  EXPECT_EQ(crate.linkObj->linkState, LinkState::SUCCESS);
  EXPECT_EQ(returned.bLinkNpcList.size(), 1);
  End(crate);
  EXPECT_THAT(returned.bLinkNpcList, testing::IsEmpty());
}

TEST_F(UnitConductTest, TheRoleLiftsACrateAndLetsGoOfIt) {
  IUnitObject &role = Role(), &crate = Npc(20, kCrate);
  crate.StartLink(role.Ident(), Vector3(0), 0);
  Set(role, "CarryObject", crate.Ident());
  Play(2);
  EXPECT_TRUE(role.isLiftState && role.CheckPlayWorldAction());
  EXPECT_GT(crate.ModelObject->GetTransform().Position().y, 0.5);
  EXPECT_EQ(role.CanTransfer(), 0);

  role.BreakCarryAction();
  // Breaking off sends a single message. The role lets go only when CarryObject is emptied, which
  // the test does below in the server's place.
  EXPECT_EQ(Json(Sent(467)), Json::parse("[[2, [20, 1]]]"));
  Set(role, "CarryObject", ObjID());
  Play(1);
  EXPECT_FALSE(role.isCarryState() || role.isLiftState || role.CheckPlayWorldAction());
  EXPECT_THAT(role.bLinkNpcList, testing::IsEmpty());
}

TEST_F(UnitConductTest, WhoPicksUpACrateRightAfterAWaveIsStillSeenCarryingIt) {
  IUnitObject &player = Player(20), &crate = Npc(21, kCrate);
  Set(player, "ActionState", 1);
  Play(0.5);
  // No time passes between the end of the wave and the lift, so whatever the wave still has to
  // wind up falls into the carrying and must not undo it.
  Set(player, "ActionState", 0);
  crate.StartLink(player.Ident(), Vector3(0), 0);
  Set(player, "CarryObject", crate.Ident());
  Play(2);
  EXPECT_TRUE(player.CheckPlayWorldAction());
}

TEST_F(UnitConductTest, ASkillOrALessonRightAfterAWaveIsSeenToItsEnd) {
  IUnitObject& player = Player(20);
  for (bool teaches : {false, true}) {
    Set(player, "ActionState", 1);
    Play(0.5);
    Set(player, "ActionState", 0);
    // The skill begins 0.7 after the wave's end and the lesson 0.2 after it, so each meets the
    // wave's ending at another point.
    Play(teaches ? 0.2 : 0.7);
    teaches ? Set(player, "ChuangongStatus", 1) : player.LuaForcePlayAction("Skill4");
    Play(teaches ? 2 : 0.5);
    EXPECT_TRUE(teaches ? player.AnimatorComponent->isACT() : player.AnimatorComponent->isSkill());
    // Lets the skill run out before the next round starts to wave.
    Play(2);
  }
}

TEST_F(UnitConductTest, OthersSeeATeleportsCast) {
  Role().SetRoleTransfer([] {});
  Play(0.5);
  Role().SetIsTransfer(false);
  // One message for the beginning and one for the end, both with the 2 that is set below as
  // another player's ActionState.
  EXPECT_EQ(Json(Sent(553)), Json::parse("[[0, 2], [1, 2]]"));

  IUnitObject& player = Player(20);
  Set(player, "ActionState", 2);
  Play(0.5);
  EXPECT_TRUE(player.AnimatorComponent->isCS());
  Set(player, "ActionState", 0);
  Play(1.5);
  EXPECT_TRUE(player.AnimatorComponent->isIdle());
}

TEST_F(UnitConductTest, AnEmbraceMakesOneLinkFromTheOneWhoIsHeld) {
  constexpr int64_t kLentShape = 10020009;
  // The asker is held, except where the partner has Sex 1 and he has 0. A lent shape does not
  // change that.
  const struct {
    int askerSex, partnerSex;
    bool askerIsHeld;
    int64_t shape = 0;  // of the asker
  } pairs[] = {{0, 0, true}, {1, 0, true}, {0, 1, false}, {0, 0, true, kLentShape}};
  int number = 20;
  for (const auto& [askerSex, partnerSex, askerIsHeld, shape] : pairs) {
    SCOPED_TRACE(number);
    IUnitObject& asker = Player(number++, {{"Sex", askerSex},
                                           {"Resource", askerSex ? "10020002" : "10010001"},
                                           {"TransfigurationModel", shape}});
    IUnitObject& partner = Player(number++, {{"Sex", partnerSex}});
    Set(asker, "SnsActStep", 2);
    Set(partner, "SnsActStep", 3);
    // The two sides hear of the embrace one after the other, so for a moment only the asker knows
    // of it.
    auto embrace = [&](bool begin) {
      Set(asker, "SnsActObj", begin ? partner.Ident() : ObjID());
      Set(partner, "SnsActObj", begin ? asker.Ident() : ObjID());
    };
    embrace(true);
    Play(2);
    embrace(false);
    embrace(true);  // while the first is still ending
    Play(2);
    IUnitObject &held = askerIsHeld ? asker : partner, &holder = askerIsHeld ? partner : asker;
    EXPECT_TRUE(held.mIsBeEmbrace() && holder.mIsEmbrace());
    // Two beginnings must still leave one link. It belongs to the one who is held, so the holder
    // has it in his list but no linkObj of his own.
    EXPECT_EQ(holder.bLinkNpcList.size(), 1);
    EXPECT_FALSE(holder.linkObj);

    embrace(false);
    // The model is replaced right after the release, so freeing the held one cannot depend on the
    // holder's clip reaching its end.
    Set(holder, "TransfigurationModel", kLentShape);  // the clip of letting go is lost with the model
    Play(3);
    EXPECT_FALSE(held.linkObj);
    EXPECT_FALSE(held.CheckBEmbraceStatus());
    EXPECT_TRUE(held.LuaisIdle()) << "without having to move";
    EXPECT_FALSE(holder.CheckEmbraceStatus());
    End(asker);
    End(partner);
  }
}

TEST_F(UnitConductTest, WhoIsEmbracedInAJumpLandsWithTheOtherInHisArms) {
  IUnitObject &held = Player(20), &holder = Player(21, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  SendMove(holder, ClientConstDefine::MMODE_JUMP, holder.Position() + kUp, 5);
  Play(0.3);
  Set(held, "SnsActStep", 2);
  Set(holder, "SnsActStep", 3);
  Set(held, "SnsActObj", holder.Ident());
  Set(holder, "SnsActObj", held.Ident());
  // The embrace alone does not end the flight; he is still in the air here and has to land by
  // himself.
  EXPECT_TRUE(holder.MoveComponent->mIsFly);
  Play(2);
  EXPECT_FALSE(holder.MoveComponent->mIsFly);
  EXPECT_TRUE(holder.AnimatorComponent->isEmbraceIdle());
}

TEST_F(UnitConductTest, ATeleportWaitsUntilTheRoleIsFreeAndNoBystanderBreaksIt) {
  IUnitObject &role = Role(), &fox = Npc(20, kFox);
  int begun = 0;
  // The roll keeps the role busy, so both requests below have to wait.
  role.LuaForcePlayAction("Roll");
  Frame();
  for (int request = 0; request < 2; ++request) role.SetRoleTransfer([&] { ++begun; });
  EXPECT_EQ(begun, 0);
  ASSERT_TRUE(PlayUntil([&] { return role.IsTransfer(); }));

  // Heard listens only from here on, so events from the start of the cast are not counted.
  auto &broken = Heard("BreakProgress"), &ended = Heard("Transfer_False");
  End(fox);
  Play(2);
  // Two requests were waiting, but only one may begin.
  EXPECT_EQ(begun, 1);
  EXPECT_EQ(broken.size(), 0);
  role.SetIsTransfer(false);
  EXPECT_EQ(broken.size() + ended.size(), 2);

  bool hasBar = false;  // of the progress, which ends its cast when it is broken off
  ClientEventManager::Instance->AddEventListener("BreakProgress", [&](const Value&) {
    // The flag is cleared before the call, so a BreakProgress raised from within it does not end
    // the cast a second time.
    if (std::exchange(hasBar, false)) role.SetIsTransfer(false);
  });
  // In the second round the first cast is still running. The new request must break it off, which
  // ends it through the listener above, and then begin all the same.
  for (int request = 0; request < 2; ++request) {
    role.SetRoleTransfer([&] { hasBar = true; });
    EXPECT_TRUE(PlayUntil([&] { return hasBar && role.IsTransfer(); })) << request;
  }
}

TEST_F(UnitConductTest, WhoDiesNoLongerWaitsForATeleportNorCastsIt) {
  IUnitObject& role = Role();
  auto& broken = Heard("BreakProgress");
  auto dieAndRise = [&] {
    Set(role, "Dead", 1);
    Play(2.5);
    Set(role, "Dead", 0);
    Play(2.5);
  };
  int begun = 0;
  auto begin = [&] { ++begun; };
  role.SetRoleTransfer(begin);
  ASSERT_TRUE(role.IsTransfer());
  // Drops what the start of the cast may have raised, so that the count below is of the death
  // alone.
  broken.clear();
  dieAndRise();
  EXPECT_FALSE(role.IsTransfer());
  EXPECT_EQ(broken.size(), 1);

  role.LuaForcePlayAction("Roll");
  Frame();
  role.SetRoleTransfer(begin);
  dieAndRise();
  // The 1 is from the first request, which began at once. The second was waiting for the roll to
  // end when the role died, and rising again must not revive it.
  EXPECT_EQ(begun, 1);
  EXPECT_FALSE(role.IsTransfer());
}

TEST_F(UnitConductTest, ADuelLeavesEachLabelOfATeamAsItWas) {
  IUnitObject &role = Role(), &mate = Player(20);
  for (int64_t leader : {role.RGuid, mate.RGuid}) {
    SCOPED_TRACE(leader == role.RGuid ? "the role leads" : "the other leads");
    for (IUnitObject* one : {&role, &mate}) Set(*one, "LeaderID", leader);
    // Opponent 77 begins the duel and 0 ends it; the labels are checked once it is over.
    for (int64_t opponent : {int64_t(77), int64_t(0)})
      for (IUnitObject* one : {&role, &mate}) Set(*one, "PKOpponent", opponent);
    EXPECT_EQ(role.HudComponent->Type(), HUD::HUDType::ROLE);
    EXPECT_EQ(mate.HudComponent->Type(), HUD::HUDType::TEAM_PLAYER);
  }
}

TEST_F(UnitConductTest, ALeaderWearsACrownAsLongAsHeLeads) {
  IUnitObject &role = Role(), &leader = Player(20);
  enum { kNone, kOwnTeams, kAnotherTeams };
  auto crown = [&] {
    auto isShown = [&](const char* mark) {
      return leader.HudComponent->GetTransform().FindChild(mark)->GetSceneObject().IsActive();
    };
    // The outer mark says whether there is a crown at all; its child 1 tells the crown of the
    // role's own team from that of another.
    if (!isShown("Frame/AllowClose/Zudu")) return kNone;
    return isShown("Frame/AllowClose/Zudu/1") ? kOwnTeams : kAnotherTeams;
  };
  auto tell = [&](IUnitObject& unit, bool isTeamFirst, int team, int64_t leads) {
    // The two properties arrive singly, so there is always a moment when team and leader do not
    // match. The crown must come out the same in either order.
    if (isTeamFirst) Set(unit, "TeamID", team);
    Set(unit, "LeaderID", leads);
    if (!isTeamFirst) Set(unit, "TeamID", team);
  };
  for (bool isTeamFirst : {true, false}) {
    SCOPED_TRACE(isTeamFirst ? "the team is heard of first" : "the leader is heard of first");
    for (IUnitObject* one : {&leader, &role}) tell(*one, isTeamFirst, 5, leader.RGuid);
    EXPECT_EQ(crown(), kOwnTeams);
    // Only the role is told. The leader keeps team 5 and his crown, which has to change its kind
    // because the role's side has changed.
    tell(role, isTeamFirst, 0, 0);
    EXPECT_EQ(crown(), kAnotherTeams) << "the role has left";
    tell(role, isTeamFirst, 5, leader.RGuid);
    // The leader is told before the role, so for a while the role is still in a team whose leader
    // has left.
    for (IUnitObject* one : {&leader, &role}) tell(*one, isTeamFirst, 0, 0);
    EXPECT_EQ(crown(), kNone) << "the team is dissolved";
  }
}

TEST_F(UnitConductTest, ABrokenWillRefillsInTheTimeThatTheServerNames) {
  IUnitObject &boss = Npc(20, kFoxKing, {{"MaxWill", 100}}), &fox = Npc(21, kFox);
  EXPECT_EQ(fox.mWillRate, 0) << "it has no will at all";
  auto& recovered = Heard("HideNpcWillLockEvent");
  Set(boss, "WillRecoverTime", 2000);
  Set(boss, "Will", 0);
  EXPECT_TRUE(boss.mWillLoopEffect->IsActive());
  Set(boss, "Will", 60);  // it recovers early
  EXPECT_FALSE(boss.mWillLoopEffect->IsActive());
  // Empties the list that the listener fills, so the count further down starts again from 0.
  EXPECT_EQ(std::exchange(recovered, {}).size(), 1);
  Set(boss, "Will", 0);
  Frames(30);
  // 30 frames make one second, half of the 2000 milliseconds.
  EXPECT_NEAR(boss.mWillRate, 0.5, 0.001);
  // 62 frames in all run past the 60 that the refill takes, so the rate must stop at 1 and the
  // event come just once.
  Frames(32);
  EXPECT_EQ(boss.mWillRate, 1);
  EXPECT_EQ(recovered.size(), 1);
  EXPECT_FALSE(boss.mWillLoopEffect->IsActive());
}

TEST_F(UnitConductTest, NothingThatEndsAfterADeathGetsTheDeadUp) {
  IUnitObject &boss = Npc(20, kFoxKing, {{"MaxWill", 100}}), &pupil = Player(21), &mole = Player(22);
  // Three things are left to end after the deaths, which come about 1 from now: the will is full
  // again at 2, the buff runs out at 3, and the pupil's lesson ends in its own time.
  Set(boss, "WillRecoverTime", 2000);
  Set(boss, "Will", 0);
  Set(pupil, "ChuangongStatus", 2);
  Order({{"do", "buff"}, {"id", Id(22)}, {"buff", 30000006}, {"seconds", 3}});
  Play(1);
  for (int number : {20, 21, 22})
    Order({{"do", "hurt"}, {"id", Id(number)}, {"by", Id(kRole)}, {"skill", 20010101}, {"damage", 99999}});
  Play(4);  // the boss is cleared away soon
  EXPECT_TRUE(boss.IsDead());
  EXPECT_FALSE(boss.LuaisIdle());
  Play(8);
  for (IUnitObject* dead : {&pupil, &mole}) {
    EXPECT_TRUE(dead->IsDead());
    EXPECT_FALSE(dead->LuaisIdle()) << dead->Ident().ToString();
  }
}

TEST_F(UnitConductTest, WhatARoleDoesAfterALessonIsNotCutOffByTheLessonsTime) {
  Set(Role(), "ChuangongStatus", 1);
  Play(2);
  Set(Role(), "ChuangongStatus", 0);
  Play(1);
  Role().AnimatorComponent->SitDown();
  // Reaches to 15 after the lesson began, so that a timer left over from it would get the role up
  // in between.
  Play(12);
  EXPECT_TRUE(Role().AnimatorComponent->isSitDown());
}

TEST_F(UnitConductTest, AFastRunLeavesTrailsOnTheFeetWhileItLasts) {
  IUnitObject& role = Role();
  Set(role, "MoveSpeed", 7.f);
  role.PlayFeetEffect();
  Set(role, "MoveSpeed", 5.f);  // before they have loaded
  Play(1);
  // The trails were asked for at speed 7 but loaded at 5, so they must not be kept.
  EXPECT_FALSE(role.quickrunLEff);

  Set(role, "MoveSpeed", 7.f);
  role.FindPathMove(role.Position() + Vector3(0, 0, 15), 7, false);
  ASSERT_TRUE(PlayUntil([&] { return role.LuaisRun(); }));
  // Called directly instead of waiting for the delay to pass.
  role.OnDelayFastRun({});
  Play(0.5);
  EXPECT_EQ(role.quickrunREff->GetTransform().Parent(), role.mRFootPoint.Get());
  const SceneObject* trail = role.quickrunLEff.Get();
  // The trail must be switched off within this call, as no frame follows before the check.
  Set(role, "MoveSpeed", 5.f);
  EXPECT_FALSE(trail->IsActive());
}

TEST_F(UnitConductTest, PlayersStandToTheRoleAsTheirPropertiesSay) {
  IUnitObject &role = Role(), &player = Player(20);
  EXPECT_FALSE(player.IsMyTeacherStudent() || player.IsMyLover() || player.IsMyComradeTeamGuid() ||
               player.IsMyTeam() || player.IsMyChaseTarget() || player.IsMyPKEnemy());
  // A name that merely begins with the role's does not count: an entry between commas has to match
  // as a whole.
  Set(player, "StudentName", "Ann," + role.Name() + "s");
  EXPECT_FALSE(player.IsMyTeacherStudent());
  Set(player, "StudentName", "Ann," + role.Name());
  EXPECT_TRUE(player.IsMyTeacherStudent());
  Order({{"do", "teammate"}, {"rguid", 19}, {"name", "Ann"}});
  Order({{"do", "teammate"}, {"rguid", 20}, {"name", "Player20"}});
  EXPECT_TRUE(player.IsMyTeam());

  // Without a leader of his own the role sees standing 1, even if the other leads. Under a common
  // leader it is 2, or 3 if that leader is the player himself, whose number is 20.
  const struct {
    int64_t own, other;
    int standing;
    bool leads;
  } leaders[] = {{0, 0, 1, false}, {0, 20, 1, true}, {19, 19, 2, false}, {20, 20, 3, true}};
  for (const auto& [own, other, standing, leads] : leaders) {
    Set(role, "LeaderID", own);
    Set(player, "LeaderID", other);
    // Starts out wrong on purpose, so the check below fails unless the call writes the answer.
    bool isLeader = !leads;
    EXPECT_EQ(role.TeamPlayerType(player, isLeader), standing);
    EXPECT_EQ(isLeader, leads);
  }
}

}  // namespace
}  // namespace game
