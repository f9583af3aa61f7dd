/*
 * Binds one reward row's columns to fields. Amounts stay text so that expressions survive loading,
 * and Items and ViewItems spell out their columns because those differ from the field names.
 */
#pragma once

#include "config/Column.h"

namespace game {

// Amounts are numbers or expressions; lists are "item,count,bound[,job];...".
class RewardItem : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(Copper);
  int COLUMN(Arean);
  Nullable<std::string> COLUMN(Silver);
  Nullable<std::string> COLUMN(BindGold);
  Nullable<std::string> COLUMN(Gold);
  Nullable<std::string> COLUMN(Exp);
  Nullable<std::string> COLUMN(PartnerExp);
  Nullable<std::string> Items = Column("DefaultItemList");
  Nullable<std::string> ViewItems = Column("ViewItemList");
};

}  // namespace game
