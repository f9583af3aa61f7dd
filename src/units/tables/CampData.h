#pragma once

#include "app/defines/GameDefine.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

// Which camps and which forces are hostile, friendly or neutral to each other. A unit whose force has no row
// takes everybody for an enemy.
class CampData : public IConfigData {
 public:
  IN_TIER(CampData, Base, 16);

  static inline RowMap<int, GameDefine::Camp> mCampDataDic;
  static inline RowMap<int, GameDefine::Force> mForceDataDic;

  void Init() override;
  void Clear() override;
  static void LoadCampDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadForceDataComplete(const Own<Object>& o, const Value& obj);

  static GameDefine::Camp* GetCampData(int id);
  static GameDefine::Force* GetForceData(int id);
};

}  // namespace game
