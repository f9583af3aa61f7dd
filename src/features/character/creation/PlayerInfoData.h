/*
 * Declares a config table whose rows sit in one static map, shared by its callers.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/character/creation/PlayerInfoItem.h"

namespace game {

// Name and pictures of each job.
class PlayerInfoData : public IConfigData {
 public:
  IN_TIER(PlayerInfoData, Base, 7);

  static inline RowMap<std::string, PlayerInfoItem> mDataDic;

  void Init() override;
  void Clear() override;
  static void LoadDataComplete(const Own<Object>& o, const Value& obj);

  // Do not keep the pointer across Clear or a reload, which replace the rows.
  static PlayerInfoItem* GetPlayInfoItem(const std::string& id);
};

}  // namespace game
