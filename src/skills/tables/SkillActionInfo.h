#pragma once

#include "config/Column.h"
#include "config/binary/TbXmlNodeTemplate.h"

namespace game {

// A row of "skill_effect": how a skill moves its caster, or a unit that it strikes.
class SkillActionInfo : public Object {
 public:
  int mId = Column("ID");
  Nullable<std::string> mActionName = Column("ActionName");  // of the unit struck

  // The caster's displacement.
  float mDistance = Column("MoveDistance").Or("");  // negative: backward
  float mStartTime = Column("MoveStartTime").Or("");
  float mEndTime = Column("MoveEndTime").Or("");
  int16_t mFrame = Column("Frame");
  uint8_t mDynamic = Column("Dynamic").Or(1);  // 1: other units are in its way
  float mForwardSpeed = Column("ForwardSpeed").Initially("0.3");
  bool mMoveOrient = Column("MoveOrient").Or(true);

  // Client PvE.
  float MoveTime = float(Column("MoveTime").As<int>()) / 1000;
  float COLUMN(MoveDistance);
  int COLUMN(FuncId);
  int COLUMN(RushType);
  float COLUMN(RushDistance);
  float COLUMN(RushAngle);
  int COLUMN(Param1);  // the chance of a launch in 10000, or the length of a rush
};

}  // namespace game
