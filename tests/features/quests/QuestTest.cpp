/*
 * Supplies the steps that quest tests are written in: getting a quest, asking for its state,
 * opening a menu entry and tapping through a talk. Orders and taps take effect only as game time
 * is played, so their results have to be awaited.
 */
#include "features/quests/QuestTest.h"

#include "features/quests/QuestData.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void QuestTest::TearDown() {
  // Comes before the base class tears the game down, so that only errors of the test itself count.
  EXPECT_THAT(Errors(), testing::IsEmpty());
  GameTest::TearDown();
}

void QuestTest::Take(int quest) {
  Order({{"do", "take quest"}, {"id", quest}});
}

int QuestTest::StateOf(int quest) {
  if (Own<QuestDataItem> held = QuestData::GetOneServerData(quest)) return held->taskState;
  return QuestData::GetOneCanAcceptByID(quest) ? QUEST_STATUS_NONE : -1;
}

bool QuestTest::AwaitState(int quest, int state) {
  return PlayUntil([&] { return StateOf(quest) == state; });
}

void QuestTest::Open(const std::string& menuEntry) {
  TapWhenFree("MainPanel/content/RT/Menu/" + menuEntry);
}

std::string QuestTest::Talk() {
  const std::string next = "TalkDialogPanel/Window/Next";
  std::string button = "no talk";
  if (!Await(next)) return button;
  // The label is read before the tap, as the tap may close the panel. A label other than "Next",
  // such as "Accept", is the last one.
  do {
    button = TextAt(next + "/Text");
    TapWhenFree(next);
    Play(0.3);
  } while (button == "Next");
  return button;
}

size_t QuestTest::UnitsOf(int64_t npc) {
  size_t count = 0;
  UnitObjectManager::Instance->ForEachUnit([&](IUnitObject& unit) { count += unit.ConfigId() == npc; });
  return count;
}

}  // namespace game
