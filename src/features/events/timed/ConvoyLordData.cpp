#include "features/events/timed/ConvoyLordData.h"

#include "config/ConfigFile.h"

namespace game {

void ConvoyLordData::Init() {
  LoadConfigs({
      {"convoy_lord", LoadGradesComplete, Versions::Channel},
      {"convoy_lord_tip", {this, &ConvoyLordData::LoadTipsComplete}, Versions::Channel},
  });
}

void ConvoyLordData::Clear() {
  ClearWith(mConvoyLordDataDic, mConvoyLordTipDic);
}

void ConvoyLordData::LoadGradesComplete(const Own<Object>& o, const Value&) {
  ConfigFile(o).Merge(mConvoyLordDataDic, "Object/Property", &ConvoyLordItem::id);
}

void ConvoyLordData::LoadTipsComplete(const Own<Object>& o, const Value&) {
  ConfigFile(o).Merge(mConvoyLordTipDic, "Object/Property", &ConvoyLordTipData::circleConfig).Mark(mLoaded);
}

ConvoyLordItem* ConvoyLordData::GetConvoyLordDataById(int id) {
  return Loaded(mConvoyLordDataDic).Find(id);
}

int ConvoyLordData::GetConvoyLordDataCount() {
  return int(Loaded(mConvoyLordDataDic).size());
}

ConvoyLordTipData* ConvoyLordData::GetConvoyTipDataByConfigId(int64_t config) {
  return Loaded(mConvoyLordTipDic).Find(config);
}

}  // namespace game
