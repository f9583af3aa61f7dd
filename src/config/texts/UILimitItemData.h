#pragma once

#include "config/Column.h"

namespace game {

// A limit string.
class UILimitItemData : public Object {
 public:
  std::string COLUMN(ID);
  std::string COLUMN(Value);
  std::string COLUMN(ShowLimit);  // small numbers separated by ","
};

}  // namespace game
