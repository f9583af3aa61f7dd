#pragma once

#include "config/ParsedColumns.h"

namespace game {

class TeamSceneInfo : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(MissionName);
  Nullable<std::string> COLUMN(MissionPicture);
  int COLUMN(SceneID);
  int COLUMN(Time);
  int COLUMN(LeaveTime);
  int COLUMN(DoingTaskLimit);                 // the quest that must be under way
  int64_t scene = Column("scene").As<int>();  // of the entrance
  Vector3 location = PlaceOnGround(Column("location"));
  int64_t COLUMN(FuncNpcID);
  int COLUMN(TeamSceneType);
  Nullable<std::vector<Vector3>> Path = WayIn(Column("AutoPath"));
};

// For scripts.
class TempAwardList : public Object {
 public:
  int doubleType = 0, AwardId = 0;
};

}  // namespace game
