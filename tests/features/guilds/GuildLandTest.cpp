/*
 * Plays a guild's life on its own land: parties with questions, the chase of a thief, the boss,
 * hostile guilds and things to gather. SetUp brings the role there, and Agree starts what costs or
 * changes something by a button and its confirmation. Results are read from the told messages, the
 * bag and the money, mostly as differences from values taken before. Other members are played by
 * orders in a visitor's name.
 */
#include "engine/render/Camera.h"
#include "features/store/CapitalDataProvider.h"
#include "session/containers/ViewPortManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"

namespace game {
namespace {

using testing::IsEmpty;

class GuildLandTest : public GameTest {
 protected:
  static constexpr int kLand = 101, kFoxTail = 500002;

  // The base has to start the game before the scene can be changed. If the land isn't reached, the
  // fatal failure keeps the test's body from running.
  void SetUp() override {
    GameTest::SetUp();
    ASSERT_TRUE(GoToScene(kLand));
  }
  void Agree(const std::string& to) {
    TapWhenFree("GuildLandPanel/Bar/" + to);
    TapWhenFree("MessageBoxPanel/Window/Ok");
  }
  void Answer(int place) {
    TapWhenFree(fmt::format("GuildFastAnswerPanel/Window/Answer{}", place));
    Play(0.5);
  }
  static int Count(int item) { return ViewPortManager::Instance->GetItemCountByItemId("2", item); }
  // Null until the chase has brought him and again once he is gone, so callers wait for him or
  // test him before use.
  static IUnitObject* Thief() { return UnitObjectManager::Instance->FindUnitObjectByRGuid(7301); }
  static int Potions() { return Count(500001); }
  static int64_t Copper() { return CapitalDataProvider::GetMoneyValueByType(0); }
};

TEST_F(GuildLandTest, APartyRewardsQuickAndRightAnswersAndIsGivenTwice) {
  const int64_t copper = Copper();
  Agree("Party");
  Answer(2);
  EXPECT_TRUE(IsTold("That is right: 30 Copper and 20 experience."));
  Answer(1);
  EXPECT_TRUE(IsTold("That is wrong."));
  ASSERT_TRUE(Await("GuildFastAnswerPanel/Window/Answer3"));
  // The third question is left open until its time is over. It counts as not known, which makes 1
  // of 3.
  Order({{"do", "skip time"}, {"seconds", 30}});
  EXPECT_TRUE(IsTold("That was too late."));
  EXPECT_TRUE(IsTold("Cheers! You knew 1 of 3."));
  // The party costs 50 and the one right answer earns 30, so 20 Copper are gone.
  EXPECT_EQ(Copper(), copper - 50 + 30);

  Agree("Party");
  // Three answers end the second party, whether right or wrong, so the next request meets the
  // limit on parties and not one still running.
  for (int question = 0; question < 3; ++question) Answer(1);
  Agree("Party");
  EXPECT_TRUE(IsTold("You have given enough parties"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildLandTest, AllMembersThereAnswerAtThePartyAndShareInTheChase) {
  constexpr int kAnswer = 216, kChase = 217, kHouses = 2, kSilver = 6;
  auto miraSends = [&](const std::vector<int>& values) {
    Order({{"do", "visitor sends"}, {"name", "Mira"}, {"id", 70}, {"values", values}});
  };
  const int potions = Potions();
  const int64_t copper = Copper();
  Order({{"do", "visit"}, {"name", "Mira"}});
  Order({{"do", "visitor goes"}, {"name", "Mira"}, {"scene", kLand}});
  ASSERT_TRUE(PlayUntil([] { return UnitObjectManager::Instance->FindUnitObjectByName("Mira"); }));
  // Mira starts the chase, so the cost isn't the role's, though the role shares in the reward.
  miraSends({kChase});
  ASSERT_TRUE(PlayUntil([&] { return Thief(); }));
  EXPECT_EQ(TextAt("GuildLandPanel/Bar/Text"), "Catch Kuro!");
  const ObjID id = Thief()->Ident();
  Order({{"do", "hurt"},
         {"id", {id.m_nIdent, id.m_nSerial}},
         {"by", {1, 1}},
         {"skill", 20010121},
         {"damage", 60}});
  EXPECT_TRUE(PlayUntil([&] { return Potions() == potions + 2; }));
  EXPECT_EQ(Copper(), copper) << "Mira has paid";

  Agree("Party");
  Answer(2);
  // A question stays open until everybody present has answered, so the role's own answer closes
  // the panel without bringing the next question.
  EXPECT_FALSE(Widget("GuildFastAnswerPanel")) << "Mira is thinking";
  miraSends({kAnswer, kHouses});
  Answer(1);
  miraSends({kAnswer, kSilver});
  ASSERT_TRUE(Await("GuildFastAnswerPanel/Window/Answer3"));
  // With Mira gone the last question waits for the role alone. Places 2 and 1 were right and
  // wrong, as in the test above, so place 3 being right makes 2 of 3.
  Order({{"do", "visitor leaves"}, {"name", "Mira"}});
  Answer(3);
  EXPECT_TRUE(IsTold("Cheers! You knew 2 of 3."));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildLandTest, ADroppedConnectionEndsNeitherThePartyNorTheChase) {
  const int64_t copper = Copper();
  Agree("Chase");
  Agree("Party");
  ASSERT_TRUE(Await("GuildFastAnswerPanel/Window/Answer2"));
  // Takes up the entry from SetUp before the connection is dropped, or the wait below would be met
  // by it at once.
  EnteredScene();
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  Answer(2);
  EXPECT_TRUE(IsTold("That is right"));
  EXPECT_EQ(TextAt("GuildLandPanel/Bar/Text"), "Catch Kuro!");
  // Both costs are charged once, 100 for the chase and 50 for the party, and the answer given
  // after the reconnect still earns its 30.
  EXPECT_EQ(Copper(), copper - 100 - 50 + 30);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildLandTest, AHuntedGuildsMemberIsMarkedAndAnEnemy) {
  const std::string home = "GuildMainPanel/content/CC/",
                    change = "GuildHostilePanel/Window/List/Viewport/Content/Guild1/Change";
  IUnitObject& ren = *Ref(UnitObjectManager::Instance->FindUnitObjectByRGuid(7102));
  auto isEnemy = [&] { return UnitObjectManager::Instance->CheckCanAttack(UnitObjectManager::Role(), &ren); };
  EXPECT_FALSE(isEnemy());
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(home + "Bg/Layout/MemberBtn");
  TapWhenFree(home + "LeftPanel/Down/OthersBtn");
  TapWhenFree(change);
  ASSERT_TRUE(PlayUntil([&] { return TextAt(change + "/Text") == "Hunt them"; }));
  // The first press has only led to "Hunt them". The pause is needed because the same button takes
  // no second tap at once.
  Play(0.5);
  TapWhenFree(change);
  EXPECT_TRUE(PlayUntil(isEnemy));
  TapWhenFree("GuildHostilePanel/Window/Close");
  TapWhenFree(home + "Bg/ImgBtn_Close");
  UnitObjectManager::Role()->SetPosition({17, 0, 4});
  Play(2);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildLandTest, TheBossComesOnceAndEnrichesTheGuild) {
  Agree("Boss");
  auto boss = [] { return UnitObjectManager::Instance->FindUnitObjectByConfigId(2004); };
  ASSERT_TRUE(PlayUntil([&] { return boss(); }));
  // He is still standing there, so this also shows that a second call is refused before he has
  // been beaten.
  Agree("Boss");
  EXPECT_TRUE(IsTold("He has been here today."));
  const ObjID id = boss()->Ident();
  Order({{"do", "hurt"},
         {"id", {id.m_nIdent, id.m_nSerial}},
         {"by", {1, 1}},
         {"skill", 20010121},
         {"damage", 300}});
  EXPECT_TRUE(PlayUntil([] { return CapitalDataProvider::GetMoneyValueByType(7) == 20; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildLandTest, WhatGrowsThereIsTakenAndGone) {
  const int potions = Potions();
  UnitObjectManager::Role()->SetPosition({13, 0, 15});
  TapWhenFree("ThingPanel/Act");
  EXPECT_TRUE(PlayUntil([&] { return Potions() == potions + 1; }));
  EXPECT_TRUE(PlayUntil([] { return !Widget("ThingPanel"); }));

  // The next one is some way off.
  Tap(Vector2(Camera::Main()->WorldToScreen({24, 0.4f, 24})));
  EXPECT_TRUE(PlayUntil([] { return Count(kFoxTail) == 2; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildLandTest, AThiefIsChallengedAndCaughtForWhatHeHad) {
  // Puts the role 1.5 in front of him along z. It goes through Thief() unchecked, so he has to be
  // there.
  auto comeNear = [&] { UnitObjectManager::Role()->SetPosition(Thief()->Position() - Vector3(0, 0, 1.5f)); };
  const int potions = Potions();
  const int64_t copper = Copper();
  Agree("Chase");
  ASSERT_TRUE(PlayUntil([&] { return Thief(); }));
  EXPECT_EQ(Copper(), copper - 100);
  Play(1);
  comeNear();
  TapWhenFree("MainLeftPanel/content/CB/HiredKiller");
  Play(5);
  // The same place before and after some time of play shows that the challenge has ended his
  // running. Only then does it make sense to come near and strike.
  const Vector3 place = Thief()->Position();
  Play(3);
  EXPECT_EQ(Thief()->Position(), place);  // he stands now
  comeNear();
  // Thief() is asked again for each blow, since he may vanish with the last one. The limit of ten
  // keeps a fight that can't be won from going on forever.
  for (int blow = 0; blow < 10 && Thief() && !Thief()->IsDead(); ++blow) {
    TapWhenFree("JoyStickPanel/RB/RB/Attack");
    Play(1);
  }
  EXPECT_TRUE(IsTold("You have caught Kuro."));
  EXPECT_EQ(Potions(), potions + 2);
  EXPECT_TRUE(Await("GuildLandPanel/Bar/Chase"));
  EXPECT_THAT(Errors(), IsEmpty());
}

}  // namespace
}  // namespace game
