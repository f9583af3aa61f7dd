/*
 * One row of the "playerinfo" table, with its members bound to columns by name.
 */
#pragma once

#include "config/Column.h"

namespace game {

class PlayerInfoItem : public Object {
 public:
  Nullable<std::string> JobId = Column("ID");
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(Resources);
  Nullable<std::string> PhotoPath = Column("Photo");
};

}  // namespace game
