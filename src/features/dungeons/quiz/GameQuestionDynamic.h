#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/quiz/GameQuestionDynamicItem.h"

namespace game {

// The quiz's questions that the server fills in.
class GameQuestionDynamic : public IConfigData {
 public:
  ON_DEMAND(GameQuestionDynamic);

  static inline RowMap<int, GameQuestionDynamicItem> mConfigDic;  // by QuestionNO

  void Init() override;
  void Clear() override;
  void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  static GameQuestionDynamicItem* GetItemByID(int id);
};

}  // namespace game
