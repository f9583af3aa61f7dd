/*
 * Holds several pointers and keys down at once and checks which of them reach the role, the camera
 * and the fight buttons. Movement and zoom are measured as differences, so Way() plays a second by
 * itself and a test's order of calls matters. Requests are emptied out with Sent() before the part
 * that counts, and Told() then shows what came after. Fingers stay down until a test lifts them,
 * which is how one gesture overlaps the next.
 */
#include "Lua.h"
#include "camera/CameraManager.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/events/EventSystem.h"
#include "input/FightPanelTest.h"
#include "input/role_control/RoleControlManager.h"
#include "ui/panels/PanelSteps.h"

namespace game {

// Several fingers, and panels that come between them and the scene.
class FingersTest : public FightPanelTest {
 protected:
  void TearDown() override {
    // Key state sits behind static calls and isn't tied to the fixture.
    // NoKeyReachesTheSceneThroughWhatCoversIt never lets go of W, so without this the role would
    // walk on into the next test.
    for (KeyCode key : {KeyCode::W, KeyCode::J, KeyCode::Space}) Keyboard::SetDown(key, false);
    FightPanelTest::TearDown();
  }
  // How far the role goes in a second.
  float Way() {
    // A copy of the position, taken before time runs. The result is the straight line from start
    // to end, and a role that turned back would seem to have gone less far.
    const Vector3 from = Role().Position();
    Play(1);
    return glm::distance(from, Role().Position());
  }
  void PushStick() {
    Press(At("Joystick"), kLeft);
    Slide(At("Joystick") + Vector2(0, 80), 2, kLeft);
  }
  static Vector3 View() { return CameraManager::Instance->mCurrentCamera->GetTransform().Forward(); }
  static float Zoom() {
    return glm::distance(CameraManager::Instance->mCurrentCamera->GetTransform().Position(),
                         Role().Position());
  }
  void Open(const char* panel) {
    OpenPanel(panel);
    // A failed assertion in a helper leaves only the helper, so the test itself goes on after it.
    ASSERT_TRUE(Await(panel));
    Frame();
  }
  void Close(const char* panel) {
    GUIManager::Instance->DestroyView(panel);
    Play(0.5);
  }
};

TEST_F(FingersTest, NoKeyReachesTheSceneThroughWhatCoversIt) {
  Keyboard::SetDown(KeyCode::W, true);
  EXPECT_GT(Way(), 2);
  for (const char* panel : {"RolePackagePanel", "MapPanel"}) {
    Open(panel);
    Play(0.5);
    // Drops the requests made so far, so that "[]" below speaks of these key presses alone.
    Sent(kUseSkill);
    PressKey(KeyCode::J);
    PressKey(KeyCode::Space);
    EXPECT_LT(Way(), 0.01f) << panel;
    EXPECT_EQ(Told(kUseSkill), "[]") << panel;
    Close(panel);
    // W has been down all the while, and a held key counts again once the panel is gone. Held
    // fingers behave otherwise, as the next test shows.
    EXPECT_GT(Way(), 2) << panel;
  }
}

TEST_F(FingersTest, WhatWasHeldWhenAPanelOpensEndsForGood) {
  AddNpc(11, kPost, {10, 0, 12}, {{"Hp", 9000}, {"MaxHp", 9000}});
  PushStick();
  Press(At("RB/RB/Attack"), kRight);
  Play(0.5);
  // Both fingers are still down here: one pushes the stick, the other holds the attack button.
  Open("RolePackagePanel");
  Play(1);
  Sent(kUseSkill);
  EXPECT_LT(Way(), 0.01f);
  Close("RolePackagePanel");
  EXPECT_LT(Way(), 0.01f) << "though the fingers are still down";
  EXPECT_EQ(Told(kUseSkill), "[]");
  Release(kLeft);
  Release(kRight);

  // Lifting the finger would normally use the aimed skill. The panel opens in between, so the aim
  // must be dropped, its cancel button included.
  Press(At("RB/RB/Skill3"), kRight);
  Slide(At("RB/RB/Skill3") + Vector2(0, 60), 2, kRight);
  Open("RolePackagePanel");
  Release(kRight);
  Close("RolePackagePanel");
  EXPECT_EQ(Told(kUseSkill), "[]");
  EXPECT_FALSE(Shows("RB/StickCancel"));
}

TEST_F(FingersTest, OneThumbTurnsTheCameraWhileTheOtherAttacksAndTwoFingersZoom) {
  Press(At("RB/RB/Attack"), kRight);
  Vector3 view = View();
  Press({500, 450}, 5);
  Slide({700, 450}, 8, 5);
  Frames(4);
  // Forward vectors have length 1, so a dot product below 0.99 means a turn of more than about 8
  // degrees.
  EXPECT_LT(glm::dot(view, View()), 0.99f);
  const float size = Zoom();
  // Finger 5 still rests at x = 700. The gap between the two fingers grows from 100 to 300 while a
  // third one stays on the attack button.
  Press({800, 450}, 6);
  Slide({1000, 450}, 8, 6);
  Frames(4);
  EXPECT_NE(Zoom(), size);
}

TEST_F(FingersTest, TheWheelZoomsOnlyOverTheScene) {
  for (const auto& [place, zooms] :
       {std::pair(PlaceOf(*Widget("ChatPanel/content/CB/ChatContent")), false), {Vector2(600, 420), true}}) {
    const float before = Zoom();
    Pointer::TurnWheel(3, place);
    Play(0.5);
    EXPECT_EQ(std::abs(Zoom() - before) > 0.1f, zooms);
  }
}

TEST_F(FingersTest, TheFreeCameraTurnsByAFingerOnTheSceneOnly) {
  Lua("GMManager.Instance.GMAccess = true");
  Play(1);
  PressKey(KeyCode::F3);
  Frame();
  const Vector3 view = View();
  PushStick();
  // The views must be exactly equal: the finger on the stick may not turn the camera even
  // slightly.
  EXPECT_EQ(View(), view);
  Press({600, 450}, kRight);
  Slide({800, 450}, 8, kRight);
  EXPECT_LT(glm::dot(View(), view), 0.99f);
}

TEST_F(FingersTest, APalmOnTheJoystickDoesntStopTheThumb) {
  PushStick();
  EXPECT_GT(Way(), 2);
  // If this touch took the stick over, the role would stop as soon as finger 5 lifts.
  Press(At("Joystick") + Vector2(80, 0), 5);
  EXPECT_GT(Way(), 2);
  Release(5);
  EXPECT_GT(Way(), 2);
  Release(kLeft);
  Play(0.5);
  EXPECT_LT(Way(), 0.01f);
}

TEST_F(FingersTest, OnlyTheFingerThatAimsEndsTheAim) {
  const Vector2 button = At("RB/RB/Skill3");
  Press(button, kRight);
  Slide(button + Vector2(0, 60), 2, kRight);
  Tap(At("RB/RB/Attack"));
  Play(1);
  EXPECT_TRUE(Shows("RB/StickCancel")) << "after a blow";
  Sent(kUseSkill);
  Slide(At("RB/StickCancel"), 2, kRight);
  Press({500, 450}, 5);
  // Called on Pointer directly, so that the lift and the slide below fall into one frame.
  Pointer::Release(5);
  Slide(button + Vector2(0, 60), 1, kRight);  // off it, in the frame in which the other one lifts
  Release(kRight);
  EXPECT_EQ(Sent(kUseSkill).at(0)[0], kRisingGust);

  AwaitButtons();
  // A skill that is still cooling down would send nothing anyway, and the check for "[]" would
  // prove nothing.
  ASSERT_TRUE(PlayUntil([] { return !Panel().CheckSkillInCD(2); }));
  Press(button, kRight);
  Tap(At("RB/StickCancel"));
  Release(kRight);
  EXPECT_EQ(Told(kUseSkill), "[]") << "another finger has cancelled it";
}

TEST_F(FingersTest, ACancelledTouchDoesNothing) {
  for (const char* button : {"RB/RB/Skill3", "RB/RB/Skill6"}) {
    Press(At(button));
    Pointer::Cancel(0);
    Play(0.5);
    EXPECT_EQ(Told(kUseSkill), "[]") << button;
  }
  EXPECT_FALSE(Shows("RB/StickCancel"));
  AddNpc(11, kGatekeeper, {7, 0, 14});
  Play(3);  // until the camera rests
  std::vector<std::string>& chosen = Heard("ClickNpc");
  // Worked out anew at each call, since the drag of 100 below turns the camera and moves the NPC
  // on the screen.
  auto place = [] { return Vector2(CameraManager::Instance->mCurrentCamera->WorldToScreen({7, 1, 14})); };
  const Vector2 npc = place();
  Press(npc);
  Pointer::Cancel(0);
  Frame();
  Press(npc, 1);
  Press(npc + Vector2(200, 0), 2);  // a pinch
  Release(1);
  Release(2);
  Drag(npc, npc + Vector2(100, 0));
  EXPECT_EQ(chosen.size(), 0u);
  Play(3);
  Drag(place(), place() + Vector2(14, 0));
  EXPECT_EQ(chosen.size(), 1u) << "it may slip a little";
}

}  // namespace game
