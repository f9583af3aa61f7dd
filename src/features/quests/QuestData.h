#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/quests/QuestRows.h"

namespace game {

class QuestDataItem;
class SubQuestDataItem;

// The quests, the flags that their NPCs show, and the NPCs whose appearance is reported to the server.
class QuestData : public IConfigData {
 public:
  IN_TIER(QuestData, Extend, 2);

  static inline RowMap<int64_t, QuestItem> mQuestDic;
  static inline std::vector<Own<QuestShowFlagInfo>> mQuestShowFlagList;
  static inline std::vector<Own<QuestShowFlagInfo>> mDefaultShowFlagList;  // for every type of quest
  static inline std::vector<int64_t> mBornEventNpcList;
  static inline bool questDataLoaded = false;

  void Init() override;  // does nothing once a table has been read, until Clear
  void Clear() override;
  static bool QuestDataLoaded();
  void LoadquestDataComplete(const Own<Object>& o, const Value& obj);
  void LoadQuestShowFlagDataComplete(const Own<Object>& o, const Value& obj);
  void LoadQuestNpcCreateEventComplete(const Own<Object>& o, const Value& obj);

  // Null, 0 or false when there is no such quest.
  static QuestItem* GetQuestItem(int64_t questId);
  static bool IsPostQuest(int64_t questId, int64_t preId);
  static const std::vector<int64_t>* GetCriteriaList(int questId);
  static const tsl::ordered_map<int64_t, int>* GetItemList(int64_t questId);
  static const tsl::ordered_map<int64_t, int>* GetItemCondition(int64_t questId);
  static int64_t GetGroupBgmIdByQuestId(int64_t questId);
  static int GetQuestType(int64_t questId);

  static QuestShowFlagInfo* GetQuestShowFlagInfo(int QuestType, int QuestState);
  static bool IsNeedCreateEvent(int64_t npcId);

  // The role's records as they are now (QuestDataRecords.cpp); nothing without a role or such a row. A quest
  // comes with its criteria. GetServerData appends all quests, and the criteria of all.
  static void GetServerData(std::vector<Own<QuestDataItem>>& questList,
                            std::vector<Own<SubQuestDataItem>>& subQuestList);
  static Own<QuestDataItem> GetOneServerData(int64_t questID);
  static Own<QuestDataItem> GetOneTaskByRow(int row);
  static std::vector<Own<QuestDataItem>> GetCanAcceptTaskList();
  static Own<QuestDataItem> GetOneCanAcceptByID(int64_t questId);
  static Own<QuestDataItem> GetOneCanAcceptByRow(int row);
  static Own<SubQuestDataItem> GetOneCriteriaByID(int64_t criteriaId);
  static Own<SubQuestDataItem> GetOneCriteriaByRow(int row);
  static bool IsIgnoreRedPoint(int64_t quest_id);  // the player has seen the offer

  // Text keys for the front of the title, on the main screen and in the log; empty when there is none.
  static std::string GetQuestPrefix(int64_t questId);
  static std::string GetQuestPanelPrefix(int64_t questId);
  // The first criterion, offer or quest that names the NPC decides.
  static bool NpcNeedDisplay(int64_t npcID);
  static bool NpcNeedHide(int64_t npcID);
};

}  // namespace game
