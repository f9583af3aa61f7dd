#pragma once

#include "config/Column.h"
#include "config/binary/TbXmlNodeTemplate.h"

namespace game {

// A shape that a role can take: a transformation, a partner's form, a genre of skills or a carrier.
class ChangeRoleData : public Object {
 public:
  int64_t Id = Column("ChangeTarget").As<int>();  // its model
  int64_t COLUMN(ChangeSkillId);
  bool IsQuitCR = Column("QuitCR").Is(1);
  bool IsNature = Column("Nature").Is(1);
  int64_t COLUMN(CRBuff);

  int64_t COLUMN(Attack01), COLUMN(Attack02), COLUMN(Attack03), COLUMN(Attack04);
  int64_t COLUMN(Roll), ReplaceSkill = Column("Replace"), COLUMN(Dash), COLUMN(BackRoll);
  int64_t COLUMN(Skill01), COLUMN(Skill02), COLUMN(Skill03), COLUMN(Skill04);
  Nullable<std::vector<int64_t>> SkillList;  // all of these
  Nullable<std::string> Skills;              // the same, joined by ","
  int64_t COLUMN(OmegaSkill), COLUMN(TakeOffSkill), COLUMN(GreySkill), COLUMN(NPCBackRoll);

  bool IsNoAngry = Column("NoAngry").Or(1).Is(1);
  bool IsNoGod = Column("NoGod").Or(1).Is(1);
  bool IsNoJump = Column("NoJump").Is(1);
  bool IsNoFastRun = Column("NoFastRun").Is(1);
  bool IsNoPartner = Column("NoPartner").Is(1);
  bool IsNoDrug = Column("NoDrug").Is(1);
  uint8_t COLUMN(ShowSkillCount);
  Nullable<std::string> COLUMN(IconName);

  Vector3 COLUMN(Scale);   // zero keeps the unit's own
  Vector3 LookAtPoint{0};  // the camera's, on a carrier
  float COLUMN(GetOnRange);
  Vector3 CtrlCenter{0};
  float COLUMN(CtrlRadius);
  Nullable<std::vector<std::string>> HideTransList;

  bool IsPartner = Column("IsPartner").As<int>() > 0;
  int64_t COLUMN(PartnerID);
  Nullable<std::string> COLUMN(Tag);
  Nullable<std::string> COLUMN(GenreName);
  Nullable<std::string> COLUMN(GenreDesc);
  int COLUMN(UnlockLevel);
};

}  // namespace game
