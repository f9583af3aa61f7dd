/*
 * Keeps the looks in one static map, written by slot number but read by the whole text key.
 */
#include "camera/story/CGMultipleRoleDataManager.h"

#include "config/RowMap.h"

namespace game {

void CGMultipleRoleDataManager::SetUIData(int index, int job, int sex, int clothing,
                                          const std::string& tailor, const std::string& jewelry,
                                          const std::string& modelId, int64_t weaponId, int64_t fmId) {
  PATCHABLE(index, job, sex, clothing, tailor, jewelry, modelId, weaponId, fmId);
  // Slot 2 goes under "CGMultipleKeyRole2", and a look that was there is replaced.
  mRoleInfoData[kKey + std::to_string(index)] =
      Make<CGMultipleRoleData>(job, sex, clothing, tailor, jewelry, modelId, weaponId, fmId);
}

// A slot that was never filled gives null, which callers have to test.
CGMultipleRoleData* CGMultipleRoleDataManager::GetUIData(const std::string& getKey) {
  PATCHABLE(getKey);
  return LookupRow(mRoleInfoData, getKey);
}

void CGMultipleRoleDataManager::ClearData() {
  PATCHABLE();
  mRoleInfoData.clear();
}

}  // namespace game
