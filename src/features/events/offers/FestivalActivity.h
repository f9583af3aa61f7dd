/*
 * Holds one row of the activity_control config as plain data. NewYearData reads the rows and turns
 * each into a script table, so no C++ code here keeps a FestivalActivity after the load.
 */
#pragma once

#include "config/Column.h"

namespace game {

class FestivalActivity : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(activityID);
  int COLUMN(switchId);
  Nullable<std::string> COLUMN(name);
  int COLUMN(linkId);
  Nullable<std::string> COLUMN(desc);
  int COLUMN(isbytime);
  int64_t COLUMN(NpcId);
  Nullable<std::string> COLUMN(NpcIcon);
  Nullable<std::string> NpcPos = Column("NpcShowPos");
  int COLUMN(SceneMainId);
  Nullable<std::string> COLUMN(NpcTargetPos);
  Nullable<std::string> COLUMN(IconSize);
  int COLUMN(Size);
  Nullable<std::string> COLUMN(TextColor);
};

}  // namespace game
