#pragma once

#include "config/Column.h"

namespace game {

// A command line for testers; see GameCommand::SendGM.
class GMInfo : public Object {
 public:
  int id = 0;
  int type = Column("Type");
  std::string command = Column("Command");
  std::string desc = Column("Desc");
  bool isBatch = command.find('|') != std::string::npos;  // several commands in one line
};

// The key of a control: `keyCode` is the name of a KeyCode.
class KeyCodeInfo : public Object {
 public:
  std::string name = Column("Name");
  std::string keyCode = Column("KeyCode");
  std::string desc = Column("Desc");
};

}  // namespace game
