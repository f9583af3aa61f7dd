/*
 * Describes the rows of the tower defence tables, which read their columns as they are
 * constructed.
 */
#pragma once

#include "config/ParsedColumns.h"

namespace game {

// A level of a tower.
class GuildPVXItem : public Object {
 public:
  int COLUMN(Id);
  int COLUMN(Level);
  // Read as an int and then converted, so it holds whole numbers; a float keeps them exact up to
  // 16,777,216.
  float UpHp = float(Column("UpHp").As<int>());
  int COLUMN(AddSkill);
  int COLUMN(UpgradeGoodsNum);
};

class GuildPVXAwardItem : public Object {
 public:
  Nullable<std::string> COLUMN(ID);  // a level, or "first,last"
  int COLUMN(AwardNum);
};

class GuildPVXPointItem : public Object {
 public:
  int COLUMN(TowerType);
  Vector3 Pos = PlaceIn(Column("Pos"));
};

class GuildPVXSkillItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(SkillType);
  int COLUMN(SkillId);
  Nullable<std::string> COLUMN(SkillIcon);
};

class GuildPVXSummonItem : public Object {
 public:
  int COLUMN(PartnerId);
  int COLUMN(SkillId);
};

}  // namespace game
