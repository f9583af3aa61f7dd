#pragma once

#include "config/Column.h"

namespace game {

// Amounts are numbers or expressions; lists are "item,count,bound[,job];...".
class RewardItem : public Object {
 public:
  int64_t COLUMN(ID);
  std::string COLUMN(Copper);
  int COLUMN(Arean);
  std::string COLUMN(Silver);
  std::string COLUMN(BindGold);
  std::string COLUMN(Gold);
  std::string COLUMN(Exp);
  std::string COLUMN(PartnerExp);
  std::string Items = Column("DefaultItemList");
  std::string ViewItems = Column("ViewItemList");
};

}  // namespace game
