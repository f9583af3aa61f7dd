/*
 * Holds one exchangeable title, merged from the rows with its ID.
 */
#pragma once

#include "config/Column.h"

namespace game {

class ZadezevarTitleData : public Object {
 public:
  int id = 0;
  Nullable<std::string> name = Column("Name");
  int neednum = 0;
  int rankFirstCount = 0;
};

}  // namespace game
