#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/events/timed/ConvoyLordRows.h"

namespace game {

// The escort of a vehicle: its grades, and the tips on the way.
class ConvoyLordData : public IConfigData {
 public:
  ON_DEMAND(ConvoyLordData);

  static inline RowMap<int, ConvoyLordItem> mConvoyLordDataDic;
  static inline RowMap<int64_t, ConvoyLordTipData> mConvoyLordTipDic;

  void Init() override;
  void Clear() override;
  static void LoadGradesComplete(const Own<Object>& o, const Value& obj);
  void LoadTipsComplete(const Own<Object>& o, const Value& obj);

  static ConvoyLordItem* GetConvoyLordDataById(int id);
  static int GetConvoyLordDataCount();
  static ConvoyLordTipData* GetConvoyTipDataByConfigId(int64_t config);
};

}  // namespace game
