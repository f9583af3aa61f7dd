/*
 * Moves the role, other players and foxes through a scene with a wall, a ramp, a ledge and an
 * island, and checks where they end up, which animation plays and what is reported. The role is
 * driven by Steer, FindPathMove and StartJump, other players by OnMoving with a mode and a place.
 * Reading Sent or ReportedModes also empties it, so a bare call before an action discards what
 * came earlier. Suites with a frame rate parameter run each test at 30 and at 60, and their
 * tolerances must hold for both.
 */
#include "AllocationCount.h"
#include "actions/ActionTest.h"
#include "actions/movement/FlyComponent.h"
#include "actions/movement/HangComponent.h"
#include "actions/movement/ScriptAnimCompnent.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "input/role_control/RoleControlManager.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/weather/WeatherManager.h"

namespace game {

namespace {

using enum ClientConstDefine::MOTION_MODE;
using Modes = std::vector<int>;

class MovementTest : public ActionTest {
 protected:
  // Whether the path began, and came to an end.
  bool WalkRoleTo(
      const Vector3& goal, const std::function<void()>& eachFrame = [] {}) {
    Role().FindPathMove(goal, 5.5f, true);
    // The path gets a moment to begin before it is asked about. A way so short that it ends within
    // 0.2 s would therefore count as not begun.
    Run(0.2);
    return Role().IsFindingPath() && RunUntil([&] { return eachFrame(), !Role().IsFindingPath(); });
  }
  // A frame of what the joystick does.
  static void Steer(const Vector3& direction) {
    RoleControlManager::Instance->mLockMove = true;  // or it would stop the role for want of input
    RoleControlManager::Instance->mIsMoving = true;
    // The goal is only a step ahead of where the role is now, so this has to be called again in
    // every frame to keep it going.
    Role().Move(Role().Position() + direction, 5.5f, true, true);
  }
  // The highest that the unit gets until it is on the ground again.
  float HighestUntilLanded(IUnitObject& unit) {
    float highest = -100;
    // The height is taken before the landing is tested, so the frame of the landing counts as
    // well, and a unit that is already on the ground still gives its own height rather than -100.
    EXPECT_TRUE(RunUntil(
        [&] { return highest = std::max(highest, unit.Position().y), !unit.MoveComponent->mIsFly; }));
    return highest;
  }
};

class AtEachFrameRate : public MovementTest, public testing::WithParamInterface<int> {
  void SetUp() override {
    MovementTest::SetUp();
    SetFrameRate(GetParam());
  }
};
INSTANTIATE_TEST_SUITE_P(Movement, AtEachFrameRate, testing::Values(30, 60));

TEST_P(AtEachFrameRate, ALongRunBrakesAndAShortOneJustStands) {
  Order({{"do", "refuse fast runs"}});  // which would make it too short to brake
  // From z = 10 the way is 22.5 long, about 4.1 s at 5.5 a second. After the 3.6 s of the first
  // two watches the role is therefore still running, and the braking falls into the third.
  Role().FindPathMove({10, 0, 32.5f}, 5.5f, true);
  Watch(Role(), 0.2);
  EXPECT_EQ(Watch(Role(), 3.4), "FightRun");
  EXPECT_TRUE(Role().FSMComponent->InState("FSMSTATE_RUN"));
  EXPECT_EQ(Watch(Role(), 1.2), "FightRun FightRunStop Idle");
  EXPECT_TRUE(Role().FSMComponent->InState("FSMSTATE_IDLE"));
  // The stopping clip ends the run about half a unit short of the goal at 32.5.
  EXPECT_NEAR(Role().Position().z, 32, 0.31f);
  EXPECT_EQ(Sent(303).size(), 1u) << "it asks once to run fast";

  Role().FindPathMove({14, 0, 32}, 5.5f, true);
  Watch(Role(), 0.2);
  EXPECT_EQ(Watch(Role(), 2), "FightRun NormalIdle");
  // The check above has emptied the list, so this counts the second run alone: 4 units, or about
  // 0.7 s, are too short to ask.
  EXPECT_EQ(Sent(303).size(), 0u);
}

TEST_F(MovementTest, ASecondsWayIsTheSameOnASlowPhoneAndItFallsFromALedgeToo) {
  for (int rate : {8, 30, 60}) {
    SetFrameRate(rate);
    PlaceRole({10, 0, 10});
    // Measuring begins once the role is well under way, so that the start of the run does not
    // count.
    ASSERT_TRUE(RunUntil([] { return Steer({0, 0, 4}), Role().Position().z > 11; }));
    const double begin = mNow, from = Role().Position().z;
    ASSERT_TRUE(RunUntil([&] { return Steer({0, 0, 4}), mNow >= begin + 3; }));
    // The time that really passed is used instead of 3 s. At 8 frames a second the last frame may
    // overshoot by 0.125 s, which is almost 0.7 units and far more than the tolerance.
    EXPECT_NEAR(Role().Position().z - from, (mNow - begin) * 5.5, 0.1) << rate;

    PlaceRole({-31, 3, 15}, 90);
    // Steering stops as soon as the role is in the air. The comma makes the steering branch yield
    // false, so the loop goes on until then.
    EXPECT_TRUE(RunUntil([] { return Movement().mIsFly || (Steer({1, 0, 0}), false); })) << rate;
    EXPECT_LT(HighestUntilLanded(Role()), 3) << rate;
  }
}

TEST_F(MovementTest, WhoIsStunnedOnTheRunStopsThereAndReportsIt) {
  ASSERT_TRUE(RunUntil([] { return Steer({0, 0, 4}), Role().Position().z > 11; }));
  ReportedModes();
  Change(kRole, {{"CantMove", 1}, {"CantRotate", 1}});
  const Vector3 place = Role().Position();
  Run(0.5);
  // Unhindered, the role would cover 2.75 units in this half second.
  EXPECT_LT(glm::distance(Role().Position(), place), 0.1f);
  EXPECT_EQ(ReportedModes().back(), 0);
}

TEST_F(MovementTest, WhoBurrowsOrIsKnockedOverStopsThereUnlessHeIsPushed) {
  for (const char* pose : {"FerretStart", "GetHitGround"}) {
    PlaceRole({10, 0, 10});
    ASSERT_TRUE(RunUntil([] { return Steer({0, 0, 4}), Role().Position().z > 11; }));
    ReportedModes();
    const Vector3 place = Role().Position();
    Animation().Force(pose);
    Run(0.5);
    EXPECT_LT(glm::distance(Role().Position(), place), 0.25f) << pose;
    EXPECT_EQ(ReportedModes().back(), MMODE_STOP) << pose;

    Role().OnMoving(MMODE_MOTION_HITBACK, 0, place + Vector3(2, 0, 0), 5.5f, 0);
    // The pose is forced again after the push has begun, so that both are active together; now the
    // push has to win and carry the role towards x = 12.
    Animation().ForcePlayAction(pose, true, true, AnimatorComponent::kBodyLayer);
    Run(0.5);
    EXPECT_GT(Role().Position().x, 11.5f) << pose;
    // Brings the role out of the pose, or the next round would begin in it.
    Animation().ForcePlayAction("Idle", true, true, AnimatorComponent::kBodyLayer);
    Run(0.5);
  }
}

TEST_F(MovementTest, WhoBurrowsOnHisWayGoesOnAfterwards) {
  Role().FindPathMove({10, 0, 20}, 5.5f, true);
  Run(0.5);
  const Vector3 place = Role().Position();
  Animation().Force("FerretStart");
  Run(0.5);
  EXPECT_LT(glm::distance(Role().Position(), place), 0.25f);
  // Only the pose is ended here. No new path is asked for, so the old one must have outlasted the
  // burrowing.
  Animation().Force("FerretDown");
  EXPECT_TRUE(RunUntil([] { return Role().Position().z > 19; }));
}

TEST_F(MovementTest, ARoleThatGoesOnItsWayLeavesNothingForTheNext) {
  Role().FindPathMove({10, 0, 32.5f}, 5.5f, true);
  Run(0.2);
  EXPECT_TRUE(CameraManager::Instance->InAutoFindPath());
  // The units are cleared in the middle of the path, while the camera still follows it and the
  // request to run fast may still be waiting on its timer.
  UnitObjectManager::Instance->ClearAllUnit();
  EXPECT_FALSE(CameraManager::Instance->InAutoFindPath());
  EXPECT_FALSE(TimerManager::Instance->HasTimer(MoveComponent::DELAY_RUN_FAST_EVENT)) << "it would run late";
}

TEST_P(AtEachFrameRate, APathGoesRoundTheWallAndUpTheRamp) {
  PlaceRole({-15, 0, -20});
  int corners = 0, ends = 0;
  Movement().luaPathNextListener = [&](const Vector3&) { ++corners; };
  Movement().luaPathEndListener = [&] { ++ends; };
  ASSERT_TRUE(WalkRoleTo({-35, 3, 15}, [] {
    // The straight line from start to goal crosses z = -15.5 at about x = -17.6, in the middle of
    // the wall, so only a real detour keeps out of this box.
    Vector3 at = Role().Position();
    EXPECT_FALSE(at.x > -24.8f && at.x < -5.2f && std::abs(at.z + 15.5f) < 0.4f) << "it is in the wall";
  }));
  EXPECT_LT(glm::distance(Role().Position(), Vector3(-35, 3, 15)), 0.4f);
  EXPECT_GE(corners, 3);
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(Movement().CharacterEnabled());
  // One message when the path begins and one when it ends; passing the corners must not add more.
  EXPECT_EQ(Json(Sent(406)), Json::parse("[[1], [0]]"));
  std::vector<Json> moves = Sent(301);
  ASSERT_FALSE(moves.empty());
  EXPECT_EQ(moves.back()[0], MMODE_STOP);
  EXPECT_NEAR(moves.back()[2].get<float>(), 3, 0.1f);
}

TEST_P(AtEachFrameRate, ADoubleJumpReportsBothRisesAndTheLanding) {
  PlaceRole({10, 0, 10});
  Movement().StartJump();
  EXPECT_EQ(Watch(Role(), 0.4), "JumpStartLocal JumpUp");
  Movement().StartJump();
  Run(0.1);
  Movement().StartJump();  // there is no third
  EXPECT_EQ(StateOf(Role()), "JumpTwoUp");
  // The second jump begins about 2.4 up and adds 2.025 of its own. A third one would carry the
  // role beyond the tolerance.
  EXPECT_NEAR(HighestUntilLanded(Role()), 2.4f + 2.025f, 0.1f);
  EXPECT_EQ(Watch(Role(), 1), "JumpEnd Idle");
  EXPECT_NEAR(Role().Position().y, 0, 0.05f);
  // Each rise gives a pair of reports and the landing a single stop; the refused third jump leaves
  // no trace.
  EXPECT_EQ(ReportedModes(), (Modes{MMODE_JUMP, MMODE_JUMPTO, MMODE_JUMP, MMODE_JUMPTO, MMODE_STOP}));
}

TEST_P(AtEachFrameRate, TheRoleFallsFromTheLedge) {
  PlaceRole({-31, 3, 15}, 90);
  ASSERT_TRUE(RunUntil([] { return Movement().mIsFly || (Steer({1, 0, 0}), false); }));
  EXPECT_GT(Role().Position().y, 2.9f) << "it begins with a drop";
  // Letting go of the joystick and stopping in the air must not end the fall, which has to go on
  // down to the ground.
  RoleControlManager::Instance->mIsMoving = false;
  Role().Stop();
  Movement().StartJump();  // too late
  EXPECT_EQ(StateOf(Role()), "JumpDown");
  EXPECT_LT(HighestUntilLanded(Role()), 3);
  EXPECT_NEAR(Role().Position().y, 0, 0.05f);
  Modes modes = ReportedModes();
  // How many walking reports come before the edge does not matter here. What is left must hold no
  // jump, which shows that the late one was refused.
  std::erase(modes, MMODE_MOTION);
  EXPECT_EQ(modes, (Modes{MMODE_SINK, MMODE_STOP}));
}

TEST_P(AtEachFrameRate, AnotherPlayersRunningJumpGoesForwardFromItsStart) {
  IUnitObject& other = AddPlayer(20, {10, 0, 14}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  other.OnMoving(MMODE_JUMP, 0, {10, 2, 17}, 5.5f, 0);
  // At 5.5 a second this is about 1.4 units, enough to pass z = 15 only if he moves forward from
  // the first moment.
  Run(0.25);
  EXPECT_GT(other.Position().z, 15);
}

TEST_P(AtEachFrameRate, AnotherPlayerJumpsOnTheSpotThoughHisWalkEndedShortOfIt) {
  IUnitObject& other = AddPlayer(20, {10, 0, 14}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  for (auto mode : {MMODE_JUMP, MMODE_JUMPTO}) {
    // The place is 0.36 from where he stands. He has to be shifted there without taking it for a
    // direction to run in, so his yaw stays 0. The height of 2 belongs to the jump, hence the
    // comparison in the plane.
    other.OnMoving(mode, 0, {10.3f, 2, 13.8f}, 5.5f, 0);
    Run(0.3);
    EXPECT_LT(GameTools::Distance2D(other.Position(), {10.3f, 0, 13.8f}), 0.02f);
    EXPECT_NEAR(ToEuler(other.Rotation()).y, 0, 0.1f) << "he turns away";
  }
}

TEST_P(AtEachFrameRate, AnotherPlayerWhoLandsShortOfWhereHeStandsClosesUp) {
  IUnitObject& other = AddPlayer(20, {10, 0, 14}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  for (float heightAtStop : {0.7f, 0.05f}) {
    other.OnMoving(MMODE_MOTION, 0, other.Position() + Vector3(0, 0, 2), 5.5f, 0);
    Run(0.2);
    other.OnMoving(MMODE_JUMP, 0, other.Position() + Vector3(0, 2, 3), 5.5f, 0);
    // He has to be well off the ground first, or his height at take-off would already pass the
    // test below for the lower of the two values.
    Run(0.3);
    ASSERT_TRUE(RunUntil([&] { return other.Position().y < heightAtStop; }));
    // The stop names a place on the ground 0.9 ahead of him. At least 0.55 of that must be made
    // up, whether the message finds him at 0.7 or almost landed.
    const Vector3 stands = GameTools::GetPosXZ(other.Position()) + Vector3(0, 0, 0.9f);
    other.OnMoving(MMODE_STOP, 0, stands, 0, 0);
    Run(0.5);
    EXPECT_LT(GameTools::Distance2D(other.Position(), stands), 0.35f);
    EXPECT_FALSE(other.IsMoving());
  }
}

TEST_P(AtEachFrameRate, AnotherPlayerFallsFromTheLedge) {
  IUnitObject& other = AddPlayer(20, {-31, 3, 15});
  for (float northwards : {0.f, 1.5f}) {  // at a slant he is still near the edge
    // Puts him back on the ledge, because the first round leaves him on the ground below.
    other.OnLocation({-31, 3, 15}, 0);
    other.OnMoving(MMODE_MOTION, 0, {-30.3f, 3, 15 + northwards}, 5.5f, 0);
    Run(0.2);
    other.OnMoving(MMODE_SINK, 0, {-29.88f, 0, 15 + northwards}, 5.5f, 0);
    Run(0.1);
    EXPECT_EQ(StateOf(other), "JumpDown");
    EXPECT_LT(HighestUntilLanded(other), 3);
    EXPECT_NEAR(other.Position().y, 0, 0.05f);
    Run(1);
  }
}

TEST_P(AtEachFrameRate, AnotherPlayerJumpsUpOntoTheLedge) {
  IUnitObject& other = AddPlayer(20, {-26.5f, 0, 15}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  other.OnMoving(MMODE_JUMP, 0, {-27.9f, 2, 15}, 5.5f, 0);
  Run(0.4);
  // A jump at this speed rises about 2.5, less than the ledge's 3, so the place in this second
  // message has to bring him over the edge.
  other.OnMoving(MMODE_JUMPTO, 0, {-30.1f, 3, 15}, 5.5f, 0);
  Run(0.6);
  EXPECT_GT(other.Position().y, 2.7f);
}

TEST_P(AtEachFrameRate, AnotherPlayerWhoJumpsOnTheSpotAtALedgeComesDownWhereHeStood) {
  IUnitObject& other = AddPlayer(20, {-27, 0, 15}, {{"JumpStep", 1}, {"JumpStep1Speed", 12.0}});
  // Returns his height half a second after the landing. HighestUntilLanded serves only to wait
  // here, and its result is dropped.
  auto jump = [&](const Vector3& place) {
    other.OnMoving(MMODE_JUMP, 0, place + kUp * 2.f, 5.5f, 0);
    HighestUntilLanded(other);
    Run(0.5);
    return other.Position().y;
  };
  other.OnMoving(MMODE_MOTION, 0, {-31, 0, 15}, 5.5f, 0);  // against the rock
  Run(1);
  other.OnMoving(MMODE_STOP, 0, {-29.89f, 0, 15}, 0, 0);
  EXPECT_NEAR(jump({-29.89f, 0, 15}), 0, 0.05f);
  // This place is just 0.06 from the one before in the plane but 3 higher. The ground under him
  // has to be chosen by his height too, or he would come down on the wrong level.
  other.SetPosition({-29.95f, 3, 15});  // as near to the edge as he can stand
  EXPECT_NEAR(jump({-29.95f, 3, 15}), 3, 0.05f);
}

TEST_F(MovementTest, AnotherPlayerWhoIsSeenAtTheFootOfTheLedgeOnWhichHeStopsIsPutThere) {
  IUnitObject& other = AddPlayer(20, {-29.4f, 0, 15});
  other.OnMoving(MMODE_STOP, 0, {-32, 3, 15}, 0, 0);
  // In 0.1 s he could walk about half a unit, so being there already means that he was moved at
  // once.
  Run(0.1);
  EXPECT_LT(glm::distance(other.Position(), Vector3(-32, 3, 15)), 0.05f);
}

TEST_P(AtEachFrameRate, AnotherPlayerWhoStandsAtTheWallJumpsAsHighAsElsewhere) {
  IUnitObject& other = AddPlayer(20, {-15, 0, -16.3f}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  // The message puts him 0.19 nearer to the wall than he can stand here. Being pressed against it
  // must not cost him any of the rise.
  other.OnMoving(MMODE_JUMP, 0, {-15, 2, -16.11f}, 5.5f, 0);  // his own client knows him slimmer
  EXPECT_NEAR(HighestUntilLanded(other), 2.5f, 0.1f);
}

TEST_P(AtEachFrameRate, WhoIsFrightenedAgainInAJumpRunsAwayOnceHeHasLanded) {
  IUnitObject& other = AddPlayer(20, {12, 0, 10}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  other.OnMoving(MMODE_JUMP, 0, {12, 2, 10}, 5.5f, 0);
  Movement().StartJump();
  Run(0.2);
  for (int fears : {1, 2}) {
    for (int unit : {kRole, 20}) {
      Change(unit, {{"CantMove", fears}});
      const Vector3 goal = GameTools::GetPosXZ(Find(unit)->Position()) + Vector3(0, 0, 12);
      // The goal comes only with the first fright. The second merely raises CantMove, and must not
      // make him forget the run that is waiting for the landing.
      if (fears == 1) Find(unit)->OnMoving(MMODE_MOTION_PASSIVE, 0, goal, 4, 0);
    }
    if (fears == 1) EXPECT_NEAR(other.Position().z, 10, 0.1f);
  }
  Run(1.7);
  // The cast is needed because the braced list must have a single element type.
  for (IUnitObject* unit : {&other, static_cast<IUnitObject*>(&Role())}) {
    // At speed 4 this takes at least a second of running, so the run must start soon after the
    // landing.
    EXPECT_GT(unit->Position().z, 14);
    EXPECT_EQ(StateOf(*unit), "Run");
  }
}

TEST_F(MovementTest, WhoIsFrightenedInAnyFrameOfAJumpRunsAwayAfterIt) {
  SetFrameRate(60);
  IUnitObject& other = AddPlayer(20, {12, 0, 10}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  for (int frame = 0; frame < 12; ++frame) {
    other.OnLocation({12, 0, 10}, 0);
    // Each round waits one frame more, from 0 to 11, before the jump, so that jump and fright fall
    // on different points of whatever the unit does at intervals.
    Frames(frame, 1. / 60);
    other.OnMoving(MMODE_JUMP, 0, {12, 2, 10}, 5.5f, 0);
    Run(0.1);
    other.OnMoving(MMODE_MOTION_PASSIVE, 0, {12, 0, 22}, 4, 0);
    Run(1.5);
    EXPECT_GT(other.Position().z, 11.5f) << frame;
  }
}

TEST_P(AtEachFrameRate, AnotherPlayerJumpsAgainstTheWallAndComesAllTheWayDown) {
  IUnitObject& other = AddPlayer(20, {-15, 0, -17.5f}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  // Both goals lie at or behind the wall, whose near side stops him at about z = -16.3. Being held
  // there must neither keep him from rising nor leave him hanging.
  other.OnMoving(MMODE_JUMP, 0, {-15, 2, -15}, 5.5f, 0);
  other.OnMoving(MMODE_JUMPTO, 0, {-15, 2, -14}, 5.5f, 0);
  EXPECT_GT(HighestUntilLanded(other), 1.5f);
  EXPECT_NEAR(other.Position().y, 0, 0.05f);
  EXPECT_NEAR(other.Position().z, -16.3f, 0.15f);
  EXPECT_EQ(Watch(other, 1), "JumpEnd Idle");
}

TEST_F(MovementTest, WhoWasThereBeforeTheGroundIsOnIt) {
  IUnitObject &other = AddPlayer(20, {10, 0, 14}), &jumper = AddPlayer(21, {12, 0, 14});
  jumper.SetPosition({12, 2, 14});
  other.OnMoving(MMODE_MOTION, 0, {10, 0, 20}, 5.5f, 0);
  Run(0.1);
  other.SetPosition({10, -1, 15});
  // One unit is below the ground and one above it. No frame runs after this call, so it has to put
  // both on the ground itself.
  NavMeshDataManager::Instance->SetApplyGravity(true);  // as the scene's colliders do
  EXPECT_NEAR(other.Position().y, 0, 0.05f);
  EXPECT_NEAR(jumper.Position().y, 0, 0.05f);
}

TEST_F(MovementTest, AJumpThatEndsInSomebodysArmsLeavesTheShadowsDiscAtTheFeet) {
  IUnitObject& other = AddPlayer(20, {10, 0, 14}, {{"JumpStep", 1}, {"JumpStep1Speed", 10.0}});
  other.OnMoving(MMODE_JUMP, 0, {10, 2, 14}, 5.5f, 0);
  Run(0.2);
  // The link interrupts the jump, so he never lands in the ordinary way, and the disc's offset
  // from the feet has to be cleared by other means.
  other.StartLink(AddPlayer(21, {10, 0, 15}).Ident(), Vector3(0), 0);
  Run(1.5);
  other.UnLink();
  Run(0.1);
  EXPECT_NEAR(other.CircleShadow->GetTransform().Position().y, other.Position().y, 0.05f);
}

TEST_F(MovementTest, WhoDiesInTheAirLiesOnTheGroundAndCanJumpAgain) {
  for (bool falls : {false, true}) {
    Movement().StartJump();
    Run(0.2);
    // Sets the phase of the jump by hand, so that death is tried both while rising and while
    // falling.
    Movement().mIsDown = falls;
    Change(kRole, {{"Dead", 1}});
    ReportedModes();
    Run(1);
    EXPECT_EQ(ReportedModes(), Modes{});
    EXPECT_NEAR(Role().Position().y, 0, 0.01f);
    Change(kRole, {{"Dead", 0}});
    Movement().StartJump();
    // Death must have reset the count of jumps, or this one would pass for the second of a double
    // jump.
    EXPECT_EQ(Movement().mIsJump, ClientConstDefine::STEP_1);
    HighestUntilLanded(Role());
  }
}

TEST_F(MovementTest, ATargetThatCantBeReachedEndsThePathCleanly) {
  int breaks = 0;
  Movement().breakPathListener = [&](const Vector3&) { ++breaks; };
  Role().FindPathMove({0, 0, -55}, 5.5f, true);  // the island
  Run(1);
  EXPECT_EQ(breaks, 1);
  EXPECT_FALSE(Role().IsFindingPath() || Role().IsMoving());
  EXPECT_TRUE(Movement().CharacterEnabled() && Animation().isIdle());
  // The role has not left its starting place: the path is given up before a step is taken.
  EXPECT_LT(GameTools::Distance2D(Role().Position(), {10, 0, 10}), 0.01f);
  EXPECT_TRUE(WalkRoleTo({15, 0, 10}));
}

TEST_F(MovementTest, APathListenerMayAskForTheNextPath) {
  // The new path is asked for from within the ending of the old one, whose remaining clean-up must
  // not wipe it out.
  Movement().luaPathEndListener = [] { Role().SetFindPathMove({15, 0, 10}, 5.5f, true, false, true); };
  Role().FindPathMove({10.5f, 0, 10}, 5.5f, true);  // ends at once
  EXPECT_TRUE(RunUntil([] { return Role().Position().x > 14; }));
  // The second path's end would otherwise call the listener again.
  Movement().luaPathEndListener = nullptr;
}

TEST_F(MovementTest, FootstepsSoundLikeTheSurface) {
  Texts& sounds = Spy("WwiseAudioManager", "PlayAudio", 2);
  auto heard = [&](int first) {
    // The exchange empties the list, so each call judges only the steps since the last one.
    // Silence has to be ruled out separately, because all_of is true for an empty list.
    return !sounds.empty() && std::ranges::all_of(std::exchange(sounds, {}), [&](const std::string& sound) {
      // A surface has four sounds with consecutive numbers, so grass is 90400038 to 90400041.
      return std::stoi(sound) >= first && std::stoi(sound) < first + 4;
    });
  };
  ASSERT_TRUE(WalkRoleTo({10, 0, 16}));
  EXPECT_TRUE(heard(90400038)) << "grass";
  PlaceRole({-4, 0, -55});
  ASSERT_TRUE(WalkRoleTo({4, 0, -55}));
  EXPECT_TRUE(heard(90400046)) << "sand";
  // The role walks back over the same sand, so only the rain can change the sound.
  WeatherManager::Instance->WeatherType = WEATHER_TYPE_RAIN;
  ASSERT_TRUE(WalkRoleTo({-4, 0, -55}));
  EXPECT_TRUE(heard(90400050)) << "water";
}

TEST_F(MovementTest, AWalkingUnitsComponentsAllocateNothing) {
  IUnitObject &fox = AddNpc(20, kFox, {0, 0, 0}), &other = AddPlayer(21, {5, 0, 0});
  for (IUnitObject* unit : {&fox, &other})
    unit->OnMoving(MMODE_MOTION, 0, unit->Position() + kForward * 30.f, 5, 0);
  // What the role's steps send, show and sound is not the frame's.
  GlobalData::SendPosFrame = 0;
  PlayerPrefsManager::Instance->SetGameOptions_Quality("Low");
  Role().FindPathMove({10, 0, 40}, 5.5f, true);
  Run(0.5);
  // Whatever is allocated when a run begins belongs before the count, so all three must be running
  // by now.
  ASSERT_TRUE(fox.AnimatorComponent->isRun() && other.AnimatorComponent->isRun() && Animation().isRun());
  AllocationCount allocations;
  for (int frame = 0; frame < 60; ++frame)
    for (IUnitObject* unit : {&fox, &other, static_cast<IUnitObject*>(&Role())}) {
      // The units are updated directly instead of through whole frames, which keeps the
      // allocations of other systems out of the count.
      unit->OnUpdate();
      unit->AnimatorComponent->mAnimator->OnAnimationPass();
    }
  EXPECT_EQ(allocations.Since(), 0u);
  // Shows that the counted updates did move him: 0.5 s of running and 60 updates of 1/30 s make
  // 2.5 s, and at speed 5 that is 12.5.
  EXPECT_NEAR(other.Position().z, 12.5f, 0.3f);
}

TEST_F(MovementTest, AFlightClearsTheWallAndLands) {
  // A speed of 0 must give a flight that arrives as well, with the same height and the same
  // ending.
  for (float speed : {8.f, 0.f}) {
    PlaceRole({-15, 0, -22});
    Role().FlyComponent->StartFly({-15, 0, -9}, speed);
    float highest = 0;
    ASSERT_TRUE(RunUntil([&] {
      highest = std::max(highest, Role().Position().y);
      return Role().mMoveType() != GameDefine::MoveType::FLY;
    }));
    EXPECT_NEAR(highest, 5, 0.1f);
    EXPECT_LT(glm::distance(Role().Position(), Vector3(-15, 0, -9)), 0.01f);
    EXPECT_TRUE(Movement().CharacterEnabled());
    EXPECT_EQ(Watch(Role(), 1), "NinjaJumpEnd Idle");
    EXPECT_EQ(ReportedModes(), Modes{MMODE_STOP});
  }
}

TEST_F(MovementTest, AFlightOverOpenGroundRises) {
  constexpr float kStanding = 0.001f;  // as a landing leaves the role
  // The middle lies 1 above the mean of both ends, here (0.001 + 0) / 2. The tiny starting height
  // must not change how the way is judged.
  EXPECT_EQ(Role().FlyComponent->GetMiddlePoint({10, kStanding, 10}, {20, 0, 10}).y, 1 + kStanding / 2);
}

TEST_F(MovementTest, AStoppedFlightGoesNoFurther) {
  for (double seconds : {0.1, 1.0}) {  // in the ready pose, and in the air
    Role().FlyComponent->StartFly({10, 0, 40}, 5);
    Run(seconds);
    Role().FlyComponent->StopFly();
    Vector3 stopped = Role().Position();
    Run(4);
    // The goal is 30 away at speed 5, so a flight still going on would show within these 4 s.
    // Exact equality also means that the role does not sink after being stopped in the air.
    EXPECT_EQ(Role().Position(), stopped);
    EXPECT_TRUE(Movement().CharacterEnabled());
  }
}

TEST_F(MovementTest, WhoHungByTheFeetStandsOnThemAgain) {
  auto climb = [this](ClientConstDefine::MOTION_MODE mode, const Vector3& to) {
    Change(kRole, {{"MoveType", int(mode)}});
    Locate(kRole, to);
    Run(1);
    // The height of the unit's own up direction: 1 when it stands upright, -1 when it hangs head
    // down.
    return (Role().Rotation() * kUp).y;
  };
  Movement().StartJump();  // and climbs from the air
  EXPECT_NEAR(climb(MMODE_MOTION_CLIMBING_TREE, {5, 3, 5}), -1, 0.01f);
  EXPECT_EQ(Role().moveType, GameDefine::MoveType::HANG);
  EXPECT_NEAR(climb(MMODE_MOTION_CLIMBINGOff_TREE, {5, 0, 5}), 1, 0.01f);
}

TEST_F(MovementTest, EachHangingPlayerHasItsOwnRandomActions) {
  IUnitObject &first = AddPlayer(20, {12, 0, 10}), &second = AddPlayer(21, {14, 0, 10});
  Texts& actions = Spy("AnimatorComponent", "RandomClimbAction", 2);
  first.HangComponent->StartHang();
  second.HangComponent->StartHang();
  // Stopping must not end the hanging.
  second.Stop();
  EXPECT_EQ(second.moveType, GameDefine::MoveType::HANG);
  Run(5.5);
  EXPECT_EQ(actions.size(), 2u);
  first.HangComponent->StopHang();
  Run(5);
  // Both acted once in the first 5.5 s. After the first has stopped, only the second adds one, so
  // stopping one player must not silence the other.
  EXPECT_EQ(actions.size(), 3u);
}

TEST_F(MovementTest, ACorpseFliesInAnArcUnlessTheWayIsShort) {
  IUnitObject& fox = AddNpc(20, kFox, {0, 0, 0});
  ScriptAnimCompnent& script = *fox.ScriptAnimCompnent;
  script.PlayDeadMotion({0, 0, 0}, {0.4f, 0, 0}, 6);
  EXPECT_FALSE(script.mFlying);
  script.PlayDeadMotion({0, 0, 0}, {-4, 0, 0}, 6);
  Frames(10, 1 / 30.0);
  // The 4 units take 4 / 6 s at speed 6, and 10 frames of 1/30 s are half of that. The body is
  // thus in the middle of the way, at the top of its arc.
  EXPECT_LT(glm::distance(fox.Position(), Vector3(-2, 0.15f + script.HeightYAxis, 0)), 0.01f);
  Run(1);
  EXPECT_NEAR(fox.Position().x, -4.1f, 0.11f);
  EXPECT_NEAR(fox.Position().y, 0, 0.01f);
}

TEST_F(MovementTest, ABrokenWillIsSeenToShakeTheModel) {
  IUnitObject& fox = AddNpc(20, kFox, {0, 0, 0});
  const Transform& model = fox.ModelObject->GetTransform();
  const Vector3 rest = model.LocalPosition();
  fox.ScriptAnimCompnent->PlayAbilityAnimation(0);
  float farthest = 0;
  // The largest offset of ten single frames is kept, since in any one of them the shaking model
  // may happen to pass its resting place.
  for (int frame = 0; frame < 10; ++frame) {
    Frames(1, 1 / 30.0);
    farthest = std::max(farthest, distance(model.LocalPosition(), rest));
  }
  EXPECT_GT(farthest, 0.02f);
  Run(3);
  EXPECT_LT(distance(model.LocalPosition(), rest), 0.01f);
}

}  // namespace

}  // namespace game
