#pragma once

#include "config/Column.h"

namespace game {

class BannerItem : public Object {
 public:
  int mId = Column("ID");
  HIDDEN std::vector<int> mDays = Column("SevenDay").Split(",");  // of the pictures that follow each other
  Nullable<std::string> mPic = Column("Pic");
  Nullable<tsl::ordered_map<int, std::string>> mPicDic;  // by day, where the picture changes
  int mTime = Column("Time");
  Nullable<std::string> mType = Column("Type");
  Nullable<std::string> mPanel = Column("Panel");
  Nullable<std::string> mName = Column("Name");
  int mMinLevel = Column("MinLevel");
  int mMaxLevel = Column("MaxLevel");
  int mFunctionSwitchID = Column("FunctionSwitchID");
};

}  // namespace game
