/*
 * One level of a trade, which LivingSkillLvData stores by ID.
 */
#pragma once

#include "config/Column.h"

namespace game {

class LiveSkillInfo : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(SkillType);
  int COLUMN(SkillLv);
  int COLUMN(Exp);
};

}  // namespace game
