#pragma once

#include "config/RowMap.h"
#include "engine/core/Object.h"

namespace game {

class QuestCriteriaItem : public Object {
 public:
  int CriteriaType = 0;
  std::optional<tsl::ordered_map<int64_t, int>> KillNpcList;
  int64_t TargetNpc = 0;
};

// What the steps of quests ask for.
class QuestCriteriaData {
 public:
  static QuestCriteriaItem* GetQuestCriteriaItem(int64_t id);
};

}  // namespace game
