/*
 * Row types whose column fields fill themselves from the row being read as the object is
 * constructed, so an instance has to be made while its row is current.
 */
#pragma once

#include "config/Column.h"

namespace game {

class PackageProp : public Object {
 public:
  Nullable<std::string> name = Column("Property");
  Nullable<std::string> sprite = Column("Sprite");
  Nullable<std::string> key = Column("Key");
  int tab = Column("Tab");
  Nullable<std::string> formula = Column("Formula");
  Nullable<std::string> prop_odds = Column("PropertyInc");
  // Cut at commas, so "a,b" becomes two entries.
  Nullable<std::vector<std::string>> desc = Column("Des").Split(",").EvenEmpty();
};

class TemperPropItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(Name);
  int COLUMN(Type);
  int COLUMN(MaxValue);
  Nullable<std::string> COLUMN(Icon);
  Nullable<std::string> COLUMN(Seperate);
};

class TemperRuleItem : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(ResetItem);
  int COLUMN(ResetItemCount);
};

}  // namespace game
