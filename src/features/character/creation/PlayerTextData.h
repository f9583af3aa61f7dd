/*
 * Declares a config table whose rows sit in one static map, shared by its callers.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/character/creation/PlayerTextItem.h"

namespace game {

// How each job is introduced.
class PlayerTextData : public IConfigData {
 public:
  IN_TIER(PlayerTextData, Base, 6);

  static inline RowMap<std::string, PlayerTextItem> mDataDic;

  void Init() override;
  void Clear() override;
  static void LoadDataComplete(const Own<Object>& o, const Value& obj);

  // Do not keep the pointer across Clear or a reload, which replace the rows.
  static PlayerTextItem* GetPlayTextItem(const std::string& id);
};

}  // namespace game
