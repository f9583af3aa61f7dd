#pragma once

#include "world/checks/CheckerBase.h"

namespace game {

// Watches for the doors of copies.
class CopyEntryChecker : public CheckerBase {
 public:
  bool CheckNearCopyID(int64_t id);
};

}  // namespace game
