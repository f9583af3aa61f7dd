#pragma once

#include "config/Column.h"

namespace game {

// A skill as the panels describe it. The lists of these rows are made anew for each call.
class SkillInfoDataItem : public Object {
 public:
  int64_t Id = Column("ID").Or("");
  int COLUMN(OriLevel), COLUMN(MaxLevel);
  int COLUMN(Job), COLUMN(Department), Type = Column("SkillType");
  Nullable<std::string> LevelUpNRLStr = Column("LevelUpNRL");
  int64_t COLUMN(PreSkillId), COLUMN(NextSkillId);  // in its chain
  Nullable<std::string> PreSkillLevelStr = Column("PreSkillLevel");
  Nullable<std::string> ConsumeSkillPointStr = Column("ConsumeSkillPoint");
  Nullable<std::string> COLUMN(ConsumeSkillItem);
  int COLUMN(UnlockLevel).Or("");  // of the role
  Nullable<std::string> COLUMN(IconPath), SkillInfoId = Column("SkillInfo"), COLUMN(RankUpSkillInfo);
  Nullable<std::string> COLUMN(SkillVideoPathId), COLUMN(SkillVideoPhotoPath);
  Nullable<std::string> SkillInfoGuideStr = Column("SkillInfoGuide");
  int COLUMN(Open), Ultimate = Column("BigRecruit");
  int COLUMN(Index);  // its place in lists
  Nullable<std::string> COLUMN(Name);
  int COLUMN(UnlockLevel2).Or("");
  Nullable<std::string> COLUMN(SkillCostId), COLUMN(UnLockPSInfoId);
  int COLUMN(RankUpLevel).Or("");
  Nullable<std::string> COLUMN(RankUpSkillid);
  Nullable<std::string> COLUMN(PSEffectId);  // "GENRE_LEVEL,PASSIVE_EFFECT", joined by ";"
  int skillRangeType = Column("SkillRangeType");
  int64_t Category = Column("Category").As<int>();

  READABLE std::vector<int> LevelUpNRL() const;  // one 0 for an empty text
  READABLE std::vector<int> PreSkillLevel() const;
  READABLE std::vector<int> ConsumeSkillPoint() const;
  READABLE std::vector<std::string> SkillInfoGuide() const;
};

// The skills of a role's model.
class SkillRoleLibraryItem : public Object {
 public:
  Nullable<std::string> Id = Column("ID");
  Nullable<std::string> SkillGroupStr1 = Column("SkillGroup1");
  Nullable<std::string> SkillGroupStr2 = Column("SkillGroup2");
  Nullable<std::string> SkillGroupStr3 = Column("SkillGroup3");

  READABLE std::vector<int64_t> SkillGroup1() const;
  READABLE std::vector<int64_t> SkillGroup2() const;
  READABLE std::vector<int64_t> SkillGroup3() const;
};

// What it costs to reach a level of a skill.
class SkillUpConsumeData : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(SkillId).Or("");
  int COLUMN(Level);
  int COLUMN(LevelUpNRL);  // the level that the role needs
  int COLUMN(Fight);
  int COLUMN(MoneyType), COLUMN(MoneyNum);
  Nullable<std::string> COLUMN(ItemList);  // "ITEM:COUNT"
};

// A number in a skill's description, and what each level adds.
class SkillDescParameter : public Object {
 public:
  float Param = 0, LevelParam = 0;

  HIDDEN static std::vector<Own<SkillDescParameter>> ReadAll();
};

class SkillLevelDataItem : public Object {
 public:
  int64_t SkillId = Column("ID");
  std::vector<Own<SkillDescParameter>> Params = SkillDescParameter::ReadAll();
  std::vector<std::string> Formulas = SplitFormulas(Column("Formula"));

  HIDDEN static std::vector<std::string> SplitFormulas(const std::string& text);
};

class SkillViadoDataItem : public Object {
 public:
  Nullable<std::string> Id = Column("ID");
  Nullable<std::string> COLUMN(Path1), COLUMN(Path2), COLUMN(Path3);
};

// A slot of the skill bar.
class SkillEquipItem : public Object {
 public:
  int Index = Column("ID").Or("");
  int COLUMN(Type).Or("");
  int UnLocalLevel = Column("UnLockLevel").Or("");
  Nullable<std::string> COLUMN(Tips);  // the text key of what it says while it is locked
  Vector3 COLUMN(Pos).Or("0,0,0");
};

class SkillGenreInfoItem : public Object {
 public:
  int COLUMN(Job), COLUMN(GenreIndex);
  Nullable<std::string> COLUMN(GenreName), COLUMN(GenreDesc);
  int COLUMN(UnlockLevel);
  Nullable<std::string> COLUMN(GenreIcon), COLUMN(GenreNameIcon);
};

// A set of skills. One that a script makes begins with 1 where the table's begin with 0.
class SkillTrickInfo : public Object {
 public:
  int COLUMN(Job).Initially(Unset()), COLUMN(GenreIndex).Initially(Unset()), COLUMN(Trick).Initially(Unset());
  std::string skillStr = Column("Skill");
  Nullable<std::vector<std::string>> COLUMN(PrtnerInfo).Split(";").EvenEmpty();
  std::string COLUMN(Name), COLUMN(Desc);
  int COLUMN(Level).Initially(Unset());
  int COLUMN(IsCustom);  // 1: any skill will do

  READABLE std::vector<int64_t> Skills() const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static int Unset() { return Column::Element() ? 0 : 1; }
};

class SkillAnger : public Object {
 public:
  int COLUMN(Job), COLUMN(GenreIndex);
  int64_t SkillID = Column("Skill");
  int UnLockLevel = Column("UnlockLevel");
};

// What it costs to reach a level of the anger skill.
class SkillAngerLevel : public Object {
 public:
  SkillAngerLevel();

  int Level = Column("ID");
  int NeedLevel = Column("Level");
  std::vector<int64_t> CostItemId;
  std::vector<int> CostItemCount;
  int CostCapitalType = 0, CostCapitalCount = 0;
};

// How a partner changes a skill.
class SkillPartnerEnchanceInfo : public Object {
 public:
  int64_t SkillId = Column("SkillID");  // 0 for every skill
  int64_t PartnerId = Column("PartnerID");
  int64_t COLUMN(Close).As<int>();
  Nullable<std::string> COLUMN(NewSkillName), COLUMN(NewSkillIcon), COLUMN(NewSkillInfo), COLUMN(IconPath);
  Nullable<std::string> COLUMN(NewSkillVideoImage), COLUMN(NewSkillVideoPath);
  std::vector<Own<SkillDescParameter>> Params = SkillDescParameter::ReadAll();
  Nullable<std::string> FormulasStr = Column("Formula");

  READABLE std::vector<std::string> Formulas() const;
};

// For scripts.
class SkillItem : public Object {
 public:
  int64_t itemID = 0;
  int num = 0;
};

}  // namespace game
