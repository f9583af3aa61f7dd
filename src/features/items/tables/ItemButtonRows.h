/*
 * Holds the rows of the two button tables. The number lists are split at commas during
 * construction, so "3,7" becomes 3 and 7.
 */
#pragma once

#include "features/items/CostText.h"

namespace game {

class ItemSort : public Object {
 public:
  Nullable<std::string> script = Column("Script");
  std::vector<int> buttonList = Column("button").Split(",").EvenEmpty();
};

class ItemButton : public Object {
 public:
  int id = Column("ID");
  Nullable<std::string> uiname = Column("UIPanel");
  Nullable<std::string> desc = Column("Des1");
  int level = Column("OpenLevel");
  // Compared as text, so only exactly "1" is true.
  bool guild = Column("Guild").As<std::string>() == "1";
  bool auction = Column("Auction").As<std::string>() == "1";
  std::vector<int> param = Column("Params").Split(",").EvenEmpty();
};

}  // namespace game
