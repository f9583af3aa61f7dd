#pragma once

#include "config/Column.h"

namespace game {

class BannerItem : public Object {
 public:
  int mId = Column("ID");
  Nullable<std::string> mName = Column("Name");
  Nullable<std::string> mPanel = Column("Panel");
  Nullable<std::string> mType = Column("Type");
  Nullable<std::string> mPic = Column("Pic");
  Nullable<tsl::ordered_map<int, std::string>> mPicDic;  // by day, where the picture changes
  int mFunctionSwitchID = Column("FunctionSwitchID");
  int mTime = Column("Time");
  int mMinLevel = Column("MinLevel");
  int mMaxLevel = Column("MaxLevel");
};

}  // namespace game
