/*
 * Maps a config row to a money type and an amount.
 */
#pragma once

#include "config/Column.h"

namespace game {

class ReviveConSumeConfig : public Object {
 public:
  int COLUMN(ID);
  int UseMoneyType = Column("MoneyType");
  int UseMoneyConsumeCount = Column("MoneyNum");
};

}  // namespace game
