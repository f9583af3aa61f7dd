/*
 * Declares the trial's level table, a static map by level id, together with the highest id seen
 * while loading it.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/dungeons/trials/VelishaTrialRefreshItem.h"

namespace game {

// The levels of a trial.
class VelishaTrialRefreshData : public IConfigData {
 public:
  ON_DEMAND(VelishaTrialRefreshData);

  // Follows the ids, not the number of rows: levels 1, 2 and 5 make it 5.
  static inline uint8_t maxLevel = 0;
  static inline RowMap<uint8_t, VelishaTrialRefreshItem> mVelishaTrialRefres;

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);

  static VelishaTrialRefreshItem* GetItem(uint8_t id);
  static uint8_t GetSceneID(uint8_t id);
  static int64_t GetPower(int64_t id);
  static bool ValidateID(uint8_t id);
  static int MaxID();
};

}  // namespace game
