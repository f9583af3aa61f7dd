
/*
 * Plays the daily activity panels as a player would: SetUp opens NewNinjaDelegaPanel, and the
 * cases tap through its tabs and the panels within it, then compare labels, visibility and sent
 * messages. Orders change the state that the game has to react to, such as passed levels, record
 * cells or the time. Widgets are found by path, so a case depends on the tab that it has opened
 * before. Replies and new panels take frames, so steps are followed by a fixed time or by a wait
 * for the expected text.
 */
#include "Lua.h"
#include "app/events/Subscriptions.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/ChildrenPositionGetter.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/CopyItem.h"
#include "features/dungeons/copies/MultiSceneData.h"
#include "features/events/timed/StealthData.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/ObjID.h"
#include "session/containers/ViewPortManager.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/Widgets.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/loading/GameSceneManager.h"

namespace game {

using testing::ElementsAre;
using testing::IsEmpty;

class DailyPanelsTest : public GameTest {
 protected:
  void SetUp() override {
    GameTest::SetUp();
    // Opening this panel brings CopyPanel along, so cases may read the chapters' cards without
    // tapping a tab first.
    GUIManager::Instance->CreateView("NewNinjaDelegaPanel", true);
    Play(2);
  }

  // The path begins below the panel, and the result is dereferenced, so this is for widgets that
  // must exist. Where a widget may be missing, the cases ask Widget or HasView instead.
  static SceneObject& Part(const std::string& panel, const std::string& path) {
    return *Ref(GUIManager::Instance->GetView(panel))->GetChildObject(path);
  }
  static SceneObject& Frame(const std::string& path) {
    return Part("NewNinjaDelegaPanel", "content/" + path);
  }
  // The map is the first child of the row, so position 0 is child 1 and position 1 is child 2.
  static SceneObject& Card(int position, const std::string& path) {
    const Transform& row =
        Part("CopyPanel", "content/CC/Frame/zhangJieScroll/ViewportH/Content").GetTransform();
    return *Widgets::At<SceneObject>(&row.Child(position + 1), path);  // after the map
  }
  static bool Shows(SceneObject& part) { return part.IsActive() && GameTools::SelfSafeActive(&part); }
  static std::string TextOf(SceneObject& label) { return label.Get<Text>()->Content(); }
  // This is the place within the scrolled row, not on the screen, which is why it can be compared
  // with plain widths.
  static float CardX(int position) { return Card(position, "").Get<RectTransform>()->AnchoredPosition().x; }
  // The second after the tap lets the answer and any new panel arrive. Cases that care about what
  // happens before that use Tap alone.
  void Press(SceneObject& widget) {
    Tap(widget);
    Play(1);
  }
  // Writes one cell of the activity record that belongs to object {1, 1}, the id that the orders
  // for the player's level and health use too. Cases read widgets right after it, so they count on
  // the change having reached the panels when Order returns.
  void SetActivity(int row, int column, const nlohmann::json& value) {
    Order({{"do", "cell"},
           {"id", {1, 1}},
           {"record", "ninja_delega_activity_rec"},
           {"row", row},
           {"column", column},
           {"value", value}});
  }
  // In the cases, tab 1 leads to the daily tasks, 2 to the chapters, 3 to JuanzhouPanel and 4 to
  // the list of activities.
  void OpenTab(int tab) { Press(Frame(fmt::format("LC/Content/Group7/type{}", tab))); }
};

TEST_F(DailyPanelsTest, AChestIsTakenAndPassesOpenTheNextChapter) {
  EXPECT_EQ(CopyDataProvider::CheckCopyId, 70101002) << "the first level that isn't passed";
  // An unfolded chapter pushes the next card along by the map's width: 470 for the card and 1334
  // for the map. Folded, as below, 470 is left.
  EXPECT_EQ(CardX(1), 470 + 1334) << "the map lies between the cards";
  EXPECT_TRUE(GameTools::SelfSafeActive(&Card(1, "lockIma")));

  SceneObject& dot = Frame("LC/Content/Group7/type2/red");
  EXPECT_TRUE(Shows(dot));
  EXPECT_TRUE(Card(0, "baox/UI_GQ_boxenableopen2").IsActive());
  Press(Card(0, "baox/baoxiang1"));
  // The message names the chapter by its levels' id with the last digits zero, then the chest's
  // number.
  EXPECT_THAT(Sent(512), ElementsAre(nlohmann::json{3, 70101000, 1}));
  EXPECT_FALSE(Shows(dot));
  // Stars of 111 count as three, which the first level has. With one chest taken, the second
  // number is the next chest's goal, 6, so the dot stays off until three more stars come.
  EXPECT_EQ(TextOf(Card(0, "xingNum1")) + TextOf(Card(0, "xingNum2")), "3/6");

  Press(Card(0, "name"));
  EXPECT_EQ(CardX(1), 470) << "folded";

  // The first level is passed from the start. All the others must follow, since CheckCopyId moves
  // to 70102001 only when nothing in this chapter is left; the second level alone brings the three
  // stars for the next chest.
  for (const Own<CopyItem>& level : *ChapterData::GetCopyLevelList(70101000))
    if (level->Id > 70101001)
      Order({{"do", "pass"}, {"level", level->Id}, {"stars", level->Id == 70101002 ? 111 : 100}});
  Play(2);
  EXPECT_EQ(CopyDataProvider::CheckCopyId, 70102001);
  EXPECT_TRUE(Shows(dot));
  EXPECT_FALSE(GameTools::SelfSafeActive(&Card(1, "lockIma")));
  EXPECT_EQ(TextOf(Card(0, "xingNum1")) + TextOf(Card(0, "xingNum2")), "6/6");

  Press(Card(0, "name"));
  Press(Card(1, "name"));
  EXPECT_TRUE(ChapterData::MapComponent->GetTransform().FindChild("new1/New"))
      << "the flag outlives the first map";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, APassGivesItsStarsToItsOwnLevel) {
  // The third level is passed while the second is still open, so stars that were given by order of
  // passing would land on the wrong level.
  Order({{"do", "pass"}, {"level", 70101003}, {"stars", 101}});
  // Each entry reads id, index, stars and newIdx. Only the second level, the first that isn't
  // passed, has a newIdx other than -1. The page is also the assertion's message, so a failure
  // shows what was found.
  Lua(R"(local panel, page = GUIManager.Instance:GetView('CopyPanel'), ''
         for number, level in ipairs(panel:Contains(panel.parseLevelList, 70101000)) do
           if number > 3 then break end
           page = page .. string.format('%d:%d:%d:%d ', level.conf.Id, level.index, level.stars, level.newIdx)
         end
         assert(page == '70101001:1:111:-1 70101002:2:0:1 70101003:3:101:-1 ', page))");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, TheChaptersShownAgainKnowWhatCameMeanwhile) {
  GUIManager::Instance->HideView("CopyPanel");
  // The pass arrives while the panel is hidden, so showing it has to catch up with the data and
  // not just make the old widgets visible.
  Order({{"do", "pass"}, {"level", 70101002}});
  GUIManager::Instance->ShowView("CopyPanel");
  Play(2);
  EXPECT_EQ(CopyDataProvider::CheckCopyId, 70101003);
  // Levels are counted from 1 here, so 3 is 70101003, the next one to play. Its scale is below 1
  // while it breathes, and the passed second level has come to rest at 1.
  auto size = [](int level) {
    return ChapterData::MapComponent->GetMapCellState(level)->at(0)->GetTransform().LocalScale().x;
  };
  EXPECT_EQ(size(2), 1) << "only the next level's picture breathes";
  EXPECT_LT(size(3), 1);

  OpenTab(5);
  // This must be set before the panel is made. The first number picks the story (1) or the hard
  // levels (2), and the id after the comma picks the chapter to unfold.
  CopyDataProvider::CopyParmStr = "1,70102001";
  GUIManager::Instance->CreateView("CopyPanel", true);
  Play(2);
  EXPECT_EQ(CardX(1), 470) << "the second chapter is unfolded";
  EXPECT_FALSE(Shows(Frame("CC/NewNinjaDelegaPanel"))) << "the events lie beneath";
}

TEST_F(DailyPanelsTest, WhoAsksForTheHardLevelsTooEarlyGetsTheStory) {
  Press(Frame("LC/Content/Common_BtnClose"));
  // Nothing has raised the player to level 30 here, which the hard levels want, so the request
  // falls back to the story.
  CopyDataProvider::CopyParmStr = "2";
  GUIManager::Instance->CreateView("CopyPanel", true);
  Play(2);
  EXPECT_TRUE(GameTools::SelfSafeActive(&Part("CopyPanel", "content/CC/btnContent/formwork1/Open")));
  EXPECT_FALSE(GameTools::SelfSafeActive(&Part("CopyPanel", "content/CC/btnContent/formwork2/Open")));
  EXPECT_TRUE(Card(0, "").IsActive());
}

TEST_F(DailyPanelsTest, TheHardLevelsShowEachTimeInBothPanelsAndAtTheirDoor) {
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"Level", 30}}}});
  Press(Frame("LC/Content/Common_BtnClose"));
  RoleControlManager::Instance->mLockMove = true;  // the test says that the player steers
  // The role is put straight onto the hard level's door. Standing there isn't enough: the door
  // opens its panel for a player who steers.
  UnitObjectManager::Role()->SetPosition(ChapterData::GetCopyDataByID(70201001)->pos());
  for (int frame = 0; frame < 20; ++frame) {
    // The flag is set anew before each frame, so it holds when the door is checked, whatever a
    // frame does to it.
    RoleControlManager::Instance->mIsMoving = true;
    PlayerTest::Frame();
  }
  RoleControlManager::Instance->mIsMoving = false;
  Play(2);
  EXPECT_EQ(TextAt("JuanzhouPanel/content/CC/SubPanels/ElitePanelObj/Level1/Text"), "Bamboo Path by Night");
  EXPECT_FALSE(Widget("CopyPanel"));

  OpenTab(2);
  const std::string tabs = "content/CC/btnContent/";
  // Going to the hard levels, back and there again shows that the second visit brings the panel up
  // as the first did.
  for (const char* tab : {"formwork2", "formwork1", "formwork2"}) Press(Part("CopyPanel", tabs + tab));
  EXPECT_TRUE(Shows(Part("CopyPanel", tabs + "ElitePanelObj")));

  OpenTab(3);
  // CopyPanel was left at its hard levels, so reaching it through the story's tab has to switch it
  // back.
  Press(Part("JuanzhouPanel", "content/CC/Types/1"));
  EXPECT_TRUE(Shows(Part("CopyPanel", "content/CC/Frame"))) << "the story's tab has the story";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, TheHardLevelsDontComeAfterThePlayerHasLeftThem) {
  // Both handlers run in one chunk with no frame between them, so whatever the hard levels load
  // arrives after the player has gone back. The second played afterwards gives it time to come,
  // without which its absence would mean nothing.
  Lua(R"(panel = GUIManager.Instance:GetView('CopyPanel')
         panel.mType2State = false
         panel:OnClikcType2(nil)
         panel:OnClikcType1(nil))");
  Play(1);
  Lua("assert(not panel.mElitePanelObj)");
}

TEST_F(DailyPanelsTest, RewardsKeepLongIdsAndAllRanksWithMoneyCount) {
  // The id is above 4294967295, the most that 32 bits hold; cut to them it would become 705032705.
  // It is set before the tab opens, so that the icon is built with it.
  Lua("NinjaDelegaData.GetDailyItem(12).AwardList = { 5000000001 }");
  OpenTab(3);
  const Transform& rewards =
      Part("JuanzhouPanel", "content/CC/SubPanels/DungeonPanel/Detail/Txt_1_10/ScrollView/Viewport/Content")
          .GetTransform();
  Tap(rewards.Child(0).FindChild("Image")->GetSceneObject());
  EXPECT_EQ(IView::GetUIData("ItemInfoPanel").AsInt(), 5'000'000'001);
  // The count goes from 1 to 2 as soon as an entry's type changes, so it must be worked out at
  // each call and not kept.
  Lua(R"(assert(NinjaDelegaData.GetRankRewardCount() == 1)
         NinjaDelegaData.mNinjaSportsRewardDic[2].capitaltype = 1
         assert(NinjaDelegaData.GetRankRewardCount() == 2))");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, TheDaysAwardIsClaimedOnce) {
  EXPECT_EQ(TextOf(Frame("LC/BaoImage/Value")), "40/40");
  EXPECT_TRUE(Frame("LC/BaoImage/UI_GQ_boxenableopen").IsActive()) << "shines since the panel opened";
  Press(Frame("LC/BaoImage"));
  // The second press must not claim again, so one message is expected for two presses. The label
  // then counts towards the next goal, 60.
  Press(Frame("LC/BaoImage"));
  EXPECT_THAT(Sent(518), ElementsAre(nlohmann::json{1, 40}));
  EXPECT_EQ(TextOf(Frame("LC/BaoImage/Value")), "45/60");
  EXPECT_FALSE(Shows(Frame("LC/BaoImage/RedPoint")));
}

TEST_F(DailyPanelsTest, AnActivityIsLookedAtAndGoneTo) {
  // The division gives the hour in UTC: second 43200 of a day falls in hour 12, and an hour's skip
  // leads to 13, past the window.
  if (time_t hour = std::time(nullptr) / 3600 % 24; hour == 12 || hour == 20) {  // when the war may be open
    Order({{"do", "skip time"}, {"seconds", 3600}});
    Play(2);
  }
  // The callbacks hold a reference to heard, so it is declared before listening and thus destroyed
  // after it.
  std::vector<std::string> heard;
  Subscriptions listening;
  for (const char* event : {"TipsPanel_ShowTip", "onClickGoTo2lua"})
    listening.Event(event, [&](const Value& text) { heard.push_back(text.AsText()); });
  // The player's level is too low for this tab, so the press gives just the tip, which is the
  // first text heard.
  Press(Part("CopyPanel", "content/CC/btnContent/formwork2"));
  OpenTab(4);
  const std::string list = "CC/NewNinjaDelegaPanel/ScrollView/Viewport/Content/";
  EXPECT_LT(Frame(list + "4").GetTransform().Position().x, Frame(list + "5").GetTransform().Position().x)
      << "the open one first";
  EXPECT_FALSE(Shows(Frame(list + "5/Frame/GotoBtn")));

  Press(Frame(list + "4/Frame/icon"));
  EXPECT_EQ(TextOf(Frame("RC/Group1/Txt_1_18")), "Done: 1/6");
  // Going to the activity sends its event and takes both panels down, so that the activity's own
  // panel is what the player sees.
  Press(Frame(list + "4/Frame/GotoBtn"));
  EXPECT_THAT(heard, ElementsAre("Opens at level 30.", "2,4"));
  EXPECT_FALSE(GUIManager::Instance->HasView("NewNinjaDelegaPanel"));
  EXPECT_FALSE(GUIManager::Instance->HasView("CopyPanel"));
  EXPECT_TRUE(Await("LingdangPanel/Entry"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, TheKindsOfCopiesBeginWithTheFirstActivityForOne) {
  OpenTab(3);
  const std::string strip = "content/CC/SubPanels/DungeonPanel/";
  EXPECT_EQ(TextOf(Part("JuanzhouPanel", strip + "Detail/Txt_1_18/Num")), "2/3");
  EXPECT_EQ(TextOf(Part("JuanzhouPanel", strip + "Detail/OtherTxt")), "Trial 3 is next. Three a day count.");
  // This is the rest of the day's three: two are done, so one is left, and after the skipped day
  // all three are.
  EXPECT_EQ(TextOf(Part("JuanzhouPanel", strip + "OnepeopleBtnCont/Viewport/Content/0/Frame/Text")),
            "Left: 1");
  Order({{"do", "skip time"}, {"seconds", 86400}});
  // The new day's counts need an unknown number of frames to come in, so this waits for the text
  // rather than for a fixed time.
  EXPECT_TRUE(
      PlayUntil([&] { return TextOf(Part("JuanzhouPanel", strip + "Detail/Txt_1_18/Num")) == "0/3"; }));
  EXPECT_EQ(TextOf(Part("JuanzhouPanel", strip + "OnepeopleBtnCont/Viewport/Content/0/Frame/Text")),
            "Left: 3");
  Press(Frame("LC/Content/Common_BtnClose"));
  EXPECT_FALSE(GUIManager::Instance->HasView("JuanzhouPanel"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, AnOpenListShowsWhichActivitiesCloseAndANewWeeksAwards) {
  // These are the activity's row, the state's column and the value for closed. The row in the
  // record and the number of the card in the list differ: row 6 is card 4.
  constexpr int kBells = 6, kState = 3, kClosed = 2;
  OpenTab(4);
  const std::string card = "CC/NewNinjaDelegaPanel/ScrollView/Viewport/Content/4/Frame/";
  // The details are opened before the activity closes, since the point is that both the card and
  // the details already on show lose their buttons.
  Press(Frame(card + "icon"));
  SetActivity(kBells, kState, kClosed);
  EXPECT_FALSE(Shows(Frame(card + "GotoBtn")));
  EXPECT_FALSE(Shows(Frame("RC/Group1/Img_weituo_bten_3"))) << "the details still lead there";

  const int week = StealthData::GetWeek();
  // Seven days lead into another week from any weekday. After it the panel is still open, and the
  // list of errors tells whether it coped with the new awards.
  Order({{"do", "skip time"}, {"seconds", 7 * 86400}});
  EXPECT_TRUE(PlayUntil([&] { return StealthData::GetWeek() != week; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, WithoutAKindOfCopiesTheOthersKeepTheirTabs) {
  constexpr int kTrial = 2, kTeamCopies = 4, kState = 3, kClosed = 2;
  // The removed row comes after the trial's, so row 2 still means the trial when its state is set
  // next.
  Order(
      {{"do", "remove row"}, {"id", {1, 1}}, {"record", "ninja_delega_activity_rec"}, {"row", kTeamCopies}});
  SetActivity(kTrial, kState, kClosed);
  OpenTab(3);
  EXPECT_FALSE(Part("JuanzhouPanel", "content/CC/SubPanels/DungeonPanel/Detail/Img_weituo_bten_3").IsActive())
      << "the first for one leads on, though it is closed";
  SceneObject& tower = Part("JuanzhouPanel", "content/CC/Types/5");
  EXPECT_EQ(TextOf(*Widgets::At<SceneObject>(&tower.GetTransform(), "Text")), "Tower");
  Press(tower);
  EXPECT_TRUE(Await("TowerMainPanel/List/Floor1/Enter"));
}

TEST_F(DailyPanelsTest, ThePartnersPracticeMayBeTheFirstForOne) {
  // Row 2 is the trial, which otherwise stands first among the activities for one. Without it the
  // practice has to take that place.
  Order({{"do", "remove row"}, {"id", {1, 1}}, {"record", "ninja_delega_activity_rec"}, {"row", 2}});
  OpenTab(3);
  // The visit to another kind and back makes the strip show its content a second time.
  for (const char* tab : {"4", "3"}) Press(Part("JuanzhouPanel", fmt::format("content/CC/Types/{}", tab)));
  EXPECT_EQ(TextAt("JuanzhouPanel/content/CC/SubPanels/DungeonPanel/OnepeopleBtnCont/Viewport/Content/"
                   "PracticePartnerClassItem/Window/Name"),
            "First practice");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, ATeamsCopyWantsATeamAndTheTowerIsEnteredAlone) {
  OpenTab(3);
  Press(Part("JuanzhouPanel", "content/CC/Types/4"));
  // Without a team the copy isn't entered and the panel for finding one comes up. It has to be
  // closed before the tower can be tapped.
  Press(Part("JuanzhouPanel", "content/CC/SubPanels/MorePeopleCopyObj/Copy1"));
  ASSERT_TRUE(Await("JoinGroupPanel"));
  TapWhenFree("JoinGroupPanel/Window/Close");
  Press(Part("JuanzhouPanel", "content/CC/Types/5"));
  TapWhenFree("TowerMainPanel/List/Floor1/Enter");
  ASSERT_TRUE(PlayUntil([] { return TextAt("CopySceneMainPanel/Bar/Progress") == "Floor 1:\n2 left"; }));
  TapWhenFree("JoyStickPanel/RB/RB/AutoFight");
  const std::string rows = "MiniMapPanel/content/RT/DamageAggro/Frm_Bg/ScrollView/Viewport/Content/";
  EXPECT_TRUE(PlayUntil([&] { return TextAt(rows + "TeamDamageRow/Frm_Bg/Txt_Damage") == "160"; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, ATeamsCopyLocksOutThePartnersThatItNames) {
  const std::string fox = "JoyStickPanel/RB/RB/Skill8";
  // The shared table's entry is changed before the copy is entered, so the lock is there when the
  // partners' buttons are decided.
  MultiSceneData::GetItemByID(70401001)->LockPartner = "20010003";
  Order({{"do", "join team"}});
  EXPECT_TRUE(Widget(fox));
  OpenTab(3);
  Press(Part("JuanzhouPanel", "content/CC/Types/4"));
  Press(Part("JuanzhouPanel", "content/CC/SubPanels/MorePeopleCopyObj/Copy1"));
  ASSERT_TRUE(
      PlayUntil([] { return TextAt("CopySceneMainPanel/Bar/Progress") == "Sunken Shrine:\n2 left"; }));
  Play(2);
  // The named partner's button goes and its neighbour stays, which tells a lock on one partner
  // from a lock on all.
  EXPECT_FALSE(Widget(fox));
  EXPECT_TRUE(Widget("JoyStickPanel/RB/RB/Skill7"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, TheTowersBossWarnsAndStompsWhoStays) {
  OpenTab(3);
  Press(Part("JuanzhouPanel", "content/CC/Types/5"));
  TapWhenFree("TowerMainPanel/List/Floor2/Enter");
  ASSERT_TRUE(PlayUntil([] { return TextAt("CopySceneMainPanel/Bar/Progress") == "Floor 2:\n1 left"; }));
  Play(1);
  Lua(R"(for _, unit in pairs(UnitObjectManager.Instance.UnitObjects) do
           if unit.IsNpc then return assert(unit.BuffComponent:GetDamageAbsorb() == 100) end
         end)");
  const std::string buttons = "JoyStickPanel/RB/RB/";
  const int64_t health = RolePropQueryMgr::Hp();
  TapWhenFree(buttons + "AutoFight");
  ASSERT_TRUE(Await("JoyStickOtherPanel/CB/DBM"));
  // The second tap ends the automatic fight, so the role stays where it is and the strike can hit
  // it.
  Tap(*Widget(buttons + "AutoFight"));
  Play(0.3);
  // The dictionary isn't a sequence, so its emptiness is tested by trying to walk it: the first
  // entry returns, and with none the error is reached.
  Lua(R"(for _ in pairs(GUIManager.Instance:GetView('JoyStickPanel').mBossSkillBreakEffectDic) do return end
         error('no skill is marked'))");
  // Take gives null when no strike was reported, so each wait below ends with one strike. The half
  // second after it lets the change of health reach the client.
  auto struck = [&] { return !mServer.Take("boss struck").is_null(); };
  ASSERT_TRUE(PlayUntil(struck));
  Play(0.5);
  const int64_t left = RolePropQueryMgr::Hp();
  EXPECT_LT(left, health);
  Order({{"do", "locate"}, {"id", {1, 1}}, {"position", {0, 0, -13}}});
  ASSERT_TRUE(PlayUntil(struck));  // he goes on by himself
  Play(0.5);
  EXPECT_EQ(RolePropQueryMgr::Hp(), left) << "who has left the marked ground isn't hurt";
  ASSERT_TRUE(PlayUntil(struck));
  Play(5);
  // Health is read anew after five seconds, because what the third strike and its aftermath did
  // isn't the question; only the loss at the new place counts.
  const int64_t before = RolePropQueryMgr::Hp();
  Order({{"do", "locate"}, {"id", {1, 1}}, {"position", {4, 0, -13}}});
  ASSERT_TRUE(PlayUntil(struck));
  Play(0.5);
  EXPECT_LT(RolePropQueryMgr::Hp(), before) << "but the embers follow him";
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"Hp", 0}, {"Dead", 1}}}});
  EXPECT_EQ(TextAt("CopySceneMainPanel/Bar/Progress"), "You have fallen.");
}

TEST_F(DailyPanelsTest, OnlySomePartnersFightInTheirPractice) {
  OpenTab(3);
  const std::string strip = "content/CC/SubPanels/DungeonPanel/OnepeopleBtnCont/Viewport/Content/";
  Press(Part("JuanzhouPanel", strip + "1/Frame/capital"));
  // TapWhenFree wants the panel's name at the front of the path, while Part takes it apart from
  // the path.
  TapWhenFree("JuanzhouPanel/" + strip + "PracticePartnerClassItem/Window/Enter");
  ASSERT_TRUE(
      PlayUntil([] { return TextAt("CopySceneMainPanel/Bar/Progress") == "First practice:\n2 left"; }));
  EXPECT_EQ(TextAt("PracticePartnerSportPanel/content/Score/Next"), "Next award at 100");
  TapWhenFree("MainLeftPanel/content/LT/ShortCut/SCLeft/Task");
  EXPECT_FALSE(Widget("PracticePartnerSportPanel/content/Score"));
  TapWhenFree("JoyStickPanel/RB/RB/Skill8");
  // The refused partner is told by a tip, and the fight goes on with the others.
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "Fox Spirit may not fight in this practice.");
  TapWhenFree("JoyStickPanel/RB/RB/AutoFight");  // the client decides whom it strikes here
  EXPECT_TRUE(
      PlayUntil([] { return TextAt("CopySceneMainPanel/Bar/Progress") == "First practice is passed!"; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, ShownAgainThePanelsHaveTheirTabsOnceAndStillClaim) {
  OpenTab(3);
  auto tabs = [] { return Part("JuanzhouPanel", "content/CC/Types").GetTransform().ChildCount(); };
  // The tabs are counted before anything is hidden, so a panel that builds them again when shown
  // would give a larger number.
  const int before = tabs();
  for (const char* panel : {"JuanzhouPanel", "NewNinjaDelegaPanel"}) {
    GUIManager::Instance->HideView(panel);
    Play(0.5);
    GUIManager::Instance->ShowView(panel);
    Play(1);
  }
  OpenTab(3);
  EXPECT_EQ(tabs(), before);
  Press(Frame("LC/BaoImage"));
  // A tap handler that was added again at each showing would send the claim more than once.
  EXPECT_THAT(Sent(518), ElementsAre(nlohmann::json{1, 40}));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, ASecondTapOnAChaptersChestTakesTheNextOne) {
  // With the first level's stars these make nine, enough for two chests at once.
  for (int level : {70101002, 70101003}) Order({{"do", "pass"}, {"level", level}, {"stars", 111}});
  Play(2);
  for (int tap = 0; tap < 2; ++tap) {
    Tap(Card(0, "baox/baoxiang1"));
    // The second tap comes before the answer to the first, so the panel itself must remember that
    // chest 1 is already asked for and go on to 2.
    Frames(1, 0.1);  // without the server
  }
  Play(1);
  EXPECT_THAT(Sent(512), ElementsAre(nlohmann::json{3, 70101000, 1}, nlohmann::json{3, 70101000, 2}));
  EXPECT_EQ(TextOf(Card(0, "xingNum2")), "/9");
  for (int tap = 0; tap < 2; ++tap) {
    Tap(Card(0, "baox/baoxiang3"));
    Frames(1, 0.1);
  }
  Play(1);
  EXPECT_EQ(Sent(512).size(), 2);
  EXPECT_EQ(mServer.Take("fault"), nullptr) << "there was no other";
}

TEST_F(DailyPanelsTest, TheScriptsShowAwardsTimesAndTasks) {
  Press(Card(0, "baox/baoxiang1"));
  // The first chest is taken by the press above. This one's goal isn't reached yet, so pressing it
  // opens the view of its awards instead.
  Press(Card(0, "baox/baoxiang2"));
  EXPECT_EQ(TextAt("CopyBaoXViewPanel/Window/Row2/Item1/Num"), "5");
  TapWhenFree("CopyBaoXViewPanel/Window/Close");

  // The first press claims the award, and the second, with nothing to claim, opens the list where
  // it is marked as taken.
  for (int tap = 0; tap < 2; ++tap) Press(Frame("LC/BaoImage"));
  EXPECT_EQ(TextAt("NewNinjaHuoyuePanel/Window/Row2/Text"), "40 points: taken");
  TapWhenFree("NewNinjaHuoyuePanel/Window/Close");

  Press(Frame("LC/Content/timeword"));
  EXPECT_THAT(TextAt("NewNinjaTimePanel/Window/Times"), testing::HasSubstr("Friday at 20:00"));
  TapWhenFree("NewNinjaTimePanel/Window/Close");

  OpenTab(1);
  EXPECT_THAT(TextAt("DailyTaskPanel/List/Row1/Text"), testing::EndsWith("2/3"));
  Lua("GameCommand.SendCustom(662, {})");  // the puzzle is solved
  EXPECT_TRUE(PlayUntil([] { return TextAt("DailyTaskPanel/List/Row3/Text") == "Puzzle: 1/1"; }));
  Order({{"do", "skip time"}, {"seconds", 86400}});
  EXPECT_TRUE(PlayUntil([] { return TextAt("DailyTaskPanel/List/Row3/Text") == "Puzzle: 0/1"; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(DailyPanelsTest, TheTrialLeadsIntoALevelAndTheRoleComesBackToItsPlace) {
  OpenTab(3);
  TapWhenFree("JuanzhouPanel/content/CC/SubPanels/DungeonPanel/Detail/Img_weituo_bten_3");
  ASSERT_TRUE(Await("CopyLevelInfoPanel"));
  TapWhenFree("CopyLevelInfoPanel/Window/Enter");
  const std::string progress = "CopySceneMainPanel/Bar/Progress";
  // The bar may have its text while the loading panel still covers the scene, so both are waited
  // for.
  ASSERT_TRUE(
      PlayUntil([&] { return TextAt(progress) == "Bamboo Path:\n2 left" && !Widget("LoadingPanel"); }));
  mServer.Do({{"do", "facts"}});
  const nlohmann::json facts = mServer.Await("facts");
  // The facts are a copy taken beforehand, so the orders within the loop can't change the list
  // that is being walked.
  for (const auto& fox : facts["objects"])
    if (fox["properties"]["Type"] == 4)
      Order({{"do", "hurt"}, {"id", fox["id"]}, {"by", {1, 1}}, {"skill", 20010121}, {"damage", 80}});
  EXPECT_EQ(TextAt(progress), "Bamboo Path is passed!");
  // The trial's row had two of the day's three before, so the passed level makes it 3.
  EXPECT_EQ(UnitObjectManager::RoleData()->QueryRecordInt("ninja_delega_activity_rec", 2, 1), 3);
  EXPECT_EQ(ViewPortManager::Instance->GetItemCountByItemId("2", 500001), 7) << "two are found";

  TapWhenFree("CopySceneMainPanel/Bar/Leave");
  ASSERT_TRUE(PlayUntil([] { return !Widget("CopySceneMainPanel") && !Widget("LoadingPanel"); }));
  EXPECT_EQ(GameSceneManager::Instance->SceneId, 1001);
  // The role must come back near where it stood before the copy, with one unit allowed for small
  // differences in height or placing.
  EXPECT_NEAR(UnitObjectManager::Role()->Position().z, 13.5, 1);
  EXPECT_THAT(Errors(), IsEmpty());
}

}  // namespace game
