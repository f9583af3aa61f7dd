#pragma once

#include "config/Column.h"

namespace game {

class PKModeRule : public Object {
 public:
  int MaxEvil = Column("MaxEvilValue");
  int KillEvil = Column("KillEvilValue");
  int COLUMN(AttackPunish);
  int64_t DeathBuff = Column("DeathBuff").As<int>();
  int64_t TransitBuff = Column("TransitBuff").As<int>();
  int COLUMN(SwitchPeace);
  int COLUMN(LevelProtect);  // players below it can't be attacked
  int COLUMN(LeaveJailEvil);
  int BriberyType = 0, BriberyCost = 0;
  Nullable<tsl::ordered_map<int, int>> AttackScene;  // 1 for each
};

// A band of evil values, with both ends.
class PKEvilInfo : public Object {
 public:
  int COLUMN(EvilType);
  int MinValue = 0, MaxValue = 0;
};

// For a player of the evil types 1 to 3.
class EnemyDisplay : public Object {
 public:
  int E1Color = 0, E1Blood = 0, E1Icon = 0;
  int E2Color = 0, E2Blood = 0, E2Icon = 0;
  int E3Color = 0, E3Blood = 0, E3Icon = 0;
};

// How a viewer of one mode and evil type sees others.
class PKModeDisplay : public Object {
 public:
  int COLUMN(Mode);
  int COLUMN(EvilType);
  Nullable<std::vector<Own<EnemyDisplay>>> ModeList;  // by the other's mode, from 1
};

}  // namespace game
