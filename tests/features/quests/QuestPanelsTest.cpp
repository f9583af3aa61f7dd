/*
 * Plays the quest log, the talk button by an NPC and the achievement panel as a player would:
 * widgets are tapped by their path, game time passes, then shown texts, quest states and sent
 * messages are compared. Orders to the server and raised events set up what a player couldn't
 * reach quickly. Panels and answers come only as time is played, so a test waits for a widget
 * before it reads from it.
 */
#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestTest.h"
#include "features/quests/achievements/AchievementDataProvider.h"
#include "ui/panels/GUIManager.h"
#include "units/manager/UnitObjectManager.h"

namespace game {
namespace {

using nlohmann::json;
using testing::HasSubstr;
using QuestPanelsTest = QuestTest;

const std::string kLog = "QuestPanel/content/CC/", kOffers = kLog + "CanScrollView/cViewport/cContent/";
const std::string kAchievements = "AchievementPanel/content/CC/",
                  kAchievementTabs = kAchievements + "LeftBtnLC/TabLay/";

TEST_F(QuestPanelsTest, TheLogLeadsToAnOfferAndGivesItUpAgain) {
  QuestData::GetQuestItem(201)->CanAcceptShowInLeft = 0;
  Open("UI_Quest_Log");
  ASSERT_TRUE(Await(kOffers + "Quest201/RedPoint"));
  EXPECT_EQ(TextAt(kLog + "TaskTitle"), "[Main]First Steps");
  EXPECT_THAT(TextAt(kLog + "TaskContent"), HasSubstr("8.0, 13.5)"));
  EXPECT_TRUE(Widget(kLog + "TabGroup/TabCanAccept/RedPoint"));
  Play(1);
  TapWhenFree(kOffers + "Quest201");
  EXPECT_TRUE(PlayUntil([] { return !Widget(kOffers + "Quest201/RedPoint"); }));
  // The tab's mark stands for those of its offers: once quest 201 has been looked at, both are
  // gone.
  EXPECT_FALSE(Widget(kLog + "TabGroup/TabCanAccept/RedPoint"));
  TapWhenFree(kLog + "AcceptTask");
  Await("TalkDialogPanel/Window/Next");
  Play(1);
  // The log's button only starts the talk. The quest is taken after the talk's last button, which
  // is why the state is awaited afterwards.
  EXPECT_EQ(Talk(), "Accept");
  ASSERT_TRUE(AwaitState(201, QUEST_STATUS_DOING));

  Open("UI_Quest_Log");
  ASSERT_TRUE(Await(kLog + "GiveUp"));
  EXPECT_THAT(TextAt(kLog + "TaskContent"),
              testing::MatchesRegex("Look at the old wall .*\nLook at the east side .*"));
  EXPECT_EQ(TextAt(kLog + "TaskDesc"), "Somebody has to see that the yard is in order.");
  TapWhenFree(kLog + "GiveUp");
  ASSERT_TRUE(Await(kLog + "NoTaskInfo"));
  EXPECT_FALSE(Widget(kLog + "GiveUp") || Widget(kLog + "DoTask") || Widget(kLog + "Award"));
  // NONE and not -1: the quest isn't just gone from the role, it is on offer again.
  EXPECT_EQ(StateOf(201), QUEST_STATUS_NONE);
}

TEST_F(QuestPanelsTest, TheLogKeepsTheSelectedQuestWhenTheRecordsChange) {
  for (int quest : {101, 203}) Take(quest);
  // Taking these quests starts a story scene, which has to be skipped before the log can be used.
  TapWhenFree("StoryPlotPanel/Skip");
  Play(6);
  Open("UI_Quest_Log");
  TapWhenFree(kLog + "ScrollView/Viewport/Content/Quest203");
  const std::string title = TextAt(kLog + "TaskTitle");
  EXPECT_THAT(title, HasSubstr("[Side]"));
  // A third quest changes the records under the open log. The selection has to stay on 203,
  // because GiveUp acts on whatever is selected: were it to jump to another row, the tap below
  // would give up the wrong quest.
  Take(201);
  Play(0.5);
  EXPECT_EQ(TextAt(kLog + "TaskTitle"), title);
  TapWhenFree(kLog + "GiveUp");
  EXPECT_TRUE(AwaitState(203, QUEST_STATUS_NONE));
  EXPECT_EQ(StateOf(101), QUEST_STATUS_DOING);
}

TEST_F(QuestPanelsTest, TheButtonByAnNpcTalksAboutHisQuest) {
  // The wardrobe is opened first, so that the talk button appears while another panel is in front.
  // Await finds the button even though its alpha is 0, which is why the alpha is checked apart.
  // The tap can work only after the wardrobe has been destroyed.
  TapWhenFree("MainPanel/content/RT/Menu/Wardrobe_Title");
  Play(1);
  Order({{"do", "locate"}, {"id", {1, 1}}, {"position", {8, 0, 13}}});
  ASSERT_TRUE(Await("TalkButtonPanel/Talk"));
  Play(0.5);
  EXPECT_EQ(Ref(Widget("TalkButtonPanel")->Get<CanvasGroup>())->Alpha(), 0) << "the wardrobe would show it";
  GUIManager::Instance->DestroyView(GameDefine::Panel_ShiZhuang);
  TapWhenFree("TalkButtonPanel/Talk");
  EXPECT_EQ(Talk(), "Accept");
  EXPECT_TRUE(AwaitState(101, QUEST_STATUS_DOING));
}

TEST_F(QuestPanelsTest, TheButtonByAnNpcIsFreeForWhoEntersTheGameThere) {
  Order({{"do", "locate"}, {"id", {1, 1}}, {"position", {8, 0, 13}}});
  ASSERT_TRUE(Await("TalkButtonPanel/Talk"));
  // Rebuilt, the joystick's panel is newer than the talk button. The tap must still reach the
  // button and not end in the panel that opened last.
  GUIManager::Instance->DestroyView("JoyStickPanel");
  OpenPanel("JoyStickPanel");  // after the button
  TapWhenFree("TalkButtonPanel/Talk");
  EXPECT_EQ(Talk(), "Accept");
}

TEST_F(QuestPanelsTest, ATapOnAnNpcTalksAboutHisQuest) {
  // Raises the event with the NPC's unit itself, so no screen position is needed, but the
  // gatekeeper must be in the scene.
  auto tapGatekeeper = [] {
    RaiseEvent("ClickNpc", ToValue(UnitObjectManager::Instance->FindUnitObjectByConfigId(kGatekeeper)));
  };
  tapGatekeeper();
  EXPECT_EQ(Talk(), "Accept");

  Take(203);
  // Two of this item complete quest 203. The same tap that led to an offer before now has to open
  // the panel for handing in.
  Order({{"do", "give"}, {"item", 500002}, {"amount", 2}});
  ASSERT_TRUE(AwaitState(203, QUEST_STATUS_CAN_SUBMIT));
  TapWhenFree("StoryPlotPanel/Skip");
  tapGatekeeper();
  EXPECT_TRUE(Await("SubmitItemPanel/Window/HandIn"));
}

using AchievementTest = QuestTest;

// Gives the full path of a part in an achievement's row. PartOf(1001, "TitleName") ends in
// "Content/Achievement1001/TitleName".
std::string PartOf(int achievement, const std::string& part) {
  return fmt::format("{}content/Scroll/ScrollView/Viewport/Content/Achievement{}/{}", kAchievements,
                     achievement, part);
}

TEST_F(AchievementTest, AClaimChangesItsRowAndTheRedMark) {
  Open("UI_Achievements");
  ASSERT_TRUE(Await(PartOf(1001, "TitleName")));
  EXPECT_EQ(TextAt(PartOf(1001, "TitleName")), "A New Face");
  EXPECT_TRUE(Widget(kAchievementTabs + "type1/Red"));
  EXPECT_EQ(TextAt(kAchievements + "content/Progress/NumText"), "1/3");
  EXPECT_EQ(TextAt(PartOf(1003, "rightContent/ProgressDi/Text")), "0/4");
  Play(1);
  TapWhenFree(PartOf(1001, "rightContent/GetBtn"));
  // Only 1001 can be claimed here, so its claim takes the red mark off the whole tab.
  EXPECT_TRUE(PlayUntil([] { return !Widget(kAchievementTabs + "type1/Red"); }));
  EXPECT_TRUE(Widget(PartOf(1001, "rightContent/completeIma")));
  EXPECT_FALSE(Widget(PartOf(1001, "rightContent/GetBtn")));

  for (const char* tab : {"type3", "type1", "type3"}) {
    TapWhenFree(kAchievementTabs + tab);
    Play(0.5);
  }
  EXPECT_EQ(TextAt(PartOf(3001, "TitleName")), "First Blood");
  // Opening the panel asks for kind 1, the claim sends 1001, and the first visit to type3 asks for
  // kind 3. Going back to type1 and again to type3 sends nothing, since those answers are already
  // held.
  EXPECT_THAT(Sent(888), testing::ElementsAre(json{1, 1}, json{0, 1001}, json{1, 3}));
}

TEST_F(AchievementTest, ALateAnswerIsShownOnlyOnItsTab) {
  Open("UI_Achievements");
  ASSERT_TRUE(Await(PartOf(1001, "TitleName")));
  // An answer for kind 3 comes in while type1 is shown. Its total of 77 must not overwrite "1/3",
  // yet it has to be kept for the moment when type3 is opened.
  auto kind = Make<AchievementSeverData>();
  kind->achievementType = 3, kind->typeAllProgress = 77;
  RaiseEvent("AchievementSeverDataEvent", ToValue(std::vector{kind}));
  EXPECT_EQ(TextAt(kAchievements + "content/Progress/NumText"), "1/3");
  TapWhenFree(kAchievementTabs + "type3");
  Play(0.3);
  EXPECT_EQ(TextAt(kAchievements + "content/Progress/NumText"), "0/77");
}

TEST_F(AchievementTest, TwoQuickClaimsBothLeaveThoughThePanelCloses) {
  // With quest 101 recorded as finished, 1002 can be claimed as well as 1001.
  Order({{"do", "rows"}, {"id", {1, 1}}, {"record", "QuestFinishRecord"}, {"rows", {{101, 1, 0, ""}}}});
  Open("UI_Achievements");
  TapWhenFree(PartOf(1001, "rightContent/GetBtn"));
  TapWhenFree(PartOf(1002, "rightContent/GetBtn"));
  // The panel goes before any time is played, so a claim that waits its turn must not depend on
  // the panel still being there. Both have to leave, in the order of the taps.
  GUIManager::Instance->DestroyView("AchievementPanel");
  Play(1);
  EXPECT_THAT(Sent(888), testing::ElementsAre(json{1, 1}, json{0, 1001}, json{0, 1002}));
}

}  // namespace
}  // namespace game
