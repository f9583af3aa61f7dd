/*
 * Checks where the game camera comes to stand behind a role when walls, ground, actions, zoom,
 * drags, paths and bosses act on it. The tests change the shared manager or the role, let frames
 * pass until the easing has settled, and then measure the distance, the angles or the manager's
 * own fields. Setting mBoss switches the mode, so those tests drive the camera through that field.
 * The last test counts allocations in several of these states.
 */
#include "AllocationCount.h"
#include "app/defines/GameDefine.h"
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraTest.h"
#include "engine/physics/Scenery.h"

namespace game {
namespace {

using FollowTest = CameraTest;

TEST_F(FollowTest, AWallBringsTheCameraInFrontOfItAndItEasesBack) {
  EXPECT_NEAR(Away(), 8, 0.01);
  // The camera starts at z = 1 - 8 * cos(12) * cos(20) = -6.35, so the wall stands between it and
  // the role, with the face towards him at z = -2.
  AddBox({-4, 0, -3}, {1, 6, -2});
  Frame();
  EXPECT_NEAR(EyePlace().z, -2, 0.01);

  float nearest = Away(), longestStep = 0;
  // The role walks 16 to the right, past the wall's end at x = 1. The camera then has to ease out
  // from about 3.3 to 8 in steps below 0.4 instead of jumping.
  for (int frame = 0; frame < 160; ++frame) {
    float before = Away();
    mRole.SetPosition(mRole.Position() + Vector3(0.1f, 0, 0));
    Frame();
    longestStep = std::max(longestStep, Away() - before);
    ASSERT_GE(Away(), nearest - 0.01f);
    ASSERT_TRUE(mManager.IsInCameraView(mRole.LookAtPoint()->Position()));
  }
  EXPECT_LT(longestStep, 0.4f);
  EXPECT_NEAR(Away(), 8, 0.05);
}

TEST_F(FollowTest, TheGroundKeepsItFartherOffButNeverInTheRole) {
  // Along the view line a depth of 5 measures 5 / (cos(12) * cos(20)) = 5.44, and the ground keeps
  // the camera 1.5 before it, at 3.94. For the second slab 1.09 - 1.5 is below zero, so the least
  // distance of 1.5 applies.
  for (auto [z, away] : {std::pair{-4.0f, 5 / 0.9192f - 1.5f}, {0, 1.5f}}) {
    AddBox({-9, 0, z - 1}, {9, 9, z}).GetSceneObject().SetLayer(GameDefine::LAYER_GROUND);
    Frame();
    EXPECT_NEAR(Away(), away, 0.01);
  }
}

TEST_F(FollowTest, ActionsFollowTheirRules) {
  using Actions = std::vector<CameraAction>;
  const std::tuple<Actions, CameraAction, CameraAction, bool> cases[] = {
      // asked for, the action, the last one, fighting
      {{CameraAction_Attack}, CameraAction_Attack, CameraAction_Normal, true},
      {{CameraAction_Boss, CameraAction_Normal}, CameraAction_Boss, CameraAction_Boss, false},
      {{CameraAction_Boss, CameraAction_Attack}, CameraAction_Boss, CameraAction_Boss, true},
      {{CameraAction_Boss, CameraAction_None, CameraAction_Normal},
       CameraAction_Normal,
       CameraAction_None,
       false},
      {{CameraAction_Task}, CameraAction_Task, CameraAction_Task, false},
      {{CameraAction_Attack, CameraAction_Follow}, CameraAction_Attack, CameraAction_Attack, false},
  };
  for (const auto& [asked, action, last, fighting] : cases) {
    // The manager carries its actions over, so each row begins from here. Boss yields to neither
    // Normal nor Attack, though Attack still marks a fight. None clears Boss, so the Normal after
    // it is taken. Follow leaves Attack in place but ends the fight.
    mManager.InitCameraPosition();
    for (CameraAction next : asked) mManager.SetCameraAct(next);
    EXPECT_EQ(std::tuple(mManager.CameraAct(), mManager.LastAction(), mManager.mInFighting),
              std::tuple(action, last, fighting))
        << testing::PrintToString(asked);
  }
}

TEST_F(FollowTest, TheZoomFollowsTheFightAndThePlayerWhereTheSettingsAllow) {
  auto settled = [&] { return Frames(160), Away(); };
  mManager.FightZoomIn();
  EXPECT_NEAR(settled(), 8, 0.05);
  mManager.SetSetFightAutoZoomOut(true);
  EXPECT_NEAR(settled(), 10, 0.05);
  mManager.SetCameraAct(CameraAction_None);
  // Ignored while the setting for it is off: the way back from 10 to 8 comes from None alone.
  mManager.SetCameraSize(100);
  EXPECT_NEAR(settled(), 8, 0.05);
  mManager.SetSetMultFiguresZoom(true);
  mManager.SetCameraSize(100);
  EXPECT_NEAR(settled(), 4, 0.05);
}

TEST_F(FollowTest, ADragTurnsWithinTheLimitsOfTheMode) {
  mManager.SetSetVertRotate(true);
  const std::tuple<CameraMode, float, float> cases[] = {{CameraMode_3D, -9, 60},
                                                        {CameraMode_3D, 9, 330},
                                                        {CameraMode_25, -9, 30},
                                                        {CameraMode_25, 9, 10},
                                                        {CameraMode_25DLock, 9, 12}};
  for (auto [mode, drag, pitch] : cases) {
    mManager.Init(&mRole, &mCamera, mode);
    // Three drags are enough to reach the pitch limit. Angles run from 0 to 360, so 330 means 30
    // degrees upwards, and the locked mode keeps its 12. The yaw gains 40 per drag in each mode,
    // hence 20 + 120 = 140.
    for (int step = 0; step < 3; ++step) {
      mManager.CameraRotation(100, drag);
      Frames(100);
    }
    EXPECT_NEAR(ViewAngles().x, pitch, 0.1) << mode << " " << drag;
    EXPECT_NEAR(ViewAngles().y, 20 + 3 * 40, 0.1) << mode << " " << drag;
  }
  mManager.ResetCamera();
  mManager.SetSetPathAutoRotate(true);
  Frames(100);
  EXPECT_FALSE(mManager.NeedResetCamera());
  EXPECT_FALSE(mManager.InRestCamera());
}

TEST_F(FollowTest, ThePadsYawIsWorkedOffAndAReversalDropsIt) {
  mManager.UpdateXAxisValue({4, 0}, 40);
  EXPECT_EQ(mManager.xadd, 0);
  mManager.UpdateXAxisValue({6, 0}, 40);
  Frames(2);
  EXPECT_EQ(mManager.xadd, 60);
  mManager.UpdateXAxisValue({6, 0}, -1);
  EXPECT_EQ(mManager.xadd, -10);
}

TEST_F(FollowTest, OnAPathAWallMovesItToTheOtherShoulderOnce) {
  mManager.SetInAutoFindPath(true);
  // From the other shoulder the view line crosses z = -2 at x = 3 * tan(20) = 1.09, just past the
  // wall's end at 1, so that side is free and the later frames need no second swap.
  AddBox({-4, 0, -3}, {1, 6, -2});
  Frames(3);
  EXPECT_NEAR(ToEuler(mManager.mFollowAngleOffset).y, 340, 0.01);
  EXPECT_EQ(mManager.currIndex, 1);
}

TEST_F(FollowTest, ItTurnsOnlyToAnEnemyWhoIsNotAhead) {
  for (auto [z, turns] : {std::pair{9.0f, false}, {-3, true}}) {
    // The role faces the enemy in both rows, so his own direction cannot decide. The row that
    // turns comes last because its turn is finished below.
    mRole.lockTarget = &AddNpc({-1, 0, z});
    mRole.SetRotation(LookAlong(mRole.lockTarget->Position() - mRole.Position()));
    mManager.RotatetoTarget();
    EXPECT_EQ(mManager.bRotatRunning, turns);
  }
  Frames(100);
  EXPECT_FALSE(mManager.bRotatRunning);
  EXPECT_TRUE(mManager.IsInCameraView(mRole.lockTarget->Position()));
}

TEST_F(FollowTest, ABossAndTheRoleStayInViewUntilHeDies) {
  NpcObject& boss = AddNpc({6, 0, 6});
  mManager.mBoss = &boss;
  Frames(30);
  EXPECT_EQ(mManager.mCameraMode, CameraMode_LockTarget);
  mManager.ResetCamera();
  Frame();
  EXPECT_FALSE(mManager.InRestCamera());       // the role couldn't turn
  for (int frame = 0; frame < 400; ++frame) {  // once round him, and through the circle
    // The circle begins at 230 degrees, close to where he stands, and 400 frames of 0.9 degrees
    // close it. Frames 200 to 219 aim for the smaller radius, and going 0.3 of the way per frame
    // keeps his path smooth.
    float angle = glm::radians(230.0f + float(frame) * 0.9f), radius = frame / 20 == 10 ? 4.9f : 7;
    mRole.SetPosition(glm::mix(
        mRole.Position(), boss.Position() + Vector3(std::sin(angle), 0, std::cos(angle)) * radius, 0.3f));
    Frame();
    ASSERT_TRUE(mManager.IsInCameraView(mRole.Position() + kUp) &&
                mManager.IsInCameraView(boss.Position() + kUp))
        << frame;
  }
  boss.mIsDead = true;
  Frames(100);
  EXPECT_EQ(mManager.mCameraMode, CameraMode_3D);
  EXPECT_FALSE(mManager.mBoss);
  EXPECT_NEAR(Away(), 8, 0.05);
}

TEST_F(FollowTest, TheNextBossIsSeenOverTheRolesShoulderWhereverHeStands) {
  for (float side : {8.0f, -3.0f, 8.0f}) {
    NpcObject& boss = AddNpc(mRole.Position() + Vector3(side, 0, 0));
    mManager.mBoss = &boss;
    Frames(2);
    EXPECT_NEAR(mCamera.GetTransform().Position().x - mRole.Position().x, side > 0 ? -4 : 4, 0.5);
    mManager.mBoss = nullptr;  // he is left alive, as after a change of scene
    Frames(30);
  }
}

TEST_F(FollowTest, AFocusHoldsTheCameraAndItsEndGivesAllBack) {
  mCamera.cullingMask = ~(1 << GameDefine::LAYER_TALK);
  int32_t layers = mCamera.cullingMask;
  AddNpc({5, 0, 5}).mConfig = 77;
  mManager.FocusNPC(77, {0, 1, -3}, Vector3(0), false, true);
  Frames(5);
  EXPECT_LT(glm::distance(EyePlace(), {5, 1, 8}), 0.01f);
  EXPECT_EQ(mCamera.cullingMask >> GameDefine::LAYER_PLAYER & 1, 0);
  mManager.FocusNPC(0, {}, {}, false, false);
  Frames(5);
  EXPECT_EQ(mCamera.cullingMask, layers);
  EXPECT_TRUE(mRole.mShowTarget);
  EXPECT_NEAR(Away(), 8, 0.05);
}

TEST_F(FollowTest, ItsFrameAllocatesNothing) {
  AddBox({-4, 0, -3}, {1, 6, -2});
  NpcObject& boss = AddNpc({6, 0, 6});
  const std::function<void()> states[] = {
      [] {}, [&] { mManager.SetmSmooth(true); },
      [&] { mManager.FightZoomIn(), mManager.SetCameraAct(CameraAction_Boss); },
      [&] { PlayerPrefsManager::Instance->SetViewAngle(2), mManager.FightZoomOut(); },
      [&] { mManager.mBoss = &boss; }};
  for (const auto& enter : states) {
    // The states pile up, since none is undone. The frame after entering one lets first-time
    // allocations happen before the count starts, and only OnLateUpdate is counted, not the rest
    // of a frame.
    enter();
    Frame();
    AllocationCount allocations;
    for (int frame = 0; frame < 8; ++frame) mManager.OnLateUpdate();
    EXPECT_EQ(allocations.Since(), 0u) << &enter - states;
  }
}

}  // namespace
}  // namespace game
