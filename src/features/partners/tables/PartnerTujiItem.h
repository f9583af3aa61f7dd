/*
 * Defines an atlas row, grouped by its tab; teamTab counts for showing a tab only in the group's
 * first row.
 */
#pragma once

#include "config/Column.h"

namespace game {

class PartnerTujiItem : public Object {
 public:
  int id = Column("ID");
  int tab = Column("Tab");
  int64_t partner = Column("PartnerId");
  Nullable<std::string> path = Column("Path");
  Nullable<std::string> imagePath = Column("ImagePath");
  int teamTab = Column("TeamTab");
};

}  // namespace game
