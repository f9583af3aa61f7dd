#pragma once

#include "config/IConfigData.h"

namespace game {

// Which partners may not fight in a dungeon or a scene.
class PartnerSceneLockData : public IConfigData {
 public:
  // Their ids, among which -1 stands for all.
  static std::vector<int> LockPartnerData(int64_t id);
  static std::vector<int> LockPartnerDataByScene(int id);
  // The partner's id when it is locked, -1 when all are, else 0.
  static int64_t GetPartnerNow(int64_t id, int64_t partnerId);
  static int64_t GetPartnerByScene(int id, int64_t partnerId);
};

}  // namespace game
