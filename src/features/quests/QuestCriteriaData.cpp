#include "features/quests/QuestCriteriaData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

QuestCriteriaItem* QuestCriteriaData::GetQuestCriteriaItem(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
