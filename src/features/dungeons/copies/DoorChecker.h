#pragma once

#include <unordered_map>

#include "world/checks/CheckerBase.h"

namespace game {

class RoleObject;

// Watches whether the role stands at the doors of copies. A door is open from the role's arrival until it
// leaves, so that each arrival counts once.
class DoorChecker : public CheckerBase {
 public:
  void Stop() override;

  bool IsOpen(int64_t id);
  bool CheckNearCopyID(int64_t id);
  void SetOpen(int64_t id, bool val);

 protected:
  OPEN_TO_SCRIPTS;

  static constexpr float kReach = 2;

  static bool IsFrameToMeasure();
  static RoleObject* RoleOutsideGroups();

  std::unordered_map<int64_t, bool> mOpenDic;
};

}  // namespace game
