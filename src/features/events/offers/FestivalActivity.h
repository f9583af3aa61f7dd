#pragma once

#include "config/Column.h"
#include "features/pvp/arena/NinJaSportsPVPRows.h"

namespace game {

class FestivalActivity : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(activityID);
  int COLUMN(switchId);
  std::string COLUMN(name);
  int COLUMN(linkId);
  std::string COLUMN(desc);
  int COLUMN(isbytime);
  int64_t COLUMN(NpcId);
  std::string COLUMN(NpcIcon);
  std::string NpcPos = Column("NpcShowPos");
  int COLUMN(SceneMainId);
  std::string COLUMN(NpcTargetPos);
  std::string COLUMN(IconSize);
  int COLUMN(Size);
  std::string COLUMN(TextColor);
};

}  // namespace game
