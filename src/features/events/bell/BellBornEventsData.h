#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/events/bell/BellBornEventsRows.h"

namespace game {

// When and where the bells of the bell battle appear.
class BellBornEventsData : public IConfigData {
 public:
  ON_DEMAND(BellBornEventsData);

  static inline RowGroups<uint16_t, BellBornEventItem> sBellEventDic;
  static inline std::vector<Own<BellBornPosition>> sBellPosition;     // by time, as the table has them
  static inline RowMap<uint16_t, BellBornPosition> sBellPositionDic;  // only while it loads

  void Init() override;
  void Clear() override;
  void LoadTableComplete(const Own<Object>& o, const Value& obj);

  static const std::vector<Own<BellBornEventItem>>* GetBellEvents(int atTime);  // the next ones after it
  static void GetBellEvent(int atTime, Own<BellBornPosition>& currBellItem,
                           Own<BellBornPosition>& nextBellItem);
};

}  // namespace game
