#pragma once

#include "config/Column.h"
#include "config/binary/TbXmlNodeTemplate.h"
#include "skills/tables/OfTable.h"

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
  std::optional<std::vector<int64_t>> SkillList = ListOfTable<std::vector<int64_t>>(
      std::vector{Attack01, Attack02, Attack03, Attack04, Roll, ReplaceSkill, Dash, Skill01, Skill02, Skill03,
                  Skill04, BackRoll});
  std::string Skills;  // the same, joined by ","
  int64_t COLUMN(OmegaSkill), COLUMN(TakeOffSkill), COLUMN(GreySkill), COLUMN(NPCBackRoll);

  bool IsNoAngry = Column("NoAngry").Or(OfTable(1)).Is(1);
  bool IsNoGod = Column("NoGod").Or(OfTable(1)).Is(1);
  bool IsNoJump = Column("NoJump").Is(1);
  bool IsNoFastRun = Column("NoFastRun").Is(1);
  bool IsNoPartner = Column("NoPartner").Is(1);
  bool IsNoDrug = Column("NoDrug").Is(1);
  uint8_t COLUMN(ShowSkillCount);
  std::string COLUMN(IconName);

  Vector3 COLUMN(Scale);   // zero keeps the unit's own
  Vector3 LookAtPoint{0};  // the camera's, on a carrier
  float COLUMN(GetOnRange);
  Vector3 CtrlCenter{0};
  float COLUMN(CtrlRadius);
  std::optional<std::vector<std::string>> HideTransList;

  bool IsPartner = Column("IsPartner").As<int>() > 0;
  int64_t COLUMN(PartnerID);
  std::string COLUMN(Tag);
  std::string COLUMN(GenreName);
  std::string COLUMN(GenreDesc);
  int COLUMN(UnlockLevel);
};

}  // namespace game
