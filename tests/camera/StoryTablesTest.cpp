/*
 * Feeds small tables to the loaders of stories, quick time events and guides, and looks the rows
 * up again by their keys. The rows are damaged, repeated or incomplete on purpose, to pin down
 * what the loaders make of them.
 */
#include "camera/story/StoryData.h"
#include "camera/story/tables/GuideData.h"
#include "camera/story/tables/QteData.h"
#include "config/TableTest.h"
#include "config/loading/DataManager.h"
#include "engine/scene/SceneObject.h"

namespace game {
namespace {

using StoryTablesTest = TableTest;

TEST_F(StoryTablesTest, AStoryRowWithADamagedBubbleIsLeftOutAlone) {
  StoryData::LoadConfigComplete(Loaded(R"(<storys><story ID='1' NextBB='4'/><story ID='2' NextBB='4,x'/>
      <story ID='3' NextBB='4,500' NextID='5,,6' BubbleLateTime='2500' Position='1,2'/></storys>)"),
                                {});
  ASSERT_EQ(StoryData::mConfigDic.size(), 1u);
  const StoryItem& row = *StoryData::GetStoryItem(3);
  // The pair 4,500 gives the next bubble and its delay, and 2500 is cut to 2. Below, an empty list
  // item counts as 0, and a position of two numbers stays zero.
  EXPECT_EQ(std::tie(row.nextBB, row.delay, row.BubbleLateTime, row.Time), std::tuple(4, 500, 2, 3));
  EXPECT_EQ(row.NextID, (std::vector{5, 0, 6}));
  EXPECT_EQ(row.Position, Vector3(0));
}

TEST_F(StoryTablesTest, OnlyAFirstStepNamesTheNpcOfAQuickTimeEvent) {
  SceneObject::Create("Launch").Add<DataManager>();
  PutTable("qte",
           "<qtes><qte QteID='1' Step='1'/><qte QteID='1' Step='2' TriggerNpcID='9'/>"
           "<qte QteID='2' Step='1' TriggerNpcID='9'/><qte QteID='2' Step='1'/></qtes>");
  PutTable("qte_event", "<qte_events/>");
  // The second step of event 1 names NPC 9 as well but must not be found, and the repeated row of
  // event 2 must not hide the first.
  const QteStepInfo* step = QteData::GetNpcTriggerQteStepInfo(9);
  ASSERT_TRUE(step);
  EXPECT_EQ(step, QteData::GetQteStepInfo(2, 1));
  EXPECT_EQ(step->EventList, std::vector{0});
}

TEST_F(StoryTablesTest, ARepeatedGuideKeepsItsPlace) {
  GuideData::LoadGuideComplete(
      Loaded("<Object><Property GuideID='1'/><Property GuideID='2' KeyValue='5'/>"
             "<Property GuideID='1' KeyValue='5'><Step ExecuteFrames='200'/></Property></Object>"),
      {});
  // Guide 2 has the key 5 too, but the repeated guide 1 is found because it still stands before
  // it.
  const GuideStepData& step = *GuideData::GetGuideItemDataBySkillId(5)->stepData.at(0);
  EXPECT_EQ(std::tie(step.executeFrames, step.sortOrder, step.timeStop), std::tuple(200, 1, -1));
}

}  // namespace
}  // namespace game
