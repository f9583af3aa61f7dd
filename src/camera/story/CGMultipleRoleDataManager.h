#pragma once

#include "camera/story/CGMultipleRoleData.h"

namespace game {

// The looks of the roles in the next cutscene, by slot. Slot 0 is the own role; whoever fills others clears
// them.
class CGMultipleRoleDataManager {
 public:
  static constexpr const char* kKey = "CGMultipleKeyRole";  // and the slot's number
  static inline std::unordered_map<std::string, Own<CGMultipleRoleData>> mRoleInfoData;

  static void SetUIData(int index, int job, int sex, int clothing, const std::string& tailor,
                        const std::string& jewelry, const std::string& modelId, int64_t weaponId,
                        int64_t fmId);
  static CGMultipleRoleData* GetUIData(const std::string& getKey);
  static void ClearData();
};

}  // namespace game
