/*
 * Links the role's quest records to the criteria table: a criterion looks up its row by ID on each
 * call, and a quest walks its SubQuestList through those lookups.
 */
#include "features/quests/QuestDataItem.h"

#include "features/quests/QuestCriteriaData.h"

namespace game {

QuestCriteriaItem* SubQuestDataItem::Row() const {
  return QuestCriteriaData::GetQuestCriteriaItem(subTaskId);
}

QuestCriteriaItem* SubQuestDataItem::RowUnderWay() const {
  return subTaskState == QUEST_CRITERIA_STATUS_DOING ? Row() : nullptr;
}

bool QuestDataItem::IsUnderWay() const {
  return taskState == QUEST_STATUS_DOING || taskState == QUEST_STATUS_CLONE_DOING;
}

QuestCriteriaItem* QuestDataItem::FirstCriterion() const {
  return !SubQuestList.empty() && SubQuestList[0] ? SubQuestList[0]->Row() : nullptr;
}

QuestCriteriaItem* QuestDataItem::NextUnderWay(size_t& place) const {
  while (place < SubQuestList.size()) {
    // The place moves on before the test, so a caller can pass it back to continue. Null entries
    // are passed over too. If only entry 2 fits, a start at 0 returns it and leaves 3.
    const Own<SubQuestDataItem> step = SubQuestList[place++];
    if (QuestCriteriaItem* criterion = step ? step->RowUnderWay() : nullptr) return criterion;
  }
  return nullptr;
}

}  // namespace game
