/*
 * Holds one button row of bonus_reward_btn. The fields without a column aren't filled by the load
 * and keep their initial values until something sets them.
 */
#pragma once

#include "config/Column.h"

namespace game {

class PreferenTialDataConfig : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> OpenPanelName = Column("OpenPanel");
  int COLUMN(FunID);
  int COLUMN(SwitchId);
  Nullable<std::string> COLUMN(Value);
  int LinkID = Column("LinkId");
  int COLUMN(ExtraSwitchId);
  // For scripts.
  int FunctionSwitchId = 0, UnsetFun = 0;
  Nullable<std::string> MaskStr;
};

}  // namespace game
