/*
 * Checks whom the role locks as its target, by itself or by hand, and whether the marker on the
 * target follows. Tests place units around the role and call Locked, which lets time pass before
 * it reads the target, so the choice has been made anew. A lock by hand is set aside while a
 * steering key is held and returns when the key is released, unless the one locked has died or
 * left. Several tests share this start through SteerAwayFromLocked.
 */
#include <gmock/gmock.h>
#include "camera/CameraManager.h"
#include "engine/input/Keyboard.h"
#include "engine/scene/SceneObject.h"
#include "session/commands/GameCommand.h"
#include "units/UnitTest.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

using testing::ElementsAre;

class RoleLockTest : public UnitTest {
 protected:
  // The keyboard is static and outlives the test, so a key left down would make the next test
  // begin with a steering player.
  void TearDown() override { Keyboard::SetDown(KeyCode::D, false); }

  // Gives the number of the target, or 0 for none. Each call also plays a quarter of a second,
  // which is why some tests call it and ignore the result.
  int Locked() {
    Play(0.25);
    return Role().mLockTarget() ? int(Role().mLockTarget()->Ident().m_nIdent) : 0;
  }

  // The one locked by hand, number 11; the target is 12 until the player stops.
  NpcObject& SteerAwayFromLocked() {
    NpcObject& chosen = AddNpc(11, kFox, {10, 0, 1});
    AddNpc(12, kFox, {10, 0, 14});
    // The target is set before the lock is declared to be by hand, so the lock has someone to
    // hold. The fox at z 14 would be the role's own choice.
    Role().SetmLockTarget(&chosen);
    Role().SetisEnemyLock(true);
    EXPECT_EQ(Locked(), 11);
    Keyboard::SetDown(KeyCode::D, true);
    EXPECT_EQ(Locked(), 12);
    return chosen;
  }

  // The marker may not have loaded yet, which counts as not marked.
  static bool IsMarked(NpcObject& npc) { return npc.TargetEffect() && npc.TargetEffect()->IsActive(); }
};

TEST_F(RoleLockTest, LocksWhatIsAheadUntilItLeaves) {
  std::vector<std::string>& shown = Heard("MainPanel_LockTargetUI");
  AddNpc(11, kFox, {10, 0, 6});
  EXPECT_EQ(Locked(), 0) << "behind it";
  NpcObject& aside = AddNpc(12, kFox, {13, 0, 14});
  EXPECT_EQ(Locked(), 12);
  EXPECT_EQ(GameCommand::mLastIdent, ObjID(12, 1));

  NpcObject& ahead = AddNpc(13, kFox, {10, 0, 17});
  EXPECT_EQ(Locked(), 13) << "farther, but straight ahead";
  EXPECT_TRUE(IsMarked(ahead));
  EXPECT_FALSE(IsMarked(aside));

  // Leaves a single candidate, so that a result of 0 can only mean that the raised one is refused.
  Remove(12);
  ahead.SetPosition({10, 4, 14});
  EXPECT_EQ(Locked(), 0) << "too steep";
  EXPECT_FALSE(IsMarked(ahead));
  // One entry for each change of target and none for looks that changed nothing. "0-0" says that
  // nobody is locked.
  EXPECT_THAT(shown, ElementsAre("12-1", "13-1", "0-0"));
}

TEST_F(RoleLockTest, AFoeThatIsLockedBeforeItsModelHasLoadedIsMarked) {
  SendNpc(14, kFox, {10, 0, 14}, {{"Resource", "20010004"}});
  // The fox was sent without waiting for its model, so the lock can come first and the marker has
  // to follow later.
  ASSERT_TRUE(PlayUntil([&] { return bool(Role().mLockTarget()); }));
  EXPECT_TRUE(PlayUntil([&] { return IsMarked(dynamic_cast<NpcObject&>(*Find(14))); }));
}

TEST_F(RoleLockTest, WhoBecomesTheTargetDuringAShotOfTheCameraIsMarkedAfterIt) {
  CameraManager::Instance->SetIsCameraAnimation(true);
  NpcObject& fox = AddNpc(15, kFox, {10, 0, 14});
  EXPECT_EQ(Locked(), 15);
  EXPECT_FALSE(IsMarked(fox));
  CameraManager::Instance->SetIsCameraAnimation(false);
  Play(0.1);
  EXPECT_TRUE(IsMarked(fox));
}

TEST_F(RoleLockTest, ALockByHandGivesWayWhileThePlayerSteers) {
  NpcObject& chosen = SteerAwayFromLocked();
  Keyboard::SetDown(KeyCode::D, false);
  EXPECT_EQ(Locked(), 11);
  EXPECT_TRUE(Role().isEnemyLock() && IsMarked(chosen));
}

TEST_F(RoleLockTest, WhoIsPickedWhileThePlayerSteersIsLeftBehind) {
  SteerAwayFromLocked();
  // Takes the substitute out of reach. The one locked by hand may not step in while the key is
  // down, so nobody is left.
  Locate(12, {10, 0, 49});
  EXPECT_EQ(Locked(), 0);
  Keyboard::SetDown(KeyCode::D, false);
  EXPECT_EQ(Locked(), 11);
}

TEST_F(RoleLockTest, ATeammateIsATargetOnlyInADuel) {
  AddPlayer(12, {10, 0, 14}, {{"Name", "Rin"}, {"RGuid", 7300}, {"ForceState", 1}});
  Order({{"do", "join team"}, {"target", 1}});
  Order({{"do", "teammate"}, {"rguid", 7300}, {"name", "Rin"}, {"job", 1}});
  ASSERT_TRUE(Find(12)->IsMyTeam());
  // Both must be in the duel state, yet that alone isn't enough: PKOpponent must also name this
  // very player by his RGuid.
  for (int number : {kRole, 12}) Change(number, {{"ForceState", int(GameDefine::FORCE_STATE_CHALLENGE)}});
  Role().PKOpponent = 1;
  EXPECT_EQ(Locked(), 0) << "he duels with somebody else";
  Role().PKOpponent = 7300;
  EXPECT_EQ(Locked(), 12);
}

TEST_F(RoleLockTest, WhoFallsWhileThePlayerSteersIsNoLongerLockedByHand) {
  std::vector<std::string>& shown = Heard("MainPanel_LockTargetUI");
  NpcObject& chosen = SteerAwayFromLocked();
  chosen.mIsDead = true;
  // Drops what was heard while steering began, so that anything found later was caused by the
  // death.
  shown.clear();
  Locked();
  EXPECT_FALSE(IsMarked(chosen));
  EXPECT_FALSE(shown.empty()) << "his frame goes";
  Keyboard::SetDown(KeyCode::D, false);
  EXPECT_NE(Locked(), 11);
  EXPECT_FALSE(Role().isEnemyLock());
}

TEST_F(RoleLockTest, WhoLeavesWhileThePlayerSteersHandsHisLockToNobody) {
  SteerAwayFromLocked();
  Remove(11);
  // Lets the departure be noticed while the key is still down, before its release could bring the
  // old lock back.
  Locked();
  Keyboard::SetDown(KeyCode::D, false);
  Locked();
  EXPECT_FALSE(Role().isEnemyLock());
}

TEST_F(RoleLockTest, ALockByHandIsRedAfterSteeringThoughItsMarkerLoadedMeanwhile) {
  NpcObject& chosen = SteerAwayFromLocked();
  ASSERT_TRUE(chosen.TargetEffect());
  // Hands over a copy as a marker that has just loaded. It arrives while the lock is set aside, so
  // its look must be corrected on return.
  chosen.InitTargetEffect(&SceneObject::Copy(*chosen.TargetEffect()), NpcData::GetNpcItem(chosen.ConfigId()));
  Keyboard::SetDown(KeyCode::D, false);
  EXPECT_EQ(Locked(), 11);
  EXPECT_TRUE(chosen.TargetEffect()->GetTransform().FindChild("1")->GetSceneObject().IsActive());
}

TEST_F(RoleLockTest, AnAttackHoldsTheTargetForSomeFrames) {
  AddNpc(11, kFox, {10, 0, 16});
  NpcObject& other = AddNpc(12, kFox, {10, 0, 2});
  ASSERT_EQ(Locked(), 11);
  // Starts the count as an attack does. The nearer fox must wait for 10 frames and is taken in the
  // 11th.
  Role().mDisableLockIndex = 0;
  other.SetPosition({10, 0, 13});
  Frames(10);
  EXPECT_EQ(Role().mLockTarget().Get(), Find(11));
  Frame();
  EXPECT_EQ(Role().mLockTarget().Get(), Find(12));
}

TEST_F(RoleLockTest, AnArcherAimsAtWhomHeFacesThoughAnotherIsNearer) {
  Role().mRangeType = true;
  // With an empty rectangle only the sector can find a target.
  Role().mRectWidth = Role().mRectHeight = 0;  // his data have a sector alone
  AddNpc(11, kFox, {10, 0, 16});
  AddNpc(12, kFox, {9, 0, 8});
  EXPECT_EQ(Locked(), 11);
}

TEST_F(RoleLockTest, TheAimingCircleKeepsBetweenTheSkillsRanges) {
  ASSERT_TRUE(PlayUntil([] { return bool(Role().mSkillRange); }));
  Role().mSkillRangeType = 1;
  Role().mSkillRangeValue = 10;
  Role().mSmallRangeValue = 2;
  // The circle goes out to half the range at most, so a full drag gives 10 / 2 = 5 and half a drag
  // 2.5. A drag of 0.1 would give 0.5, but half the small range, 2 / 2 = 1, is the least.
  const std::pair<float, float> drags[] = {{1, 5}, {0.5f, 2.5f}, {0.1f, 1}};
  for (auto [drag, out] : drags) {
    Role().UpdateSkillRangeState({0, drag, 0});
    EXPECT_NEAR(Role().SetSkillRangeStickOver().z - Role().Position().z, out, 0.01f);
  }
}

}  // namespace

}  // namespace game
