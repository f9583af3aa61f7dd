/*
 * Checks how units carry out the movement messages of the server: whether they stay, walk or are
 * placed, which way they face and which animation they show meanwhile. Most tests put a unit
 * somewhere, send one or more moves, play a set time and compare place, yaw or animation with what
 * is expected. The order of messages and the time between them are part of each case, since a
 * stop, a gesture or a blow often arrives while a walk is still shown.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/tools/GameTools.h"
#include "skills/runtime/SkillComponent.h"
#include "units/base/UnitBaseTest.h"

namespace game {
namespace {

using UnitMovesTest = UnitBaseTest;
using enum ClientConstDefine::MOTION_MODE;

// Headings are sent in radians, while Yaw gives degrees, so this one is read back as 90.
constexpr float kEast = glm::half_pi<float>();

float Yaw(const IUnitObject& unit) {
  return ToEuler(unit.Rotation()).y;
}

TEST_F(UnitMovesTest, EachKindTakesAMotionItsOwnWay) {
  // Told apart by two looks: kPlaced is at the goal as soon as the message is sent, kArrives only
  // after time has passed, and kStays at neither.
  enum Outcome { kStays, kPlaced, kArrives };
  IUnitObject &role = Role(), &player = Player(20), &npc = Npc(21, kFox);
  IUnitObject& unborn = Npc(22, kFox, {{"CurState", 0}});
  // The stop rows mark out limits. At speed 4 the player ignores a stop 0.5 m away, walks 2.5 m
  // and is placed over 4.5 m, while at speed 6 he is placed over 2.5 m too. The role stays at 1 m
  // but is placed over 2 m.
  const struct {
    IUnitObject& unit;
    int mode;
    float distance, speed;
    Outcome outcome;
  } cases[] = {
      {player, MMODE_MOTION, 3, 4, kArrives},
      {player, MMODE_MOTION, 0.05f, 4, kStays},
      {player, MMODE_STOP, 0.5f, 4, kStays},
      {player, MMODE_STOP, 2.5f, 4, kArrives},
      {player, MMODE_STOP, 2.5f, 6, kPlaced},
      {player, MMODE_STOP, 4.5f, 4, kPlaced},
      {player, MMODE_LOCATE, 2, 0, kPlaced},
      {player, MMODE_SWIM, 2, 4, kStays},
      {player, MMODE_MOTION_MOVE_NO_ROTATION, 2, 4, kStays},
      {player, MMODE_MOTION_HITBACK + 1, 2, 8, kArrives},  // the low byte doesn't count
      {npc, MMODE_MOTION_MOVE_NO_ROTATION, 2, 4, kArrives},
      {npc, MMODE_STOP, 2.5f, 4, kArrives},
      {unborn, MMODE_STOP, 4.5f, 4, kStays},
      {role, MMODE_MOTION, 3, 4, kStays},
      {role, MMODE_MOTION_ATKMOVE3, 3, 4, kStays},
      {role, MMODE_LOCATE, 3, 4, kStays},
      {role, MMODE_STOP, 1, 0, kStays},
      {role, MMODE_STOP, 2, 0, kPlaced},
      {role, MMODE_MOTION_COMPEL_STOP, 1, 0, kPlaced},
      {role, MMODE_MOTION_DRAG, 2, 8, kArrives},
  };
  for (const auto& [unit, mode, distance, speed, outcome] : cases) {
    SCOPED_TRACE(fmt::format("unit {}, mode {}, {} away at {}", unit.ObjectID, mode, distance, speed));
    // The index gives each unit a lane of its own, 2 m from the next, so that they don't meet.
    unit.OnLocation({10, 0, 4 + 2 * float(unit.Index)}, 0);
    Vector3 from = unit.Position(), to = from + Vector3(distance, 0, 0);
    // The height sent is 0.3 m too great, but the result is compared with the goal without it. A
    // unit that took it over would miss the tolerance of 0.01.
    SendMove(unit, mode, to + Vector3(0, 0.3f, 0), speed);
    EXPECT_NEAR(glm::distance(unit.Position(), outcome == kPlaced ? to : from), 0, 0.01);
    Play(3);
    // Staying is held to 0.02 m, so that the row with a step of only 0.05 m can tell a unit that
    // ignored it from one that took it.
    EXPECT_NEAR(glm::distance(unit.Position(), outcome == kStays ? from : to), 0,
                outcome == kStays ? 0.02 : 0.3);
  }
}

TEST_F(UnitMovesTest, APlayerWhoWalksOutOfAGestureRuns) {
  IUnitObject& player = Player(20);
  // The end of the gesture and the walk may come in either order, and neither may leave him
  // standing in the gesture.
  for (bool endsFirst : {true, false}) {
    SCOPED_TRACE(endsFirst ? "the end is heard first" : "the walk is heard first");
    player.OnLocation({10, 0, 12}, 0);
    Set(player, "ActionState", 7);
    Play(1);
    if (endsFirst) Set(player, "ActionState", 0);
    SendMove(player, MMODE_MOTION, {10, 0, 22}, 4);
    if (!endsFirst) Set(player, "ActionState", 0);
    // Four looks 0.4 s apart cover 1.6 s, or 6.4 m at speed 4. The goal is 10 m away, so he should
    // still be running at the last one.
    for (int part = 0; part < 4; ++part) {
      Play(0.4);
      EXPECT_TRUE(player.AnimatorComponent->isRun()) << part;
    }
  }
}

TEST_F(UnitMovesTest, APlayerWhoWavesAtTheEndOfAWalkIsSeenToWaveThere) {
  IUnitObject& player = Player(20);
  SendMove(player, MMODE_MOTION, {10, 0, 30}, 4);
  Play(1);
  // A little ahead of where he is shown, so he still has half a metre to go when the wave is
  // announced.
  const Vector3 place = player.Position() + kForward * 0.5f;
  SendMove(player, MMODE_STOP, place, 0);
  Set(player, "ActionState", 1);
  Play(0.7);
  EXPECT_TRUE(player.AnimatorComponent->isAnimName("Call"));
  EXPECT_LT(GameTools::Distance2D(player.Position(), place), 0.05f);
}

TEST_F(UnitMovesTest, AStopOnTheWayEndsAWalkThere) {
  for (IUnitObject* unit : {&Player(20), &Npc(21, kFox)}) {
    // A negative value puts the stop behind the unit, as when it is shown farther on than the
    // server has it.
    for (float ahead : {0.5f, -0.5f}) {
      SCOPED_TRACE(fmt::format("unit {}, {} m ahead of where it is shown", unit->ObjectID, ahead));
      unit->OnLocation({10, 0, 12}, 0);
      SendMove(*unit, MMODE_MOTION, {10, 0, 30}, 4);
      Play(1);
      const Vector3 place = unit->Position() + kForward * ahead;
      SendMove(*unit, MMODE_STOP, place, 0);
      Play(1);
      // Wider than the half metre, so a unit that just halts passes too. One that walked on for
      // the second would be about 4 m farther and fail.
      EXPECT_LT(GameTools::Distance2D(unit->Position(), place), 0.7f);
      EXPECT_FALSE(unit->AnimatorComponent->isRun());
    }
  }
}

TEST_F(UnitMovesTest, WhoStrikesOrCastsOnTheRunLooksAtHisFoe) {
  IUnitObject& player = Player(20);
  player.SkillComponent->SkillId = 20010121;  // for its sound
  AnimatorComponent& body = *player.AnimatorComponent;
  for (bool strikes : {true, false}) {
    SCOPED_TRACE(strikes ? "strikes" : "casts");
    player.OnLocation({10, 0, 12}, 0);
    SendMove(player, MMODE_MOTION, {12, 0, 12}, 4);
    Play(0.3);
    strikes ? body.PlayAttackAction(1) : body.Force("Skill2");
    // Turns him to yaw 0 while his path leads along x, at yaw 90. If the step that follows turned
    // his body, the check on the yaw would show it.
    player.RotateAroundY(0, true);
    SendMove(player, MMODE_MOTION, {13, 0, 12}, 4);  // his last step, reported in the same frame
    Play(0.3);
    EXPECT_TRUE(strikes ? body.isAttack() : body.isSkill());
    EXPECT_NEAR(Yaw(player), 0, 0.1);
    if (!strikes) continue;
    body.PlayAttackAction(1);
    // A time near zero right after the call means that the clip began again instead of running on
    // from the first blow.
    EXPECT_LT(body.GetAnimatorStateInfo().normalizedTime, 0.1f) << "the second blow isn't seen";
    Play(1);
  }
}

TEST_F(UnitMovesTest, WhoShootsOnTheRunMovesHisLegsUntilHeStandsOrRunsOn) {
  IUnitObject& player = Player(20);
  AnimatorComponent& body = *player.AnimatorComponent;
  for (int next : {MMODE_MOTION_ATKSTOP, MMODE_MOTION}) {
    SCOPED_TRACE(next);
    player.OnLocation({10, 0, 12}, 0);
    // The steps come 0.1 s apart and use the same animation. Were it restarted by each, the last
    // 0.1 s would be all that normalizedTime could show.
    for (float z : {13.f, 13.5f, 14.f}) {
      SendMove(player, MMODE_MOTION_ATKMOVE3, {10, 0, z}, 4, kEast);
      EXPECT_TRUE(body.isAnimName("AtkRun_3"));
      Play(0.1);
    }
    EXPECT_GT(body.GetAnimatorStateInfo().normalizedTime, 0.2f) << "each step begins the pace anew";
    const bool stops = next == MMODE_MOTION_ATKSTOP;
    // The stop lies half a metre behind the last step, at 13.5 instead of 14, while running on
    // leads to 20.
    SendMove(player, next, {10, 0, stops ? 13.5f : 20}, 4, kEast);
    Play(0.5);
    EXPECT_TRUE(stops ? body.isIdle() : body.isRun());
    if (stops) EXPECT_NEAR(player.Position().z, 13.5f, 0.35f);
  }
}

TEST_F(UnitMovesTest, APorterStandsStillAfterAWalk) {
  IUnitObject &porter = Player(20), &crate = Npc(21, kCrate);
  crate.StartLink(porter.Ident(), Vector3(0), 0);
  Set(porter, "CarryObject", crate.Ident());
  Play(2);
  SendMove(porter, MMODE_MOTION, porter.Position() + Vector3(2, 0, 0), 4);
  EXPECT_TRUE(PlayUntil([&] { return porter.AnimatorComponent->isLiftWalk(); }));
  // Two metres at speed 4 take half a second, so by now the walk is long over and the carrying
  // walk must have ended with it.
  Play(1.5);
  EXPECT_FALSE(porter.AnimatorComponent->isLiftWalk());
}

TEST_F(UnitMovesTest, BossesTurnGraduallyAndPlayersAtOnce) {
  IUnitObject &boss = Npc(20, kFoxKing), &fox = Npc(21, kFox), &player = Player(22);
  // The goal is the unit's own place and the speed is 0, which leaves the heading as the only
  // thing to change.
  for (IUnitObject* unit : {&boss, &fox, &player})
    SendMove(*unit, MMODE_MOTION_ROTATION, unit->Position(), 0, kEast);
  EXPECT_NEAR(Yaw(player), 90, 0.01);
  Frame(Time::kUsualFrame);
  EXPECT_NEAR(Yaw(boss), 18, 0.1);
  // The heading it was told counts at once, although the body has turned only 18 of the 90
  // degrees.
  EXPECT_NEAR(boss.GetForwardAngle(), kEast, 0.001);
  Frames(14);
  EXPECT_NEAR(Yaw(boss), 90, 0.01);

  EXPECT_NEAR(Yaw(fox), 0, 0.01) << "a common NPC turns only when it is alert";
  // No new message is sent: the fox takes up the heading it was given before it became alert.
  Set(fox, "CurState", int(ClientConstDefine::AI_STATE_ALERT));
  Frames(15);
  EXPECT_NEAR(Yaw(fox), 90, 0.01);
}

TEST_F(UnitMovesTest, ARestrictionHoldsByTheSumOfItsTwoCounts) {
  IUnitObject& fox = Npc(20, kFox);
  SendMove(fox, MMODE_MOTION, fox.Position() + Vector3(8, 0, 0), 2);
  // Set first, so that the sum goes from -1 to 0 and never above it. The path of 8 m at speed 2
  // lasts 4 s, longer than the whole test.
  Set(fox, "CantMoveAdd", -1);
  Set(fox, "CantMove", 1);
  Play(0.5);
  EXPECT_TRUE(fox.IsMoving());

  // Now the sum is 0 + 1, and the walk has to halt where it is.
  Set(fox, "CantMoveAdd", 0);
  Vector3 held = fox.Position();
  Play(1);
  EXPECT_LT(GameTools::Distance2D(fox.Position(), held), 0.01);
}

TEST_F(UnitMovesTest, TheServerHearsOfEachChangeOfPathFindingOnce) {
  // Reading also empties the list, so what was sent before the test doesn't count.
  Sent(406);
  for (bool finding : {true, true, false}) Role().SetIsFindingPath(finding);
  EXPECT_EQ(Json(Sent(406)), Json::parse("[[1], [0]]"));
}

}  // namespace
}  // namespace game
