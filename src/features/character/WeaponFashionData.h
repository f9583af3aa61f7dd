#pragma once

#include "config/RowMap.h"
#include "features/character/FashionRows.h"

namespace game {

// The looks of weapons.
class WeaponFashionData {
 public:
  static inline RowMap<int, FashionWeaponItem> mWeaponFashionDic;
  // A look that a channel gives to another job stays with the first one here.
  static inline RowGroups<uint8_t, FashionWeaponItem> mJobWeaponFashionDic;

  static void Init();
  static bool DataLoaded();
  static void Clear();
  static void LoadFashionWeaponComplete(const Own<Object>& o, const Value& obj);

  static FashionWeaponItem* GetItemById(int id);
  // Null when there are none.
  static const std::vector<Own<FashionWeaponItem>>* GetAllWeaponByJob(uint8_t job);

 private:
  OPEN_TO_SCRIPTS;

  static inline bool WeaponFashionDataLoaded = false;
};

}  // namespace game
