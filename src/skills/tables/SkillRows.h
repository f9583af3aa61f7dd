#pragma once

#include "config/Column.h"

namespace game {

// The figure on the ground with which a skill is aimed.
class SkillStickRangeData : public Object {
 public:
  int64_t COLUMN(ID);
  float COLUMN(Range);
  int COLUMN(Type);
  float COLUMN(CustomRange);
  float SmallRange = UsualForNone(Column("SmallRange"));

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static float UsualForNone(float range) { return Column::Element() && range == 0 ? 2 : range; }
};

class SkillPSEffect : public Object {
 public:
  int64_t Id = Column("ID").As<int>();
  std::string COLUMN(Script);  // the kind of passive effect
  std::string COLUMN(Effect);
};

// A level of a passive skill.
class PassiveSkillInfo : public Object {
 public:
  int64_t Id = 0;
  int16_t COLUMN(Level);
  Nullable<std::string> COLUMN(SkillModify);  // the id of a SkillModifyInfo
};

class SkillModifyInfo : public Object {
 public:
  int64_t Id = Column("ID");
  int64_t EffectSkillId = Column("EffectSkill");
  int COLUMN(EffectType);
  int COLUMN(EffectCalType);
  int COLUMN(EffectValue);
};

// Whether a shape's model has a detailed version.
class NpcResName : public Object {
 public:
  Nullable<std::string> Resource;
  bool IsHighResource = false;
};

}  // namespace game
