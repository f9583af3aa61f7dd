/*
 * Holds one row of the losejump table, of which limitlv decides the levels that get it.
 */
#pragma once

#include "config/Column.h"

namespace game {

class LoseJumpItem : public Object {
 public:
  int COLUMN(id);
  Nullable<std::string> COLUMN(type);
  Nullable<std::string> COLUMN(des);
  int COLUMN(limitlv);
  Nullable<std::string> COLUMN(photo);
  Nullable<std::string> COLUMN(name);
  Nullable<std::string> COLUMN(param);
};

}  // namespace game
