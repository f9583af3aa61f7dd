#pragma once

#include "config/Column.h"
#include "net/codec/QuickLZStreams.h"

namespace game {

// A tier, for the scores above the one before.
class NinJaSportsPVPItem : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(Score);  // its highest
  std::string COLUMN(ParagraphDec);
  int COLUMN(ChangeNum);
  std::string COLUMN(RewardItem1);
  std::string COLUMN(RewardItem2);
};

class NinJaPVPRankRewardItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(MinLadderRank);
  int COLUMN(MaxLadderRank);
  std::string COLUMN(RewardID);
};

class NinJaBookItem : public Object {
 public:
  int ID = Column("TrajectoryID");
  std::string Content = Column("Des");
};

class NinJaBookStatisSubItem : public Object {
 public:
  int COLUMN(MainType);
  int COLUMN(SubType);
  std::string COLUMN(Des);
};

// A category of statistics.
class NinJaBookStatisItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(MainType);
  int COLUMN(SortType);
  std::string COLUMN(MainDes);
  std::string COLUMN(Photo);
  std::optional<std::vector<Own<NinJaBookStatisSubItem>>> mNinJaBookStatisSubItem;  // for scripts
};

class NinJaBookCGItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(StoryID);
  int COLUMN(Type);
  int COLUMN(Unlock);
  std::string COLUMN(CGName);
  std::string COLUMN(Name);
};

}  // namespace game
