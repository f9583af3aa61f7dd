/*
 * Describes the rows of the arena and ninja book tables. The fields' initialisers read the
 * columns, so a row fills itself while it is constructed and has to be constructed while its file
 * is being read. COLUMN is for a field named like its column, and Column for one that is named
 * differently.
 */
#pragma once

#include "config/Column.h"

namespace game {

// A tier, for the scores above the one before.
class NinJaSportsPVPItem : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(Score);  // its highest
  Nullable<std::string> COLUMN(ParagraphDec);
  int COLUMN(ChangeNum);
  Nullable<std::string> COLUMN(RewardItem1);
  Nullable<std::string> COLUMN(RewardItem2);
};

// Serves both the single and the team rewards, which come from separate files.
class NinJaPVPRankRewardItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(MaxLadderRank);
  int COLUMN(MinLadderRank);
  Nullable<std::string> COLUMN(RewardID);
};

class NinJaBookItem : public Object {
 public:
  int ID = Column("TrajectoryID");
  Nullable<std::string> Content = Column("Des");
};

// Read from the same file rows as NinJaBookStatisItem, which takes other columns of them.
class NinJaBookStatisSubItem : public Object {
 public:
  int COLUMN(MainType);
  int COLUMN(SubType);
  Nullable<std::string> COLUMN(Des);
};

// A category of statistics.
class NinJaBookStatisItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(MainType);
  Nullable<std::string> COLUMN(MainDes);
  int COLUMN(SortType);
  Nullable<std::string> COLUMN(Photo);
  Nullable<std::vector<Own<NinJaBookStatisSubItem>>> mNinJaBookStatisSubItem;  // for scripts
};

class NinJaBookCGItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(StoryID);
  int COLUMN(Type);
  int COLUMN(Unlock);
  Nullable<std::string> COLUMN(CGName);
  Nullable<std::string> COLUMN(Name);
};

}  // namespace game
