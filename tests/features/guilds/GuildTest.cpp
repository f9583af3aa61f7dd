/*
 * Plays the guild's panels and the rank lists from the menu on, as a member would, and compares
 * texts, money and sent messages with what the test's orders have prepared. GuildTest covers
 * members, offices, buildings, pay and the founding of guilds, and RankTest the tabs of the rank
 * panel. Time limits are passed by skipping time instead of waiting. Two kinds of check go below
 * the panels: Lua scripts that call the client's classes, and a rank message read without a game.
 */
#include "Lua.h"
#include "app/tools/GameTools.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "features/guilds/guild/GuildDataProvider.h"
#include "features/guilds/guild/GuildHostileDataManager.h"
#include "features/guilds/rankings/RankLayouts.h"
#include "features/guilds/rankings/RankPanel.h"
#include "features/store/CapitalDataProvider.h"
#include "session/containers/ViewPortManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/hud/HUD.h"
#include "ui/panels/GUIManager.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/loading/GameSceneManager.h"

namespace game {
namespace {

using testing::IsEmpty;

class GuildTest : public GameTest {
 protected:
  // The paths below are built from this one when the program starts, so it has to stay defined
  // before them.
  static inline const std::string kHome = "GuildMainPanel/content/CC/";
  static inline const std::string kCells =
      kHome + "MainPanel/MainItemList/MainItemViewport/MainContent/Guild_Act_";
  static inline const std::string kWelcome = "GuildPlayerWelcomePanel/Window/";
  static inline const std::string kMembers = kHome + "LeftPanel/Middle/3/Tex_Value3";

  static int Potions() { return ViewPortManager::Instance->GetItemCountByItemId("2", 500001); }
  // Money of type 7 is what the guild's shop and training take, so tests read it to see what was
  // earned or spent.
  static int64_t Contribution() { return CapitalDataProvider::GetMoneyValueByType(7); }
};

TEST_F(GuildTest, TheHomeShowsTheFiguresAndTakesTheCheckIn) {
  const std::string left = "GuildMainPanel/content/CC/LeftPanel",
                    gift = left + "/Down/ActityPanel/EverydayGift";
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  ASSERT_TRUE(Await(gift + "/Reddot"));
  Play(0.5);
  EXPECT_EQ(TextAt(left + "/Middle/3/Tex_Value3"), "5/50");
  // Sent hands over the messages gathered so far and forgets them. Calling it here leaves just
  // those of the taps below for the comparison.
  Sent(70);
  TapWhenFree(gift);
  EXPECT_TRUE(PlayUntil([&] { return !Widget(gift + "/Reddot"); }));
  // The gift has been taken by now, so this tap must send nothing: the list below holds one
  // message for the gift and one for the red packet.
  TapWhenFree(gift);
  TapWhenFree(left + "/Down/ActityPanel/RedPack");
  EXPECT_TRUE(PlayUntil([] { return !Widget("GuildMainPanel/content/CC/Bg/Layout/MainBtn/UnionRed"); }));
  EXPECT_EQ(nlohmann::json(Sent(70)).dump(), "[[57],[62]]");

  TapWhenFree(kCells + "Ranking/Tween/ClickBtn");
  EXPECT_TRUE(Await("RankPanel/content"));
  // The role loses its guild while the rank panel covers the home. Closing that panel would
  // normally lead back there, which must not happen now.
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"GuildGuid", 0}}}});
  TapWhenFree("RankPanel/content/LT/Common_BtnClose");
  Play(1);
  EXPECT_FALSE(GUIManager::Instance->HasView("GuildMainPanel"))
      << "nobody comes back to a former guild's home";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, DonationsPayForTrainingAndAreSeenAmongTheMembers) {
  // Taken before the training, so that the 50 points gained are measured whatever the role's level
  // gives it.
  const int64_t health = RolePropQueryMgr::MaxHp();
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kCells + "Donation/Tween/ClickBtn");
  TapWhenFree("NewGuildJuanxianPanel/Window/Donation2/Give");
  ASSERT_TRUE(PlayUntil([] { return Contribution() == 10; }));
  TapWhenFree("NewGuildJuanxianPanel/Window/Close");

  TapWhenFree(kCells + "Training/Tween/ClickBtn");
  TapWhenFree("GuildPracticePanel/Window/Training1/Train");
  ASSERT_TRUE(PlayUntil([] { return TextAt("GuildPracticePanel/Window/Training1/Name") == "Endurance 1"; }));
  EXPECT_EQ(RolePropQueryMgr::MaxHp(), health + 50);
  // The first training has used up contribution that the donation brought. The tap has to be
  // refused without an error.
  TapWhenFree("GuildPracticePanel/Window/Training1/Train");  // too dear now
  TapWhenFree("GuildPracticePanel/Window/Close");

  const std::string members = kHome + "MemberPage/Members/Viewport/Content/";
  TapWhenFree(kHome + "Bg/Layout/MemberBtn");
  ASSERT_TRUE(Await(members + "5"));
  EXPECT_EQ(TextAt(members + "1/Note"), "Level 24, leader");
  TapWhenFree(members + "2/Look");
  EXPECT_TRUE(Await("PlayerInfoPanel/Window/Name"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, ADeputyAnswersApplicantsAndRaisesBuildingsAndTheLogTellsOfIt) {
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kHome + "Bg/Layout/MemberBtn");
  TapWhenFree(kHome + "LeftPanel/Down/Btn_Apply");
  TapWhenFree(kHome + "MemberPage/Applicants/1/Accept");
  TapWhenFree(kWelcome + "Line1/Say");
  EXPECT_EQ(Sent(150).at(0).at(2), "001Welcome to the guild, Sora!");
  EXPECT_TRUE(PlayUntil([] { return TextAt(kMembers) == "6/50"; }));
  // Row 1 holds the next applicant now, as the accepted one has left the list. After this refusal
  // nobody remains.
  TapWhenFree(kHome + "MemberPage/Applicants/1/Refuse");
  EXPECT_TRUE(Await(kHome + "MemberPage/Applicants/Nobody"));

  const std::string houses = kHome + "BuildPage/Building2/";
  TapWhenFree(kHome + "Bg/Layout/BuildBtn");
  TapWhenFree(houses + "Build");
  ASSERT_TRUE(PlayUntil([&] { return TextAt(houses + "Next").starts_with("Being raised"); }));
  EXPECT_EQ(TextAt(kHome + "BuildPage/Money"), "The guild's money: 2400");
  // The houses are still being raised to level 4, so the refusal shows that a level counts only
  // when the building is ready.
  TapWhenFree(kHome + "BuildPage/Building4/Build");  // needs the houses
  EXPECT_TRUE(IsTold("That needs the building Houses of level 4."));
  Order({{"do", "skip time"}, {"seconds", 20}});
  EXPECT_TRUE(PlayUntil([&] { return TextAt(houses + "Name") == "Houses 4"; }));
  // Level 4 of the houses raises the limit from 50 to 60. The 6 are the five from the start and
  // Sora.
  EXPECT_EQ(TextAt(kMembers), "6/60");

  TapWhenFree(kHome + "LeftPanel/Down/LogBtn");
  ASSERT_TRUE(Await("GuildLogPanel/Window/Line4"));
  EXPECT_EQ(TextAt("GuildLogPanel/Window/Line1/Event"), "A building is ready: Houses, level 4.");
  EXPECT_EQ(TextAt("GuildLogPanel/Window/Line4/Event"), "Sora has joined the guild.");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, ASecondTapDoesntRefuseTheNextApplicantToo) {
  const std::string first = kHome + "MemberPage/Applicants/1/";
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kHome + "Bg/Layout/MemberBtn");
  TapWhenFree(kHome + "LeftPanel/Down/Btn_Apply");
  ASSERT_TRUE(Await(first + "Refuse"));
  // The row's button is used again for the next applicant, so the reference stays good after the
  // list has moved up.
  SceneObject& refuse = *Widget(first + "Refuse");
  const std::string refused = TextAt(first + "Name");
  Tap(refuse);
  ASSERT_TRUE(PlayUntil([&] { return TextAt(first + "Name") != refused; }));
  const std::string next = TextAt(first + "Name");
  // The listener is called directly, right after the name has changed, as a quick second tap
  // would. It must be ignored; otherwise the applicant who has just moved up would be refused
  // unseen.
  UGUIEventListener::Get(refuse).onClick(&refuse);
  Play(0.5);
  EXPECT_EQ(TextAt(first + "Name"), next);
  // After the pause the same button works again, so the block is for a short time and not for
  // good.
  TapWhenFree(first + "Refuse");
  EXPECT_TRUE(PlayUntil([&] { return TextAt(first + "Name") != next; }));
}

TEST_F(GuildTest, AMarketMakesTheGuildsShopCheaper) {
  const std::string buy = "ShopPanel/Window/List/Viewport/Content/Line1/Button1";
  // Just 10 Contribution are given, so the price can be checked by what is left: 10 - 8 = 2.
  Order({{"do", "money"}, {"currency", 7}, {"amount", 10}});
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kHome + "Bg/Layout/BuildBtn");
  TapWhenFree(kHome + "BuildPage/Building5/Build");
  ASSERT_TRUE(
      PlayUntil([] { return TextAt(kHome + "BuildPage/Building5/Next").starts_with("Being raised"); }));
  // The market must be finished before the shop is opened, because the cheaper price belongs to
  // level 2.
  Order({{"do", "skip time"}, {"seconds", 20}});
  ASSERT_TRUE(PlayUntil([&] { return TextAt(kHome + "BuildPage/Building5/Name") == "Market 2"; }));
  TapWhenFree(kHome + "Bg/Layout/MainBtn");
  TapWhenFree(kCells + "Shop/Tween/ClickBtn");
  ASSERT_TRUE(Await(buy));
  EXPECT_EQ(TextAt(buy + "/Text"), "8 Contribution");
  TapWhenFree(buy);
  EXPECT_TRUE(PlayUntil([] { return Contribution() == 2; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, ADeputysWageIsPaidOnce) {
  const std::string wage = "GuildWelfarePanel/Window/Welfare2/";
  const int64_t copper = CapitalDataProvider::GetMoneyValueByType(0);
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kCells + "Welfare/Tween/ClickBtn");
  ASSERT_TRUE(Await(wage + "Take"));
  EXPECT_EQ(TextAt(wage + "Note"), "By your position, once a week: 110 Copper");
  TapWhenFree(wage + "Take");
  // Waits until the wage has arrived, so that the second tap is a second claim and not part of the
  // first.
  EXPECT_TRUE(PlayUntil([&] { return CapitalDataProvider::GetMoneyValueByType(0) > copper; }));
  TapWhenFree(wage + "Take");
  EXPECT_TRUE(IsTold("You have had this week's wage."));
  // The exact sum shows that the refused claim has paid nothing: 110 once, not 220.
  EXPECT_EQ(CapitalDataProvider::GetMoneyValueByType(0), copper + 110);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, WorkIsPaidByItsKindAndOnlyOnce) {
  const std::string wages = "GuildWagePanel/Window/";
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kHome + "LeftPanel/Down/ActityPanel/EverydayGift");
  TapWhenFree(kCells + "Donation/Tween/ClickBtn");
  for (int times = 0; times < 2; ++times) {
    TapWhenFree("NewGuildJuanxianPanel/Window/Donation2/Give");
    Play(0.5);  // a button takes no second tap at once
  }
  TapWhenFree("NewGuildJuanxianPanel/Window/Close");

  TapWhenFree(kCells + "Welfare/Tween/ClickBtn");
  TapWhenFree("GuildWelfarePanel/Window/Welfare4/Take");
  ASSERT_TRUE(PlayUntil([&] { return TextAt(wages + "Due") == "You have earned 100 Copper."; }));
  // Two donations at 40 make 80 of the 100 Copper due. The remaining 20 are for other work.
  EXPECT_EQ(TextAt(wages + "Group1/Work2/Done"), "2 of 5, each 40");
  // Read after the gift and the donations, which may change the money themselves, so that the
  // difference is the wage alone.
  const int64_t copper = CapitalDataProvider::GetMoneyValueByType(0);
  TapWhenFree(wages + "Take");
  EXPECT_TRUE(PlayUntil([&] { return TextAt(wages + "Due") == "You have earned 0 Copper."; }));
  TapWhenFree(wages + "Take");
  EXPECT_TRUE(IsTold("You have been paid"));
  EXPECT_EQ(CapitalDataProvider::GetMoneyValueByType(0), copper + 100);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, ADeputyGivesOfficesAndWritesTheAnnouncement) {
  const std::string members = kHome + "MemberPage/Members/Viewport/Content/",
                    panel = "GuildMemberOperaPanel/Window/";
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kHome + "Bg/Layout/MemberBtn");
  // The last row has to be there first. Otherwise the missing button of the leader could just mean
  // that the list hasn't come yet.
  ASSERT_TRUE(Await(members + "5"));
  EXPECT_FALSE(Widget(members + "1/Manage")) << "the leader";
  // The third promotion is refused, so the note still says elder, which is why the word stands
  // twice. The message about the position is checked after the loop.
  for (const char* position : {"elite", "elder", "elder"}) {  // no deputy names another
    TapWhenFree(members + "2/Manage");
    TapWhenFree(panel + "Promote");
    EXPECT_TRUE(
        PlayUntil([&] { return TextAt(members + "2/Note") == fmt::format("Level 21, {}", position); }));
  }
  EXPECT_TRUE(IsTold("Your position"));
  TapWhenFree(members + "3/Manage");
  TapWhenFree(panel + "Dismiss");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(PlayUntil([] { return TextAt(kMembers) == "4/50"; }));

  TapWhenFree(kHome + "LeftPanel/Down/GuildInfoPanel/Change");
  TapWhenFree("GuildSignPanel/Window/Notice");
  // Puts the caret behind the present text, so that the marks are added to its end wherever the
  // tap has set it.
  Keyboard::Strike({KeyCode::End});
  TypeText("!!");
  TapWhenFree("GuildSignPanel/Window/ChangeNotice");
  const std::string notice = kHome + "LeftPanel/Down/GuildInfoPanel/InfoViewport/Tex_GuildContent";
  EXPECT_TRUE(PlayUntil([&] { return TextAt(notice).ends_with("!!"); }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, AMemberSeesWhatAnotherOneChanges) {
  constexpr int kGuild = 70, kLeave = 208, kAnnounce = 224;
  // A braced list becomes a JSON array here even with a single value: {kLeave} is sent as [208],
  // and the announcement as [224, "At dawn!"].
  const auto yuki = [&](const nlohmann::json& request) {
    Order({{"do", "visitor sends"}, {"name", "Yuki"}, {"id", kGuild}, {"values", request}});
  };
  Order({{"do", "visit"}, {"name", "Yuki"}});
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  // The home is open already, so the new text has to reach a panel on display and not just the
  // next opening.
  yuki({kAnnounce, "At dawn!"});
  const std::string notice = kHome + "LeftPanel/Down/GuildInfoPanel/InfoViewport/Tex_GuildContent";
  EXPECT_TRUE(PlayUntil([&] { return TextAt(notice) == "At dawn!"; }));
  yuki({kLeave});
  EXPECT_TRUE(PlayUntil([] { return !UnitObjectManager::Instance->FindUnitObjectByName("Yuki")->GuildGuid; }))
      << "by which labels and targets go";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, ARedPacketIsSharedByItsGiverToo) {
  const int64_t copper = CapitalDataProvider::GetMoneyValueByType(0);
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kCells + "Welfare/Tween/ClickBtn");
  TapWhenFree("GuildWelfarePanel/Window/Welfare5/Take");
  TapWhenFree("GuildRedPackPanel/Window/Packet2/Give");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(IsTold("Your guild thanks you."));
  TapWhenFree("GuildRedPackPanel/Window/Close");
  // The third try finds nothing, which shows that the role gets one share of each packet and no
  // more.
  for (const char* share :
       {"Your share is 10 Copper.", "Your share is 50 Copper.", "There is no red packet"}) {
    TapWhenFree("GuildWelfarePanel/Window/Welfare3/Take");
    EXPECT_TRUE(IsTold(share));
    Play(0.5);
  }
  // The giver pays 1000 and gets 10 and 50 back, so 940 Copper are gone in the end.
  EXPECT_EQ(CapitalDataProvider::GetMoneyValueByType(0), copper - 1000 + 10 + 50);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, WhoeverLeavesMayFoundAGuildAndDissolveItAgain) {
  const std::string name = kHome + "LeftUpPanel/Tex_GuildName";
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kHome + "Bg/Layout/MemberBtn");
  TapWhenFree(kHome + "LeftUpPanel/ExitBtn");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  // The same menu entry opens the list of guilds while the role has none, and the home otherwise.
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree("GuildListPanel/Window/Input");
  TypeText("Red Maple");
  TapWhenFree("GuildListPanel/Window/Found");
  EXPECT_TRUE(IsTold("You have just left"));
  // The wait after leaving is skipped. The typed name is still in the field, so the button can be
  // tapped again without typing.
  Order({{"do", "skip time"}, {"seconds", 60}});
  TapWhenFree("GuildListPanel/Window/Found");
  // A new guild has its founder as the one member and room for 30, not for the 50 of the old one.
  ASSERT_TRUE(PlayUntil([&] { return TextAt(name) == "Red Maple" && TextAt(kMembers) == "1/30"; }));

  TapWhenFree(kHome + "Bg/Layout/MemberBtn");
  TapWhenFree(kHome + "LeftUpPanel/DismissBtn");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  ASSERT_TRUE(PlayUntil([] { return RolePropQueryMgr::GuildName().empty(); }));
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  // Dissolving a guild starts the wait anew, so it has to be skipped once more before joining.
  Order({{"do", "skip time"}, {"seconds", 60}});
  TapWhenFree("GuildListPanel/Window/List/Viewport/Content/Guild1/Join");
  TapWhenFree(kWelcome + "Line1/Say");
  EXPECT_TRUE(PlayUntil([&] { return TextAt(name) == "Fox Lantern"; }));
  TapWhenFree(kHome + "Bg/Layout/BuildBtn");
  // The role comes back as a plain member. Its former office would have allowed this, so the
  // refusal shows that the old position wasn't kept.
  TapWhenFree(kHome + "BuildPage/Building2/Build");  // no deputy any more
  EXPECT_TRUE(IsTold("Your position"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, ALongNameStaysInItsColumn) {
  // A name is fitted by its scale: one 300 wide at scale 0.5 takes 150 and fits a column of 150.
  // The 1 added to the column allows for rounding.
  auto fits = [](const std::string& path) {
    Text& name = *Widget(path)->Get<Text>();
    return name.PreferredWidth() * name.GetTransform().LocalScale().x < name.GetRectTransform().Size().x + 1;
  };
  // Founding needs a role without a guild and enough money, so both are arranged by orders instead
  // of by the panels.
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"GuildGuid", 0}}}});
  Order({{"do", "money"}, {"currency", 1}, {"amount", 5000}});
  Lua("require('Guild').found('狐の灯りと白鷺の舞う里の守り手たち')");
  Play(1);
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kCells + "Ranking/Tween/ClickBtn");
  const std::string own =
      "RankPanel/content/RC/rankInfo/RankItemCC/roleRankContent/itemContent/RankItemInfo_4/name";
  // The rank list and the home show the name in columns of their own, so each is measured.
  ASSERT_TRUE(Await(own));
  EXPECT_TRUE(fits(own));
  TapWhenFree("RankPanel/content/LT/Common_BtnClose");
  ASSERT_TRUE(Await(kHome + "LeftUpPanel/Tex_GuildName"));
  EXPECT_TRUE(fits(kHome + "LeftUpPanel/Tex_GuildName"));
}

TEST_F(GuildTest, ALeaderChangesTheSignAndLeadsHisGuildIntoAnother) {
  const std::string others = kHome + "LeftPanel/Down/OthersBtn",
                    own = kHome + "MemberPage/Members/Viewport/Content/5/Note";
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kHome + "Bg/Layout/MemberBtn");
  TapWhenFree(kHome + "LeftUpPanel/ExitBtn");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  ASSERT_TRUE(PlayUntil([] { return RolePropQueryMgr::GuildName().empty(); }));
  Order({{"do", "skip time"}, {"seconds", 60}});
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree("GuildListPanel/Window/Input");
  TypeText("Red Maple");
  TapWhenFree("GuildListPanel/Window/Found");
  TapWhenFree(kHome + "LeftPanel/Down/GuildInfoPanel/Change");
  TapWhenFree("GuildSignPanel/Window/Flag2");
  TapWhenFree("GuildSignPanel/Window/Name");
  // The field already holds "Red Maple". The blank in front parts the words, while the one at the
  // end has to be cut off, as the expected name shows.
  TypeText(" Leaf ");
  TapWhenFree("GuildSignPanel/Window/ChangeName");
  EXPECT_TRUE(PlayUntil([] { return TextAt(kHome + "LeftUpPanel/Tex_GuildName") == "Red Maple Leaf"; }));
  EXPECT_EQ(GuildDataProvider::guilddata->guildFlagId, "2");
  TapWhenFree("GuildSignPanel/Window/Close");

  TapWhenFree(kHome + "Bg/Layout/MemberBtn");
  TapWhenFree(others);
  TapWhenFree("GuildHostilePanel/Window/List/Viewport/Content/Guild1/Change");
  // The hostility is set first so that the merger has something to undo. Without this wait the
  // last check could pass though guild 31 had never been hostile.
  EXPECT_TRUE(PlayUntil([] { return GuildHostileDataManager::CheckHostileStateByGuid(31); }));
  TapWhenFree("GuildHostilePanel/Window/List/Viewport/Content/Guild1/Merge");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  // The founder was the leader of his own guild. In the one he joins he is a plain member again.
  EXPECT_TRUE(PlayUntil([&] { return TextAt(own) == "Level 12, member"; }));
  EXPECT_FALSE(GuildHostileDataManager::CheckHostileStateByGuid(31)) << "his own now";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, AScriptMayReadTheNumbersOfAMessageItsOwnWay) {
  // The patch makes LongParse give the length of its text. '101,7,' is split into '101', '7' and
  // an empty text, hence 3, 1 and 0. It is removed at once, so that later calls parse numbers
  // again.
  Lua(R"(
    Patch.Set(GameTools, 'LongParse', function(text) return #text end)
    GuildHostileDataManager.UpdateHostileData('101,7,')
    Patch.Remove(GameTools, 'LongParse')
  )");
  EXPECT_THAT(GuildHostileDataManager::mHostileData, testing::ElementsAre(3, 1, 0));
}

TEST_F(GuildTest, ATaskIsTakenAsAQuestAndEarnsContribution) {
  const std::string quest = "MainLeftPanel/content/LT/ShortCut/SCRight/Task/TaskView/_Viewport/Content/401";
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kCells + "Mission/Tween/ClickBtn");
  TapWhenFree("GuildMissionPanel/Window/Task1/Take");
  ASSERT_TRUE(Await(quest));
  // A tap sends the role on its way, so the loop waits until it has stopped walking before the
  // next one. It ends when the first contribution is paid.
  while (Contribution() == 0) {  // it is reached by one tap and handed in by the next
    Play(1);
    TapWhenFree(quest);
    ASSERT_TRUE(PlayUntil([] { return !UnitObjectManager::Role()->IsFindingPath(); }));
    Play(1);
  }
  EXPECT_EQ(Contribution(), 5);

  const int potions = Potions();
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kCells + "Mission/Tween/ClickBtn");
  TapWhenFree("GuildMissionPanel/Window/Chest");
  EXPECT_TRUE(PlayUntil([&] { return Potions() == potions + 2; }));
  Play(0.5);
  TapWhenFree("GuildMissionPanel/Window/Chest");
  // The first chest has been opened with the one finished task. The second asks for more, so the
  // same button now tells what is missing.
  EXPECT_TRUE(IsTold("Tasks to finish for the next chest: 4"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GuildTest, TheTripToTheGuildsLandOutlastsThePanel) {
  // The scene's number alone isn't enough: the main panel must be back too, or the next tap would
  // find no menu.
  auto isIn = [this](int scene) {
    return PlayUntil([&] { return GameSceneManager::Instance->SceneId == scene && Widget("MainPanel"); });
  };
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  // The cell starts the trip and its panel goes with the old scene, so the trip must not depend on
  // the panel staying alive.
  TapWhenFree(kCells + "Party/Tween/ClickBtn");
  ASSERT_TRUE(isIn(101));
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  TapWhenFree(kHome + "LeftPanel/Down/Btn_Return");
  EXPECT_TRUE(isIn(1001));
}

TEST_F(GuildTest, AHostileGuildChangesLabelsAndTargetingAtOnce) {
  Order({{"do", "player"}, {"id", {20, 1}}, {"position", {12, 0, 10}}, {"properties", {{"GuildGuid", 32}}}});
  UnitObjectManager& units = *UnitObjectManager::Instance;
  Play(1);
  IUnitObject* other = units.FindUnitObject(ObjID(20, 1));
  units.mFigthSceneArr = {1001};
  auto marked = [&] {
    // The sign is hidden by a scale of zero, so its scale is read and not whether it is active.
    return other->HudComponent->GetTransform()
               .FindChild("Frame/AllowClose/Name/HostileGuilgSign")
               ->LocalScale()
               .x > 0;
  };
  // Switching back matters as much as switching on: the empty list has to take away both the sign
  // and the enmity. No Play stands between the order and the checks.
  for (bool hostile : {true, false}) {
    Order({{"do", "hostile guilds"}, {"ids", hostile ? std::vector{7, 32} : std::vector<int>()}});
    EXPECT_EQ(units.CheckIsEnemyGuild(units.Role(), other, true), hostile);
    EXPECT_EQ(marked(), hostile);
  }
}

TEST_F(GuildTest, ScriptsReadTheRolesRecordsAndFindItsTeam) {
  // The row is parsed from text because a braced pair that begins with a string would become a
  // JSON object instead of a row. The rows of the next record begin with a number and need no such
  // care.
  Order({{"do", "rows"},
         {"id", {1, 1}},
         {"record", "DoubleLimitTimeRec"},
         {"rows", nlohmann::json::parse(R"([["a_b_3", 5]])")}});
  // The first score is above what 32 bits hold, so it shows that a script gets the whole number.
  Order({{"do", "rows"},
         {"id", {1, 1}},
         {"record", "tower_scene_best_scores"},
         {"rows", {{1, "Kaito,Mika", 5'000'000'000}, {2, "Ren", 7}}}});
  Order({{"do", "join team"}});
  TapWhenFree("MainPanel/content/RT/Menu/Guild_Title");
  Play(1);
  // The record holds 5 under a_b_3. A limit of '4' is passed and one of '5' isn't, and with 2 as
  // first argument or 0 as last the answer is false too. CheckTeamOpen is called last for its
  // effect, the team's panel awaited below.
  Lua(R"(
    local scores = {}
    RankDataProvider.GetTowerList(scores)
    local passed = RankDataProvider.OutDoubleLimitTime
    local activity = NinjaDelegaItem()
    activity.CustomType = 'a,b,7'
    GUIManager.Instance:GetView('GuildMainPanel').guildMainItems[1]:CheckTeamOpen(activity)
    answer = table.concat({ #scores, scores[1].infoStr, scores[1].time, tostring(passed(3, '4', 1)), tostring(passed(3, '5', 1)),
                            tostring(passed(2, '4', 1)), tostring(passed(3, '4', 0)) }, ' '))");
  EXPECT_EQ(LuaManager::Instance->GetGlobalLuaValue<std::string>("answer"),
            "2 Kaito,Mika 5000000000 true false false false");
  EXPECT_TRUE(Await("JoinGroupPanel/Window/Leave"));
}

// Finds its way in the rank panel by a type number, which names the tab, the list and its rows
// alike. Tests open the panel, choose a tab and wait for its first row before they read anything,
// because a list comes with a reply.
class RankTest : public GameTest {
 protected:
  static std::string Tab(int type) {
    return fmt::format("RankPanel/content/LC/BtnContent/ScrollView/Viewport/Content/{}", type);
  }
  static std::string Layout(int type) {
    // Type 4 has a layout of its own; the other types share the one whose name ends in 2.
    return fmt::format("RankPanel/content/RC/rankInfo/RankItemCC/roleRankContent{}", type == 4 ? "" : "2");
  }
  static std::string Row(int type, int rank) {
    // The type stands twice in the path. Row(1, 2) ends in
    // "roleRankContent2/scrViewContent/1/GViewport/1/2", which is the second row of list 1.
    return fmt::format("{0}/scrViewContent/{1}/GViewport/{1}/{2}", Layout(type), type, rank);
  }
  void Open() { TapWhenFree("MainPanel/content/RT/Menu/Rank_Title"); }
  // Half of the tabs lie below the others.
  void Choose(int type) {
    // The tab must exist before its place can be taken.
    Await(Tab(type) + "/Txt_1_32");
    const Vector2 middle = PlaceOf(*Widget("RankPanel/content/LC/BtnContent/ScrollView"));
    // A tab farther than 245 from the middle is brought nearer by drags of 200. One at -400 gives
    // copysign(200, -400) = -200, so the pointer moves up by 200 and the tab comes to about -200,
    // where it can be tapped.
    auto above = [&] { return PlaceOf(*Widget(Tab(type) + "/Txt_1_32")).y - middle.y; };
    while (std::abs(above()) > 245) Drag(middle, middle - Vector2(0, std::copysign(200, above())));
    TapWhenFree(Tab(type) + "/Txt_1_32");
  }
};

TEST_F(RankTest, EachTabShowsItsListAndAsksOnce) {
  Open();
  ASSERT_TRUE(Await(Row(1, 1)));  // a tap before that would ask again
  const std::tuple<int, const char*, const char*> firstRows[] = {
      {1, "level", "24"},       {2, "power", "4200"},
      {3, "rolename", "Mika"},  {4, "numberpeople", "5/50"},
      {5, "name", "Mika"},      {6, "number", "960"},
      {8, "time", "00:05:05"},  {10, "guildName", "Fox Lantern"},
      {11, "power", "1288"},    {12, "time", "00:02:17"},
      {13, "time", "00:02:59"}, {14, "time", "00:04:02"},
      {15, "power", "1288"}};
  for (auto [type, column, text] : firstRows) {
    Choose(type);
    ASSERT_TRUE(Await(Row(type, 1))) << type;
    EXPECT_EQ(TextAt(Row(type, 1) + "/" + column), text) << type;
    Play(0.5);
  }
  Choose(7);
  // This list puts rank, name and level into one text and the amount into another, so it is
  // checked apart from the table above.
  const std::string renown = Layout(7) + "/scrViewContent/7/GViewport/7/RankItemInfo_7/Frame/Info/";
  Play(0.5);
  EXPECT_EQ(TextAt(renown + "Text") + ": " + TextAt(renown + "money/num"), "1.  Mika, level 24: 960");
  Choose(12);
  Play(0.5);
  TapWhenFree(Row(12, 2) + "/Picbg/clickIma");
  const std::string members = "RankPanel/content/RC/rankInfo/RankTowerRender";
  EXPECT_TRUE(PlayUntil([&] { return Widget(members + "/kuang/scrollrec/GViewport/1/itemObj"); }));
  EXPECT_EQ(TextAt(members + "/kuang/scrollrec/GViewport/1/itemObj/Frame/Info/Text"),
            "Haru, level 21, power 3675");
  Tap(Vector2(300, 100));
  Play(0.5);

  // One request for each row of the table and one for list 7. Opening the panel has already asked
  // for list 1, so choosing it in the loop must not ask again.
  EXPECT_EQ(Sent(963).size(), std::size(firstRows) + 1);
  Choose(1);
  EXPECT_EQ(TextAt(Layout(1) + "/itemContent/RankItemInfo_1/gradeText"), "13");
  TapWhenFree(Row(1, 2) + "/clickImage");
  ASSERT_TRUE(Await("PlayerInfoPanel/Window/Name"));
  EXPECT_EQ(TextAt("PlayerInfoPanel/Window/Name"), "Ren");
  // The check above has emptied the record of messages, so this shows that going back to list 1
  // uses the rows already there.
  EXPECT_THAT(Sent(963), IsEmpty());
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(RankTest, APieceAndAPlayersPartnersAreShown) {
  Open();
  Choose(3);
  ASSERT_TRUE(Await(Row(3, 1)));
  EXPECT_EQ(TextAt("RankPanel/content/CC/Frame/RankModelType3/1to3Info/rankName"), "Partners");
  TapWhenFree(Row(3, 1) + "/clickImage");
  EXPECT_TRUE(Await("PlayerInfoPanel/Window/Partners"));
  // The info panel has to go first, or it would lie over the tabs.
  TapWhenFree("PlayerInfoPanel/Window/Close");
  Choose(5);
  ASSERT_TRUE(Await(Row(5, 1)));
  TapWhenFree(Row(5, 1) + "/Equip/IconDi");
  EXPECT_TRUE(Await("ItemInfoPanel/Window/Name"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(RankTest, WhoIsInNoListSeesHimselfBelowItAsUnranked) {
  Open();
  // List 2 names the role's own row "-1", while the other two name it after the layout, so the
  // name is part of the table.
  for (const auto& [type, record, row] : {std::tuple{2, "player_fight_power_rank_list", "-1"},
                                          {10, "ninja_arena_rank_list", "RankItemInfo_10"},
                                          {11, "single_matching_rank_list", "RankItemInfo_11"}}) {
    SCOPED_TRACE(record);
    Choose(type);
    ASSERT_TRUE(Await(Row(type, 1)));
    // Sends the list again with a count of zero. It comes after the first row was seen, so the
    // real reply can't arrive later and put the role back into the list.
    Order({{"do", "custom"}, {"id", 400}, {"arguments", {0, record, 0}}});
    Play(0.5);
    const std::string own = Layout(type) + "/itemContent/" + row + "/";
    EXPECT_TRUE(GameTools::SelfSafeActive(Widget(own + "outRank")));
    EXPECT_FALSE(GameTools::SelfSafeActive(Widget(own + "gradeText")));
    EXPECT_EQ(TextAt(own + "rolename"), "Kaito");
  }
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(RankTest, ItBeginsWithTheListThatIsWished) {
  for (const auto& [list, type] :
       {std::pair{"multi_scene_rank_list_2", 12}, {"multi_matching_rank_list", 15}}) {
    SCOPED_TRACE(list);
    Lua(
        fmt::format("IView.SetUIData('RankPanel', {{ list = '{}' }}) "
                    "GUIManager.Instance:CreateView('RankPanel', true)",
                    list));
    EXPECT_TRUE(Await(Row(type, 1)));
    Play(0.5);
    const float view = PlaceOf(*Widget("RankPanel/content/LC/BtnContent/ScrollView")).y;
    // Choose isn't used here, as it would scroll by itself. The tab must have been brought into
    // view by the panel, within the same 245 that Choose allows.
    EXPECT_LT(std::abs(PlaceOf(*Widget(Tab(type) + "/Txt_1_32")).y - view), 245);
    TapWhenFree("RankPanel/content/LT/Common_BtnClose");
    Play(0.5);
  }
}

TEST_F(RankTest, ALateReplyLandsInItsOwnTab) {
  // Replies are held back, so the requests for list 1, made on opening, and for list 4 are both
  // unanswered when the tab changes.
  Order({{"do", "hold rank lists"}});
  Open();
  Choose(4);
  Play(0.5);
  EXPECT_FALSE(Widget("RankPanel/content/CC/Frame/RankModelType1/1to3Info/rank1"));
  Order({{"do", "hold rank lists"}, {"on", false}});
  // Both replies come once the hold ends. List 4 is in front, and the reply for list 1 must not
  // overwrite it but be kept for its own tab.
  ASSERT_TRUE(Await(Row(4, 1)));
  EXPECT_EQ(TextAt(Row(4, 1) + "/name"), "Fox Lantern");
  Choose(1);
  ASSERT_TRUE(Await(Row(1, 1)));
  EXPECT_EQ(TextAt(Row(1, 1) + "/rolename"), "Mika");
  // One request for each of the two lists: coming back to list 1 has found the late reply and
  // asked nothing.
  EXPECT_EQ(Sent(963).size(), 2);

  // A list that was scrolled is at its top again.
  Drag(PlaceOf(*Widget(Row(1, 6))), PlaceOf(*Widget(Row(1, 1))));
  Choose(4);
  Choose(1);
  Play(0.5);
  EXPECT_TRUE(Widget(Row(1, 1)));
}

TEST(RankLayoutsTest, ACountBeyondTheValuesMakesNoRowsAndShortTeamsAreRead) {
  // Claims two thousand million rows but brings the values of one, so reading has to stop where
  // the values end. The team has three names, the first one empty, but just two ids.
  VarList message;
  message.Add(9, 400, 0, "multi_scene_rank_list_18", 2'000'000'000, "1", ",Mika,Kaito", "5000000000,2",
              int64_t(999));
  const RankRows rows = ReadRankRows(message, "Kaito").value();
  ASSERT_EQ(rows.size(), 1);
  // The empty first name is passed over for the captain, and the id is the first number of
  // "5000000000,2", which needs 64 bits.
  EXPECT_EQ(rows[0]->captainname, "Mika");
  EXPECT_EQ(rows[0]->name, "Kaito");
  EXPECT_FALSE(rows[0]->pic.IsThere());
  EXPECT_EQ(rows[0]->rguid, 5'000'000'000);
  // The name is filled in only for a player who is in the team. Ren isn't, though the row itself
  // is still there.
  EXPECT_FALSE(ReadRankRows(message, "Ren")->at(0)->name.IsThere());
}

}  // namespace
}  // namespace game
