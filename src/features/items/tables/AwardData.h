/*
 * Holds the shared award table, which the static callback fills and the static lookup reads, so
 * neither needs an instance of the class.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/items/tables/AwardItem.h"

namespace game {

// Awards. Scripts load the table.
class AwardData : public IConfigData {
 public:
  static inline RowMap<int, AwardItem> mAwardDic;

  void Init() override;
  void Clear() override;
  static void LoadAwardDataComplete(const Own<Object>& o, const Value& obj);

  static AwardItem* GetAwardItem(int awardId);
};

}  // namespace game
