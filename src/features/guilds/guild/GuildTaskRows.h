#pragma once

#include "config/RowMap.h"

namespace game {

class GuildTaskData : public Object {
 public:
  int64_t ID = Column("id").Required();
  int Star = Column("taskstar");
  Nullable<std::string> Name = Column("name");
  Nullable<std::vector<int64_t>> TaskIds = Column("TaskGroup").Required();
  int Bonus = Column("bonus");
  int Exp = 0;  // not in the table, as Contribution
  int Contribution = 0;
  int GuildMoney = Column("guildmoney");

  bool CheckTaskInData(int64_t id) const;
};

class GuildTaskBaseData : public Object {
 public:
  int64_t ID = Column("id").Required();
  int Step = Column("step");
  int StepNum = Column("stepnum");
  int ExtraDrop = Column("extradrop");
  Nullable<std::string> BoxPath = Column("boxpath");
};

// A level of a training.
class GuildTrainData : public Object {
 public:
  int64_t COLUMN(ID).Required();
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(Icon);
  uint8_t COLUMN(Type);
  int16_t COLUMN(Level);
  uint16_t PropId = Column("PropertyID");
  int16_t COLUMN(NeedRoleLv);
  int16_t COLUMN(NeedGuildLv).Or(1);
  int COLUMN(CostGuildMoney);
  int COLUMN(CostExp);
  int CurrentCanMax = 0;  // not in the table
};

// A training type, by level.
class GuildTrainsData : public Object {
 public:
  int Type = 0;
  Nullable<RowMap<int, GuildTrainData>> TrainList;
  // The role levels that rows need: each list holds its key once for every row.
  Nullable<tsl::ordered_map<int, std::vector<int>>> levelDic;
};

class GuildTrainPropData : public Object {
 public:
  int64_t COLUMN(ID).Required();
  Nullable<std::string> COLUMN(PropName);
  int PropValue = int(Column("PropValue").As<float>());
};

}  // namespace game
