/*
 * Loads the convoy grades and tips into two static maps, and loads on demand when a getter is
 * called. The grades are found by ID, the tips by their circle config.
 */
#include "features/events/timed/ConvoyLordData.h"

#include "config/ConfigFile.h"

namespace game {

void ConvoyLordData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"convoy_lord", LoadGradesComplete, Versions::Channel},
      {"convoy_lord_tip", {this, &ConvoyLordData::LoadTipsComplete}, Versions::Channel},
  });
}

void ConvoyLordData::Clear() {
  PATCHABLE(this);
  ClearWith(mConvoyLordDataDic, mConvoyLordTipDic);
}

void ConvoyLordData::LoadGradesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mConvoyLordDataDic, "Object/Property", &ConvoyLordItem::id);
}

void ConvoyLordData::LoadTipsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Only this loader sets mLoaded, for both tables, which is why it is a member and the grade
  // loader is static. The key is circleConfig, not the tip's id.
  ConfigFile(o).Merge(mConvoyLordTipDic, "Object/Property", &ConvoyLordTipData::circleConfig).Mark(mLoaded);
}

ConvoyLordItem* ConvoyLordData::GetConvoyLordDataById(int id) {
  PATCHABLE(id);
  return Loaded(mConvoyLordDataDic).Find(id);
}

int ConvoyLordData::GetConvoyLordDataCount() {
  PATCHABLE();
  return int(Loaded(mConvoyLordDataDic).size());
}

ConvoyLordTipData* ConvoyLordData::GetConvoyTipDataByConfigId(int64_t config) {
  PATCHABLE(config);
  // Null when no tip has this circle config.
  return Loaded(mConvoyLordTipDic).Find(config);
}

}  // namespace game
