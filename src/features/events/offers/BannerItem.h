#pragma once

#include "config/Column.h"

namespace game {

class BannerItem : public Object {
 public:
  int mId = Column("ID");
  std::string mName = Column("Name");
  std::string mPanel = Column("Panel");
  std::string mType = Column("Type");
  std::string mPic = Column("Pic");
  std::optional<tsl::ordered_map<int, std::string>> mPicDic;  // by day, where the picture changes
  int mFunctionSwitchID = Column("FunctionSwitchID");
  int mTime = Column("Time");
  int mMinLevel = Column("MinLevel");
  int mMaxLevel = Column("MaxLevel");
};

}  // namespace game
