/*
 * One row of the tower help table, read from config columns.
 */
#pragma once

#include "config/Column.h"

namespace game {

class TowerHelpItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Floor);
  int COLUMN(SkipNeed);
  int COLUMN(HelpType);
  int COLUMN(SkipLimit);
  // Comes from the HelpEffect column; the NPC lookups compare with it.
  int64_t HelpNpc = Column("HelpEffect");
  Nullable<std::string> COLUMN(HelpNpcPic);
  Nullable<std::string> COLUMN(HelpNpcDes);
};

}  // namespace game
