#pragma once

#include "config/Column.h"
#include "engine/core/Nullable.h"

namespace game {

// When a function of the game opens to the player.
class UnLockItemData : public Object {
 public:
  int id = Column("ID");
  int dependId = Column("DependId");
  Nullable<std::string> name = Column("Name");
  Nullable<std::string> iconName = Column("IconName");
  Nullable<std::string> functionName = Column("FunctionName");
  uint8_t lockType = Column("LockType");  // 0: at the role's level; else always open
  int level = Column("Level");
  Nullable<std::string> des = Column("Des");
  bool isPopShow = Column::Element() && Column("IsPopShow").Is(0);
  uint8_t btnDirection = Column("BtnDirection");
  int functionSwitchId = Column("FunctionSwitchId");
  bool isPlayMove = Column("IsPlayMove").Is(1);
};

// The preview of a function that opens soon.
class SoonLockItemData : public Object {
 public:
  int id = Column("ID");
  int switchID = Column("SwitchID");
  int64_t rewardID = Column("RewardID");
  int level = Column("Level");
  Nullable<std::string> name = Column("Name");
  Nullable<std::string> iconName = Column("IconName");
  Nullable<std::string> functionName = Column("FunctionName");
  Nullable<std::string> des = Column("Des");
  Nullable<std::string> detailDes = Column("DetailDes");
  Nullable<std::string> imagePath = Column("ImagePath");
};

// A switch of the server, which can close panels.
class FuncSwitchData : public Object {
 public:
  uint16_t COLUMN(ID);
  Nullable<std::vector<std::string>> panels = Column("PanelName").OrNothing();
  uint8_t state = 0;  // 1: on, as in every row of the table
};

}  // namespace game
