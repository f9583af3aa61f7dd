/*
 * Reads three config tables into static containers and answers lookups from them. Init names a
 * handler for each table, and each handler fills its container and marks the one shared flag
 * questDataLoaded. Clear resets the flag along with the containers, which lets the next Init read
 * the tables again. Lookups don't check the flag; before the tables are in they simply find
 * nothing.
 */
#include "features/quests/QuestData.h"

#include "engine/core/Lists.h"

namespace game {

void QuestData::Init() {
  PATCHABLE(this);
  // The flag is marked by the handlers, not here, and the first of them is enough. It therefore
  // doesn't tell that all three tables are in.
  if (questDataLoaded) return;
  LoadConfigs({
      {"quest", {this, &QuestData::LoadquestDataComplete}},
      {"quest_showflag", {this, &QuestData::LoadQuestShowFlagDataComplete}},
      {"npc_create_event", {this, &QuestData::LoadQuestNpcCreateEventComplete}},
  });
}

void QuestData::Clear() {
  PATCHABLE(this);
  ClearWith(questDataLoaded, mQuestDic, mQuestShowFlagList, mDefaultShowFlagList, mBornEventNpcList);
}

bool QuestData::QuestDataLoaded() {
  PATCHABLE();
  return questDataLoaded;
}

void QuestData::LoadquestDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Mark(questDataLoaded).Merge(mQuestDic, "quests/quest", &QuestItem::ID);
}

void QuestData::LoadQuestShowFlagDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Type 0 marks a row that holds for every quest type. Keeping those apart lets
  // GetQuestShowFlagInfo try the exact rows first, whatever their order in the file.
  ConfigFile(o)
      .Mark(questDataLoaded)
      .Each<QuestShowFlagInfo>("quest_showflags/quest_showflag", [](const Own<QuestShowFlagInfo>& row) {
        (row->QuestType != 0 ? mQuestShowFlagList : mDefaultShowFlagList).push_back(row);
      });
}

void QuestData::LoadQuestNpcCreateEventComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Mark(questDataLoaded).Merge(mBornEventNpcList, "Object/Property", "ConfigID");
}

QuestItem* QuestData::GetQuestItem(int64_t questId) {
  PATCHABLE(questId);
  // The row stays the table's own, so the pointer mustn't be kept across Clear.
  return mQuestDic.Find(questId);
}

bool QuestData::IsPostQuest(int64_t questId, int64_t preId) {
  PATCHABLE(questId, preId);
  // The successor is sought in the row of its predecessor. If quest 10 lists 11 in postQuestList,
  // IsPostQuest(11, 10) is true; the row of 11 isn't consulted.
  const QuestItem* quest = mQuestDic.Find(preId);
  return quest && Contains(quest->postQuestList, questId);
}

const std::vector<int64_t>* QuestData::GetCriteriaList(int questId) {
  PATCHABLE(questId);
  return mQuestDic.Find(questId, &QuestItem::CriteriaList);
}

const tsl::ordered_map<int64_t, int>* QuestData::GetItemList(int64_t questId) {
  PATCHABLE(questId);
  return mQuestDic.Find(questId, &QuestItem::itemList);
}

const tsl::ordered_map<int64_t, int>* QuestData::GetItemCondition(int64_t questId) {
  PATCHABLE(questId);
  return mQuestDic.Find(questId, &QuestItem::itemCondition);
}

int64_t QuestData::GetGroupBgmIdByQuestId(int64_t questId) {
  PATCHABLE(questId);
  return mQuestDic.Get(questId, &QuestItem::GroupBgmId);
}

int QuestData::GetQuestType(int64_t questId) {
  PATCHABLE(questId);
  return mQuestDic.Get(questId, &QuestItem::Type);
}

QuestShowFlagInfo* QuestData::GetQuestShowFlagInfo(int QuestType, int QuestState) {
  PATCHABLE(QuestType, QuestState);
  // A row for the exact type wins over a default one. For type 3 and state 2, a row (3, 2) is
  // taken if present, otherwise (0, 2), otherwise null. Among equal rows the first one read wins.
  for (const Own<QuestShowFlagInfo>& row : mQuestShowFlagList)
    if (row->QuestType == QuestType && row->QuestState == QuestState) return row.Get();
  for (const Own<QuestShowFlagInfo>& row : mDefaultShowFlagList)
    if (row->QuestState == QuestState) return row.Get();
  return nullptr;
}

bool QuestData::IsNeedCreateEvent(int64_t npcId) {
  PATCHABLE(npcId);
  return Contains(mBornEventNpcList, npcId);
}

}  // namespace game
