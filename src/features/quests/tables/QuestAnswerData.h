/*
 * Declares the rows of quiz questions and of their pools, with one static map for each, keyed by a
 * 64-bit id. Each table has its own Complete method that takes the loaded config, and questions
 * are then fetched by id.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

class QuestAnswerItem : public Object {
 public:
  int64_t AnswerID = Column("AnswerID").As<int>();
  std::string COLUMN(Question);
  // Empty pieces are kept, so a choice's position holds: "a,,c" gives three entries, the second of
  // them empty.
  std::vector<std::string> COLUMN(Choose).Split(",").EvenEmpty();
  int COLUMN(UpSetChooseType);
  int COLUMN(ResultType);
};

class QuestAnswerPoolItem : public Object {
 public:
  int64_t AnswerPoolID = Column("AnswerPoolID").As<int>();
  int COLUMN(AnswerTime);
  int COLUMN(ResultTime);
};

// The questions of the quests' quizzes, and the times that their pools allow.
class QuestAnswerData : public IConfigData {
 public:
  IN_TIER(QuestAnswerData, Extend, 3);

  static inline RowMap<int64_t, QuestAnswerItem> mQuestAnswerDic;
  static inline RowMap<int64_t, QuestAnswerPoolItem> mQuestAnswerPoolDic;

  void Init() override;
  void Clear() override;
  void LoadQuestAnswerComplete(const Own<Object>& o, const Value& obj);
  void LoadQuestAnswerPoolComplete(const Own<Object>& o, const Value& obj);

  static QuestAnswerItem* GetAnswerItemByID(int64_t answerID);
};

}  // namespace game
