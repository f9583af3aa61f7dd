#pragma once

#include "config/Column.h"

namespace game {

// A limit string.
class UILimitItemData : public Object {
 public:
  Nullable<std::string> COLUMN(ID);
  Nullable<std::string> COLUMN(Value);
  Nullable<std::string> COLUMN(ShowLimit);  // small numbers separated by ","
};

}  // namespace game
