/*
 * Lets a second client, Mira, join through the server and checks how her unit moves and looks in
 * the first. A test first orders the visit and waits for the unit, then has her send walks or raw
 * reports, and reads the animator, position and rotation here. Reports carry the point where she
 * is and the point she makes for, so a test reads her position just before it writes one. Angles
 * are in degrees, with 0 along z and 90 along x.
 */
#include <gmock/gmock.h>

#include "actions/animator/AnimatorComponent.h"
#include "units/UnitTest.h"

namespace game {

namespace {

class SecondClientTest : public UnitTest {};

TEST_F(SecondClientTest, ItsPlayerComesWalksAndGoes) {
  Order({{"do", "visit"}, {"name", "Mira"}});
  Ref<IUnitObject> mira;
  // The unit is looked up afresh on each poll, and the handle is kept for later. Its model loads
  // after it, so both are awaited.
  ASSERT_TRUE(PlayUntil([&] { return (mira = Units().FindUnitObjectByName("Mira")) && mira->ModelObject; }));
  EXPECT_TRUE(mira->AsPlayer() && mira->HudComponent);
  EXPECT_NE(mira->RGuid, Role().RGuid);

  Order({{"do", "visitor walks"}, {"name", "Mira"}, {"start", {10, 0, 10}}, {"goal", {14, 0, 14}}});
  Play(2);
  EXPECT_LT(distance(mira->Position(), Vector3(14, 0, 14)), 0.35f);
  // Her walk must move her unit alone and not the role, which stands where she set out.
  EXPECT_LT(distance(Role().Position(), Vector3(10, 0, 10)), 0.2f);

  Order({{"do", "visitor leaves"}, {"name", "Mira"}});
  // The handle itself has to turn false: the unit is destroyed and not just hidden.
  EXPECT_TRUE(PlayUntil([&] { return !mira; }));
  EXPECT_EQ(mServer.Take("fault"), nullptr);
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(SecondClientTest, ItsArcherIsSeenToAim) {
  constexpr int kAim = 205;
  // Looks her up on each use, as the changes of scene below replace her unit and a kept handle
  // would be empty.
  auto mira = [] { return Units().FindUnitObjectByName("Mira"); };
  Order({{"do", "visit"}, {"name", "Mira"}});
  ASSERT_TRUE(PlayUntil([&] { return mira(); }));
  Change(int(mira()->Ident().m_nIdent), {{"Resource", "10010002"}, {"Job", 4}});
  // Going away and coming back builds her unit anew, now from the changed Resource and Job.
  ASSERT_TRUE(GoToScene(1002) && GoToScene(1001));
  ASSERT_TRUE(PlayUntil([&] { return mira() && mira()->ModelObject; }));
  Order({{"do", "visitor sends"}, {"name", "Mira"}, {"id", kAim}, {"values", {0.5, 1.5}}});
  Play(0.5);
  // The first value goes to the animator as it is, and the second becomes the turn of the body in
  // radians. ToEuler gives degrees, hence the conversion: 1.5 is about 86 degrees.
  EXPECT_NEAR(mira()->AnimatorComponent->mAnimator->GetFloat("ATK_UD"), 0.5f, 0.01f);
  EXPECT_NEAR(glm::radians(ToEuler(mira()->Rotation()).y), 1.5f, 0.01f);
}

TEST_F(SecondClientTest, ItsPlayerIsSeenOnHisHandsAndBackOnHisFeet) {
  Order({{"do", "visit"}, {"name", "Mira"}});
  Ref<IUnitObject> mira;
  ASSERT_TRUE(PlayUntil([&] { return (mira = Units().FindUnitObjectByName("Mira")) && mira->ModelObject; }));
  auto report = [&](const Json& values) {
    Order({{"do", "visitor reports"}, {"name", "Mira"}, {"values", values}});
  };
  // Start and goal are the same point here, so he stands on his hands. The next report has a goal
  // 1 metre on and makes him walk on them.
  report({15104, 10., 0., 10., 10., 0., 10., 1.5});
  EXPECT_TRUE(PlayUntil([&] { return mira->AnimatorComponent->isHandstand(); }));  // without a step
  report({15104, 10., 0., 10., 10., 0., 11., 1.5});
  EXPECT_TRUE(PlayUntil([&] { return mira->AnimatorComponent->isHandstandWalk(); }));
  // The way back to his feet has a state of its own, which must come before the idle one.
  report({0, 10., 0., 11., 0., 1});
  EXPECT_TRUE(PlayUntil([&] { return mira->AnimatorComponent->isHandstandTo(); }));
  EXPECT_TRUE(PlayUntil([&] { return mira->AnimatorComponent->isIdle(); }));

  const Json step = {15104, 10., 0., 11., 10., 0., 12., 1.5};
  report(step);
  EXPECT_TRUE(PlayUntil([&] { return mira->AnimatorComponent->isHandstandWalk(); }));
  Order({{"do", "hurt"},
         {"id", Id(mira->Ident().m_nIdent)},
         {"by", Id(kRole)},
         {"skill", 20010121},
         {"damage", 2000}});
  // Sent after the deadly blow. It must neither bring him to his feet nor set him walking on his
  // hands again, even 3 seconds later.
  report(step);  // on its way when he fell
  EXPECT_TRUE(PlayUntil([&] { return mira->IsDead(); }));
  Play(3);
  EXPECT_FALSE(mira->AnimatorComponent->isIdle() || mira->AnimatorComponent->isHandstandWalk());
  EXPECT_EQ(mServer.Take("fault"), nullptr);
}

TEST_F(SecondClientTest, ItsCartIsSeenToTurnWithTheBend) {
  constexpr int kCart = 20, kRight = 90;
  Order({{"do", "visit"}, {"name", "Mira"}});
  Ref<IUnitObject> mira;
  ASSERT_TRUE(PlayUntil([&] { return (mira = Units().FindUnitObjectByName("Mira")) && mira->ModelObject; }));
  AddNpc(kCart, kFox, {10, 0, 12}, {{"Script", "Mounts"}, {"Force", 1}});
  // The link makes her a carrier. The reports wait for that, since a carrier turns and backs up in
  // its own way.
  Order({{"do", "link"}, {"id", Id(kCart)}, {"to", Id(mira->Ident().m_nIdent)}});
  ASSERT_TRUE(PlayUntil([&] { return mira->mIsCarrier; }));

  const Vector3 start = mira->Position();
  // Five metres along x, so both she and the cart have to turn from their old heading to 90
  // degrees.
  Order({{"do", "visitor reports"},
         {"name", "Mira"},
         {"values", {1, start.x, 0., start.z, start.x + 5., 0., start.z, 5., 0.3}}});
  Play(0.8);
  EXPECT_TRUE(mira->IsMoving());
  EXPECT_NEAR(ToEuler(mira->Rotation()).y, kRight, 5);
  EXPECT_NEAR(ToEuler(Find(kCart)->Rotation()).y, kRight, 5);

  Play(1);  // it comes to rest, as it does for a moment before it backs up
  ASSERT_FALSE(mira->IsMoving());
  const Vector3 turn = mira->Position();
  // The goal lies 3 metres behind. On foot she would turn round to 270 degrees, but with a cart
  // the heading must stay at 90 while x falls.
  Order({{"do", "visitor reports"},
         {"name", "Mira"},
         {"values", {1, turn.x, 0., turn.z, turn.x - 3., 0., turn.z, 5., 0.}}});
  Play(0.4);
  EXPECT_LT(mira->Position().x, turn.x - 1);
  EXPECT_NEAR(ToEuler(mira->Rotation()).y, kRight, 5) << "it backs up";

  Play(1);
  const Vector3 jump = mira->Position();
  // The same backwards, but with the goal 2.1 metres up. The heading must hold here too.
  Order({{"do", "visitor reports"},
         {"name", "Mira"},
         {"values", {2, jump.x, 0., jump.z, jump.x - 3.5, 2.1, jump.z, 5.5, 10., 20., 1}}});
  Play(0.4);
  EXPECT_LT(mira->Position().x, jump.x - 1);
  EXPECT_NEAR(ToEuler(mira->Rotation()).y, kRight, 5) << "also in a jump";
}

TEST_F(SecondClientTest, ItsArcherIsSeenToLookAtHisFoeOnTheRun) {
  Order({{"do", "visit"}, {"name", "Mira"}});
  Ref<IUnitObject> mira;
  ASSERT_TRUE(PlayUntil([&] { return (mira = Units().FindUnitObjectByName("Mira")) && mira->ModelObject; }));
  Play(1);
  // Northwards, and to the right of where he looks.
  Order({{"do", "visitor reports"},
         {"name", "Mira"},
         {"values", {9472, 10., 0., 10., 10., 0., 11., 5.5, 3.14}}});
  EXPECT_TRUE(PlayUntil([&] { return mira->AnimatorComponent->isRunAttackRight(); }));
  // He faces along negative x while he runs along z, so his way lies to the right of his body,
  // which the animation above also shows.
  EXPECT_NEAR(ToEuler(mira->Rotation()).y, 270, 23);
}

TEST_F(SecondClientTest, ItsPlayerIsSeenToRunFromWhatFrightensHim) {
  constexpr int kFear = 30000010;
  Order({{"do", "visit"}, {"name", "Mira"}});
  Ref<IUnitObject> mira;
  ASSERT_TRUE(PlayUntil([&] { return (mira = Units().FindUnitObjectByName("Mira")) && mira->ModelObject; }));
  Play(1);
  const Vector3 start = mira->Position();
  Order({{"do", "buff"}, {"id", Id(mira->Ident().m_nIdent)}, {"buff", kFear}, {"seconds", 4}});
  // The goal is only 0.3 metres off. If this late walk replaced the flight, he would never get the
  // 3 metres away that are asked for below.
  Order({{"do", "visitor walks"},  // on its way when he took fright
         {"name", "Mira"},
         {"start", {start.x, 0, start.z}},
         {"goal", {start.x, 0, start.z + 0.3}}});
  Play(1.5);
  EXPECT_GT(distance(mira->Position(), start), 3);
}

TEST_F(SecondClientTest, ItsPlayerIsSeenToRollAndThenToRun) {
  constexpr int kRoll = 20010111;
  Order({{"do", "visit"}, {"name", "Mira"}});
  Ref<IUnitObject> mira;
  ASSERT_TRUE(PlayUntil([&] { return (mira = Units().FindUnitObjectByName("Mira")) && mira->ModelObject; }));
  auto report = [&](const Json& values) {
    Order({{"do", "visitor reports"}, {"name", "Mira"}, {"values", values}});
  };
  const Vector3 start = mira->Position();
  auto ahead = [&](double metres) { return start.z + metres; };
  Play(1);
  Order({{"do", "cast"},
         {"id", Id(mira->Ident().m_nIdent)},
         {"skill", kRoll},
         {"point", {start.x, 0, ahead(3)}}});
  // The roll has to show from the cast alone, before any report of his movement has come.
  EXPECT_TRUE(PlayUntil([&] { return mira->AnimatorComponent->isRoll(); }));
  report({15616, start.x, 0., ahead(0), start.x, 0., ahead(3), 6.});
  // Waits until he has covered 2.7 of the 3 metres, so the run is reported close to the end of the
  // roll.
  EXPECT_TRUE(PlayUntil([&] { return mira->Position().z > ahead(2.7); }));

  // Nine metres more, so that he is still on his way after a second. The animation must have gone
  // over from rolling to running by then.
  report({1, start.x, 0., ahead(3), start.x, 0., ahead(12), 4.});
  Play(1);
  EXPECT_TRUE(mira->AnimatorComponent->isRun());
}

}  // namespace

}  // namespace game
