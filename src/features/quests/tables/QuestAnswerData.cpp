/*
 * Loads the quest answers and the answer pools into two static maps; answers are then looked up by
 * ID, without starting a load.
 */
#include "features/quests/tables/QuestAnswerData.h"

namespace game {

void QuestAnswerData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"quest_answer", {this, &QuestAnswerData::LoadQuestAnswerComplete}},
      {"quest_answer_pool", {this, &QuestAnswerData::LoadQuestAnswerPoolComplete}},
  });
}

void QuestAnswerData::Clear() {
  PATCHABLE(this);
  ClearWith(mQuestAnswerDic, mQuestAnswerPoolDic);
}

void QuestAnswerData::LoadQuestAnswerComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mQuestAnswerDic, "quest_answers/quest_answer", &QuestAnswerItem::AnswerID,
                       Repeated::kIgnored);
}

void QuestAnswerData::LoadQuestAnswerPoolComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Pools are keyed by AnswerPoolID and answers by AnswerID, so an ID from one map means nothing
  // in the other.
  ConfigFile(o).Reload(mQuestAnswerPoolDic, "quest_answer_pools/quest_answer_pool",
                       &QuestAnswerPoolItem::AnswerPoolID, Repeated::kIgnored);
}

QuestAnswerItem* QuestAnswerData::GetAnswerItemByID(int64_t answerID) {
  PATCHABLE(answerID);
  return mQuestAnswerDic.Find(answerID);
}

}  // namespace game
