/*
 * Holds one award row, with each field named after its column and the lists left as text for their
 * readers to split.
 */
#pragma once

#include "config/Column.h"

namespace game {

class AwardItem : public Object {
 public:
  Nullable<std::string> COLUMN(Name);
  int COLUMN(Kind);
  int COLUMN(Exp);
  int COLUMN(Money);
  Nullable<std::string> COLUMN(DefaultItemList);
  Nullable<std::string> COLUMN(SelectItemList);
  Nullable<std::string> COLUMN(HeroicPoint);
  Nullable<std::string> COLUMN(TitleID);
  int COLUMN(HuntPoint);
  Nullable<std::string> COLUMN(RenownList);
};

}  // namespace game
