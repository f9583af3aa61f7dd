/*
 * Rows for partner practices and for the score bands that grade them. A practice is found by its
 * scene, and its Difficulty picks the group of bands.
 */
#pragma once

#include "config/Column.h"

namespace game {

class PartnerAtion : public Object {
 public:
  int COLUMN(ID);
  // Not read from a column, so it is 0 in a freshly loaded row.
  int Level = 0;
  int COLUMN(Difficulty);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(BgName);
  int COLUMN(Type);
  Nullable<std::string> COLUMN(NamePhoto);
  Nullable<std::string> COLUMN(LevelPhoto);
  Nullable<std::string> COLUMN(RecomPhoto);
  Nullable<std::string> COLUMN(SimpleString);
  Nullable<std::string> COLUMN(HelpString);
  Nullable<std::string> COLUMN(RecomString);
  Nullable<std::string> COLUMN(Day);
  Nullable<std::string> COLUMN(PartnerType);  // those that are allowed
  Nullable<std::string> COLUMN(PartnerID);
  // Compared with the current scene's id to find the practice that is being played.
  int COLUMN(Scene);
  int COLUMN(Time);  // in milliseconds
  int64_t COLUMN(Item);
  int COLUMN(LimitTipLevel);
  Nullable<std::string> COLUMN(SceneName);
};

class PartnerAtionPoint : public Object {
 public:
  int COLUMN(ID);
  // Several rows share a difficulty; together they form its bands.
  int COLUMN(Difficulty);
  int COLUMN(Points);  // where the band begins
  int64_t COLUMN(Reward);
};

}  // namespace game
