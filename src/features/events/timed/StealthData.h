#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"
#include "features/events/timed/StealthRows.h"

namespace game {

// The timed tower, whose floors are scenes and whose drops change by the week.
class StealthData : public IConfigData {
 public:
  ON_DEMAND(StealthData);

  static inline Own<StealthItem> mStealthItem;
  static inline RowMap<int, StealthFloorItem> mFloorDic;            // by scene
  static inline RowMaps<int, uint8_t, StealthAwardItem> mAwardDic;  // by week, from 1, and floor
  static inline int mWeek = 0;

  void Init() override;
  void Clear() override;
  static void LoadCommentComplete(const Own<Object>& o, const Value& obj);
  static void LoadFloorsComplete(const Own<Object>& o, const Value& obj);
  static void LoadAwardsComplete(const Own<Object>& o, const Value& obj);

  static void LoadConfig();
  static StealthItem* GetStealthItem();
  static StealthFloorItem* GetFloorBySceneId(int sceneId);
  static uint8_t GetMatchRate(uint8_t floor);
  static int GetMatchDataLength();  // doesn't load
  static int64_t GetNextAward(int week, int sceneId);
  static void SetWeek(int week);
  static int GetWeek();  // within the cycle of the drops
  HIDDEN static int WeekOfCycle(int week);
};

}  // namespace game
