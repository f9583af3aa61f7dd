#pragma once

#include "config/RowMap.h"

namespace game {

// The rules for passing power to an apprentice.
class CgCondition : public Object {
 public:
  int max_count = Column("Count");
  int award_exp = Column("AwardExp");
  int cg_time = Column("Time");  // in milliseconds
  int distance = Column("Distance");
  int range = Column("Range");
  std::string experience_pic = Column("ExperiencePic");
};

// What it costs to take a master.
class StCondition : public Object {
 public:
  int cost_type = 0;
  int cost_count = 0;
};

class ApprenticeDaily : public Object {
 public:
  int64_t id = Column("ID");
  int type = Column("Type");  // 1 a master's task, 0 an apprentice's
  std::string icon = Column("Icon");
  int64_t award_id = Column("Award");
};

}  // namespace game
