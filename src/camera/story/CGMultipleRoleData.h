#pragma once

#include "engine/core/Nullable.h"

namespace game {

// How one of a cutscene's roles looks.
class CGMultipleRoleData : public Object {
 public:
  CGMultipleRoleData(int job, int sex, int clothing, const std::string& tailor, const std::string& jewelry,
                     const std::string& modelId, int64_t weaponId, int64_t fmId);

  int job, sex;
  int clothing;                           // the outfit,
  Nullable<std::string> tailor, jewelry;  // its parts and the jewellery
  Nullable<std::string> modelId;
  int64_t weaponId, fmId;  // the weapon's fashion and enchantment
};

}  // namespace game
