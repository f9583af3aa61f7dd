/*
 * The first byte chooses between two uses of the rest: an odd one makes an achievement message of
 * it, an even one a single text that serves as criterion, condition and award. Results are
 * dropped, and no exception is caught, so these readers have to cope with any text without
 * throwing.
 */
#include "features/quests/QuestCriteriaItem.h"
#include "features/quests/achievements/AchievementDataProvider.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/tables/AdventureManualData.h"
#include "fuzz/driver/FuzzBytes.h"
#include "units/LiveScene.h"

// The server's achievement lists, and the tables' formulas and award texts.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  constexpr int64_t kQuest = 4711;
  static LiveScene* own = nullptr;  // a test brings its own client
  if (!UnitObjectManager::Role()) own = new LiveScene;
  QuestManager& quests = *QuestManager::Instance;

  FuzzBytes source{{data, size}};
  if (source.Take<uint8_t>() % 2) {
    AchievementDataProvider::GetSeverAchievementData(*source.TakeMessage(888));
  } else {
    const std::string text(source.rest.begin(), source.rest.end());
    auto criterion = Make<QuestCriteriaItem>();
    // One text goes into all five fields, so that each getter below has to parse it by its own
    // rules.
    criterion->FindPathCondition = criterion->CollectItemStr = criterion->DoingBubbleStr = text;
    criterion->FlowNpcBornPosStr = criterion->panelInfo = text;
    criterion->CollectItemList(), criterion->DoingBubble(), criterion->FlowNpcBornPos(),
        criterion->panelSubTab();
    quests.MatchFindPathConditions(criterion.Get());

    bool holds = false;
    int target = 0;
    quests.CalculateCondition(text, holds, target);
    QuestManager::Awards awards;
    // The last of the three award calls gets only the quest's id, so the text must be in the table
    // before it. It stays there until a later input replaces it.
    AdventureManualData::mConfigDic.FindOrAdd(kQuest).RewardStr = text;
    quests.GetQuestAwardItem(text, "1", awards);
    quests.GetQuestAwardItem(text, 1, awards);
    quests.GetQuestAwardItem(kQuest, awards);
  }
  if (own) own->ForgetLog();
  return 0;
}
