/*
 * Plays the role through the touch screen: thumbs press, move and lift on the joystick panel, and
 * the tests check where the role goes, which states it shows and which moves it reports. PushStick
 * leaves the left thumb down, so a test must release it, while Hit releases its own. Directions
 * are measured against the camera, as the player sees them. Many tests repeat at several frame
 * rates, because pressing and lifting can fall into the same frame at a low one.
 */
#include "actions/ActionTest.h"
#include "actions/fighting/AutoFightComponent.h"
#include "camera/CameraManager.h"
#include "engine/input/Pointer.h"
#include "engine/ui/RectTransform.h"

namespace game {

namespace {

// The left thumb is on the joystick, the right one on the buttons.
class ByFingersTest : public ActionTest {
 protected:
  using enum ClientConstDefine::MOTION_MODE;
  static constexpr int kLeft = 0, kRight = 1;
  static constexpr const char *kAttack = "RB/RB/Attack", *kJump = "RB/RB/Jump/mask3/imgSkill3",
                              *kRoll = "RB/RB/Skill6";

  void SetUp() override {
    ActionTest::SetUp();
    ASSERT_TRUE(Await("JoyStickPanel/Joystick"));
    Play(3);  // the camera comes to rest behind the role
  }
  // Goes from the pivot to the middle before it converts to the screen: with the pivot in a corner
  // at (0, 0) and a size of 100 by 40 that is (50, 20), with a central pivot nothing. The widget
  // must be shown, as Widget gives null otherwise.
  static Vector2 MiddleOf(const std::string& path) {
    Ref<RectTransform> element = Ref(Widget("JoyStickPanel/" + path))->Get<RectTransform>();
    return element->LocalToScreen((0.5f - element->Pivot()) * element->Size());
  }
  void PushStick(const Vector2& direction) {
    Pointer::Press(kLeft, MiddleOf("Joystick"));
    // The press gets a frame of its own, so that the move after it is seen as a drag. The move
    // itself takes effect with the caller's next frame.
    Frame();
    Pointer::Move(kLeft, MiddleOf("Joystick") + direction * 80.f);
  }
  void Hit(const std::string& button) {
    Pointer::Press(kRight, MiddleOf(button));
    // Holds the button for 4 frames at 60 a second, 2 at 30 and 1 at 20 or 8, so a press is never
    // shorter than a frame at the rates used here.
    Run(0.07);
    Pointer::Release(kRight);
  }
  // A report has its mode at 0, where the move starts at 1 to 3 and where it leads at 4 to 6.
  // Height is left out, so a jump on the spot gives zero, as does having no jump among the
  // reports. The call uses up the reports.
  Vector3 LastReportedFlight() {
    Vector3 way(0);
    for (const Json& report : Sent(301))
      if (report[0] == MMODE_JUMP || report[0] == MMODE_JUMPTO)
        way = {report[4].get<float>() - report[1].get<float>(), 0,
               report[6].get<float>() - report[3].get<float>()};
    return way;
  }
  // In degrees, from where the thumb points on the screen to where the role goes now.
  float OffCourse(const Vector2& thumb) {
    // Lets a change of direction take hold before the measuring starts.
    Run(0.1);
    const Vector3 from = Role().Position();
    Run(0.2);
    const Vector3 right = CameraManager::Instance->mCurrentCamerTransform()->Right();
    // The cross product of right and up is level and points away from the camera: (1, 0, 0) and
    // (0, 1, 0) give (0, 0, 1). So a thumb pushed up means straight ahead, however far the camera
    // looks down.
    const Vector3 wanted = right * thumb.x + glm::cross(right, kUp) * thumb.y;
    return AngleBetween(Role().Position() - from, wanted);
  }
};

TEST_F(ByFingersTest, TheRoleFallsFromALedgeAndRunsOn) {
  for (int frames : {30, 60}) {
    SetFrameRate(frames);
    PlaceRole({-31, 3, 15});
    PushStick({1, 0});
    // Only the end is compared, as the states before the first run don't matter here.
    EXPECT_THAT(Watch(Role(), 2), testing::EndsWith("FightRun JumpDown JumpEnd FightRun"));
    Pointer::Release(kLeft);
    Run(1);
    // The list tells the whole way: the run to the edge, the fall, the landing, the run onwards
    // and the stop when the thumb lifts.
    EXPECT_EQ(ReportedModes(),
              (std::vector<int>{MMODE_MOTION, MMODE_SINK, MMODE_STOP, MMODE_MOTION, MMODE_STOP}));
  }
}

TEST_F(ByFingersTest, ANewPushLeadsWhereItPointsWhateverTheLastOneWas) {
  PushStick({1, 0});
  Run(0.5);
  Hit(kAttack);
  Pointer::Release(kLeft);  // in the blow
  Run(0.1);
  // The new push begins while the blow may still be going on. Later the role must follow it alone,
  // with nothing left of the first push to the right.
  PushStick({0, 1});
  Run(0.9);
  EXPECT_LT(OffCourse({0, 1}), 2);
  Pointer::Move(kLeft, MiddleOf("Joystick") + Vector2(-80, 0));
  Run(0.5);
  EXPECT_LT(OffCourse({-1, 0}), 2);
  Pointer::Move(kLeft, MiddleOf("Joystick"));
  Run(0.1);
  EXPECT_LT(OffCourse({-1, 0}), 2) << "a thumb that passes through the middle doesn't stop him";
  Pointer::Release(kLeft);
}

TEST_F(ByFingersTest, AFlickLeadsWhereItPointsAtOnceAndTurnsTheRoleThere) {
  for (int frames : {20, 60}) {
    SetFrameRate(frames);
    PlaceRole({0, 0, 0});
    PushStick({1, 0});
    Run(0.1);
    // The role started at the origin, so its position is also the direction in which it has gone.
    EXPECT_LT(AngleBetween(Role().Position(), CameraManager::Instance->mCurrentCamerTransform()->Right()), 2)
        << frames << " frames a second";
    Pointer::Release(kLeft);
    // The flick was too short for a full turn, so the role has to finish turning after the thumb
    // has lifted.
    Run(0.3);
    const Vector3 right = CameraManager::Instance->mCurrentCamerTransform()->Right();
    EXPECT_LT(AngleBetween(Role().Transform()->Forward(), right), 5) << frames << " frames a second";
  }
}

TEST_F(ByFingersTest, WhoHasTurnedInTheAirRunsOnFromWhereHeLands) {
  for (int frames : {30, 60}) {
    SetFrameRate(frames);
    PlaceRole({0, 0, 0});
    PushStick({1, 0});
    Run(0.5);
    Hit(kJump);
    Run(0.2);
    Pointer::Move(kLeft, MiddleOf("Joystick") + Vector2(-80, 0));
    Run(0.1);
    const Vector3 left = -CameraManager::Instance->mCurrentCamerTransform()->Right();
    // Measures how far the role has come to the left. Over a second of single frames this must
    // grow each time, through the flight, the landing and the run after it, so that one frame of
    // standing still fails the test.
    float way = glm::dot(Role().Position(), left);
    for (int frame = 0; frame < frames; ++frame) {
      Run(1. / frames);
      const float before = std::exchange(way, glm::dot(Role().Position(), left));
      ASSERT_GT(way, before) << "frame " << frame << " at " << frames << " a second";
    }
    // Shows that the landing fell within the second just watched.
    EXPECT_FALSE(Role().MoveComponent->mIsFly);
    Pointer::Release(kLeft);
    Run(1);
  }
}

TEST_F(ByFingersTest, ARollGoesWhereTheThumbPointsAndBackWithoutOne) {
  for (int frames : {8, 20, 60}) {
    SetFrameRate(frames);
    PlaceRole({0, 0, 0});
    // Each round rolls three times: from standing, in a blow, and with no thumb on the stick.
    Change(kRole, {{"Charge", 3}});
    Play(1);
    PushStick({1, 0});
    Hit(kRoll);
    EXPECT_LT(OffCourse({1, 0}), 2) << frames << " frames a second, from standing";
    Pointer::Release(kLeft);
    Run(1);

    Hit(kAttack);
    PushStick({0, -1});
    Pointer::Press(kRight, MiddleOf(kRoll));
    Run(0.1);
    Pointer::Release(kLeft);
    // At 8 frames a second 0.06 s rounds to no frame at all, so both thumbs lift in the same
    // frame. At 20 it is 1 frame and at 60 it is 4. The roll must still go where the left thumb
    // last pointed.
    Run(0.06);
    Pointer::Release(kRight);
    EXPECT_LT(OffCourse({0, -1}), 2) << frames << " frames a second, in a blow, as both thumbs lift together";
    Run(1);

    Hit(kAttack);
    // Taken after the blow has begun and before the roll, so that a turn or step made by the blow
    // doesn't count. The roll then has to end 3 behind this place.
    const Vector3 back = -Role().Transform()->Forward(), from = Role().Position();
    Hit(kRoll);
    Run(1);
    EXPECT_LT(glm::distance(Role().Position(), from + back * 3.f), 0.05f) << frames << " frames a second";
  }
}

TEST_F(ByFingersTest, OnlyATapOnTheStickPicksWhoStandsBehindIt) {
  // Argument 1 is the manager itself; the test needs only the number of calls.
  Texts& picked = Spy("RoleControlManager", "RayCastUnit", 1);
  PushStick({1, 0});
  Run(0.5);
  Pointer::Release(kLeft);
  Run(0.1);
  EXPECT_THAT(picked, testing::IsEmpty());
  // This time the thumb lifts where it came down, without a drag, which makes it a tap.
  Pointer::Press(kLeft, MiddleOf("Joystick"));
  Frame();
  Pointer::Release(kLeft);
  Run(0.1);
  EXPECT_EQ(picked.size(), 1);
}

TEST_F(ByFingersTest, AnotherClientSeesTheDoubleJumpThatTwoTapsReport) {
  // Drops what was reported before the jump, so that the list below holds the double jump alone.
  Sent(301);
  Hit(kJump);
  Run(0.35);
  Hit(kJump);
  EXPECT_EQ(Watch(Role(), 2), "JumpTwoUp JumpDown JumpEnd Idle");
  const std::vector<Json> reports = Sent(301);

  Order({{"do", "visit"}, {"name", "Mira"}});
  Ref<IUnitObject> mira;
  // The visitor needs its model too before it can act out the reports.
  ASSERT_TRUE(PlayUntil([&] { return (mira = Units().FindUnitObjectByName("Mira")) && mira->ModelObject; }));
  float highest = 0;
  // Hands the role's own reports to another player's figure one by one and notes its greatest
  // height on the way. It must rise above a single jump, and later come to rest on the ground.
  for (const Json& report : reports) {
    Order({{"do", "visitor reports"}, {"name", "Mira"}, {"values", report}});
    highest = std::max(highest, mira->Position().y);
  }
  EXPECT_GT(highest, 2.6f) << "one jump goes to 2.5";
  EXPECT_TRUE(PlayUntil([&] { return mira->AnimatorComponent->isIdle(); }));
  EXPECT_NEAR(mira->Position().y, 0, 0.05f);
}

TEST_F(ByFingersTest, ATurnInTheAirIsReportedAsItHappens) {
  PushStick({1, 0});
  Run(0.5);
  Hit(kJump);
  Run(0.1);
  Pointer::Move(kLeft, MiddleOf("Joystick") - Vector2(80, 0));
  Run(0.1);  // sooner than the next of the regular reports
  const Vector3 way = LastReportedFlight();
  // The role ran and jumped to the right, so a flight towards negative x is the one after the
  // turn.
  EXPECT_LT(way.x, 0);
  EXPECT_LT(AngleBetween(way, Role().Transform()->Forward()), 35);
  Pointer::Release(kLeft);
}

TEST_F(ByFingersTest, AnArcherWhoLetsTheStickGoInTheAirIsReportedToFlyOn) {
  BecomeArcher();
  PushStick({1, 0});
  Run(0.5);
  Hit(kJump);
  // The stick is let go as the jump begins. A report of a jump on the spot would give the length
  // 0, as height isn't counted.
  Pointer::Release(kLeft);
  Run(0.4);
  EXPECT_GT(glm::length(LastReportedFlight()), 1);
}

TEST_F(ByFingersTest, AHeldAttackGoesThroughTheChainAndAnArcherShootsOnTheRun) {
  const auto chain = testing::HasSubstr("normalAttack_Combo_1 normalAttack_Combo_2 normalAttack_Combo_3");
  Pointer::Press(kRight, MiddleOf(kAttack));
  // The button stays down for the whole time, so each blow after the first comes from holding it.
  EXPECT_THAT(Watch(Role(), 2), chain);
  Pointer::Release(kRight);

  BecomeArcher();
  Play(3);
  Pointer::Press(kRight, MiddleOf(kAttack));
  // The archer's shots are on the upper layer, which leaves the base layer free to show the run
  // below.
  EXPECT_THAT(Watch(Role(), 2, AnimatorComponent::kUpperLayer), chain);
  PushStick({1, 0});
  EXPECT_THAT(Watch(Role(), 2), testing::HasSubstr("AtkRun_"));
  Pointer::Release(kLeft);
  const float from = Role().Position().z;
  PushStick({0, -1});
  Run(1);
  EXPECT_LT(Role().Position().z, from - 1) << "backwards, though the last shot is made on the spot";
  EXPECT_EQ(Sent(301).back().at(7), 3.5);
  Pointer::Release(kLeft);
  Pointer::Release(kRight);
}

TEST_F(ByFingersTest, WhoHoldsTheStickAwayFromAFoeStrikesWhereHeStands) {
  AddNpc(20, kFox, {10, 0, 12}, {{"Hp", 99999}});
  Pointer::Press(kRight, MiddleOf(kAttack));
  Run(0.5);
  // Taken after half a second of fighting, so that a step towards the foe at the start isn't
  // counted. From here on the stick pulls away from the foe, and the role must stay within 0.1 for
  // 5 s of blows.
  const Vector3 from = Role().Position();
  PushStick({0, -1});
  const std::string chains = Watch(Role(), 5);
  EXPECT_THAT(chains, testing::ContainsRegex("normalAttack_Combo_[45]"));  // one of the two ends it
  EXPECT_LT(glm::distance(Role().Position(), from), 0.1f) << chains;
  Pointer::Release(kLeft);
  Pointer::Release(kRight);
}

TEST_F(ByFingersTest, ABlowEndsTheRunBeforeItAlsoForOthers) {
  AddNpc(20, kFox, {10, 0, 13}, {{"Hp", 99999}});
  PushStick({0, 1});
  Run(0.2);
  // Drops the modes of the run so far, so that the stop found below comes from the blow. The thumb
  // is still pushing, and lifting it can't be the cause.
  ReportedModes();
  Hit(kAttack);
  const Vector3 from = Role().Position();
  Run(0.2);
  EXPECT_LT(glm::distance(Role().Position(), from), 0.1f);
  EXPECT_THAT(ReportedModes(), testing::Contains(int(MMODE_STOP)));
  Pointer::Release(kLeft);
}

TEST_F(ByFingersTest, ATurnToAFoeInTheMiddleOfABlowIsReportedAtOnce) {
  AddNpc(20, kFox, {10, 0, 8}, {{"Hp", 99999}});
  Pointer::Press(kRight, MiddleOf(kAttack));
  // Waits for the second blow, so that the new target comes in the middle of a chain and not at
  // its start.
  ASSERT_TRUE(RunUntil([] { return StateOf(Role()) == "normalAttack_Combo_2"; }));
  Run(0.1);
  // Drops earlier stops; the one expected below has to come within 3 frames of the new target.
  ReportedModes();
  Role().SetmLockTarget(Find(20));
  Run(0.1);
  EXPECT_THAT(ReportedModes(), testing::Contains(int(MMODE_STOP)));
  Pointer::Release(kRight);
}

TEST_F(ByFingersTest, WhoseFearEndsOnTheRunReportsHisOwnStepsAgain) {
  PushStick({1, 0});
  Change(kRole, {{"CantMove", 1}});
  // Moves the role by force while it can't move by itself. The thumb stays on the stick all the
  // while.
  Role().OnMoving(MMODE_MOTION_PASSIVE, 0, {10, 0, 20}, 4, 0);
  Run(0.3);
  Change(kRole, {{"CantMove", 0}});
  // Only reports from after the end of the fear count. Ordinary motion must be among them without
  // a new push.
  ReportedModes();
  Run(0.3);
  EXPECT_THAT(ReportedModes(), testing::Contains(int(MMODE_MOTION)));
  Pointer::Release(kLeft);
}

TEST_F(ByFingersTest, WhoStandsBesideTheRoleDoesNotKeepItFromRolling) {
  AddNpc(20, kFox, {10, 0, 11});
  AddPlayer(21, {11, 0, 10});
  Run(0.2);
  const Vector3 from = Role().Position();
  PushStick({0, -1});
  Hit("RB/RB/Skill6");
  Pointer::Release(kLeft);
  Run(1);
  // A free roll covers 3, so more than 2.5 means that neither neighbour has stopped it.
  EXPECT_GT(glm::distance(Role().Position(), from), 2.5f);
}

TEST_F(ByFingersTest, ARollGoesPastWhoStandsNearItsWay) {
  AddPlayer(21, {12, 0, 13.5});
  Run(0.5);
  PushStick({0, 1});
  Hit(kRoll);
  Run(0.5);
  Pointer::Release(kLeft);
  // The other player stands at 13.5, so the role has come about level with him instead of being
  // held up before him.
  EXPECT_GT(Role().Position().z, 13.3f);
}

TEST_F(ByFingersTest, ASkillOnTheRunStopsTheRole) {
  SetFrameRate(60);
  PushStick({1, 0});
  Run(0.5);
  Pointer::Press(kRight, MiddleOf("RB/RB/Skill1"));
  RunUntil([] { return StateOf(Role()) == "Skill1"; });
  // Measured from the first frame of the skill. The stick stays pushed, so it is the skill that
  // holds the role in place; 0.15 leaves room for the run to die down.
  const Vector3 from = Role().Position();
  Run(0.3);
  EXPECT_LT(glm::distance(Role().Position(), from), 0.15f);
  Pointer::Release(kRight);
  Pointer::Release(kLeft);
}

TEST_F(ByFingersTest, WhatComesAfterACloseUpGoesByThePlayersOwnView) {
  const char* kIronSkin = "RB/RB/Skill4";
  CameraManager& camera = *CameraManager::Instance;
  const Transform& eye = camera.mCurrentCamera->GetTransform();
  Hit(kIronSkin);  // unlocks it
  Play(2);
  AddNpc(20, kFox, {0, 0, -3}, {{"Hp", 99999}});
  for (int frames : {20, 60}) {
    SCOPED_TRACE(fmt::format("{} frames a second", frames));
    SetFrameRate(frames);
    PlaceRole({0, 0, 0});
    Play(12);  // until he may cast it again
    // The player's own view is noted before the skill, as the close-up moves the camera and could
    // not be compared with later.
    const Vector3 right = eye.Right();
    const float pitch = eye.Angles().x;
    PushStick({1, 0});
    Hit(kIronSkin);
    ASSERT_TRUE(RunUntil([&] { return camera.IsCameraAnimation(); }));
    const Vector3 from = Role().Position();
    // Waits for the first real step, which comes while the close-up still runs. That step has to
    // follow the view noted above and not that of the close-up.
    ASSERT_TRUE(RunUntil([&] { return glm::distance(Role().Position(), from) > 0.2f; }));
    EXPECT_TRUE(camera.IsCameraAnimation()) << "he is free a little before it ends";
    EXPECT_LT(AngleBetween(Role().Position() - from, right), 2);
    Hit(kAttack);
    Pointer::Release(kLeft);
    Play(2);
    // After the close-up the camera must look down as steeply as before, within a degree, and have
    // the foe in view.
    EXPECT_NEAR(eye.Angles().x, pitch, 1);
    EXPECT_TRUE(camera.IsInCameraView(Find(20)->Position()));
  }
}

TEST_F(ByFingersTest, WhoIsTooNearToTheCameraToBeDrawnStrikesAllTheSame) {
  PlaceRole({-15, 0, -14.8f});  // at a wall
  Play(2);
  // Makes sure of the case in question: if the camera had room enough to show the role, the blow
  // would prove nothing.
  ASSERT_FALSE(Role().IsSeen());
  Hit(kAttack);
  EXPECT_TRUE(Animation().isAttack());
}

TEST_F(ByFingersTest, AChainGoesOnAtTheFoeToWhomTheThumbPoints) {
  AddNpc(20, kFox, {10, 0, 12}, {{"Hp", 99999}});
  AddNpc(21, kFox, {12, 0, 10}, {{"Hp", 99999}});
  Run(0.5);
  for (int blow = 0; blow < 4; ++blow) {
    Hit(kAttack);
    // The thumb points to the second foe, at the right, during the second blow, so the two blows
    // that follow can go over to it.
    if (blow == 1) PushStick({1, 0});
    Run(0.25);
  }
  EXPECT_EQ(Role().mLockTarget().Get(), Find(21));
  Pointer::Release(kLeft);
}

TEST_F(ByFingersTest, ShotsOnTheRunAreNotReportedAgainWithTheNext) {
  BecomeArcher();
  AddNpc(20, kFox, {10, 0, 16}, {{"Hp", 99999}});
  Play(3);
  PushStick({1, 0});
  for (int shot = 0; shot < 2; ++shot) {
    Hit(kAttack);
    Run(0.4);
  }
  Pointer::Release(kLeft);
  Run(2);
  // Set only after the two shots on the run and 2 s of rest, so it counts what the next shot
  // reports. Had the earlier ones been kept, there would be more than one call.
  Texts& reported = Spy("ClientBattleManager", "ReleaseRemoteAttack2Server", 4);
  Hit(kAttack);
  Run(1);
  EXPECT_EQ(reported.size(), 1);
}

TEST_F(ByFingersTest, TheAutoButtonFightsWithSkillsAndKeepsTheRoleNearItsPost) {
  ASSERT_TRUE(GoToScene(1002));  // which lets it stray by 12
  PlaceRole({6, 0, 0});
  Ref<IUnitObject> fox = &AddNpc(20, kFox, {6, 0, 6});
  TapWhenFree("JoyStickPanel/RB/RB/AutoFight");
  EXPECT_TRUE(Await("JoyStickPanel/RB/RB/AutoFight/On"));
  // The fox may be dead or already gone by the time it is looked at, and either will do.
  EXPECT_TRUE(PlayUntil([&] { return !fox || fox->IsDead(); }));
  // The first attack is not 20010101, with which the ordinary chain starts.
  EXPECT_EQ(Sent(200).at(0).at(0), 20010121);

  // This is 14 away from where the button was tapped, at (6, 0, 0), and so beyond the 12 allowed.
  // The role must come back by itself, as no thumb is on the stick.
  PlaceRole({-8, 0, 0});
  EXPECT_TRUE(PlayUntil([] { return glm::distance(Role().Position(), Vector3(6, 0, 0)) < 2; }));
  TapWhenFree("JoyStickPanel/RB/RB/AutoFight");
  EXPECT_TRUE(PlayUntil([] { return !Widget("JoyStickPanel/RB/RB/AutoFight/On"); }));
  EXPECT_FALSE(Role().AutoFightComponent->AutoFight());
}

TEST_F(ByFingersTest, ACarrierGoesWhereItsDriverIsSteeredAndStaysWhereItIsLeft) {
  IUnitObject& mount = AddNpc(20, kFox, {10, 0, 13}, {{"Script", "Mounts"}, {"Force", 1}});
  Order({{"do", "link"}, {"id", Id(20)}, {"to", Id(kRole)}});
  PushStick({0, 1});
  Run(1.5);
  EXPECT_GT(mount.Position().z, 18);
  // While linked, the two must share one place, so steering the role moves the mount from 13 to
  // beyond 18.
  EXPECT_LT(glm::distance(mount.Position(), Role().Position()), 0.01f);
  Order({{"do", "unlink"}, {"id", Id(20)}});
  // The stick is still pushed, so the role runs on, while the mount must stay behind.
  Run(1);
  Pointer::Release(kLeft);
  EXPECT_GT(glm::distance(mount.Position(), Role().Position()), 3);
}

TEST_F(ByFingersTest, ACartTurnsAndBacksUpInAJumpAsOnTheGround) {
  AddNpc(20, kFox, {10, 0, 13}, {{"Script", "Mounts"}, {"Force", 1}});
  Order({{"do", "link"}, {"id", Id(20)}, {"to", Id(kRole)}});
  for (int frames : {20, 60}) {
    SetFrameRate(frames);
    for (const Vector2& stick : {Vector2(1, 0), Vector2(0, -1)}) {
      PlaceRole({0, 0, 0});
      PushStick(stick);
      Run(0.5);
      Hit(kJump);
      // Goes through a second and a half frame by frame, which takes in the jump and the landing.
      for (int frame = 0; frame < 1.5 * frames; ++frame) {
        const Vector3 from = Role().Position();
        const Quaternion before = Role().Rotation();
        Run(1. / frames);
        const Vector3 ahead = Role().Rotation() * kForward, way = Role().Position() - from;
        // Allows 60 degrees a second: less than 3 in a frame at 20 a second, less than 1 at 60. A
        // cart that snapped round would exceed this at once.
        ASSERT_LT(AngleBetween(before * kForward, ahead), 60. / frames) << "in a frame of " << frames;
        // The cart must move along its own heading, or against it when the stick is pulled back.
        // Standing still gives 0 and fails too.
        ASSERT_GT(glm::dot(way, stick.y < 0 ? -ahead : ahead), 0) << "in a frame of " << frames;
      }
      EXPECT_FALSE(Movement().mIsFly);
      Pointer::Release(kLeft);
      Run(1);
    }
  }
}

}  // namespace

}  // namespace game
