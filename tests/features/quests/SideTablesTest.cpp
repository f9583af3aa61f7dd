/*
 * Loads small tables with awkward rows and checks how each of the lesser quest tables treats them:
 * missing or malformed values, repeated keys and lookups by different keys. Some tables are read
 * by their own Init, others when a DataManager is added to an object, so each test puts its tables
 * in place before either happens. The rows are static and are emptied after each test.
 */
#include "config/TableTest.h"
#include "config/loading/DataManager.h"
#include "engine/scene/SceneObject.h"
#include "features/quests/bounty/HiredKillerData.h"
#include "features/quests/tables/AdventureManualData.h"
#include "features/quests/tables/OmbriskData.h"
#include "features/quests/tables/QuestAdventureData.h"
#include "features/quests/tables/QuestAnswerData.h"
#include "features/quests/tables/QuestStepData.h"
#include "features/quests/tables/SeriesData.h"
#include "features/quests/tables/TalkData.h"

namespace game {
namespace {

class QuestSideTablesTest : public TableTest {
 protected:
  ~QuestSideTablesTest() override {
    HiredKillerData().Clear(), AdventureManualData().Clear(), QuestAdventureData().Clear(),
        TalkData().Clear(), QuestStepData().Clear(), QuestAnswerData().Clear(), OmbriskData().Clear();
    // Here both fields are reset by hand. If only the dictionary were emptied, the flag would
    // still call the table loaded.
    SeriesData::mSericesDataDic.clear();
    SeriesData::seriesDataLoaded = false;
  }
};

TEST_F(QuestSideTablesTest, ABountysCostHasAnItemAndPerhapsACount) {
  // "501:3" is item and count, "502" alone counts as one piece, and "1:2:3" has a part too many,
  // so that no item is taken from it.
  PutTable("hired_killer_level",
           "<hired_killer_levels><hired_killer_level HiredLevel='1' NeedItem='501:3'/>"
           "<hired_killer_level HiredLevel='1' NeedItem='502'/><hired_killer_level HiredLevel='2' "
           "NeedItem='1:2:3'/>"
           "</hired_killer_levels>");
  SceneObject::Create("Launch").Add<DataManager>();
  EXPECT_EQ(HiredKillerData::GetHiredKillerLevelInfo(1)->NeedItemNum, 3);
  // Both rows of level 1 stay in the list, while the lookup by level gives the first of them.
  EXPECT_EQ(HiredKillerData::mHiredKillerLevelList.at(1)->NeedItemNum, 1);
  EXPECT_EQ(HiredKillerData::GetHiredKillerLevelInfo(2)->NeedItem, 0);
}

TEST_F(QuestSideTablesTest, AnswersAndTalksAreGrouped) {
  PutTable("quest_adventure",
           "<quest_adventures><quest_adventure ID='1' Answer='4,Yes,2;odd;5,No,3'/><quest_adventure ID='2'/>"
           "</quest_adventures>");
  // The ids are compared as text: "07" is a talk of its own, so the group "7" has two rows and not
  // three.
  PutTable("talk", "<talks><talk ID='7'/><talk ID='07'/><talk ID='7' RuleControl='1'/></talks>");
  QuestAdventureData().Init();
  TalkData().Init();
  const auto& answers = QuestAdventureData::GetAdventureItemByID(1)->AnswerList;
  ASSERT_EQ(answers.size(), 2);
  // "odd" has no fields and is dropped, so the second answer is the one that stands third in the
  // text.
  EXPECT_EQ(std::tuple(answers[1].Type, answers[1].BtnTxt, answers[1].TalkId), std::tuple(5, "No", 3));
  // Without the attribute there is no list at all, which callers have to tell from an empty one.
  EXPECT_FALSE(QuestAdventureData::GetAdventureItemByID(2)->AnswerList.IsThere());
  // None of these rows is a teacher's, and 0 stands for nobody.
  EXPECT_EQ(QuestAdventureData::RandomATeacher(), 0);
  ASSERT_EQ(TalkData::GetTalkItemList("7")->size(), 2);
  EXPECT_FALSE(TalkData::GetTalkItemList("7")->at(1)->LookPlayer);
}

TEST_F(QuestSideTablesTest, AnEmptyListHasOneEntryAndOnlyASeriesReplacesItsEarlierRow) {
  PutTable("quest_step", "<quest_steps><quest_step StoryStep='1'/></quest_steps>");
  PutTable(
      "quest_answer",
      "<quest_answers><quest_answer AnswerID='1'/><quest_answer AnswerID='1' Choose='a,b'/></quest_answers>");
  PutTable("ombrisk",
           "<ombrisks><ombrisk ID='1' TargetPos='5'/><ombrisk ID='2' TargetPos='5,6'/></ombrisks>");
  PutTable("series",
           "<Object><Property SeriesID='a' SeriesSort='1'/><Property SeriesID='a' SeriesSort='2'/></Object>");
  SceneObject::Create("Launch").Add<DataManager>();
  QuestAnswerData().Init();
  SeriesData::Init();
  // An absent text still splits into one piece, so the list holds a single 0. Code that goes
  // through it must expect that entry.
  EXPECT_EQ(QuestStepData::GetQuestStepInfo(1)->HideNpcList, std::vector<int64_t>{0});
  // The first row of ID 1 is kept and its empty Choose gives one empty text; "a,b" from the second
  // row is ignored.
  EXPECT_EQ(QuestAnswerData::GetAnswerItemByID(1)->Choose, std::vector<std::string>{""});
  // One number isn't enough for a point, so the target is the zero vector and not (5, 0).
  EXPECT_EQ(OmbriskData::GetOmbriskInfo(1)->TargetPos, Vector2(0));
  EXPECT_EQ(OmbriskData::GetOmbriskInfo(2)->TargetPos, Vector2(5, 6));
  // Unlike the answers above, a later series row takes the place of the earlier one.
  EXPECT_EQ(SeriesData::GetSeriesItem("a")->SeriesSort, 2);
}

TEST_F(QuestSideTablesTest, AQuestsOrdinaryTaskComesBeforeItsPromotion) {
  PutTable("adventure_manual",
           "<adventure_manuals><adventure_manual ID='1' ProxyID='9' Type='1'/>"
           "<adventure_manual ID='2' ProxyID='9' Type='2'/></adventure_manuals>");
  AdventureManualData().Init();
  // Both rows belong to 9. With type 1 asked for, row 1 answers; the lookup by quest alone gives
  // row 2.
  EXPECT_EQ(AdventureManualData::GetItem(9, 1)->ID, 1);
  EXPECT_EQ(AdventureManualData::GetItemByQuestId(9)->ID, 2);
}

}  // namespace
}  // namespace game
