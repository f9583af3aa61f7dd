#pragma once

#include "config/Column.h"

namespace game {

// A level of a copy.
class CopyItem : public Object {
 public:
  int64_t Id = Column("ID");
  std::string COLUMN(Name);
  int COLUMN(BeginStoryId);
  int COLUMN(EndStoryId);
  std::string COLUMN(Unlocklevel);  // the levels to be passed first, joined by ","
  int COLUMN(LevelLimit);
  int COLUMN(SceneId);  // its own scene
  std::string COLUMN(DropIcons);
  int COLUMN(LimitCount);
  std::string StarCond1 = Column("StarShow1");
  std::string StarCond2 = Column("StarShow2");
  std::string StarTime1 = Column("StarCond1");
  std::string StarTime2 = Column("StarCond2");
  int COLUMN(RecoFightVal);
  int COLUMN(Time).Or(150);
  std::string pathStr = Column("AutoPath");
  int COLUMN(Phy);
  std::string COLUMN(BossModel);
  std::optional<std::vector<Vector3>> mPath;  // once it is asked for
  int64_t COLUMN(DoingTaskLimit);
  int COLUMN(LeftDis);
  int COLUMN(PartnerTips);
  int COLUMN(Level);
  int TargetScene = Column("scene");  // where its door stands
  std::string posStr = Column("location");
  Vector3 mPos{0};  // once it is asked for
  std::string COLUMN(Num);
  int64_t COLUMN(FuncNpcID);
  std::string COLUMN(BattleInfo);
  std::string BattlePhoto = Column("Photo");
  int64_t PartnerID = Column("Partner");
  std::string COLUMN(FirstDropIcons);
  bool TempPartnerBattle = Column("Temp").Is(1);
  int COLUMN(Difficult);  // 1: a hard copy
  int64_t COLUMN(FirstAwardId);
  int64_t COLUMN(SweepAwardId);
  std::string COLUMN(LockPartner);

  READABLE const std::vector<Vector3>* Path();  // null when it has none
  READABLE Vector3 pos();                       // of its door
};

}  // namespace game
