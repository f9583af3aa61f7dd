#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A command line for testers; see GameCommand::SendGM.
class GMInfo : public Object {
 public:
  GMInfo(int type, const std::string& command, const std::string& desc, bool isBatch);

  int id = 0;
  int type;
  Nullable<std::string> command;
  Nullable<std::string> desc;
  bool isBatch;  // several commands in one line
};

// The key of a control: `keyCode` is the name of a KeyCode.
class KeyCodeInfo : public Object {
 public:
  KeyCodeInfo(const std::string& name, const std::string& keyCode, const std::string& desc);

  Nullable<std::string> name;
  Nullable<std::string> keyCode;
  Nullable<std::string> desc;
};

}  // namespace game
