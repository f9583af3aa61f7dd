#pragma once

namespace game {

// The looks of weapons.
class WeaponFashionData {
 public:
  static void Init();
  static bool DataLoaded();

 private:
  static inline bool mDataLoaded = false;
};

}  // namespace game
