/*
 * Feeds hand-written XML rows to the quest tables and checks what QuestData's static lookups give
 * back: parsed fields, fallbacks and the loading flag. A table has to be put in place before Init
 * reads it. The parsed rows are shared by the whole process, so the fixture clears them when a
 * test ends.
 */
#include "features/quests/QuestData.h"

#include "config/TableTest.h"

namespace game {
namespace {

class QuestDataTest : public TableTest {
 protected:
  ~QuestDataTest() override { QuestData().Clear(); }
};

TEST_F(QuestDataTest, AnswersQuests) {
  // ID 1 comes twice and the later row wins. In its itemList, "501,2" gives a pair, "502,x" keeps
  // the item with a count of 0, and "9" has no count and is dropped.
  PutTable("quest",
           "<quests><quest ID='1' Name='old'/>"
           "<quest ID='1' Name='new' Step='true' itemList='501,2;502,x;9' postQuestList='2;3;' "
           "AcceptNpcPos='1,2,3'/>"
           "<quest ID='2' Type='1' AcceptNpcPos='1,2' itemList=''/></quests>");
  QuestData().Init();
  QuestItem& quest = *QuestData::GetQuestItem(1);
  EXPECT_EQ(quest.Name, "new");
  EXPECT_TRUE(quest.Step);
  EXPECT_EQ(quest.AcceptIsTop, 1);
  EXPECT_EQ(quest.AcceptNpcPos, Vector3(1, 2, 3));
  // The text "2;3;" ends in a separator, and the empty piece behind it becomes a 0.
  EXPECT_THAT(quest.postQuestList, testing::ElementsAre(2, 3, 0));
  EXPECT_TRUE(QuestData::IsPostQuest(3, 1));
  EXPECT_FALSE(QuestData::IsPostQuest(3, 9));
  EXPECT_THAT(*QuestData::GetItemList(1), testing::ElementsAre(std::pair(501, 2), std::pair(502, 0)));
  EXPECT_EQ(QuestData::GetItemList(2), nullptr);
  EXPECT_TRUE(QuestData::GetCriteriaList(2)->empty());
  EXPECT_EQ(QuestData::GetCriteriaList(9), nullptr);
  EXPECT_EQ(QuestData::GetQuestType(2), 1);
  // Two coordinates don't make a position, so the whole vector stays zero.
  EXPECT_EQ(QuestData::GetQuestItem(2)->AcceptNpcPos, Vector3(0));
}

TEST_F(QuestDataTest, FallsBackToTheFlagsForEveryType) {
  PutTable("quest_showflag",
           "<quest_showflags><quest_showflag QuestType='0' QuestState='1' FlagIcon='any'/>"
           "<quest_showflag QuestType='5' QuestState='2' FlagIcon='five'/></quest_showflags>");
  QuestData().Init();
  EXPECT_EQ(QuestData::GetQuestShowFlagInfo(5, 2)->FlagIcon, "five");
  // No row has type 5 with state 1, so the row of type 0 with that state answers. For type 6 with
  // state 2 there is neither.
  EXPECT_EQ(QuestData::GetQuestShowFlagInfo(5, 1)->FlagIcon, "any");
  EXPECT_EQ(QuestData::GetQuestShowFlagInfo(6, 2), nullptr);
}

TEST_F(QuestDataTest, ReadsItsFilesOnceUntilItIsCleared) {
  QuestData().Init();
  // Init without tables leaves the flag down, so a later Init still reads them.
  EXPECT_FALSE(QuestData::QuestDataLoaded());
  PutTable("npc_create_event", "<Object><Property ConfigID='7'/></Object>");
  QuestData().Init();
  QuestData().Init();
  EXPECT_EQ(mRequests.size(), 6);
  EXPECT_TRUE(QuestData::IsNeedCreateEvent(7));
  QuestData().Clear();
  EXPECT_FALSE(QuestData::QuestDataLoaded() || QuestData::IsNeedCreateEvent(7));
}

}  // namespace
}  // namespace game
