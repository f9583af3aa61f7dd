/*
 * Loads the quest criteria into one static table and answers what a criterion asks for: NPCs,
 * items or chapters. The getters find the row by criterion id and return part of it, or work out
 * an answer from its lists. Two helpers fetch the items and the chapters, so the methods that use
 * them share one treatment of an unknown criterion.
 */
#include "features/quests/QuestCriteriaData.h"

#include "engine/core/Lists.h"

namespace game {

namespace {

// An unknown criterion gives an empty list of items, so callers needn't check for a row.
QuestCollectItem ItemsToCollect(int64_t criteriaId) {
  const QuestCriteriaItem* row = QuestCriteriaData::mQuestCriteriaDic.Find(criteriaId);
  return row ? row->CollectItemList() : QuestCollectItem();
}

// Null for an unknown criterion. The map belongs to the row, so the pointer mustn't outlive it.
const tsl::ordered_map<int64_t, int>* ChaptersToPass(int64_t criteriaId) {
  return QuestCriteriaData::mQuestCriteriaDic.Find(criteriaId, &QuestCriteriaItem::PassChapterSceneList);
}

}  // namespace

void QuestCriteriaData::Init() {
  PATCHABLE(this);
  LoadConfig("quest_criteria", LoadQuestCriteriaComplete);
}

void QuestCriteriaData::Clear() {
  PATCHABLE(this);
  ClearWith(mQuestCriteriaDic);
}

void QuestCriteriaData::LoadQuestCriteriaComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mQuestCriteriaDic, "quest_criterias/quest_criteria", &QuestCriteriaItem::ID);
}

QuestCriteriaItem* QuestCriteriaData::GetQuestCriteriaItem(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  return mQuestCriteriaDic.Find(criteriaId);
}

const tsl::ordered_map<int64_t, int>* QuestCriteriaData::GetKillNpcList(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  return mQuestCriteriaDic.Find(criteriaId, &QuestCriteriaItem::KillNpcList);
}

const tsl::ordered_map<int64_t, int>* QuestCriteriaData::GetRecoverItems(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  return mQuestCriteriaDic.Find(criteriaId, &QuestCriteriaItem::RecoverItems);
}

const tsl::ordered_map<int64_t, int>* QuestCriteriaData::GetUseItem(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  return mQuestCriteriaDic.Find(criteriaId, &QuestCriteriaItem::UseItem);
}

const tsl::ordered_map<int64_t, int>* QuestCriteriaData::GetGiveItems(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  return mQuestCriteriaDic.Find(criteriaId, &QuestCriteriaItem::GiveItems);
}

const tsl::ordered_map<int64_t, int>* QuestCriteriaData::GetConvoyNpcList(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  return mQuestCriteriaDic.Find(criteriaId, &QuestCriteriaItem::ConvoyNpcList);
}

std::optional<QuestCollectItem> QuestCriteriaData::GetCollectItemList(int criteriaId) {
  PATCHABLE(criteriaId);
  const QuestCriteriaItem* row = mQuestCriteriaDic.Find(criteriaId);
  // An unknown criterion gives nullopt, which keeps it apart from a known one that has nothing to
  // collect.
  return row ? std::optional(row->CollectItemList()) : std::nullopt;
}

int QuestCriteriaData::GetCollectItemCount(int64_t criteriaId, int64_t itemId) {
  PATCHABLE(criteriaId, itemId);
  QuestCollectItem wanted = ItemsToCollect(criteriaId);
  // Count belongs to the whole list and not to one item: with items 11 and 12 and a Count of 5,
  // either of them gives 5 and item 13 gives 0.
  return Contains(wanted.Items, itemId) ? wanted.Count : 0;
}

bool QuestCriteriaData::IsNeedSubmitItem(int64_t criteriaId, int64_t itemId) {
  PATCHABLE(criteriaId, itemId);
  return Contains(ItemsToCollect(criteriaId).Items, itemId);
}

int64_t QuestCriteriaData::GetGriteriaCollectItem(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  QuestCollectItem wanted = ItemsToCollect(criteriaId);
  // Gives just the first item, and 0 when there is none or the Count isn't positive.
  return wanted.Count > 0 && !wanted.Items.empty() ? wanted.Items[0] : 0;
}

int64_t QuestCriteriaData::GetCriteriaPassChapter(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  const auto* chapters = ChaptersToPass(criteriaId);
  // The ordered map keeps the order of insertion, so front() is the chapter that was added first.
  // An unknown criterion and one without chapters both give 0.
  return chapters && !chapters->empty() ? chapters->front().first : 0;
}

bool QuestCriteriaData::IsNeedPassChapterScene(int64_t criteriaId, int64_t chapterId) {
  PATCHABLE(criteriaId, chapterId);
  const auto* chapters = ChaptersToPass(criteriaId);
  return chapters && chapters->contains(chapterId);
}

std::optional<std::vector<int64_t>> QuestCriteriaData::GetNeedPassChapterScene(int64_t criteriaId) {
  PATCHABLE(criteriaId);
  const auto* chapters = ChaptersToPass(criteriaId);
  if (!chapters) return std::nullopt;
  std::vector<int64_t> ids;
  // Takes the keys in the map's order and leaves the counts out. A known criterion without
  // chapters gives an empty list, not nullopt.
  for (const auto& [id, count] : *chapters) ids.push_back(id);
  return ids;
}

}  // namespace game
