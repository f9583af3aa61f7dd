/*
 * Defines the rows of the keepsake tables; a field with a Column initializer takes its value while
 * the object is being constructed.
 */
#pragma once

#include "config/Column.h"
#include "engine/core/Nullable.h"

namespace game {

class Keepsake : public Object {
 public:
  int KeepsakeID = Column("ID").As<int16_t>();
  int COLUMN(ItemID);
  int COLUMN(PropPackage);
  Nullable<std::string> PropDesc;
  int MaxLv = Column("MaxLevel");
};

// A level of a keepsake.
class KeepsakeAdvanced : public Object {
 public:
  int COLUMN(ID).As<int16_t>();
  int KeepsakeId = Column("KeepsakeID");
  int Lv = Column("KeepsakeLv").As<int16_t>();
  int COLUMN(PartnerLv).As<int16_t>();
  int COLUMN(Star).As<int16_t>();
  // An ordered_map keeps its entries in the order of insertion, so walking it gives a stable order
  // of materials.
  Nullable<tsl::ordered_map<int, int>> MaterialDic = Column("Material").Split(";,").Required().OrNothing();
  float COLUMN(PropRatio);
};

class PartnerKeepsake : public Object {
 public:
  int Index = Column("ID");
  int COLUMN(KeepsakeID);
  int64_t COLUMN(PartnerID);
  int16_t level = Column("Level");
};

class KeepsakePack : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Atk);
  int COLUMN(Def);
  int COLUMN(Crit);
  int COLUMN(MaxHp);
  int COLUMN(CritResist);
  int COLUMN(CritDamage);
  int COLUMN(Accurate);
  int COLUMN(Dodge);
  // Has no column: a row starts with 0 here, and another value has to be set after construction.
  int Power = 0;
};

// What each attribute counts in a pack's power.
class KeepsakePropCoefficient : public Object {
 public:
  // One set shared by the whole program. With the starting zeros a weighted sum of attributes
  // comes to 0.
  static inline float ID = 0, MaxHp = 0, Atk = 0, Def = 0, Crit = 0, CritResist = 0, CritDamage = 0,
                      Accurate = 0, Dodge = 0, Power = 0;
};

}  // namespace game
