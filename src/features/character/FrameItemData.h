/*
 * Holds one row of the frame table, which FrameData files under UnicID and not under ID.
 */
#pragma once

#include "config/Column.h"

namespace game {

class FrameItemData : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(UnicID);
  Nullable<std::string> COLUMN(Chart);
  Nullable<std::string> COLUMN(Movinggraph);
  int COLUMN(BigType);
  int COLUMN(TabType);
  int COLUMN(CapitalId);
  int COLUMN(Capitalnum);
  // Read as an int, then widened.
  int64_t COLUMN(ItemId).As<int>();
};

}  // namespace game
