/*
 * Keeps one static table of criterion rows, keyed by criterion ID, and answers lookups on it
 * through static methods, so callers need no instance. Init and Clear are the instance side,
 * reached through IConfigData, while LoadQuestCriteriaComplete takes a table that has been read.
 * SubQuestDataItem::Row and the prefix and NPC checks of QuestData come here to turn an ID from
 * the role's records into its row.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/quests/QuestCriteriaItem.h"

namespace game {

// The goals of the quests. A lookup gives nothing, 0 or false when there is no such row.
class QuestCriteriaData : public IConfigData {
 public:
  IN_TIER(QuestCriteriaData, Extend, 4);

  static inline RowMap<int64_t, QuestCriteriaItem> mQuestCriteriaDic;

  void Init() override;
  void Clear() override;
  static void LoadQuestCriteriaComplete(const Own<Object>& o, const Value& obj);

  static QuestCriteriaItem* GetQuestCriteriaItem(int64_t criteriaId);
  // Null stands for a missing row, so a caller has to test the pointer before it walks the counts.
  static const tsl::ordered_map<int64_t, int>* GetKillNpcList(int64_t criteriaId);
  static const tsl::ordered_map<int64_t, int>* GetRecoverItems(int64_t criteriaId);
  static const tsl::ordered_map<int64_t, int>* GetUseItem(int64_t criteriaId);
  static const tsl::ordered_map<int64_t, int>* GetGiveItems(int64_t criteriaId);
  static const tsl::ordered_map<int64_t, int>* GetConvoyNpcList(int64_t criteriaId);

  static std::optional<QuestCollectItem> GetCollectItemList(int criteriaId);
  static int GetCollectItemCount(int64_t criteriaId, int64_t itemId);
  static bool IsNeedSubmitItem(int64_t criteriaId, int64_t itemId);
  static int64_t GetGriteriaCollectItem(int64_t criteriaId);  // the first

  static int64_t GetCriteriaPassChapter(int64_t criteriaId);  // the first
  static bool IsNeedPassChapterScene(int64_t criteriaId, int64_t chapterId);
  static std::optional<std::vector<int64_t>> GetNeedPassChapterScene(int64_t criteriaId);
};

}  // namespace game
