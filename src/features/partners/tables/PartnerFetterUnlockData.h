#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/partners/tables/FetterUnlock.h"

namespace game {

// The steps in which fetter positions open: by level, or for a price.
class PartnerFetterUnlockData : public IConfigData {
 public:
  ON_DEMAND(PartnerFetterUnlockData);

  static inline int MaxValue = 0;
  static inline RowMap<int, FetterUnlock> LeveUnlock, CapitalUnlock;  // numbered from 1

  void Init() override;
  void Clear() override;
  void LoadPartnerFetterUnlockDataComplete(const Own<Object>& o, const Value& obj);

  static int GetMaxValue();
  static int GetUnLockCount();
  static int GetCapitalUnlockCount();
  static int GetUnLockLevel(int index);
  static void GetCapital(int index, int& type, int& value);
  static FetterUnlock* GetNextCapitalUnLockMaterial(int index);
  static FetterUnlock* GetNextLvUnLock(int index);
};

}  // namespace game
