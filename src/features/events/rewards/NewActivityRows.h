/*
 * Defines the rows of the tasks, star rewards, countries and languages, whose fields are read from
 * the current table row when an object is made.
 */
#pragma once

#include "config/Column.h"

namespace game {

class NewActivityRewardItem : public Object {
 public:
  int COLUMN(ID);
  int Day = Column("IndexDay");
  // The key of the task map, so it has to be unique there, rather than ID.
  int COLUMN(TaskIndex);
  Nullable<std::string> COLUMN(TaskName);
  // A plain field in spite of its name, read from a column named differently.
  int GetStar = Column("AwardStar");
  Nullable<std::string> COLUMN(Condition);
  Nullable<std::string> COLUMN(AwardItem);
  int linkID = Column("LinkID");
  int COLUMN(Week);
};

class NewActivityStarItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Stars);
  Nullable<std::string> COLUMN(RewardID);
  int COLUMN(Week);
  Nullable<std::string> COLUMN(Picture);
};

// A country.
class GuoQiItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(EnglishName);
  Nullable<std::string> COLUMN(IataName);
  Nullable<std::string> COLUMN(IconPath);
  Nullable<std::string> COLUMN(bigIconPath);
};

class LanguageItem : public Object {
 public:
  int COLUMN(ID);
  // No column fills this, unlike the country's Name; the table's own text is in LanName.
  Nullable<std::string> Name;  // for scripts
  Nullable<std::string> COLUMN(English);
  Nullable<std::string> COLUMN(IconPath);
  Nullable<std::string> COLUMN(bigIconPath);
  Nullable<std::string> COLUMN(LanName);
};

}  // namespace game
