#include "features/store/tables/CapitalExchangeData.h"

namespace game {

void CapitalExchangeData::Init() {
  PATCHABLE(this);
}

void CapitalExchangeData::Clear() {
  PATCHABLE(this);
  IConfigData::Clear();
}

void CapitalExchangeData::LoaditemDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
}

int CapitalExchangeData::GetCost(int id, int useId, int count) const {
  PATCHABLE(this, id, useId, count);
  constexpr int kFixedCost = 10000;
  return kFixedCost;
}

int CapitalExchangeData::GetExchangeVal(int id) const {
  PATCHABLE(this, id);
  return 0;
}

}  // namespace game
