/*
 * Stores the values of a role's look just as they are given, without checking them or loading
 * anything; the initialisers have filled the fields before the constructor's body runs.
 */
#include "camera/story/CGMultipleRoleData.h"

namespace game {

CGMultipleRoleData::CGMultipleRoleData(int job, int sex, int clothing, const std::string& tailor,
                                       const std::string& jewelry, const std::string& modelId,
                                       int64_t weaponId, int64_t fmId)
    : job(job),
      sex(sex),
      clothing(clothing),
      tailor(tailor),
      jewelry(jewelry),
      modelId(modelId),
      weaponId(weaponId),
      fmId(fmId) {
  PATCHABLE_CONSTRUCTOR(this, job, sex, clothing, tailor, jewelry, modelId, weaponId, fmId);
}

}  // namespace game
