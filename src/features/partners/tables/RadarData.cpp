/*
 * Loads chart values and, if need be, does so at the first lookup: GetRadarItemById calls
 * CheckIninted, which runs Init while mInited is false.
 */
#include "features/partners/tables/RadarData.h"

namespace game {

void RadarData::Init() {
  PATCHABLE(this);
  LoadConfig("radar", LoadRadarComplete);
}

void RadarData::Clear() {
  PATCHABLE(this);
  ClearWith(mRadarDic);
}

void RadarData::LoadRadarComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Each<RadarItem>("radars/radar",
                       [](const Own<RadarItem>& row) {
                         // Turns points into percent: 3.5 points become 70, and 5 become 100.
                         constexpr float kPercentPerPoint = 20;
                         // The order fixes the positions in PropList, from Healer at 0 to Rage at
                         // 4.
                         for (const char* axis : {"Healer", "Support", "Life", "DPS", "Rage"})
                           row->PropList.push_back(Column::Named(axis).As<float>() * kPercentPerPoint);
                         mRadarDic.Store(row->ID, row);
                       })
      .Mark(mInited);
}

void RadarData::CheckIninted() {
  PATCHABLE();
  // A temporary instance is enough, since the table and the flag are static.
  if (!mInited) Make<RadarData>()->Init();
}

std::vector<float>* RadarData::GetRadarItemById(int id) {
  PATCHABLE(id);
  CheckIninted();
  RadarItem* row = mRadarDic.Find(id);
  return row ? &row->PropList : nullptr;
}

}  // namespace game
