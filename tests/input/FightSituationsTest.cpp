/*
 * Puts the role into the situations of a fight and checks that the controls follow: which buttons
 * are shown, what they cast, where an aim points, and how the role and the camera move. The
 * fixture adds table rows for lent shapes, turns places in the world into places to tap, and reads
 * the aim out of a cast. State is mostly changed by server orders, buffs and properties, after
 * which pointers or keys act on the panel. Several tests drop the connection, change the scene or
 * rebuild the panel, as the controls must come out the same afterwards.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "engine/storage/Files.h"
#include "engine/ui/graphics/Image.h"
#include "input/FightPanelTest.h"
#include "input/role_control/RoleControlManager.h"
#include "session/containers/ViewPortManager.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "units/shared/Surroundings.h"

namespace game {

// The controls in what a fight brings about: other shapes, lent skills, a second finger, a keyboard.
class FightSituationsTest : public FightPanelTest {
 protected:
  // AddShape is called for the first and the third of these, but not for kFoxsModel, in whose
  // shape the role keeps its own skills and buttons.
  static constexpr int64_t kLadysModel = 10020001, kFoxsModel = 20010003, kFoxKingsModel = 20010004;
  static constexpr int kTailwind = 30000020;  // a buff
  static constexpr int kCannon = 2645;

  // With two skills, and without jump, roll and partners.
  static ChangeRoleData& AddShape(int64_t model) {
    // The row lies in a static table and is handed out by reference, so that a test can set
    // further fields, as one does with TakeOffSkill.
    ChangeRoleData& shape = SkillData::mChangeRoleDic.FindOrAdd(model);
    shape.Attack01 = 21000101, shape.Skill01 = kFireFan, shape.Skill02 = kWhirlwind;
    // The same three skills as in the fields above, here by position: the attack stands first, the
    // two skills eighth and ninth, and 0 marks an empty place. Both forms have to be kept in step.
    shape.Skills = "21000101,0,0,0,0,0,0,20010122,20010121,0,0,0";
    shape.ShowSkillCount = 2;
    shape.IsNoJump = shape.IsNoPartner = true;
    return shape;
  }

  static Transform& View() { return CameraManager::Instance->mCurrentCamera->GetTransform(); }
  // Tests pass a point one unit above a unit's feet, so that the tap lands on its body and not on
  // the ground.
  static Vector2 OnScreen(const Vector3& place) {
    return CameraManager::Instance->mCurrentCamera->WorldToScreen(place);
  }
  // Of the one skill that has been cast since the last call, as seen from the role.
  Vector2 Aim() {
    // Fails through at() if nothing was cast. It also uses up the casts, so each call needs a new
    // one.
    const Json cast = Sent(kUseSkill).at(0);
    // Fields 1 and 3 are the role's x and z, fields 5 and 7 those of the point. A role at (10, 10)
    // that aims at (8, 12) gives (-2, 2).
    return Vector2(cast[5], cast[7]) - Vector2(cast[1], cast[3]);
  }
};

TEST_F(FightSituationsTest, ATapOnAnAimedSkillGoesAtTheNearTarget) {
  AddNpc(11, kPost, {8, 0, 12});
  Tap(OnScreen({8, 1, 12}));
  // The tap on the target has to take effect first: without a locked target the skill's tap would
  // have nothing to aim at.
  ASSERT_TRUE(PlayUntil([] { return Role().mLockTarget().Get() == Find(11); }));
  Frames(3);
  Tap(At("RB/RB/Skill3"));
  EXPECT_LT(glm::distance(Aim(), Vector2(-2, 2)), 0.05f);
}

TEST_F(FightSituationsTest, SkillsStayMarkedWhileAnyBossCastsWhatTheyBreak) {
  auto marks = [] { return Panel().mBossSkillBreakEffectDic.size(); };
  // Two starts and one end leave one boss casting, so the marks must stay. The last end brings the
  // count to 0 and clears them.
  for (const char* event : {"BossBreakSkillStartEvent", "BossBreakSkillStartEvent", "BossBreakSkillEndEvent"})
    RaiseEvent(event);
  Play(0.5);
  EXPECT_GT(marks(), 0u);
  RaiseEvent("BossBreakSkillEndEvent");
  EXPECT_EQ(marks(), 0u);
}

TEST_F(FightSituationsTest, AKeyAimsAheadWhateverTheLastFingerDid) {
  // A cancelled drag comes first, so that anything it left behind would show in the key's aim or
  // in the cancel mark. The key must aim straight ahead, 1.25 units along z.
  Drag(At("RB/RB/Skill3"), At("RB/StickCancel"));
  PressKey(KeyCode::Alpha3);
  EXPECT_LT(glm::distance(Aim(), Vector2(0, 1.25f)), 0.05f);
  EXPECT_FALSE(Shows("RB/StickCancel"));

  EXPECT_TRUE(Shows("RB/RB/Skill4/Lock"));
  // The number keys stand for the slots' buttons, so the key of a locked slot asks for its opening
  // just as a tap does.
  PressKey(KeyCode::Alpha4);
  EXPECT_TRUE(PlayUntil([] { return !Shows("RB/RB/Skill4/Lock"); }));
}

TEST_F(FightSituationsTest, ASecondFingerTurnsTheCameraAndPicksWhileTheFirstIsOnTheStick) {
  AddNpc(11, kPost, {11, 0, 13});
  // The left thumb only rests on the stick here and isn't lifted until the end. The right one has
  // to pick and turn as a pointer of its own.
  Press(At("Joystick"), kLeft);
  Press(OnScreen({11, 1, 13}), kRight);
  Release(kRight);
  Frames(3);
  EXPECT_EQ(Role().mLockTarget().Get(), Find(11));

  Slide(At("Joystick") + Vector2(0, 60), 4, kLeft);
  // Read after the stick has moved, so that only what follows counts as the right finger's turn.
  const Vector3 before = View().Forward();
  Press({600, 450}, kRight);
  Slide({800, 450}, 8, kRight);
  Frames(4);
  EXPECT_LT(glm::dot(before, View().Forward()), 0.99f);
}

TEST_F(FightSituationsTest, ATapShowsAPlayerUntilTheNextBlowTalksToAFriendAndLocksAFoesPartner) {
  Order({{"do", "visit"}, {"name", "Mira"}});
  Ref<IUnitObject> mira;
  // The condition stores the unit as it looks for it and holds only once the unit has a model,
  // too.
  ASSERT_TRUE(PlayUntil([&] { return (mira = Units().FindUnitObjectByName("Mira")) && mira->ModelObject; }));
  Order({{"do", "visitor walks"}, {"name", "Mira"}, {"start", {10, 0, 10}}, {"goal", {13, 0, 14}}});
  Play(2);
  // She has been walking, so her place is asked for at the moment of the tap. The start of the
  // walk would miss her.
  Tap(OnScreen(mira->Position() + kUp));
  EXPECT_EQ(RoleControlManager::Instance->mShowOtherPlayerID, mira->Ident());
  Press(At("RB/RB/Attack"));
  Frames(3);
  Release();
  EXPECT_TRUE(RoleControlManager::Instance->mShowOtherPlayerID.IsNull());

  AddNpc(12, kCompanion, {10, 0, 15}, {{"Force", 2}, {"Hp", 500}, {"MaxHp", 500}});
  std::vector<std::string>& locked = Heard("SendRayCastEnemy");
  // A partner of Force 2 is locked and raises the event. The next one, of Force 1, must leave the
  // list at one entry.
  Tap(OnScreen({10, 1, 15}));
  EXPECT_EQ(locked.size(), 1u);
  AddNpc(13, kCompanion, {13, 0, 15}, {{"Force", 1}});
  Tap(OnScreen({13, 1, 15}));
  EXPECT_EQ(locked.size(), 1u) << "the own side's";
  AddNpc(11, kGatekeeper, {7, 0, 14});
  Tap(OnScreen({7, 1, 14}));
  EXPECT_TRUE(Await("TalkDialogPanel"));
}

TEST_F(FightSituationsTest, WhoRunsIntoTheNextSceneAndToItsEdgeStandsOnItsGround) {
  Press(At("Joystick"));
  // The stick isn't released between the scenes, so the role arrives in each of them running. The
  // height is checked after 15 seconds of that.
  Slide(At("Joystick") + Vector2(0, 60));
  for (int scene : {1002, 1001}) {
    ASSERT_TRUE(GoToScene(scene));
    Play(15);
    EXPECT_NEAR(Role().Position().y, 0, 0.1f) << scene;
  }
}

TEST_F(FightSituationsTest, WhoLosesTheConnectionInAFallComesBackOnTheGround) {
  Locate(kRole, {10, -2.2f, 10});  // what a fall's report foretells
  // Listening has to begin before the drop. The role's coming back is recognized by this event,
  // and its height counts only afterwards.
  std::vector<std::string>& added = Heard("AddObjRole");
  Order({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return !added.empty(); }));
  Play(1);
  EXPECT_NEAR(Role().Position().y, 0, 0.1f);
}

TEST_F(FightSituationsTest, TheFallenAreOfferedARevivalAgainAfterADropAndInAnotherScene) {
  const std::string revive = "RevivePanel/Window/Revive";
  Order({{"do", "hurt"}, {"id", Id(kRole)}, {"by", Id(kRole)}, {"skill", 20010101}, {"damage", 100'000}});
  ASSERT_TRUE(Await(revive));
  Order({{"do", "drop"}});
  // Waits for the old panel to go first. Otherwise the Await below could find it and pass without
  // a new offer.
  ASSERT_TRUE(PlayUntil([&] { return !Widget(revive); }));
  ASSERT_TRUE(Await(revive));
  ASSERT_TRUE(GoToScene(1002));
  TapWhenFree(revive);
  EXPECT_TRUE(PlayUntil([&] { return !Role().IsDead() && !Widget(revive); }));
}

TEST_F(FightSituationsTest, AConfusedRoleGoesTheOtherWay) {
  AddBuff(kRole, kConfusion, 77);
  Press(At("Joystick"));
  Slide(At("Joystick") + Vector2(0, 80));
  Play(1);
  // The role begins at z = 10 and the stick points ahead, so a z below 8 means that it went more
  // than 2 units backwards.
  EXPECT_LT(Role().Position().z, 8);
}

TEST_F(FightSituationsTest, TheTempestGoesWithTheStickAndFacesItsTarget) {
  AddNpc(11, kPost, {10, 0, 14}, {{"Hp", 9000}, {"MaxHp", 9000}});
  Tap(OnScreen({10, 1, 14}));
  // The anger skill's button needs both: a fight under way, and full anger to lift the mask.
  Change(kRole, {{"LogicState", 1}, {"Ang", 100}});
  ASSERT_TRUE(PlayUntil([] { return Shows("RB/RB/Skill11") && !Shows("RB/RB/Skill11/Mask"); }));
  Tap(At("RB/RB/Skill11"));
  ASSERT_TRUE(PlayUntil([] { return Role().AnimatorComponent->isSkillWindTarget(); }));
  Sent(kMotion);
  Press(At("Joystick"));
  Slide(At("Joystick") + Vector2(80, 0));
  Play(0.8);
  EXPECT_GT(Role().Position().x, 11);
  // The target is ahead while the stick pushes to the right. From (11, 10) the way to (10, 14) has
  // a forward share of about 0.97, whereas a role that faced its movement would be near 0.
  EXPECT_GT(Role().Transform()->Forward().z, 0.7f);
  EXPECT_FALSE(Sent(kMotion).empty());
}

TEST_F(FightSituationsTest, PhotographsAreTakenInTheRain) {
  // Returns the cosine between the views before and after a drag: near 1 if the camera stood
  // still, below 0.99 if it turned by more than about 8 degrees.
  auto drag = [this] {
    const Vector3 before = View().Forward();
    Drag({600, 450}, {800, 450});
    return glm::dot(before, View().Forward());
  };
  std::vector<std::string>& tips = Heard("TipsPanel_ShowTip");
  // Amid a frame, as the rain does.
  TimerManager::Instance->AddOnceTimer("Rain", 0, [](const ValueList&) { RaiseEvent("OnGoBlowRainState"); });
  ASSERT_TRUE(Await("paizPanel/Tools/Zoom"));
  EXPECT_FALSE(Shows("TouchJoystickPos"));
  EXPECT_LT(drag(), 0.99f);

  const float zoom = CameraManager::Instance->mDesertZoom;
  const Vector2 ring = PlaceOf(*Widget("paizPanel/Tools/Zoom"));
  Press(ring);
  Slide(ring + Vector2(0, 550));
  Play(0.5);
  EXPECT_LT(CameraManager::Instance->mDesertZoom, zoom);
  // The finger went 550 units up, but the thumb of the ring stops 100 from its centre.
  EXPECT_NEAR(PlaceOf(*Widget("paizPanel/Tools/Zoom/Thumb")).y - ring.y, 100, 1);
  Release();
  Play(1);

  TapWhenFree("paizPanel/Tools/Wipe");
  EXPECT_GT(drag(), 0.999f) << "the finger wipes the lens";
  TapWhenFree("paizPanel/Tools/Shoot");
  EXPECT_TRUE(PlayUntil([&] { return !tips.empty(); }));
  // Puts a plain file where the next path needs a folder, so that the picture can't be written and
  // the second tip must be the one about failure.
  OverwriteFile(mFolder / "file", "");
  GameTools::GameToolShareCaptureScreen("file/picture");
  EXPECT_TRUE(PlayUntil([&] { return tips.size() > 1; }));
  EXPECT_EQ(tips,
            (std::vector<std::string>{"The photograph is saved.",
                                      "The photograph couldn't be saved. Is there room left on the phone?"}));
  TapWhenFree("paizPanel/Tools/Close");
  EXPECT_TRUE(PlayUntil([] { return Shows("TouchJoystickPos"); }));
  EXPECT_LT(drag(), 0.99f);
  // With the panel closed, a capture must still lead to a third tip.
  GameTools::CaptureScreen();
  EXPECT_TRUE(PlayUntil([&] { return tips.size() > 2; })) << "who has closed the panel hears of it, too";
}

TEST_F(FightSituationsTest, AStatueRewardsItsWorshippersOnce) {
  auto potions = [] { return ViewPortManager::Instance->GetItemCountByItemId("2", 500001); };
  const std::string ways = "WorShipPanel/Window/Way";
  ASSERT_TRUE(GoToScene(1002));
  Ref<IUnitObject> statue;
  ASSERT_TRUE(
      PlayUntil([&] { return (statue = Units().FindUnitObjectByName("Mika")) && statue->ModelObject; }));
  Play(1.5);  // the camera glides to the role
  Tap(OnScreen(statue->Position() + kUp));
  ASSERT_TRUE(Await(ways + "1"));
  const int before = potions();
  // The second tap comes after the way has been used and must bring nothing: one potion for the
  // first way and three for the second make before + 4.
  for (int times = 1; times <= 2; ++times) TapWhenFree(ways + "1/Worship");
  EXPECT_TRUE(PlayUntil([&] { return TextAt(ways + "1/Worship/Text") == "Done"; }));
  EXPECT_TRUE(PlayUntil([&] { return potions() == before + 1; }));
  TapWhenFree(ways + "2/Worship");
  EXPECT_TRUE(PlayUntil([&] { return potions() == before + 4; }));
}

TEST_F(FightSituationsTest, AnAimIsCancelledByItsDistanceIfThePlayerWantsItSo) {
  // In this mode the distance alone decides, and the cancel mark stays hidden. (-200, 200) is
  // about 283 units from the button and cancels, while (-100, 100), about 141, does not.
  PlayerPrefsManager::Instance->SetSkillStickCancelState(true);
  const Vector2 button = At("RB/RB/Skill3"), near = button + Vector2(-100, 100);
  Press(button);
  Slide(button + Vector2(-200, 200));
  EXPECT_FALSE(Shows("RB/StickCancel"));
  Release();
  EXPECT_EQ(Told(kUseSkill), "[]");
  Press(button);
  Slide(button + Vector2(-200, 200));
  // Comes back from beyond the limit, which must make the aim count again.
  Slide(near);
  Release();
  EXPECT_EQ(Sent(kUseSkill).size(), 1u);
}

TEST_F(FightSituationsTest, AGuidedFightHasOnlyTheButtonsThatItTeaches) {
  Change(kRole, {{"PlayerTemp", 1}});
  // Set by hand, so that the panel looks at the visible buttons again in the next frames.
  Role().CheckSkillVisble = true;
  Frames(2);
  for (std::string part : {"Skill7", "Skill8", "Trick", "Jump", "LockChange"})
    EXPECT_FALSE(Shows("RB/RB/" + part)) << part;
  EXPECT_TRUE(Shows("RB/RB/Skill1"));
  // The guide names the slot by a string that counts from 0, so "0" casts the skill of the first
  // button.
  RaiseEvent("GuideFight_Skill", "0");
  EXPECT_EQ(Sent(kUseSkill).at(0)[0], kWhirlwind);
}

TEST_F(FightSituationsTest, APinchZoomsAndThePlayersZoomLastsUntilTheCamerasButton) {
  CameraManager& camera = *CameraManager::Instance;
  camera.SetInAutoMode(true);
  const float before = camera.mDesertZoom;
  Press({600, 450}, kLeft);
  Press({700, 450}, kRight);
  // The fingers go from 100 to 300 units apart, which lowers the zoom value. Both fingers are
  // lifted only after it has been read.
  Slide({900, 450}, 8, kRight);
  const float own = camera.mDesertZoom;
  EXPECT_LT(own, before);
  Release(kLeft);
  Release(kRight);
  using Actions = std::vector<CameraAction>;
  // The element type of the list is deduced from the entries that name it, as bare braces have
  // none. The empty entry tries running alone, without a camera action and without setting the
  // automatic mode again.
  for (const Actions& way : {Actions(),
                             Actions{CameraAction_Task},
                             {CameraAction_Attack, CameraAction_Task},
                             {CameraAction_Task, CameraAction_Attack},
                             {CameraAction_Boss, CameraAction_None, CameraAction_Normal}}) {
    if (!way.empty()) camera.SetInAutoMode(true);
    for (CameraAction action : way) camera.SetCameraAct(action);
    Press(At("Joystick"));
    Slide(At("Joystick") + Vector2(0, 80));
    Play(2);
    // Each way ends with a run of 2 seconds, in which the camera has time to settle. It must
    // settle at the player's zoom, not at the one from before the pinch.
    EXPECT_FLOAT_EQ(camera.mLengthcoefficient, own);
    Release();
  }
  Tap(At("RB/RB/BtnResetCamera"));
  EXPECT_FLOAT_EQ(camera.mLengthcoefficient, before);
}

TEST_F(FightSituationsTest, AThumbPushedOntoTheTriggerRunsFastUntilItLifts) {
  Press(At("Joystick"));
  Slide(At("Joystick") + Vector2(0, 170), 16);
  // One message for the whole push, however many steps the thumb makes on the trigger.
  EXPECT_EQ(Sent(303).size(), 1u);
  EXPECT_TRUE(PlayUntil([] { return Role().mIsFastRun; }));
  Release();
  EXPECT_TRUE(PlayUntil([] { return !Role().mIsFastRun; }));
  // The flag is static and outlives the panel, so one left set would carry over into the next
  // panel.
  EXPECT_FALSE(JoyStickPanel::sPressedFastRunBtn);
}

TEST_F(FightSituationsTest, ARoleThatIsKnockedDownHasOnlyItsStunt) {
  Change(kRole, {{"BeAttackState", 2}});
  EXPECT_TRUE(Shows("RB/RB/Skill1/Ban"));
  Frames(2);
  Tap(At("RB/RB/Skill5"));
  // The stunt draws on the same counter as the roll, which falls to 2. When the role is up again,
  // both the stunt's button and the ban marks must go.
  EXPECT_TRUE(PlayUntil([] { return Says("RB/RB/Skill56Num/Text") == "2"; }));
  EXPECT_TRUE(PlayUntil([] { return !Shows("RB/RB/Skill5") && !Shows("RB/RB/Skill1/Ban"); }));
  EXPECT_TRUE(PlayUntil(
      [] { return Role().AnimatorComponent->isIdle() || Role().AnimatorComponent->isFightIdle(); }));
}

TEST_F(FightSituationsTest, ASilencedRoleKeepsItsMarksWhenItStops) {
  Change(kRole, {{"CantUseSkill", 1}});
  ASSERT_TRUE(Shows("RB/RB/Skill1/Ban"));
  Press(At("Joystick"));
  Slide(At("Joystick") + Vector2(0, 80));
  // Stopping makes the role idle again, and that mustn't wipe off the marks while CantUseSkill is
  // still 1.
  Release();
  Play(1);
  EXPECT_TRUE(Shows("RB/RB/Skill1/Ban"));
}

TEST_F(FightSituationsTest, ACannonFiresByTheAttacksKey) {
  AddNpc(20, kCannon, {10, 0, 13}, {{"Force", 1}});
  Order({{"do", "link"}, {"id", Id(20)}, {"to", Id(kRole)}});
  Play(1);
  Sent(kUseSkill);
  PressKey(KeyCode::J);
  EXPECT_EQ(Sent(kUseSkill).size(), 1u);
  Press(At("RB/RB/Attack"));
  // A finger on the attack button aims the cannon instead of striking: the cancel mark appears,
  // and the range ring moves from the skills to this button.
  EXPECT_TRUE(Shows("RB/StickCancel"));
  EXPECT_EQ(At("RB/RB/SkillStickRange"), At("RB/RB/Attack"));
}

TEST_F(FightSituationsTest, AShapeBringsItsOwnButtons) {
  const Vector2 usual = At("RB/RB/Skill1");
  AddShape(kLadysModel);
  Change(kRole, {{"TransfigurationModel", kLadysModel}});
  ASSERT_TRUE(PlayUntil([] { return !Shows("RB/RB/Skill3"); }));
  EXPECT_EQ(Panel().GetSkillIdByIndex(0), kFireFan);
  EXPECT_NE(At("RB/RB/Skill1"), usual);
  for (std::string part : {"Skill4", "Skill6", "Skill7", "Jump", "Trick"})
    EXPECT_FALSE(Shows("RB/RB/" + part)) << part;
  // Knocked down and up again: getting up restores the usual buttons, and this mustn't bring the
  // roll back to a shape without it.
  for (int state : {2, 0}) Change(kRole, {{"BeAttackState", state}});
  Play(2);
  EXPECT_FALSE(Shows("RB/RB/Skill6")) << "after a knock-down";
  // A new level and a new scene both give the panel cause to set up its skills again. The shape's
  // must still win over the role's own.
  Change(kRole, {{"Level", 13}});
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_EQ(Panel().GetSkillIdByIndex(0), kFireFan);

  Change(kRole, {{"TransfigurationModel", kFoxsModel}});  // which has no skills of its own
  ASSERT_TRUE(PlayUntil([&] { return At("RB/RB/Skill1") == usual; }));
  EXPECT_EQ(Panel().GetSkillIdByIndex(0), kWhirlwind);
  for (std::string part : {"Skill3", "Skill4", "Skill6", "Skill7", "Jump", "Trick", "LockChange"})
    EXPECT_TRUE(Shows("RB/RB/" + part)) << part;
}

TEST_F(FightSituationsTest, APanelThatOpensDuringADropShowsTheAttackOfARoleInALentShape) {
  Change(kRole, {{"Resource", "10010002"}, {"TransfigurationModel", kFoxsModel}});
  Subscriptions listening;
  listening.Event("Reconnect", [](const Value&) {  // the server's objects are still to come
    // Rebuilds the panel in the middle of reconnecting, so it opens without the role's data. The
    // right attack picture has to arrive later, hence the wait below.
    GUIManager::Instance->DestroyView("JoyStickPanel");
    GUIManager::Instance->CreateView("JoyStickPanel", true);
  });
  Order({{"do", "drop"}});
  EXPECT_TRUE(PlayUntil([] {
    return Panel().GetChildObject("RB/RB/Attack")->Get<Image>()->OverrideSprite()->Name() == "shot";
  }));
}

TEST_F(FightSituationsTest, ACarrierIsLeftByItsButton) {
  AddShape(kFoxKingsModel).TakeOffSkill = kRisingGust;
  Change(kRole, {{"TransfigurationModel", kFoxsModel}});  // whose attack is the role's
  // The role's own change of shape has to be finished before the carrier comes, or the two changes
  // could mix.
  ASSERT_TRUE(PlayUntil([] { return Role().ModelId == std::to_string(kFoxsModel); }));
  AddNpc(20, kFoxKing, {10, 0, 13}, {{"Script", "Mounts"}, {"Force", 1}});
  Order({{"do", "link"}, {"id", Id(20)}, {"to", Id(kRole)}});
  ASSERT_TRUE(PlayUntil([] { return Shows("RB/RB/TakeOff"); }));
  Frame();
  Tap(At("RB/RB/TakeOff"));
  EXPECT_EQ(Told(483), "[[1,[20,1]]]");
  EXPECT_TRUE(PlayUntil([] { return !Shows("RB/RB/TakeOff") && Shows("RB/RB/Skill3"); }));
  // After the carrier the role must have its own attack again, not the 21000101 that AddShape gave
  // to the carrier's shape.
  EXPECT_EQ(Role().mAttackId, kAttack);
}

TEST_F(FightSituationsTest, ASkillThatABuffLendsIsThereAgainAfterAnotherShapeAndInANewPanel) {
  auto lends = [] { return Shows("RB/RB/Skill14") && !Shows("RB/RB/Attack"); };
  // The buff has to outlast the change of shape, the drop and the new panel, so it is given a full
  // minute.
  AddBuff(kRole, kTailwind, 78, {{"seconds", 60}});
  AddShape(kLadysModel);
  Change(kRole, {{"TransfigurationModel", kLadysModel}});
  ASSERT_TRUE(PlayUntil([] { return Shows("RB/RB/Attack"); }));
  std::vector<std::string>& added = Heard("AddObjRole");
  Order({{"do", "drop"}});  // after which the buff comes again
  ASSERT_TRUE(PlayUntil([&] { return !added.empty(); }));
  Play(1);
  // The buff has come again, but the shape is still on, so its attack keeps the place. The lent
  // skill returns only when the shape ends.
  EXPECT_TRUE(Shows("RB/RB/Attack"));
  Change(kRole, {{"TransfigurationModel", 0}});
  EXPECT_TRUE(PlayUntil(lends));
  GUIManager::Instance->DestroyView("JoyStickPanel");
  GUIManager::Instance->CreateView("JoyStickPanel", true);
  EXPECT_TRUE(PlayUntil(lends));
}

TEST_F(FightSituationsTest, ABuffMarksSlotsAndAnotherLendsASkillForOneUse) {
  AddBuff(kRole, kIronSkin, 77, {{"stacks", 3}});
  AddBuff(kRole, kTailwind, 78);
  Play(1);
  EXPECT_TRUE(Shows("RB/RB/Skill1/buff/3"));
  EXPECT_FALSE(Shows("RB/RB/Skill1/buff/4"));
  // Three slots carry marks, each with the stack's number. Tailwind's lent skill takes the
  // attack's place and isn't among them.
  EXPECT_EQ(Panel().mSkillUIBuffEffectDic.size(), 3u);
  EXPECT_FALSE(Shows("RB/RB/Attack"));
  Drag(At("RB/RB/Skill14"), At("RB/RB/Skill14") + Vector2(-40, 60));
  EXPECT_EQ(Sent(kUseSkill).at(0)[0], 20019018);
  // The buff is still there, but its one use is spent, so the attack is back before the buff is
  // taken away.
  EXPECT_TRUE(Shows("RB/RB/Attack"));
  for (int buff : {77, 78}) Order({{"do", "unbuff"}, {"id", Id(kRole)}, {"uid", buff}});
  EXPECT_FALSE(Shows("RB/RB/Skill1/buff"));
  EXPECT_TRUE(Panel().mSkillUIBuffEffectDic.empty());
}

TEST_F(FightSituationsTest, TheAimOfALentSkillEndsWithItsBuff) {
  AddBuff(kRole, kTailwind, 78);
  Play(1);
  Press(At("RB/RB/Skill14"));
  Slide(At("RB/RB/Skill14") + Vector2(-40, 60));
  ASSERT_TRUE(Shows("RB/StickCancel"));
  // The buff ends while the finger is still down. The aim has to end with it, so that lifting the
  // finger afterwards casts nothing.
  Order({{"do", "unbuff"}, {"id", Id(kRole)}, {"uid", 78}});
  EXPECT_TRUE(Shows("RB/RB/Attack"));
  EXPECT_FALSE(Shows("RB/StickCancel"));
  Release();
  EXPECT_TRUE(Sent(kUseSkill).empty());
}

}  // namespace game
