#pragma once

namespace game {

// How one of a cutscene's roles looks.
class CGMultipleRoleData : public Object {
 public:
  CGMultipleRoleData(int job, int sex, int clothing, std::string tailor, std::string jewelry,
                     std::string modelId, int64_t weaponId, int64_t fmId);

  int job, sex;
  int clothing;                 // the outfit,
  std::string tailor, jewelry;  // its parts and the jewellery
  std::string modelId;
  int64_t weaponId, fmId;  // the weapon's fashion and enchantment
};

}  // namespace game
