#pragma once

#include "engine/core/Object.h"
#include "features/quests/QuestCriteriaItem.h"
#include "features/quests/QuestDefine.h"
#include "features/quests/bounty/HiredKillerDataInfo.h"

// What QuestData reads from the role's records. Each read makes new ones, which don't follow later changes.

namespace game {

// A criterion that the role holds, with its progress.
class SubQuestDataItem : public Object {
 public:
  int64_t subTaskId = 0;
  int subTaskState = QUEST_CRITERIA_STATUS_NONE;
  int subTaskProgress = 0, subTaskTotalPro = 0;
  int64_t subTaskSuperID = 0;  // its quest
  int subTaskTeamState = 0;
  Nullable<std::string> desKey;    // text keys, separated by commas
  Own<QuestCriteriaItem> subConf;  // set by the quest log

  HIDDEN QuestCriteriaItem* Row() const;          // null when the table lacks it
  HIDDEN QuestCriteriaItem* RowUnderWay() const;  // also null unless it is being worked on
};

// A quest that the role holds or may accept.
class QuestDataItem : public Object {
 public:
  int64_t taskId = 0;
  int taskState = QUEST_STATUS_NONE;
  int taskFlag = 0;
  int64_t subTaskId = 0;  // the current criterion, when they run one after another
  int64_t nextTalkTaskId = 0;
  int64_t loopQuestId = 0;
  int64_t time = 0;  // the deadline; set by the main screen
  int sceneId = 0;   // the place of a criterion with UseCustomPos
  float x = 0, y = 0, z = 0;
  int row = 0;  // in the record
  std::vector<Own<SubQuestDataItem>> SubQuestList;
  bool isEnough = false;                     // the items to hand in are there; set by scripts
  Own<HiredKillerDataInfo> hiredKillerInfo;  // set by the main screen

  HIDDEN bool IsUnderWay() const;
  HIDDEN QuestCriteriaItem* FirstCriterion() const;
  // The first criterion under way from that place on that has a row, or null; `place` moves behind it.
  HIDDEN QuestCriteriaItem* NextUnderWay(size_t& place) const;
};

using QuestList = std::vector<Own<QuestDataItem>>;
using SubQuestList = std::vector<Own<SubQuestDataItem>>;

}  // namespace game
