#pragma once

#include "config/Column.h"

namespace game {

// A level of a copy.
class CopyItem : public Object {
 public:
  int64_t Id = Column("ID");
  Nullable<std::string> COLUMN(Name);
  int COLUMN(BeginStoryId);
  int COLUMN(EndStoryId);
  Nullable<std::string> COLUMN(Unlocklevel);  // the levels to be passed first, joined by ","
  int COLUMN(LevelLimit);
  int COLUMN(SceneId);  // its own scene
  Nullable<std::string> COLUMN(DropIcons);
  int COLUMN(LimitCount);
  Nullable<std::string> StarCond1 = Column("StarShow1");
  Nullable<std::string> StarCond2 = Column("StarShow2");
  Nullable<std::string> StarTime1 = Column("StarCond1");
  Nullable<std::string> StarTime2 = Column("StarCond2");
  int COLUMN(RecoFightVal);
  int COLUMN(Time).Or(150);
  Nullable<std::string> pathStr = Column("AutoPath");
  int COLUMN(Phy);
  Nullable<std::string> COLUMN(BossModel);
  Nullable<std::vector<Vector3>> mPath;  // once it is asked for
  int64_t COLUMN(DoingTaskLimit);
  int COLUMN(LeftDis);
  int COLUMN(PartnerTips);
  int COLUMN(Level);
  int TargetScene = Column("scene");  // where its door stands
  Nullable<std::string> posStr = Column("location");
  Vector3 mPos{0};  // once it is asked for
  Nullable<std::string> COLUMN(Num);
  int64_t COLUMN(FuncNpcID);
  Nullable<std::string> COLUMN(BattleInfo);
  Nullable<std::string> BattlePhoto = Column("Photo");
  int64_t PartnerID = Column("Partner");
  Nullable<std::string> COLUMN(FirstDropIcons);
  bool TempPartnerBattle = Column("Temp").Is(1);
  int COLUMN(Difficult);  // 1: a hard copy
  int64_t COLUMN(FirstAwardId);
  int64_t COLUMN(SweepAwardId);
  Nullable<std::string> COLUMN(LockPartner);

  READABLE const std::vector<Vector3>* Path();  // null when it has none
  READABLE Vector3 pos();                       // of its door
};

}  // namespace game
