#pragma once

#include "config/RowMap.h"

namespace game {

// A function that a message calls.
class FuncMessageItem : public Object {
 public:
  Nullable<std::string> FuncName = Column("funcName");
  Nullable<std::vector<std::string>> Params = Column("params").Split(",").EvenEmpty();
};

// A message: how its text is found, and the functions that it calls.
class FuncMessageID : public Object {
 public:
  int ID = 0;  // not in the table; messages are known by a text
  uint8_t COLUMN(findTextType);
  Nullable<std::vector<Own<FuncMessageItem>>> FuncItems = ChildRows("item");
};

}  // namespace game
