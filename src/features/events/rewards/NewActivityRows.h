#pragma once

#include "config/Column.h"
#include "engine/assets/Picture.h"
#include "features/pvp/arena/NinJaSportsPVPRows.h"

namespace game {

class NewActivityRewardItem : public Object {
 public:
  int COLUMN(ID);
  int Day = Column("IndexDay");
  int COLUMN(TaskIndex);
  std::string COLUMN(TaskName);
  int GetStar = Column("AwardStar");
  std::string COLUMN(Condition);
  std::string COLUMN(AwardItem);
  int linkID = Column("LinkID");
  int COLUMN(Week);
};

class NewActivityStarItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Stars);
  std::string COLUMN(RewardID);
  int COLUMN(Week);
  std::string COLUMN(Picture);
};

// A country.
class GuoQiItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(Name);
  std::string COLUMN(EnglishName);
  std::string COLUMN(IataName);
  std::string COLUMN(IconPath);
  std::string COLUMN(bigIconPath);
};

class LanguageItem : public Object {
 public:
  int COLUMN(ID);
  std::optional<std::string> Name;  // for scripts
  std::string COLUMN(English);
  std::string COLUMN(IconPath);
  std::string COLUMN(bigIconPath);
  std::string COLUMN(LanName);
};

}  // namespace game
