/*
 * Keeps the chart rows by id, with a static flag that tells whether they have been read.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/partners/tables/RadarItem.h"

namespace game {

// The five values of a partner's chart.
class RadarData : public IConfigData {
 public:
  static inline RowMap<int, RadarItem> mRadarDic;
  static inline bool mInited = false;

  void Init() override;
  void Clear() override;
  static void LoadRadarComplete(const Own<Object>& o, const Value& obj);

  static void CheckIninted();
  // Points into the stored row, so changes reach the table; null for an unknown id.
  static std::vector<float>* GetRadarItemById(int id);
};

}  // namespace game
