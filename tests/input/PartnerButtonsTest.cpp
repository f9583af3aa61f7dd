/*
 * Plays the partner buttons of the fight panel against a test world: Order() and Change() set up
 * the state, taps and drags act on it, and the checks read requests, widgets and mirrored unit
 * data. Much of this takes effect only after some frames, hence the many PlayUntil() calls before
 * a value is read. Partner strikes are read from request 207, while formation changes and feeding
 * go through 510, whose first argument tells them apart.
 */
#include "Lua.h"
#include "app/defines/GameDefine.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/CopyItem.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "input/FightPanelTest.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

class PartnerButtonsTest : public FightPanelTest {
 protected:
  static constexpr int64_t kFirst = 20010002, kSecond = 20010003;

  void SetAnger(int64_t partner, int anger) {
    Order({{"do", "partner anger"}, {"partner", partner}, {"anger", anger}});
  }
};

TEST_F(PartnerButtonsTest, APartnerStrikesAFoeAndOnlyWithFullAnger) {
  SetAnger(kFirst, 99);
  EXPECT_EQ(Says("RB/RB/Skill7/Mask/RateText"), "99%");
  Tap(At("RB/RB/Skill7"));
  EXPECT_EQ(Told(207), "[]");
  SetAnger(kFirst, 100);
  EXPECT_FALSE(Shows("RB/RB/Skill7/Mask"));
  Tap(At("RB/RB/Skill7"));
  // The partner's id is followed by a point, which stays zero for a plain tap. When the player
  // aims, it is filled in, as ThePlayerAimsForAPartner shows.
  EXPECT_EQ(Told(207), "[[20010002,0.0,0.0,0.0]]");
  Play(1);
  EXPECT_FALSE(Shows("RB/RB/Skill7/Lock")) << "there was no foe, and the anger is lost";
  AddNpc(10, kFox, {10, 0, 11.5});
  Tap(At("RB/RB/Skill7"));
  EXPECT_TRUE(PlayUntil([] { return Shows("RB/RB/Skill7/Lock"); }));
}

TEST_F(PartnerButtonsTest, AReadyPartnerGlowsAlsoAfterTheButtonsWereFadedOut) {
  // Reads the array afresh at each call, since the entry may still be empty until the wait below
  // has ended.
  auto glow = [] { return Panel().mParEffArray1.at(0); };
  CanvasGroup& buttons = *Panel().GetChildObject("RB/RB")->Get<CanvasGroup>();
  SetAnger(kFirst, 100);
  ASSERT_TRUE(PlayUntil([&] { return bool(glow()); }));
  buttons.SetAlpha(0);
  SetAnger(kFirst, 50);
  EXPECT_EQ(glow()->Layer(), GameDefine::LAYER_INVISIBLE);
  buttons.SetAlpha(1);
  SetAnger(kFirst, 100);
  // Being active isn't enough: while faded, the glow was put on the invisible layer, so it must
  // have come back to the UI layer too.
  EXPECT_TRUE(glow()->IsActive());
  EXPECT_EQ(glow()->Layer(), GameDefine::LAYER_UI);
}

TEST_F(PartnerButtonsTest, ThePlayerAimsForAPartner) {
  SetAnger(kSecond, 100);
  Drag(At("RB/RB/Skill8"), At("RB/RB/Skill8") + Vector2(0, 92));
  const Json strike = Sent(207).at(0);
  EXPECT_EQ(strike[0], kSecond);
  EXPECT_GT(strike[3], 13);  // the point's z
}

TEST_F(PartnerButtonsTest, PartnersStandByInAFightFallAndComeBackAfterIt) {
  // Looked up each time, because the unit is missing at first. The wait below therefore checks for
  // the unit before it asks for its model.
  auto scout = [] { return Units().FindUnitObject(ObjID(kFirst, 1)); };
  AddNpc(10, kFox, {10, 0, 11.5}, {{"Hp", 900}, {"MaxHp", 900}});
  Tap(At("RB/RB/Attack"));
  ASSERT_TRUE(PlayUntil([&] { return scout() && scout()->ModelObject; }));
  // Taken before the partner falls, to show that its death isn't counted as a kill.
  const int passExp = RolePropQueryMgr::ZhanlingExp();
  SetAnger(kFirst, 100);
  Tap(At("RB/RB/Skill7"));
  EXPECT_TRUE(Await("PartnerReleaseSkillPanel/content/LC/Frame/IconImage"));
  Order({{"do", "hurt"}, {"id", {kFirst, 1}}, {"by", Id(10)}, {"skill", kStomp}, {"damage", 9000}});
  EXPECT_TRUE(PartnerBattleDataManager::PartnerIsDead(kFirst));
  EXPECT_EQ(RolePropQueryMgr::ZhanlingExp(), passExp) << "it was no foe";
  Lua("GameCommand.SendCustom(510, { 10, 1 })");  // to its formation, which the server then tells of
  Play(0.5);
  // Changing the formation doesn't revive the partner. Only the role's return to the normal state,
  // just below, does.
  EXPECT_TRUE(PartnerBattleDataManager::PartnerIsDead(kFirst));
  Change(kRole, {{"LogicState", GameDefine::LS_NORMAL}});
  EXPECT_TRUE(PlayUntil([] { return !PartnerBattleDataManager::PartnerIsDead(kFirst); }));
}

TEST_F(PartnerButtonsTest, WhatRoleAndPartnerGainCountsInTheFightThatTheyAreIn) {
  constexpr int kWhiteFeather = 500004, kFeed = 51;
  // 9000 Hp outlast the blows of this test, so a loss is never cut short by the fox's death.
  NpcObject& fox = AddNpc(10, kFox, {10, 0, 11.5}, {{"Hp", 9000}, {"MaxHp", 9000}});
  // Measures the Hp lost within one second of the tap, whoever caused it.
  auto taken = [&](const std::string& button) {
    const int64_t before = fox.DataObject()->QueryPropInt64("Hp");
    Tap(At("RB/RB/" + button));
    Play(1);
    return before - fox.DataObject()->QueryPropInt64("Hp");
  };
  EXPECT_EQ(taken("Attack"), 20);
  Change(kRole, {{"Atk", 180}});
  EXPECT_EQ(taken("Attack"), 40);
  Change(kRole, {{"Crit", 100}});
  // The critical blow takes half as much again: 40 becomes 60.
  EXPECT_EQ(taken("Attack"), 60);

  SetAnger(kFirst, 100);
  // Measured before the feeding but after the changes to Atk and Crit, so only the partner's
  // growth lies between this strike and the last one.
  const int64_t untrained = taken("Skill7");
  Order({{"do", "give"}, {"item", kWhiteFeather}, {"amount", 2}});
  // Doubled braces come out as single ones, so Lua gets SendCustom(510, { 51, 20010002, 500004 }),
  // run twice for the two items given.
  Lua(fmt::format("for meal = 1, 2 do GameCommand.SendCustom(510, {{ {}, {}, {} }}) end", kFeed, kFirst,
                  kWhiteFeather));
  const IUnitObject& scout = *Units().FindUnitObject(ObjID(kFirst, 1));
  // The level has to arrive first; the Hp read below belongs to level 11.
  EXPECT_TRUE(PlayUntil([&] { return scout.DataObject()->QueryPropInt("Level") == 11; }));
  EXPECT_EQ(scout.DataObject()->QueryPropInt64("Hp"), 1980);
  SetAnger(kFirst, 100);
  EXPECT_GT(taken("Skill7"), untrained);
}

TEST_F(PartnerButtonsTest, TheSecondFormationNeedsItsLevelAndThenCountsDown) {
  // A reference to the list that goes on filling, so the tip of the tap below shows up in it.
  std::vector<std::string>& tips = Heard("TipsPanel_ShowTip");
  Tap(At("RB/RB/Trick"));
  EXPECT_EQ(tips, std::vector<std::string>{"The second formation opens at level 20."});
  Change(kRole, {{"Level", 20}});
  Tap(At("RB/RB/Trick"));
  ASSERT_TRUE(PlayUntil([] { return Panel().mFormatSkillId1 == kSecond; }));
  EXPECT_TRUE(Shows("RB/RB/Skill8/jiahao"));
  Tap(At("RB/RB/Trick"));
  // Counts over the three taps: the first was refused for the level and the third came during the
  // countdown, so just one asked for a formation.
  EXPECT_EQ(std::ranges::count_if(Sent(510), [](const Json& request) { return request[0] == 10; }), 1);
  Play(1.5);
  EXPECT_EQ(Says("RB/RB/Trick/txt_formation"), "1");  // seconds
  Play(2);
  EXPECT_EQ(Says("RB/RB/Trick/txt_formation"), "2");  // the formation
}

TEST_F(PartnerButtonsTest, AFormationWithALockedPartnerIsAskedAbout) {
  ASSERT_TRUE(GoToScene(1002));
  Change(kRole, {{"Level", 20}});
  Tap(At("RB/RB/Trick"));
  ASSERT_TRUE(Await("MessageBoxPanel/Window/Ok"));
  EXPECT_EQ(TextAt("MessageBoxPanel/Window/Info"), "Fox Spirit may not fight here. Switch all the same?");
  // Nothing has switched yet; the formation changes only once the question is answered with Ok.
  EXPECT_EQ(Panel().mFormation, 1);
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(PlayUntil([] { return Panel().mFormation == 2; }));
}

TEST_F(PartnerButtonsTest, ADungeonLocksPartnersOutByTheirWholeIds) {
  CopyItem& dungeon = *ChapterData::GetCopyDataBySceneID(3001);
  // Makes the dungeon's data apply to scene 1001, so that its list of locked partners is used for
  // the buttons.
  dungeon.SceneId = 1001;
  // The second id contains the digits 20010003, the id of kSecond. A plain text search would lock
  // that partner as well, while a comparison of whole ids leaves Skill8 visible.
  dungeon.LockPartner = "20010002,1200100031";
  Panel().SetPartnerBtnVisible();
  EXPECT_FALSE(Shows("RB/RB/Skill7"));
  EXPECT_EQ(Panel().GetSkillIdByIndex(JoyStickPanel::kPartner1), 0);
  EXPECT_TRUE(Shows("RB/RB/Skill8"));
}

}  // namespace game
