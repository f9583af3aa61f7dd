/*
 * Plays the running game with fingers, wheel, scripts and server orders, and checks where the
 * camera ends up and what it draws. Most tests follow one pattern: cause something, let game time
 * pass so that the camera can settle, then measure its distance, its angle to the role or its
 * mode. The recurring distance of 8 is where the camera rests by default, and 3.2 is what a
 * script's zoom of 100 gives. Shows and Draws are often paired, since a unit may be in view and
 * yet on a layer the camera leaves out.
 */
#include "Lua.h"
#include "audio/GameSoundManager.h"
#include "camera/CameraManager.h"
#include "camera/story/StoryPlayManager.h"
#include "engine/cutscene/Cutscene.h"
#include "engine/cutscene/CutsceneGroup.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/GUIManager.h"
#include "units/UnitTest.h"
#include "world/paths/FindPathManager.h"

namespace game {
namespace {

class CameraInGameTest : public UnitTest {
 protected:
  static CameraManager& Manager() { return *CameraManager::Instance; }
  static Transform& Eye() { return Manager().mCurrentCamera->GetTransform(); }
  static float Away() { return glm::distance(Eye().Position(), Role().LookAtPoint()->Position()); }
  // Asks about a point one unit above the position, so it tests the body rather than the ground at
  // the feet.
  static bool Shows(IUnitObject& unit) { return Manager().IsInCameraView(unit.Position() + kUp); }
  static float DegreesOffHisBack() {
    // Without its height the view direction gives the turn alone, so a camera that looks down at
    // his back still counts as 0 degrees off.
    return AngleBetween(Eye().Forward() * Vector3(1, 0, 1), Role().Transform()->Forward());
  }
  static bool Draws(const Camera& camera, IUnitObject& unit) {
    return std::ranges::any_of(unit.ModelObject->GetAll<Renderer>(), [&](Renderer* part) {
      // The mask has one bit per layer, so a part on layer 3 is drawn if the bit of value 8 is
      // set. Where the unit stands plays no part here.
      return camera.cullingMask & (1 << part->GetSceneObject().Layer());
    });
  }
  // By a drag of a fifth of a second, at so many frames a second.
  float TurnByDrag(int rate) {
    const float yaw = Eye().Angles().y;
    // At 30 frames a second this makes 6 steps, at 10 it makes 2 and at 60 it makes 12, so the
    // finger covers the same 100 pixels in the same 0.2 seconds.
    const int steps = rate / 5;
    Pointer::Press(0, kOnPad);
    Frame(1.0 / rate);
    for (int step = 1; step <= steps; ++step) {
      Pointer::Move(0, kOnPad + Vector2(100.f * float(step) / float(steps), 0));
      Frame(1.0 / rate);
    }
    Pointer::Release(0);
    // Two seconds at the same rate let the turn run out before it is measured.
    Frames(2 * rate, 1.0 / rate);
    // Folds the difference into -180 to 180, so a turn from 350 to 10 degrees gives 20 and not
    // -340.
    return std::remainder(Eye().Angles().y - yaw, 360.f);
  }
  static void Run(const std::string& script) { Lua("local camera = CameraManager.Instance\n" + script); }

  void TearDown() override {
    // The errors are read before the base class takes the game down, so each test here also fails
    // if it leaves one behind.
    EXPECT_EQ(Errors(), std::vector<std::string>());
    UnitTest::TearDown();
  }

  static constexpr const char* kTalk =
      "camera:FocusNPC(2002, Vector3(0.7, 1.15, -3), Vector3(0, 0, 0), false, true)";
  const Vector2 kOnPad{600, 420};
};

TEST_F(CameraInGameTest, FingersTurnTiltAndZoomItAndTheButtonPutsItBack) {
  Vector3 before = Eye().Angles();
  Drag(kOnPad, kOnPad + Vector2(200, 0), 16);
  Play(1);
  EXPECT_GT(Eye().Angles().y, before.y + 30);
  Drag(kOnPad, kOnPad - Vector2(0, 100), 16);
  Play(1);
  EXPECT_GT(Eye().Angles().x, before.x + 10);

  // The first finger rests while the second slides, so only the distance between them changes:
  // growing brings the camera nearer, shrinking takes it away.
  auto pinch = [&](float from, float to) {
    Press(kOnPad, 0);
    Press(kOnPad + Vector2(from, 0), 1);
    Slide(kOnPad + Vector2(to, 0), 16, 1);
    Release(1);
    Release(0);
    Play(3);
  };
  pinch(60, 260);
  EXPECT_LT(Away(), 5);
  EXPECT_TRUE(Shows(Role()));

  TapWhenFree("JoyStickPanel/RB/RB/BtnResetCamera");
  Play(5);
  EXPECT_LT(DegreesOffHisBack(), 25);
  EXPECT_NEAR(Away(), 8, 0.3);
  // Had the old zoom outlived the button, this small pinch would start from less than 5 and
  // couldn't get near 8.
  pinch(80, 60);
  EXPECT_GT(Away(), 7.9) << "it begins where the button has put it";
}

TEST_F(CameraInGameTest, TheFirstDragAfterAnAutomaticWalkTurnsAsFarAsTheNext) {
  Role().FindPathMove(Role().Position() + Vector3(15, 0, 0), 5, false);
  Play(6);
  const float first = TurnByDrag(30);
  // Whatever the walk has left behind would show in the first drag only, so the second serves as
  // the measure.
  EXPECT_NEAR(first, TurnByDrag(30), 0.2 * std::abs(first));
}

TEST_F(CameraInGameTest, ADragTurnsAndTheWheelZoomsItAsFarAtEveryRate) {
  std::map<int, std::pair<float, float>> done;
  // All three rates are measured first, because the results at 10 and 60 are then compared with
  // those at 30.
  for (int rate : {30, 10, 60}) {
    const float turned = TurnByDrag(rate), zoom = Manager().mDesertZoom;
    Pointer::TurnWheel(-1, kOnPad);
    Frames(2, 1.0 / rate);
    done[rate] = {turned, Manager().mDesertZoom - zoom};
  }
  for (int rate : {10, 60}) {
    EXPECT_NEAR(done[rate].first, done[30].first, 0.2 * std::abs(done[30].first)) << rate;
    EXPECT_NEAR(done[rate].second, done[30].second, 0.01) << rate;
  }
  // Without these lower bounds a camera that doesn't move at all would pass the comparisons.
  EXPECT_GT(std::abs(done[30].first), 20);
  EXPECT_GT(std::abs(done[30].second), 0.05);

  const float yaw = Eye().Angles().y;
  Pointer::Press(0, kOnPad);
  Frame(0.1);
  Pointer::Move(0, kOnPad + Vector2(100, 0));  // a swipe that ends in the frame in which it begins
  Pointer::Release(0);
  Frames(10, 0.1);
  EXPECT_GT(std::abs(std::remainder(Eye().Angles().y - yaw, 360.f)), 20);
}

TEST_F(CameraInGameTest, ItTurnsBehindARoleWhoWalksByHimself) {
  Manager().SetCameraAct(CameraAction_Attack);  // as a fight leaves it
  FindPathManager::Instance->FindPathByLua(FindPathType_Quest, 0, {40, 0, 5}, 0, {}, {}, "", false, {});
  Play(5);
  EXPECT_LT(DegreesOffHisBack(), 25);
}

TEST_F(CameraInGameTest, ItSwingsOneWayToAWalkAndStopsWhenThePlayerTakesTheStick) {
  const float yaw = Eye().Angles().y;
  auto turned = [&] { return std::remainder(Eye().Angles().y - yaw, 360.f); };
  auto walk = [&](float degrees) {
    // The angle counts from the camera's yaw at the start of the test, not from where it looks by
    // now.
    const Vector3 goal = Role().Position() + FromEuler({0, yaw + degrees, 0}) * kForward * 15.f;
    FindPathManager::Instance->FindPathByLua(FindPathType_Quest, 0, goal, 0, {}, {}, "", false, {});
  };
  // Turns him to face the camera, so the walk that follows makes him turn round and gives the
  // camera a chance to swing the wrong way. This call takes radians, unlike the angles around it.
  Role().RotateAroundY(glm::radians(yaw + 180), true);
  walk(-10);  // so it ends 10 degrees to the right, over his shoulder
  float farthestLeft = 0;
  for (int frame = 0; frame < 60; ++frame) {
    Frame();
    farthestLeft = std::min(farthestLeft, turned());
  }
  // The minimum starts at 0 and drops only if the camera goes left; up to 3 degrees of that are
  // tolerated.
  EXPECT_GT(farthestLeft, -3);
  EXPECT_GT(turned(), 3);

  walk(180);
  Play(0.3);
  const Vector2 stick = PlaceOf(*Widget("JoyStickPanel/Joystick"));
  Press(stick);
  Slide(stick + Vector2(80, 0), 1);
  // Taken just after the stick is pushed. A second later the yaw must still be within 3 degrees of
  // it, though the swing towards the walk wasn't finished.
  const float then = turned();
  Play(1);
  EXPECT_NEAR(std::remainder(turned() - then, 360.f), 0, 3);
  EXPECT_GT(std::abs(then), 15) << "it was on its way round";
  Release();
}

TEST_F(CameraInGameTest, AWallBringsItNearer) {
  Locate(kRole, {-15, 0, -13});
  Play(2);
  EXPECT_LT(Away(), 3);
  EXPECT_TRUE(Role().IsSeen());
  // Another 1.8 units along z leave the camera so little room that the role must be hidden; back
  // at the open place he must reappear.
  Locate(kRole, {-15, 0, -14.8f});
  Play(2);
  EXPECT_FALSE(Role().IsSeen()) << "his back would fill the screen";
  Locate(kRole, {10, 0, 10});
  Play(4);
  EXPECT_NEAR(Away(), 8, 0.2);
  EXPECT_TRUE(Role().IsSeen());
}

TEST_F(CameraInGameTest, TheRoleIsSeenFromBelowInAnyShape) {
  // The last 0 checks his own shape again after the change, in case the other one leaves something
  // behind.
  for (int shape : {0, 10020001, 0}) {
    SCOPED_TRACE(shape);
    Change(kRole, {{"TransfigurationModel", shape}});
    Play(2);
    // Runs 150 pixels in the direction opposite to the drag that raised the pitch in the first
    // test, so the eye sinks and comes close to him.
    Drag(kOnPad - Vector2(0, 120), kOnPad + Vector2(0, 30), 16);
    Play(1);
    EXPECT_LT(Away(), 2);
    EXPECT_TRUE(Role().IsSeen());
  }
}

TEST_F(CameraInGameTest, ThePlayersZoomGoesWithHisRoleAndNotToTheNext) {
  Run("camera:SetCameraAct(CameraAction.CameraAction_None) camera:SetCameraSize(100)");
  // The second pass returns to the first scene, so the zoom has to outlast two changes.
  for (int scene : {1002, 1001}) {
    ASSERT_TRUE(GoToScene(scene));
    Play(4);
    EXPECT_NEAR(Away(), 3.2, 0.2) << scene;
  }
  TapWhenFree("MainPanel/content/RT/Menu/Menu_LogOut");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  TapWhenFree("LoginRolePanel/Roles/Role1");
  // The role object can exist before its look-at point, and Away needs both.
  ASSERT_TRUE(PlayUntil([] { return Units().mRoleObject && Role().LookAtPoint(); }));
  Play(5);
  EXPECT_NEAR(Away(), 8, 0.2);
}

TEST_F(CameraInGameTest, ASkillHasItsCloseUp) {
  TapWhenFree("JoyStickPanel/RB/RB/Skill4");  // unlocks it
  Play(2);
  TapWhenFree("JoyStickPanel/RB/RB/Skill4");
  ASSERT_TRUE(PlayUntil([] { return Manager().IsCameraAnimation(); }));
  Play(0.5);
  // More than 120 degrees off his back means that the shot sees him from the front.
  EXPECT_GT(DegreesOffHisBack(), 120);
  EXPECT_TRUE(Shows(Role()));
  Play(2);
  EXPECT_FALSE(Manager().IsCameraAnimation());
  EXPECT_NEAR(Away(), 8, 0.2);
}

TEST_F(CameraInGameTest, ABossIsKeptInViewUntilHisFallHasBeenShown) {
  Run("camera:SetCameraAct(CameraAction.CameraAction_None) camera:SetCameraSize(100)");
  NpcObject& boss = AddNpc(50, kFoxKing, {20, 0, 6});
  Play(3);
  EXPECT_EQ(Manager().mCameraMode, CameraMode_LockTarget);
  EXPECT_TRUE(Shows(Role()) && Shows(boss));
  Order({{"do", "hurt"}, {"id", Id(50)}, {"by", Id(kRole)}, {"skill", 20010101}, {"damage", 1'000'000}});
  // The fall has a camera animation of its own. The boss must be in view during it, and only
  // afterwards do the mode and the player's zoom come back.
  ASSERT_TRUE(PlayUntil([] { return Manager().IsCameraAnimation(); }));
  Play(1);
  EXPECT_TRUE(Shows(boss));
  Play(5);
  EXPECT_EQ(Manager().mCameraMode, CameraMode_3D);
  EXPECT_TRUE(Shows(Role()) && Draws(*Manager().mCurrentCamera, Role()));
  EXPECT_NEAR(Away(), 3.2, 0.2) << "the player's own zoom";
  TapWhenFree("JoyStickPanel/RB/RB/BtnResetCamera");
  Play(5);
  EXPECT_NEAR(Away(), 8, 0.2);
}

TEST_F(CameraInGameTest, ABossWhoStillFightsHasItAgainAfterAFall) {
  Manager().ChangeCameraMode(CameraMode_25, true);
  AddNpc(50, kFoxKing, {16, 0, 14});
  Play(1);
  // Changing the mode while the boss holds the camera must not break the lock, but it decides
  // where the camera goes once the lock ends.
  Manager().ChangeCameraMode(CameraMode_25DLock, true);  // chosen during the fight
  Play(1);
  // The checks at the top of the second pass prove that the lock has returned after the first
  // revival.
  for (int falls = 0; falls < 2; ++falls) {
    EXPECT_EQ(Manager().mCameraMode, CameraMode_LockTarget);
    EXPECT_TRUE(Manager().mCollideBoss);
    Change(kRole, {{"Dead", 1}});
    Play(1);
    EXPECT_EQ(Manager().mCameraMode, CameraMode_25DLock);
    Change(kRole, {{"Dead", 0}});
    Play(1);
  }
  Remove(50);
  Play(1);
  // The mode chosen during the fight stays, not the one in which the fight began.
  EXPECT_EQ(Manager().mCameraMode, CameraMode_25DLock);
}

TEST_F(CameraInGameTest, ScriptsFocusOnAnNpcWithoutTheRoleInTheWay) {
  NpcObject& npc = AddNpc(50, kGatekeeper, {10, 0, 14});
  Run("camera:FocusPlayer(true, Vector3(0, 0, 0), Vector3(0, 0, 0), false)");
  // Scripts address him by 2002, while the test added him under 50. This focus must prevail over
  // the one on the player just before.
  Run("camera:SetOneNpcLayer(2002, 'Talk') camera:FocusNPC(2002, Vector3(0, 0, 0), Vector3(0, 0, 0), false, "
      "true)");
  Play(1);
  EXPECT_TRUE(Shows(npc) && Draws(*Manager().mCurrentCamera, npc));
  EXPECT_FALSE(Draws(*Manager().mCurrentCamera, Role()));
  // Focusing on 0 hands the camera back to the role, and the second call moves the NPC off the
  // talk layer, so both must be drawn again.
  Run("camera:FocusNPC(0, Vector3(0, 0, 0), Vector3(0, 0, 0), false, false) camera:SetAllCanSeeNpcLayer('', "
      "'Talk', 'NPC')");
  Play(1);
  EXPECT_TRUE(Shows(Role()) && Draws(*Manager().mCurrentCamera, Role()) &&
              Draws(*Manager().mCurrentCamera, npc));
}

TEST_F(CameraInGameTest, ATalkHasItWhetherABossFallsBeforeOrDuringIt) {
  NpcObject& npc = AddNpc(50, kGatekeeper, {10, 0, 14});
  // In the first pass the talk starts while the fall is being shown; in the second the boss falls
  // while the talk already has the camera. The talk must win in both.
  for (bool fallsBefore : {true, false}) {
    SCOPED_TRACE(fallsBefore);
    AddNpc(51, kFoxKing, {20, 0, 6});
    Play(1);
    if (!fallsBefore) Run(kTalk);
    Order({{"do", "hurt"}, {"id", Id(51)}, {"by", Id(kRole)}, {"skill", 20010101}, {"damage", 1'000'000}});
    if (fallsBefore) {
      ASSERT_TRUE(PlayUntil([] { return Manager().IsCameraAnimation(); }));
      Run(kTalk);
    }
    // Checks once a second, because a fall that took the camera only for a moment would escape a
    // single check at the end.
    for (int second = 0; second < 4; ++second) {
      EXPECT_TRUE(Shows(npc));
      EXPECT_LT(glm::distance(Eye().Position(), npc.Position()), 4);
      Play(1);
    }
    Run("camera:FocusNPC(0, Vector3(0, 0, 0), Vector3(0, 0, 0), false, false)");
    Play(3);
    EXPECT_TRUE(Shows(Role()) && Draws(*Manager().mCurrentCamera, Role()));
    EXPECT_NEAR(Away(), 8, 0.2);
    // The next pass adds its boss under the same number.
    Remove(51);
  }
}

TEST_F(CameraInGameTest, AShotThatIsStoppedLeavesTheLabels) {
  const SceneObject& labels = HUDManager::Instance->mHUDRoot->GetSceneObject();
  for (const char* stop : {"EndAnimCamera", "StopAllCameraAnimation", ""}) {
    Run("camera:StartSceneCameraAnimation('1,300')");
    EXPECT_EQ(labels.Layer(), GameDefine::LAYER_INVISIBLE);
    if (*stop) {
      Run(fmt::format("camera:{}()", stop));
    } else {
      // A change of scene must give the labels their layer back too, not just the two script
      // calls.
      ASSERT_TRUE(GoToScene(1002));
    }
    EXPECT_EQ(labels.Layer(), GameDefine::LAYER_HUD) << stop;
  }
}

TEST_F(CameraInGameTest, AStoryEndsTheTalkInWhichItBegins) {
  AddNpc(50, kGatekeeper, {10, 0, 14});
  Lua("QuestManager.Instance:ShowTalkDialog(TalkDialogPanelData(0, 0, 2002, nil, nil))");
  ASSERT_TRUE(Await("TalkDialogPanel/Window/Next"));
  Lua("require('Ui').play_story(1001)");
  TapWhenFree("StoryPlotPanel/Skip");
  Play(2);
  // The story was skipped at once, so the dialog must have been closed by its beginning and not
  // merely covered by it.
  EXPECT_FALSE(GUIManager::Instance->HasView("TalkDialogPanel"));
  EXPECT_TRUE(Shows(Role()) && Draws(*Manager().mCurrentCamera, Role()));
}

TEST_F(CameraInGameTest, AStoryThatAChangeOfSceneEndsLeavesTheRoleFreeAndTheSoundOn) {
  int scene = 1001;
  // Leaves once right after the tap and once a second into the story, so both its start and its
  // playing are interrupted.
  for (double seconds : {0., 1.}) {
    SCOPED_TRACE(fmt::format("after {} s", seconds));
    TapWhenFree("MainPanel/content/RT/Menu/Menu_Prologue");
    Play(seconds);
    // Alternates between the two scenes, since each pass needs a scene other than the present one.
    ASSERT_TRUE(GoToScene(scene = scene == 1001 ? 1002 : 1001));
    Play(2);
    EXPECT_FALSE(StoryPlayManager::Instance->PlayCGing);
    EXPECT_FALSE(GameSoundManager::Instance->UpdateMuteAudio);
  }
}

TEST_F(CameraInGameTest, ThePrologueIsPlayedPausedAndSkippedByTaps) {
  StoryPlayManager& stories = *StoryPlayManager::Instance;
  TapWhenFree("MainPanel/content/RT/Menu/Menu_Prologue");
  ASSERT_TRUE(PlayUntil([&] { return stories.GetCurrCutScene(); }));
  EXPECT_TRUE(stories.GetCGModle("CGModleKey0"));
  Play(4);
  for (Camera* shot : stories.GetCurrCutScene()->GetSceneObject().GetAll<Camera>(true))
    EXPECT_FALSE(Draws(*shot, Role())) << "a dressed model stands in for him";
  TapWhenFree("StoryPlotPanel/Pause");
  // Held by reference while the place below is a copy, so the two can be compared after the pause.
  const Transform& standIn = Ref(stories.GetCurrCutScene()->GetTransform().FindChild("CGRole"))
                                 ->GetSceneObject()
                                 .Get<CutsceneGroup>()
                                 ->actor->GetTransform();
  const Vector3 place = standIn.Position();
  EXPECT_GT(place.z, 0) << "he stays where his walk has led him";
  // Long enough for a walk that ignored the pause to show, and the story must not end by itself
  // meanwhile.
  Play(30);
  EXPECT_TRUE(stories.PlayCGing);
  EXPECT_EQ(standIn.Position(), place);
  TapWhenFree("StoryPlotPanel/Resume");
  TapWhenFree("StoryPlotPanel/Skip");
  Play(1);
  EXPECT_FALSE(stories.PlayCGing || GUIManager::Instance->HasView("StoryPlotPanel"));
  EXPECT_TRUE(Shows(Role()));
  TapWhenFree("JoyStickPanel/RB/RB/BtnResetCamera");  // the controls are back
  // A second start shows that skipping has left nothing that keeps the story from playing again.
  TapWhenFree("MainPanel/content/RT/Menu/Menu_Prologue");
  EXPECT_TRUE(Await("StoryPlotPanel/Skip"));
}

}  // namespace
}  // namespace game
