/*
 * Sorts quests by building a tuple of sort keys for each and comparing the tuples. The keys depend
 * on QuestManager's current quests, so a list sorted earlier can be out of date once those change.
 */
#include "features/quests/QuestComparer.h"

#include "engine/core/MergeSort.h"
#include "features/quests/QuestData.h"
#include "features/quests/executor/QuestManager.h"

namespace game {

// The first entry in which two quests differ decides, so the order is a strict one.
auto QuestComparer::PlaceOf(const QuestDataItem& quest) const {
  constexpr int64_t kFirstFeatured = 56190010, kLastFeatured = kFirstFeatured + 21;
  const int64_t id = quest.taskId, carriedOver = QuestManager::changeSceneExcuteTaskID;
  const QuestItem* row = QuestData::GetQuestItem(id);
  // Negated because false sorts before true.
  auto firstIf = [](bool condition) { return !condition; };
  // Ids below 1 mean there is no such quest and match nothing.
  auto is = [id](int64_t current) { return current >= 1 && current == id; };
  // For a daily quest in row 3 and a weekly one in row 5, alike in the other keys, the type gives
  // 2 for both and -5 < -3 puts the weekly one first.
  return std::tuple(
      firstIf(row && row->Type == QUEST_TYPE_MAIN), firstIf(is(QuestManager::currentExcuteTaskID)),
      firstIf(quest.hiredKillerInfo && quest.hiredKillerInfo->CanFollow == 1),
      firstIf(is(QuestManager::currentAddQuestID)), firstIf(is(carriedOver)),
      firstIf(id >= kFirstFeatured && id <= kLastFeatured),
      firstIf(row && carriedOver >= 1 && QuestData::IsPostQuest(id, carriedOver)), GetSortOfQuestType(row),
      firstIf(quest.taskState == QUEST_STATUS_CAN_SUBMIT), -int64_t(quest.row), id);
}

int QuestComparer::Compare(const QuestDataItem* a, const QuestDataItem* b) const {
  PATCHABLE(this, a, b);
  if (!a || !b || a->taskId == b->taskId) return 0;
  // The ids differ here and are the tuple's last entry, so there is never a tie.
  return PlaceOf(*a) < PlaceOf(*b) ? -1 : 1;
}

void QuestComparer::Sort(QuestList& quests) {
  Own<QuestComparer> comparer = Make<QuestComparer>();
  MergeSort(quests, [&](const auto& a, const auto& b) { return comparer->Compare(a.Get(), b.Get()); });
}

int QuestComparer::GetSortOfQuestType(const QuestItem* item) const {
  PATCHABLE(this, item);
  constexpr int kLast = 99;
  switch (FieldOr(item, &QuestItem::Type)) {
    case QUEST_TYPE_MAIN:
      return 1;
    case QUEST_TYPE_DAILY:
    case QUEST_TYPE_WEEKLY:
    case QUEST_TYPE_GUILD:
      return 2;
    case QUEST_TYPE_GUIDE:
      return 3;
    case QUEST_TYPE_BRANCH:
      return 4;
    default:
      return kLast;
  }
}

}  // namespace game
