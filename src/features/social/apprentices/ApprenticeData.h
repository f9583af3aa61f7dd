#pragma once

#include "engine/core/Object.h"

namespace game {

// The rules for passing power to an apprentice.
class CgCondition : public Object {
 public:
  int cg_time = 0;  // in milliseconds
};

// The tables of masters and apprentices.
class ApprenticeData {
 public:
  static CgCondition* GetCgCondition();
};

}  // namespace game
