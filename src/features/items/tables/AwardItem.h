#pragma once

#include "config/Column.h"

namespace game {

class AwardItem : public Object {
 public:
  std::string COLUMN(Name);
  int COLUMN(Kind);
  int COLUMN(Exp);
  int COLUMN(Money);
  std::string COLUMN(DefaultItemList);
  std::string COLUMN(SelectItemList);
  std::string COLUMN(HeroicPoint);
  std::string COLUMN(TitleID);
  int COLUMN(HuntPoint);
  std::string COLUMN(RenownList);
};

}  // namespace game
