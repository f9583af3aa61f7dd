#pragma once

#include "config/Column.h"

namespace game {

// An entry of the game's help.
class HelpItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(FristTabType);
  Nullable<std::string> COLUMN(Count);
  int COLUMN(TabType);
  Nullable<std::string> COLUMN(SubType);
};

}  // namespace game
