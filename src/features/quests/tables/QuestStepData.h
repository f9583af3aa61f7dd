#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

class QuestStepItem : public Object {
 public:
  int COLUMN(StoryStep);
  std::vector<int64_t> COLUMN(HideNpcList).Split(",").EvenEmpty();
};

// The NPCs that are hidden at each step of the story.
class QuestStepData : public IConfigData {
 public:
  ON_DEMAND(QuestStepData);

  static inline RowMap<int, QuestStepItem> mQuestStepDic;

  void Init() override;
  void Clear() override;
  void LoadquestStepDataComplete(const Own<Object>& o, const Value& obj);

  static QuestStepItem* GetQuestStepInfo(int storyStep);
};

}  // namespace game
