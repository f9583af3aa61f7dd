#pragma once

#include "config/Column.h"
#include "config/binary/TbXmlNodeTemplate.h"

namespace game {

// A shape that a role can take: a transformation, a partner's form, a genre of skills or a carrier.
class ChangeRoleData : public Object {
 public:
  int64_t Id = Column("ChangeTarget").As<int>();  // its model
  int64_t COLUMN(ChangeSkillId);

  // Of a carrier.
  float COLUMN(GetOnRange);
  float COLUMN(CtrlRadius);
  Vector3 CtrlCenter = Point(Column("CtrlCenter"));
  Vector3 LookAtPoint = Point(Column("LookAtPoint"));  // the camera's

  bool IsQuitCR = Column("QuitCR").Is(1);
  bool IsNature = Column("Nature").Is(1);
  int64_t COLUMN(CRBuff);

  int64_t COLUMN(Attack01), COLUMN(Attack02), COLUMN(Attack03), COLUMN(Attack04);
  int64_t COLUMN(Roll), ReplaceSkill = Column("Replace"), COLUMN(Dash);
  bool IsPartner = Column("IsPartner").As<int>() > 0;
  int64_t COLUMN(Skill01), COLUMN(Skill02), COLUMN(Skill03), COLUMN(Skill04), COLUMN(BackRoll);
  Nullable<std::vector<int64_t>> SkillList;  // all of these
  Nullable<std::string> Skills;              // the same, joined by ","
  int64_t COLUMN(OmegaSkill), COLUMN(TakeOffSkill);

  uint8_t COLUMN(ShowSkillCount);
  bool IsNoAngry = Column("NoAngry").Or(1).Is(1);
  bool IsNoGod = Column("NoGod").Or(1).Is(1);
  bool IsNoJump = Column("NoJump").Is(1);
  bool IsNoFastRun = Column("NoFastRun").Is(1);
  bool IsNoPartner = Column("NoPartner").Is(1);
  bool IsNoDrug = Column("NoDrug").Is(1);

  Nullable<std::string> IconName;
  Vector3 Scale{0};  // zero keeps the unit's own
  Nullable<std::vector<std::string>> HideTransList;
  int64_t GreySkill = 0, NPCBackRoll = 0;
  Nullable<std::string> Tag;
  int64_t PartnerID = 0;
  Nullable<std::string> GenreName;
  Nullable<std::string> GenreDesc;
  int UnlockLevel = 0;

  // The columns of the fields from IconName on, which come after the skills have been joined.
  HIDDEN void ReadRest();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static Vector3 Point(Column column);
};

}  // namespace game
