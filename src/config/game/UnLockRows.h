#pragma once

#include "config/Column.h"

namespace game {

// When a function of the game opens to the player.
class UnLockItemData : public Object {
 public:
  int id = Column("ID");
  int dependId = Column("DependId");
  std::string name = Column("Name");
  std::string iconName = Column("IconName");
  std::string functionName = Column("FunctionName");
  uint8_t lockType = Column("LockType");  // 0: at the role's level; else always open
  int level = Column("Level");
  std::string des = Column("Des");
  bool isPopShow = Column("IsPopShow").Is(0);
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
  std::string name = Column("Name");
  std::string iconName = Column("IconName");
  std::string functionName = Column("FunctionName");
  std::string des = Column("Des");
  std::string detailDes = Column("DetailDes");
  std::string imagePath = Column("ImagePath");
};

// A switch of the server, which can close panels.
class FuncSwitchData : public Object {
 public:
  std::optional<std::vector<std::string>> panels = Column("PanelName").OrNothing();
  uint8_t state = 1;  // 1: on
  uint16_t COLUMN(ID);
};

}  // namespace game
