#pragma once

#include "config/Column.h"
#include "session/containers/ViewItem.h"

namespace game {

class MakeItemCost : public Object {
 public:
  int ID = 0;
  int Num = 0;
};

class LiveMakeInfo : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(CoolTime);
  int COLUMN(Proficiency);
  int COLUMN(SkillType);
  int COLUMN(ProficiencyLevel);
  int COLUMN(MadeTime);
  int OutPutItemID = 0;
  int OutPutNum = 0;
  int CostVitality = Column("ConstVitality");
  int COLUMN(Probability);
  bool NeedLearn = Column("NeedLearn").As<int>() != 0;
  std::vector<Own<MakeItemCost>> CostItem;
  Nullable<std::string> COLUMN(SpecialEvent);
  int COLUMN(SpecialProbability);
};

// A trade with its plans.
class DataStruct : public Object {
 public:
  int SkillType = 0;
  std::vector<Own<LiveMakeInfo>> sublist;
};

// A plan that the role can make now.
class LivingRedInfo : public ViewItem {
 public:
  int id = 0;  // of what it makes
  int level = 0;
  int skillType = 0;
};

}  // namespace game
