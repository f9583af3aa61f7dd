/*
 * Checks whom the role locks on to and what the frames of the main screen show of him. Locks come
 * about in three ways: by the lock button, by a ray cast event that stands for a choice by hand,
 * and by an event for an enemy in a fight; steering with a key can shift the target for a while.
 * The tests mix these and watch which one prevails. Most expectations look at the lock and the
 * frame together, since the two can differ.
 */
#include "app/events/RaiseEvent.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "input/role_control/RoleControlManager.h"
#include "session/commands/GameCommand.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/numbers/HUDImageNumber.h"
#include "ui/main/MainScreenTest.h"

namespace game {

namespace {

const std::string kFrames = "MainFightPanel/content/LT/";

// Adds two helpers to MainScreenTest that express the lock as the number of the enemy, with 0 for
// none.
class TargetFramesTest : public MainScreenTest {
 protected:
  // The target alone is not enough: while or after steering, mLockTarget can be set although
  // isEnemyLock is false, and that counts as 0 here.
  static int Locked() {
    return Role().isEnemyLock() && Role().mLockTarget() ? Role().mLockTarget()->Ident().m_nIdent : 0;
  }
  // The short play lets the tap take effect before the lock is read.
  int PressLock() {
    TapWhenFree("JoyStickPanel/RB/RB/LockChange");
    Play(0.2);
    return Locked();
  }
};

}  // namespace

TEST_F(TargetFramesTest, TheLockButtonCyclesThroughTheEnemiesAndTheServerHearsOfEach) {
  // The foxes stand in a row, each one step further: 11 at z 12, 12 at 13 and 13 at 14.
  for (int number : {11, 12, 13}) AddNpc(number, kFox, {10, 0, 11 + number - 10});
  Play(1);
  // A set, because the order in which they are locked is left open.
  std::set<int> locked;
  int selected = 0;
  for (int press = 0; press < 3; ++press) {
    locked.insert(PressLock());
    // Empties the server's queue and keeps the last number, so a press that sends several
    // selections is judged by the final one.
    for (Json seen; !(seen = mServer.Take("select")).is_null();) selected = seen["number"];
    EXPECT_EQ(selected, Locked());
    EXPECT_EQ(TextAt(kFrames + "Enemy/EnemyName"), "Wandering Fox");
  }
  EXPECT_EQ(locked, (std::set{11, 12, 13}));
  // After the last enemy, one more press releases the lock before the circle starts again.
  EXPECT_EQ(PressLock(), 0);
  EXPECT_FALSE(Widget(kFrames + "Enemy"));
}

TEST_F(TargetFramesTest, AfterOneHasLeftTheLockButtonLocksEachOfTheOthers) {
  for (int number : {11, 12, 13}) AddNpc(number, kFox, {10, 0, 11 + number - 10});
  Play(1);
  for (int last : {12, 11}) {
    // The first round removes 13 and leaves 11 and 12; the second removes 12 and leaves only 11.
    // Each round ends unlocked, so the next begins at the start of the circle.
    Remove(last + 1);
    Play(0.3);
    std::set<int> locked, others;
    for (int number = 11; number <= last; ++number) {
      others.insert(number);
      locked.insert(PressLock());
    }
    EXPECT_EQ(locked, others);
    EXPECT_EQ(PressLock(), 0);
  }
}

TEST_F(TargetFramesTest, TheLockButtonGoesOnFromAnEnemyThatWasHit) {
  for (int number : {11, 12}) AddNpc(number, kFox, {10, 0, 11 + number - 10});
  Play(1);
  for (int hit : {11, 12}) {
    RaiseEvent("BeLockTargetEnemy", Value(Find(hit)));
    EXPECT_EQ(Locked(), hit);
    // 23 minus the one that was hit is the other: 12 after 11, and 11 after 12. The one already
    // locked by the hit counts as visited, so the next press releases.
    EXPECT_EQ(PressLock(), 11 + 12 - hit);
    EXPECT_EQ(PressLock(), 0);
  }
}

TEST_F(TargetFramesTest, WhoIsLockedByHandKeepsHisFrameWhileThePlayerSteers) {
  RaiseEvent("SendRayCastEnemy", Value(&AddNpc(11, kFox, {10, 0, 1})));
  AddNpc(12, kFox, {10, 0, 14});
  Keyboard::SetDown(KeyCode::D, true);
  // Compares the target itself, because Locked() would also ask for isEnemyLock.
  ASSERT_TRUE(PlayUntil([] { return Role().mLockTarget().Get() == Find(12); }));
  Remove(12);
  Play(0.1);
  EXPECT_TRUE(Widget(kFrames + "Enemy"));
  Keyboard::SetDown(KeyCode::D, false);
  Play(0.1);
  // Letting go of the key brings back the enemy chosen by hand, and the last command names him
  // again.
  EXPECT_EQ(Locked(), 11);
  EXPECT_EQ(GameCommand::mLastIdent, ObjID(11, 1));

  Keyboard::SetDown(KeyCode::D, true);
  Play(0.1);
  // A change of PK mode during steering cancels the choice by hand, so this time there is nothing
  // to come back to.
  Change(kRole, {{"PKModel", 1}});
  Keyboard::SetDown(KeyCode::D, false);
  Play(0.1);
  EXPECT_EQ(Locked(), 0);
  EXPECT_FALSE(Widget(kFrames + "Enemy"));
}

TEST_F(TargetFramesTest, AnEnemyThatLeavesIsDroppedWithoutSkippingTheNext) {
  for (int number : {11, 12, 13, 14}) AddNpc(number, kFox, {10, 0, 11 + number - 10});
  Play(1);
  int first = PressLock(), second = PressLock();
  // Read from the queue before anyone leaves, to know who is due next.
  int third = Role().lockEnemyQueue.at(2)->Ident().m_nIdent;
  RaiseEvent("BeLockTargetEnemy", Value(Find(first)));
  EXPECT_EQ(Locked(), second) << "an attacker doesn't take the lock";
  // The first one is behind the current place in the queue. If its removal shifted the others
  // without the place moving too, the next press would skip the third.
  Locate(first, {40, 0, 40});
  EXPECT_EQ(PressLock(), third);
  // The four numbers add up to 50, so subtracting the three known ones gives the fourth.
  Change(11 + 12 + 13 + 14 - first - second - third, {{"RoleHide", 1}});
  EXPECT_EQ(PressLock(), 0) << "nobody else can be locked";
}

TEST_F(TargetFramesTest, AFrameFollowsHealthAndShieldUntilItIsReleased) {
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 14}, {{"Hp", 900}, {"MaxHp", 1000}});
  RaiseEvent("SendRayCastEnemy", Value(&fox));
  const std::string bar = kFrames + "Enemy/EnemyHp/";
  EXPECT_EQ(TextAt(bar + "EnemyHpText"), "900/1000");
  // Gives the target a shield of 200 and has the panel draw it; it is run again after the health
  // has changed.
  auto shield =
      "UnitObjectManager.Instance.mRoleObject.mLockTarget.BuffComponent.mDamageAbsorb = 200 "
      "fight:SetShield(fight.mLockIdent)";
  Lua(shield);
  // 900 + 200 exceeds the maximum of 1000, so the second bar shows the shield alone, 200 / 1000.
  EXPECT_FLOAT_EQ(FillAt(bar + "Shield2"), 0.2f);
  EXPECT_FALSE(Widget(bar + "Shield1"));

  Change(11, {{"Hp", 700}, {"HpRatio", 70}});
  Lua(shield);
  EXPECT_EQ(TextAt(bar + "EnemyHpText"), "700/1000");
  // 700 + 200 fits into 1000, so the first bar reaches to the sum, 0.9, and sticks out behind the
  // health.
  EXPECT_FLOAT_EQ(FillAt(bar + "Shield1"), 0.9f);
  EXPECT_FALSE(Widget(bar + "Shield2"));

  TapWhenFree(kFrames + "Enemy/CancelImage");
  EXPECT_FALSE(Widget(kFrames + "Enemy"));
  EXPECT_EQ(Locked(), 0);

  // A release during steering, by either way, must also drop the remembered choice, or letting go
  // of the key would lock the fox again.
  for (bool byButton : {false, true}) {
    RaiseEvent("SendRayCastEnemy", Value(&fox));
    EXPECT_EQ(Locked(), 11);
    Keyboard::SetDown(KeyCode::D, true);
    Play(0.1);
    byButton ? RaiseEvent("OpenEnemyTargetLock") : TapWhenFree(kFrames + "Enemy/CancelImage");
    Keyboard::SetDown(KeyCode::D, false);
    Play(0.2);
    EXPECT_EQ(Locked(), 0) << "released while steering";
  }
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(TargetFramesTest, WhoWasOnlyStruckGivesWayToWhomThePlayerSteersTo) {
  AddNpc(11, kFox, {10, 0, 7});
  AddNpc(12, kFox, {15, 0, 10});
  auto steer = [&](double seconds) {
    Keyboard::SetDown(KeyCode::D, true);
    Play(seconds);
    Keyboard::SetDown(KeyCode::D, false);
    Play(0.2);
  };
  for (bool byHand : {false, true}) {
    RaiseEvent("SendRayCastEnemy", Value(Find(11)));
    // Takes back the choice by hand, so that in this round only the blow that follows holds fox
    // 11.
    if (!byHand) Role().ReleaseByHand();
    RaiseEvent("BeLockTargetEnemy", Value(Find(11)));
    EXPECT_EQ(Locked(), 11);
    EXPECT_TRUE(Widget(kFrames + "Enemy"));
    steer(0.3);
    // Steering moves the target to 12 unless 11 was chosen by hand. The new target is only aimed
    // at and not locked, hence the 0.
    EXPECT_EQ(Role().mLockTarget().Get(), Find(byHand ? 11 : 12));
    EXPECT_EQ(Locked(), byHand ? 11 : 0);
  }
}

TEST_F(TargetFramesTest, OneHitChangesLabelFrameAndNumberAlike) {
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 14}, {{"Hp", 1000}, {"MaxHp", 1000}});
  RaiseEvent("SendRayCastEnemy", Value(&fox));
  Order({{"do", "hurt"}, {"id", Id(11)}, {"by", Id(kRole)}, {"skill", 20010101}, {"damage", 250}});

  std::string digits;
  // Each digit is an image whose sprite name ends in that digit. Numbers that aren't running and
  // images scaled to 0 are passed over, as they aren't on show.
  for (HUDImageNumber* number : HUDManager::Instance->mHUDNumRoot->GetSceneObject().GetAll<HUDImageNumber>())
    for (Image* image : number->GetSceneObject().GetAll<Image>())
      if (number->Running() && image->GetTransform().LocalScale().x > 0)
        digits += image->GetSprite()->Name().back();
  EXPECT_EQ(digits, "250");
  // 1000 - 250 leaves 750, so the bar over the fox and the one in the frame both stand at 0.75.
  EXPECT_FLOAT_EQ(Widgets::At<Image>(&fox.HudComponent->GetTransform(), "HpBg/Hp")->FillAmount(), 0.75f);
  EXPECT_FLOAT_EQ(FillAt(kFrames + "Enemy/EnemyHp/EnemyHpFill"), 0.75f);
  EXPECT_EQ(TextAt(kFrames + "Enemy/EnemyHp/EnemyHpText"), "750/1000");
}

TEST_F(TargetFramesTest, ASmallBossShowsThreatAndAsksOnceWhoseItIs) {
  NpcObject& boss = AddNpc(11, kFoxKing, {10, 0, 14}, {{"NpcType", 22}, {"RC_FirstDamagePlayer", 77}});
  boss.NpcType = 22;
  RaiseEvent("SendRayCastEnemy", Value(&boss));
  RaiseEvent("UpdateSmallBossBelong", ToValue(boss.Ident()));
  RaiseEvent("ShowHatePercent", 0.4f);
  RaiseEvent("BeLockTargetEnemy", Value(&boss));
  EXPECT_TRUE(Widget(kFrames + "HudBoss/Image")) << "it stays when the boss strikes";
  EXPECT_EQ(TextAt(kFrames + "HudBoss/Image/Text"), "40%");
  // Builds a reply of 21 values: a name at place 4, three numbers at 2, 7 and 9, and 0 everywhere
  // else.
  Lua(R"(local reply = VarList()
         for place = 0, 20 do
           if place == 4 then reply:AddString('<b>Kai') else reply:AddInt(({ [2] = 2, [7] = 1, [9] = 1 })[place] or 0) end
         end
         fight:OnCustomChatMyMsg(reply))");
  // The angle brackets of a name are replaced, so that it can't act as markup in the label.
  EXPECT_EQ(TextAt(kFrames + "HudBoss/PlayerInfo/pName"), "The loot goes to ‹b›Kai");
  Play(0.3);
  // The boss was locked, updated and struck, yet a single question about player 77 went out.
  EXPECT_EQ(Sent(885), (std::vector<Json>{{5, 77}}));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(TargetFramesTest, ABossFrameShowsTheShieldAndTheWillOfWhoeverIsLocked) {
  for (int number : {11, 12}) AddNpc(number, kFoxKing, {10, 0, 3 + number}, {{"WillRecoverTime", 3000}});
  // The effect may not exist yet; the script then yields nil, which arrives as '' and counts as
  // not locked.
  auto isWillLocked = [] {
    return Lua("return fight.mBossWillLockEffect and fight.mBossWillLockEffect.IsActive") == "true";
  };
  auto lock = [](int number) { RaiseEvent("SendRayCastEnemy", Value(Find(number))); };
  lock(11);
  Change(11, {{"Will", 0}});
  EXPECT_TRUE(isWillLocked());
  lock(12);
  EXPECT_FALSE(isWillLocked());
  // Half a second is less than the recovery time of 3000 milliseconds, so 11 is still locked when
  // it is shown again.
  Play(0.5);
  lock(11);
  EXPECT_TRUE(isWillLocked());
  lock(12);
  // With the half second before, 3.5 seconds have passed. The recovery has to run on while the
  // frame shows the other boss.
  Play(3);
  lock(11);
  EXPECT_FALSE(isWillLocked()) << "it has recovered meanwhile";

  NpcObject& small = AddNpc(13, kFox, {10, 0, 14}, {{"NpcType", 22}});
  lock(13);
  small.BuffComponent->mDamageAbsorb = 20;
  RaiseEvent("Shield_Change", ToValue(small.Ident()));
  // Which of the two bars is used depends on the health, so either will do.
  EXPECT_TRUE(Widget(kFrames + "HudBoss/EnemyHp/Shield2") || Widget(kFrames + "HudBoss/EnemyHp/Shield1"));
}

TEST_F(TargetFramesTest, AFriendlyPlayerIsShownButNotLocked) {
  AddPlayer(20, {12, 0, 12});
  RaiseEvent("ShowOtherPlayerInfo", ToValue(ObjID(20, 1)));
  EXPECT_EQ(TextAt(kFrames + "OtherPlayerInfo/Name"), "Player20");
  EXPECT_EQ(Locked(), 0);
  TapWhenFree(kFrames + "OtherPlayerInfo/BgIma");
  Remove(20);
  // The tap on the frame asks for the player by name, and nothing else is sent under this number.
  EXPECT_EQ(Sent(885), (std::vector<Json>{{2, "Player20"}}));
  EXPECT_FALSE(Widget(kFrames + "OtherPlayerInfo"));
}

TEST_F(TargetFramesTest, WhoIsNoFoeAnyMoreIsReleased) {
  AddPlayer(20, {12, 0, 12});
  // Another force makes the player a foe who can be locked; the same force again ends that, and
  // his frame turns into that of a friendly player.
  Change(20, {{"Force", 2}});
  RaiseEvent("SendRayCastEnemy", Value(Find(20)));
  Play(0.5);
  EXPECT_EQ(Locked(), 20);
  Change(20, {{"Force", 1}});
  Play(0.5);
  EXPECT_EQ(Locked(), 0);
  EXPECT_EQ(TextAt(kFrames + "OtherPlayerInfo/Name"), "Player20");
}

TEST_F(TargetFramesTest, AfterALookAtAnotherPlayerTheLockedEnemyHasItsFrameAgain) {
  RaiseEvent("SendRayCastEnemy", Value(&AddNpc(11, kFox, {10, 0, 14})));
  AddPlayer(20, {12, 0, 12});
  RaiseEvent("ShowOtherPlayerInfo", ToValue(ObjID(20, 1)));
  EXPECT_FALSE(Widget(kFrames + "Enemy"));
  // The attack button goes by this field, so it is set along with the event that opens the frame.
  RoleControlManager::Instance->mShowOtherPlayerID = ObjID(20, 1);
  TapWhenFree("JoyStickPanel/RB/RB/Attack");
  EXPECT_TRUE(Widget(kFrames + "Enemy")) << "a blow is meant for it";
  RaiseEvent("ShowOtherPlayerInfo", ToValue(ObjID(20, 1)));
  // The other way back: the player on show leaves, and the enemy, locked all the while, takes the
  // frame again.
  Remove(20);
  EXPECT_TRUE(Widget(kFrames + "Enemy"));

  // With a dead player on show, the enemy's health text still follows its changes.
  AddPlayer(21, {12, 0, 12}).mIsDead = true;
  RaiseEvent("ShowOtherPlayerInfo", ToValue(ObjID(21, 1)));
  Change(11, {{"Hp", 70}});
  EXPECT_EQ(TextAt(kFrames + "Enemy/EnemyHp/EnemyHpText"), "70/100");
}

}  // namespace game
