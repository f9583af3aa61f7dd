/*
 * Declares a config loader whose rows are static, so a question can be looked up without an
 * instance, while Init and Clear are called on one.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/dungeons/quiz/GameQuestionItem.h"

namespace game {

// The quiz's fixed questions.
class GameQuestionData : public IConfigData {
 public:
  IN_TIER(GameQuestionData, Extend, 35);

  static inline RowMap<int, GameQuestionItem> mConfigDic;  // by QuestionNO

  void Init() override;
  void Clear() override;
  static void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  static GameQuestionItem* GetItemByID(int id);
};

}  // namespace game
