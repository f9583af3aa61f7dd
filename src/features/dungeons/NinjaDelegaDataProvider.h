#pragma once

#include "features/dungeons/NinjaDelegaItem.h"

namespace game {

// How far the role has come with a daily activity.
class NinjaDelegaDataItem : public Object {
 public:
  int activityId = 0;
  int complateCount = 0;
  int requireCount = 0;
  int state = 0;
  int activityValue = 0;
  int levelLimit = 0;
  std::string nextTime;
  int nextWeek = 0;
  Ref<NinjaDelegaItem> conf;
  bool checkState = false;
};

// The role's daily activities.
class NinjaDelegaDataProvider {
 public:
  static Own<NinjaDelegaDataItem> GetOneActivityData(int activityId);  // null when the role hasn't got it
  static int GetActivityLeftCount(int actId);
};

}  // namespace game
