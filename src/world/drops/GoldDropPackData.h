/*
 * Holds the table of money drops, one row for each NPC type.
 */
#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"

namespace game {

class GoldDropPackItem : public Object {
 public:
  // The key of mDataDic, whose width limits the types to 0 to 255.
  uint8_t COLUMN(NpcType);
  uint8_t COLUMN(MinNum);
  uint8_t COLUMN(MaxNum);
};

// How many pieces of money each type of NPC drops.
class GoldDropPackData : public IConfigData {
 public:
  ON_DEMAND(GoldDropPackData);

  static inline RowMap<uint8_t, GoldDropPackItem> mDataDic;

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);

  // Null when the type has no row, so callers must check it.
  static GoldDropPackItem* GetDropPackByNpcType(int type);
};

}  // namespace game
