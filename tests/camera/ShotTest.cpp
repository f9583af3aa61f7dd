/*
 * Plays authored camera shots, each given as an id and a number of frames, and checks that they
 * carry the camera and then hand it back to following the role. The fixture fills a static table
 * whose rows name small templates, and ExpectFollowing is the common end state. Further tests
 * cover the flight that opens a scene, the free camera, the screen effects and the sky's fade. The
 * frames waited are chosen to fall just before or after a shot's end, so both numbers have to
 * change together.
 */
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraTest.h"
#include "camera/RoleBornAnimation.h"
#include "camera/addons/CameraCollision.h"
#include "config/game/GameData.h"
#include "engine/core/math/Motion.h"
#include "engine/input/Keyboard.h"
#include "engine/physics/Scenery.h"
#include "engine/render/Atmosphere.h"
#include "render/quality/QualityManager.h"
#include "skills/tables/SkillCameraAnimation.h"
#include "skills/tables/SkillData.h"

namespace game {
namespace {

// The shots 1 and 4 with a mount, 2 with a path, and 3 without a template.
class ShotTest : public CameraTest {
 protected:
  ShotTest() {
    mContent.Add("Prefab/CameraAnimation/Mounted.xml",
                 "<Template><Object name='Shot'><Object name='Mount'><Transform LocalPosition='0 2 "
                 "3'/></Object></Object></Template>");
    mContent.Add("Prefab/CameraAnimation/Flown.xml",
                 "<Template><Object name='Shot'><TweenPath wayPoints='3 1 0; 0 4 3' duration='0.5'/><Object "
                 "name='Flown'/></Object></Template>");
    mContent.Add(
        "Prefab/Character/Other/CameraDotween_1_2.xml",
        "<Template><Object name='Course'><Transform LocalPosition='5 1 0'/><TweenPath wayPoints='5 1 3; 5 1 "
        "6' duration='0.5'/></Object></Template>");
    AddFromClient("AnimCurve");
    Start();
    for (auto [id, name] : {std::pair{1, "Mounted"}, {2, "Flown"}, {3, "Missing"}, {4, "Mounted"}}) {
      SkillCameraAnimation& row = SkillData::mCameraAnimationDic.FindOrAdd(id);
      row.CameraAnimation = name;
      row.mCameraChildName = "Mount";
      row.mFollowParent = true;
      row.mFov = 30;
    }
  }
  // The table is static, so its rows would outlive the fixture and reach other tests.
  ~ShotTest() override { SkillData::mCameraAnimationDic.clear(); }

  // Looks at what a shot changes: while one runs, its object exists, the collision box is off and
  // the field of view is 30 instead of 50.
  void ExpectFollowing() {
    EXPECT_FALSE(mManager.IsCameraAnimation());
    EXPECT_TRUE(mBox.isActive);
    EXPECT_FALSE(SceneObject::Find("Shot"));
    EXPECT_EQ(mCamera.fieldOfView, 50);
    EXPECT_NEAR(Away(), 8, 0.05);
  }

  CameraCollision& mBox = SceneObject::Create("Box", &mCamera.GetTransform()).Add<CameraCollision>();
};

TEST_F(ShotTest, AMountCarriesTheCameraWithItsUnitForItsFrames) {
  mManager.StartCameraAnimation("1,45", mRole);
  mManager.StartCameraAnimation("2,900", mRole);  // refused
  // Moving him after the start shows that the mount goes along: his (1, 0, 1) plus the mount's (0,
  // 2, 3) is (1, 2, 4). The shot still runs after 44 frames and is over after 52.
  mRole.SetPosition({1, 0, 1});
  Frames(44);
  EXPECT_LT(glm::distance(EyePlace(), {1, 2, 4}), 0.01f);
  EXPECT_EQ(mCamera.fieldOfView, 30);
  EXPECT_FALSE(mBox.isActive);
  mManager.EndCamera("9-9");
  EXPECT_TRUE(mManager.IsCameraAnimation());
  Frames(8);
  ExpectFollowing();
}

TEST_F(ShotTest, AShotThatWasStoppedDoesNotEndTheNext) {
  Hear({"NewGuideFightSetCamera"});
  auto start = [this](bool ofScene, const std::string& shot) {
    ofScene ? mManager.StartSceneCameraAnimation(shot) : mManager.StartCameraAnimation(shot, mRole);
  };
  using Case = std::tuple<bool, bool, const char*>;
  for (auto [first, next, shot] :
       {Case(false, false, "4,40"), {true, false, "4,40"}, {true, true, "4,40"}, {true, true, "1,40"}}) {
    SCOPED_TRACE(testing::Message() << "of scenes: " << first << next << ", " << shot);
    start(first, "1,20");
    Frames(5);
    // Reading the notes empties them, so the next check sees only what the stop itself announces.
    Notes();
    mManager.StopAllCameraAnimation();
    EXPECT_EQ(Notes(), first ? "NewGuideFightSetCamera" : "");
    Frames(2);
    ExpectFollowing();
    start(next, shot);
    // The stopped shot had used 7 of its 20 frames, so its end would have fallen within these 30.
    // The new shot lasts 40 and has to survive that moment.
    Frames(30);
    EXPECT_TRUE(mManager.IsCameraAnimation());
    Frames(20);
    ExpectFollowing();
  }
}

TEST_F(ShotTest, AShotOfTheSceneEndsACloseUpAndLastsItsOwnTime) {
  Hear({"NewGuideFightSetCamera"});
  mManager.StartCameraAnimation("1,30", mRole);
  Frames(15);
  mManager.StartSceneCameraAnimation("4,60");
  // This passes the end that the close-up would have had. Neither that moment nor the change of
  // shots may be announced, only the end of the scene's own 60 frames.
  Frames(50);
  EXPECT_TRUE(mManager.IsCameraAnimation());
  EXPECT_EQ(Notes(), "");
  Frames(30);
  EXPECT_EQ(Notes(), "NewGuideFightSetCamera");
  ExpectFollowing();
}

TEST_F(ShotTest, APathIsFlownFromItsAnchor) {
  mManager.StartTransCameraAnimation("2,30", &AddNpc({10, 0, 0}).GetTransform());
  // The path's last point (0, 4, 3) counts from the anchor at x = 10, which gives (10, 4, 3). By
  // now the half second of the path is over, while the shot itself still holds the camera.
  Frames(24);
  EXPECT_LT(glm::distance(EyePlace(), {10, 4, 3}), 0.01f);
  EXPECT_TRUE(mManager.IsInCameraView({10, 0, 0}));
  Frames(16);
  ExpectFollowing();
}

TEST_F(ShotTest, AnAuthoredCourseCarriesTheCameraOfTheStageWhereRolesAreMade) {
  SceneObject& eye = SceneObject::Create("StageEye");
  int arrivals = 0;
  mManager.MoveCreateCamera(eye, 1, 2, [&] { ++arrivals; });
  // The place in the course's transform is taken at once, before a frame passes. The callback
  // waits for the path's end, which at half a second falls between the 8th and the 20th frame.
  EXPECT_EQ(eye.GetTransform().Position(), Vector3(5, 1, 0));
  Frames(8);
  EXPECT_EQ(arrivals, 0);
  Frames(12);
  EXPECT_EQ(arrivals, 1);
  EXPECT_LT(glm::distance(eye.GetTransform().Position(), {5, 1, 6}), 0.01f);
}

TEST_F(ShotTest, KeysFlyTheFreeCamera) {
  for (KeyCode key : {KeyCode::W, KeyCode::Z, KeyCode::Equals}) Keyboard::SetDown(key, true);
  Frame();
  // Taken after the frame, which has placed the camera already, so that the difference below holds
  // only the free move: 0.469 * 0.625 = 0.293, once ahead and once up.
  const Vector3 before = EyePlace(), ahead = motion::Level(mCamera.GetTransform().Forward());
  mManager.GMCameraMove();
  for (KeyCode key : {KeyCode::W, KeyCode::Z, KeyCode::Equals}) Keyboard::SetDown(key, false);
  EXPECT_EQ(mManager.GM_CameraSpeed_Scale, 1.5f);
  const float way = 0.03125f * 15 * (0.03125f * 20);
  EXPECT_LT(glm::distance(EyePlace() - before, (Normalized(ahead) + kUp) * way), 0.001f);
}

TEST_F(ShotTest, WhatCannotBePlayedLeavesTheCameraAsItWas) {
  NpcObject& npc = AddNpc({5, 0, 5});
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[&] { mManager.StartCameraAnimation("1", mRole); }, " OnCameraAnimationStartEvent error:1"},
      {[&] { mManager.StartCameraAnimation("9,300", mRole); }, "SkillCameraAnimation null:9"},
      {[&] { mManager.StartCameraAnimation("3,1", mRole); }, "LoadSkillCamera Error"},
      {[&] { mManager.StartCameraAnimation("1,300", npc); }, nullptr},  // no boss
      {[&] { mManager.StartTransCameraAnimation("x", nullptr); }, " StartTransCameraAnimation error:x"},
      {[&] { mManager.StartBossDieCameraAnimation("9,300", npc); },
       " OnCameraAnimationStartEvent error:9,300"},
  };
  for (const auto& [start, complaint] : cases) {
    SCOPED_TRACE(complaint ? complaint : "");
    start();
    Frames(5);
    // A row without a complaint only has to leave the camera alone. The shots of 300 frames would
    // still be running after these 5 if they had started.
    EXPECT_TRUE(!complaint || Logged(complaint));
    ExpectFollowing();
  }
}

TEST_F(ShotTest, TheEndOfASceneShotIsAnnounced) {
  Hear({"NewGuideFightSetCamera"});
  SkillData::GetCameraAnimation(1)->mFollowParent = false;
  mManager.StartSceneCameraAnimation("1,10");
  Frames(5);
  EXPECT_LT(glm::distance(EyePlace(), {0, 2, 3}), 0.01f);
  Frames(10);
  EXPECT_EQ(Notes(), "NewGuideFightSetCamera");
  EXPECT_EQ(mManager.mCameraMode, CameraMode_25DLock);
  EXPECT_EQ(PlayerPrefsManager::Instance->ViewAngle(), 3) << "the player's choice";
  ExpectFollowing();
  // Even a shot that cannot be loaded has to announce its end, or a listener would wait for it
  // forever.
  mManager.StartSceneCameraAnimation("3,10");  // without a template
  Frames(15);
  EXPECT_EQ(Notes(), "NewGuideFightSetCamera");
}

TEST_F(ShotTest, TheFlightToTheRoleRestsAtItsEndUntilHeWalksOff) {
  // The first three numbers are added to the role's place (0, 0, 1) and give the start (0, 14,
  // -17). The eighth to the tenth, 0, 3 and -7, give the end (0, 3, -6) in the same way.
  GameData::mGameDataDic["ChangeSceneCamera"] = "0,14,-18,38,0,0,0,0,3,-7,16,0,0";
  mManager.cameraAnim = Make<RoleBornAnimation>();
  mManager.cameraAnim->InitAnimData({});
  mManager.cameraAnim->Play();
  Frame();
  EXPECT_LT(glm::distance(EyePlace(), {0, 14, -17}), 0.1f);
  Frames(120);
  EXPECT_LT(glm::distance(EyePlace(), {0, 3, -6}), 0.01f);
  mRole.SetPosition({0, 0, 2});
  Frames(120);
  EXPECT_FALSE(mManager.cameraAnim || SceneObject::Find("CameraAnimEnd") || SceneObject::Find("AnimCurve"));
  ExpectFollowing();
}

TEST_F(ShotTest, TheFlightEndsWhereTheChosenModeHasTheCamera) {
  GameData::mGameDataDic["ChangeSceneCamera"] = "0,14,-18,38,0,0,0,0,3,-7,16,0,0";
  mManager.ChangeCameraMode(CameraMode_25DLock, true);
  mManager.cameraAnim = Make<RoleBornAnimation>();
  mManager.cameraAnim->InitAnimData({});
  mManager.cameraAnim->Play();
  Frames(120);
  EXPECT_TRUE(mManager.cameraAnim);
  EXPECT_NEAR(Away(), 8, 0.01);
  EXPECT_NEAR(ViewAngles().x, 12, 0.01);
}

TEST_F(ShotTest, AFlightThatWouldEndBehindAWallLeavesTheCameraBeforeIt) {
  GameData::mGameDataDic["ChangeSceneCamera"] = "0,14,-18,38,0,0,0,0,3,-7,16,0,0";
  AddBox({-9, 0, -4}, {9, 9, -3});
  mManager.cameraAnim = Make<RoleBornAnimation>();
  mManager.cameraAnim->InitAnimData({});
  mManager.cameraAnim->Play();
  // The flight would end at z = -6, behind the wall, whose near face is at -3. Here the animation
  // is let go although the role has not moved.
  Frames(120);
  EXPECT_FALSE(mManager.cameraAnim);
  EXPECT_NEAR(EyePlace().z, -3, 0.01);
}

using ScreenEffectTest = CameraTest;

TEST_F(ScreenEffectTest, TheQualityAndTheGreyScreenDecideWhichRun) {
  SceneObject::Find("Launch")->Add<QualityManager>();
  auto added = [&] {
    mManager.StartRadioBlur(1, 0.1f, 5);
    mManager.StartBrokenScreen(5);
    mManager.StartColorGray(5);
    mManager.StartColorRevert(5);
    return std::tuple(bool(mManager.mRadioBlur), bool(mManager.mBrokenScreen), bool(mManager.mColorGray),
                      bool(mManager.mColorRevert));
  };
  // No frame passes between the rows, so the grey screen of the Mid row is still up in the High
  // row and keeps the blur away. It has to run out below before the blur can start.
  for (auto [quality, expected] : {std::pair{"Low", std::tuple(false, false, false, false)},
                                   {"Mid", {false, false, true, false}},
                                   {"High", {false, true, true, false}}}) {
    PlayerPrefsManager::Instance->SetGameOptions_Quality(quality);
    EXPECT_EQ(added(), expected) << quality;
  }
  Frames(10);
  mManager.StartRadioBlur(1, 0.1f, 5);
  EXPECT_TRUE(mManager.mRadioBlur) << "the grey screen is over";
}

TEST_F(ScreenEffectTest, TheSkyFadesDownStaysAndComesBack) {
  Own<Material> sky = Atmosphere::Current().sky = Make<Material>();
  mManager.StartBlackSkyBox(2, 3, 1, 15);
  std::vector<int> levels;
  // Each call is one step: two steps of 120 take 255 down to 15, three more hold it, and the rise
  // ends at 255. The bound of 20 keeps a flag that is never cleared from hanging the test.
  while (mManager.IsBlackScene && levels.size() < 20) {
    mManager.UpdateSkyBox();
    levels.push_back(int(std::lround(sky->GetColor("_MaskColor").r * 255)));
  }
  EXPECT_EQ(levels, (std::vector{135, 15, 15, 15, 15, 110, 190, 255}));
}

}  // namespace
}  // namespace game
