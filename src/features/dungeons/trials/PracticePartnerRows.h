#pragma once

#include "engine/core/math/Motion.h"
#include "engine/scene/Time.h"
#include "features/dungeons/towers/HighTowerRows.h"
#include "features/dungeons/world/WorldBossRows.h"

namespace game {

class PartnerAtion : public Object {
 public:
  int COLUMN(ID);
  int Level = 0;
  int COLUMN(Difficulty);
  std::string COLUMN(Name);
  std::string COLUMN(BgName);
  int COLUMN(Type);
  std::string COLUMN(NamePhoto);
  std::string COLUMN(LevelPhoto);
  std::string COLUMN(RecomPhoto);
  std::string COLUMN(SimpleString);
  std::string COLUMN(HelpString);
  std::string COLUMN(RecomString);
  std::string COLUMN(Day);
  std::string COLUMN(PartnerType);  // those that are allowed
  std::string COLUMN(PartnerID);
  int COLUMN(Scene);
  int COLUMN(Time);  // in milliseconds
  int64_t COLUMN(Item);
  int COLUMN(LimitTipLevel);
  std::string COLUMN(SceneName);
};

class PartnerAtionPoint : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Difficulty);
  int COLUMN(Points);  // where the band begins
  int64_t COLUMN(Reward);
};

}  // namespace game
