#pragma once

#include "config/Column.h"

namespace game {

class PackageProp : public Object {
 public:
  std::string name = Column("Property");
  std::string sprite = Column("Sprite");
  std::string key = Column("Key");
  int tab = Column("Tab");
  std::string formula = Column("Formula");
  std::string prop_odds = Column("PropertyInc");
  std::vector<std::string> desc = Column("Des").Split(",").EvenEmpty();
};

class TemperPropItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(Name);
  int COLUMN(Type);
  int COLUMN(MaxValue);
  std::string COLUMN(Icon);
  std::string COLUMN(Seperate);
};

class TemperRuleItem : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(ResetItem);
  int COLUMN(ResetItemCount);
};

}  // namespace game
