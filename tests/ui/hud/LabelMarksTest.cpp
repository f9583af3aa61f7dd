/*
 * Checks the extra marks on labels: titles, ranks, chat lines, emojis, team crowns, war icons,
 * loot names and arena wins. Tests set a unit's properties with Change or send the simulated
 * server an Order, let frames pass where the label needs them, and then read its children through
 * LabelTest. Most marks depend on two sides, such as the unit and the role's team or squad, so
 * many tests set up both.
 */
#include "Lua.h"
#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/LabelTest.h"
#include "units/tables/NpcItem.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

// What other features put on labels.
class LabelMarksTest : public LabelTest {
 protected:
  // The option is stored before the event goes out, so that whoever hears it reads the new value.
  static void SwitchNames(bool shown) {
    PlayerPrefsManager::Instance->SetGameOptions_RoleNameDisplay(shown);
    RaiseEvent("RoleHudVisbleChange");
  }
  static constexpr int kNearby = 2;  // a channel
  // kName is built from kBlock, so kBlock has to be declared before it.
  static inline const std::string kBlock = "Frame/AllowClose/", kName = kBlock + "Name";
};

// Title 11 is a line of text with the guild's name filled in, 12 is a picture, and 0 takes the
// whole title away. Each change has to remove what the one before it showed.
TEST_F(LabelMarksTest, TitlesRanksAndBannersFollowTheServer) {
  PlayerObject& aki = AddPlayer(20, {8, 0, 12}, {{"DisplayRoleTitle", 11}, {"GuildName", "Reeds"}});
  AwaitCheck();
  EXPECT_EQ(Line(aki, kBlock + "TitleObj/TitleText"), "<color=#60b0ff>【 Of Reeds 】</color>");
  EXPECT_TRUE(Shows(aki, kName + "/RiskTitle"));

  Change(20, {{"DisplayRoleTitle", 12}, {"AdventureBookDivision", 1}, {"Banner", 1}});
  EXPECT_FALSE(Shows(aki, kBlock + "TitleObj/TitleText"));
  EXPECT_TRUE(Shows(aki, kBlock + "TitleObj/TitleImage") && Shows(aki, kName + "/GuoQiIma"));
  EXPECT_EQ(Child<RectTransform>(aki, kBlock + "TitleObj/TitleImage").Size(), Vector2(128, 36));
  EXPECT_EQ(SpriteName(aki, kName + "/RiskTitle"), "rank_high");

  // The division set above is not changed here, so it is the low level that hides the rank.
  Change(20, {{"DisplayRoleTitle", 0}, {"Level", 3}, {"Banner", 0}});
  EXPECT_FALSE(Shows(aki, kBlock + "TitleObj") || Shows(aki, kName + "/RiskTitle") ||
               Shows(aki, kName + "/GuoQiIma"));
  EXPECT_THAT(Errors(), IsEmpty());
}

// The role has no chat frame set, so a different sprite on Mika's bubble shows that the frame came
// from the speaker. The emoji's event names her by her RGuid, 7101, and must leave the role's
// label alone.
TEST_F(LabelMarksTest, AChatLineHasItsSpeakersFrameAndAnEmojiPlays) {
  PlayerObject& mika = AddPlayer(20, {8, 0, 12}, {{"Name", "Mika"}, {"ChatFrame", 7002}, {"RGuid", 7101}});
  Order({{"do", "chat"}, {"text", "Hello"}, {"channel", kNearby}});
  EXPECT_THAT(Line(mika, "Frame/speak/speakContent"), HasSubstr("Hello"));
  EXPECT_NE(Child<Image>(mika, "Frame/speak").GetSprite(), Child<Image>(Role(), "Frame/speak").GetSprite());

  Lua("ClientEventManager.Instance:DispatchEvent('SendMiniEmoji', {7101, 1, 'emoji_02', true})");
  EXPECT_TRUE(Shows(mika, "Frame/Emoji") && !Shows(Role(), "Frame/Emoji"));
  // Enough frames for both the emoji and the chat line to run out.
  Frames(200);
  EXPECT_FALSE(Shows(mika, "Frame/Emoji") || Shows(mika, "Frame/speak"));
  EXPECT_THAT(Errors(), IsEmpty());
}

// A line said before mounting must not disturb those said afterwards. The one said while riding is
// still up after 4 seconds and gone after 4 + 3 = 7, since a chat line lasts six.
TEST_F(LabelMarksTest, WhatADriverSaysIsReadOverHisCarrier) {
  PlayerObject& mika = AddPlayer(20, {8, 0, 12}, {{"Name", "Mika"}});
  IUnitObject& mount = AddNpc(21, kFox, {8, 0, 12}, {{"Script", "Mounts"}});
  mika.ShowSpeakUI(true, "Whoa!", 2);
  Order({{"do", "link"}, {"id", Id(21)}, {"to", Id(20)}});
  // The link takes effect some time after the order; a line said earlier would still belong to the
  // driver's own label.
  ASSERT_TRUE(PlayUntil([&] { return mika.mIsCarrier; }));
  Order({{"do", "chat"}, {"text", "Hold on!"}, {"channel", kNearby}});
  Play(4);
  EXPECT_TRUE(Shows(mount, "speak"));
  Play(3);
  EXPECT_FALSE(Shows(mount, "speak"));
  // This line would have seconds left, but getting off ends it on the mount without moving it to
  // the driver.
  Order({{"do", "chat"}, {"text", "Off I go!"}, {"channel", kNearby}});
  Order({{"do", "unlink"}, {"id", Id(21)}});
  Play(0.5);
  EXPECT_FALSE(Shows(mount, "speak") || Shows(mika, "Frame/speak"));
}

TEST_F(LabelMarksTest, WhoIsRenamedOutOfSightHasHisNewNameWhenHeComes) {
  PlayerObject& mika = AddPlayer(20, {8, 0, 12}, {{"Name", "Mika"}});
  // With a distance of 0 the label is hidden, and the wait makes sure of that before the new name
  // arrives. The name therefore can't come from an update of a visible label.
  Labels().SetCameraDistance(0);
  AwaitCheck();
  Change(20, {{"Name", "Aki"}});
  Labels().SetCameraDistance(100);
  AwaitCheck();
  EXPECT_THAT(Line(mika, kName), HasSubstr("Aki"));
}

// LeaderID equals Mika's own RGuid, which makes her the leader; the colour and the crown are
// looked for once the role has joined her team.
TEST_F(LabelMarksTest, TheTeamsLeaderWearsItsCrownInPlaceOfHisRank) {
  PlayerObject& mika =
      AddPlayer(21, {8, 0, 12}, {{"Name", "Mika"}, {"RGuid", 7101}, {"TeamID", 2}, {"LeaderID", 7101}});
  Order({{"do", "join team"}});
  EXPECT_THAT(Line(mika, kName), HasSubstr("#4bfa6c"));
  EXPECT_TRUE(Shows(mika, kBlock + "Zudu/1"));
  EXPECT_FALSE(Shows(mika, kName + "/RiskTitle"));
}

// The role's squad type is what offers the revive image over a fallen player. While the player is
// dead that image stands in place of the name, and coming back to life swaps them again.
TEST_F(LabelMarksTest, TheHealersSquadRevivesItsCampByATap) {
  std::vector<std::string>& cures = Heard("VantorBattleCurePlayer");
  Change(kRole, {{"WorldWarSquadType", 2}});
  PlayerObject& fallen = AddPlayer(20, {11, 0, 12});
  Change(20, {{"Dead", 1}});
  AwaitCheck();
  EXPECT_EQ(SpriteName(Role(), kName + "/WarTeamIcon"), "xiaodui_zhiliao");
  EXPECT_FALSE(Shows(fallen, kName));
  Tap(Child<SceneObject>(fallen, "Frame/WarUnit/ReviveImage"));
  EXPECT_EQ(cures.size(), 1);

  Change(20, {{"Dead", 0}});
  EXPECT_TRUE(Shows(fallen, kName) && !Shows(fallen, "Frame/WarUnit"));

  // With names switched off, dying and reviving must not bring the name back. The loop ends with
  // 0, so the player is alive and the revive image has to be gone as well.
  SwitchNames(false);
  for (int dead : {1, 0}) Change(20, {{"Dead", dead}});
  AwaitCheck();
  EXPECT_FALSE(Shows(fallen, kName) || Shows(fallen, "Frame/WarUnit"));
}

// Membership of the role's team outweighs the switch: the name returns on joining, while names are
// still off.
TEST_F(LabelMarksTest, NamesThatWereSwitchedOffShowOnAFriend) {
  PlayerObject& mika = AddPlayer(21, {8, 0, 12}, {{"Name", "Mika"}, {"RGuid", 7101}, {"TeamID", 2}});
  SwitchNames(false);
  EXPECT_FALSE(Shows(mika, kName));
  Order({{"do", "join team"}});
  EXPECT_TRUE(Shows(mika, kName));
  SwitchNames(true);
  EXPECT_TRUE(Shows(mika, kName) && Shows(Role(), kName));
}

// The flag appears with one holder and then gets another, so the line must be rebuilt from the
// changed properties, with the number of wins in it.
TEST_F(LabelMarksTest, AFlagNamesWhoeverHoldsIt) {
  NpcObject& flag = AddNpc(20, kFox, {8, 0, 12}, {{"Script", "LeiTaiFlagNpc"}, {"OwnerName", "Ren"}});
  Change(20, {{"OwnerName", "Aki"}, {"ContinuousWinCount", 4}});
  EXPECT_THAT(Line(flag, "Name"), testing::AllOf(HasSubstr("Aki"), HasSubstr("4")));
}

// Outside the world war the counts are stored but not shown. Afterwards only the medicine is
// changed, to 3, and the text says 5: the 2 of wood have outlived the change of scene.
TEST_F(LabelMarksTest, WhatIsGatheredShowsOnlyInTheWorldWar) {
  Change(kRole, {{"WorldWarWoodCount", 2}, {"WorldWarMedicineCount", 1}});
  EXPECT_FALSE(Shows(Role(), kBlock + "GatherObj"));
  constexpr int kWorldWar = 21;
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", kWorldWar}}}}));
  Change(kRole, {{"WorldWarMedicineCount", 3}});
  EXPECT_TRUE(Shows(Role(), kBlock + "GatherObj"));
  EXPECT_EQ(Line(Role(), kBlock + "GatherObj/GatherText"), "【5】");
}

TEST_F(LabelMarksTest, LootIsNamedUntilItIsPickedUp) {
  AddNpc(20, kFoxKing, {11, 0, 13});
  Order({{"do", "hurt"}, {"id", Id(20)}, {"by", Id(kRole)}, {"skill", 20010101}, {"damage", 100}});
  // The loot's id isn't known here, so the labels are searched. The kind is tested first, which
  // keeps the lookup of "Name" away from players' labels, where the name lies deeper.
  auto isNamed = [] {
    return std::ranges::any_of(Labels().SortHUDs(), [](const Ref<HUD>& label) {
      return label->Type() == HUD::HUDType::ITEM &&
             Widgets::At<Text>(&label->GetTransform(), "Name")->Content().ends_with(">Ember Blade</color>");
    });
  };
  EXPECT_TRUE(PlayUntil(isNamed));
  EXPECT_TRUE(PlayUntil([&] { return !isNamed(); }));
}

// The arena's data comes from a patched script function. With these values the player at x 9
// counts as inside and the one at x 12, with equally many wins, does not.
TEST_F(LabelMarksTest, WinsShowOnlyWithinTheArena) {
  Lua("Patch.Set(GameData, 'GetGameData', function(key) return key == 'ArenaDataKey' and '9,12,2,1001' or '' "
      "end)");
  PlayerObject& inside = AddPlayer(20, {9, 0, 12}, {{"PKContinuousWinCount", 3}});
  PlayerObject& outside = AddPlayer(21, {12, 0, 12}, {{"PKContinuousWinCount", 3}});
  // The patch has to stay in place through these frames, in which the labels ask for the arena.
  Frames(21);
  Lua("Patch.Remove(GameData, 'GetGameData')");
  EXPECT_EQ(Line(inside, kName + "/ArenaText"), "3 wins ");
  EXPECT_TRUE(Shows(inside, kName + "/ArenaText") && !Shows(outside, kName + "/ArenaText"));
}

// Each of the four gets its mark from another source: its script, its master, the player it is
// reserved for, or its camp value. The angle brackets in the reserved name come out as ‹ and ›, so
// they can't act as markup.
TEST_F(LabelMarksTest, NpcsShowTheirSideAndWhomTheyAreReservedFor) {
  NpcObject& hired = AddNpc(20, kFox, {8, 0, 12}, {{"Script", "CondottiereNpc"}});
  NpcObject& partner = AddNpc(21, kCompanion, {9, 0, 12}, {{"MasterID", Id(kRole)}});
  NpcObject& prey = AddNpc(22, kFox, {11, 0, 12});
  NpcObject& flag = AddNpc(23, kFox, {12, 0, 12},
                           {{"Script", "WorldWarFlag"}, {"NpcType", GameDefine::NPC_TYPE_WORLD_NO_NAME}});
  // The flag's kind is set in its configuration before the camp value arrives. A value of -500
  // then fills half of the sprite.
  flag.npcConfigData()->WarNpcType = 2;
  Change(22, {{"ExclusiveName", "<size=99>"}, {"ExclusiveGUID", 7101}});
  Change(23, {{"CampValue", -500}});

  EXPECT_TRUE(Shows(hired, "Frame/yongb"));
  EXPECT_THAT(Line(partner, "Name"), HasSubstr("#06a947"));
  EXPECT_THAT(Line(prey, "Name"), HasSubstr("‹size=99›"));
  EXPECT_EQ(SpriteName(flag, "WarUnit/Flag/FlagSprite"), "zhaoji_7");
  EXPECT_FLOAT_EQ(Fill(flag, "WarUnit/Flag/FlagSprite"), 0.5f);
}

}  // namespace
}  // namespace game
