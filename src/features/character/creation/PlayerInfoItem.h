#pragma once

#include "config/Column.h"

namespace game {

class PlayerInfoItem : public Object {
 public:
  std::string JobId = Column("ID");
  std::string COLUMN(Name);
  std::string COLUMN(Resources);
  std::string PhotoPath = Column("Photo");
};

}  // namespace game
