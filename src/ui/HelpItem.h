#pragma once

#include "engine/core/Object.h"

namespace game {

// An entry of the game's help.
class HelpItem : public Object {
 public:
  int ID = 0;
  int FristTabType = 0;
  std::string Count;
  int TabType = 0;
  int SubType = 0;
};

}  // namespace game
