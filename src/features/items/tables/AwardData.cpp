/*
 * Loads the award rows into one shared map under their ID column and finds them there. An ID with
 * no row gives a null pointer.
 */
#include "features/items/tables/AwardData.h"

#include "config/ConfigFile.h"

namespace game {

void AwardData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"award", LoadAwardDataComplete, Versions::Channel}});
}

void AwardData::Clear() {
  PATCHABLE(this);
  ClearWith(mAwardDic);
}

void AwardData::LoadAwardDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mAwardDic, "Object/Property", "ID");
}

AwardItem* AwardData::GetAwardItem(int awardId) {
  PATCHABLE(awardId);
  return mAwardDic.Find(awardId);
}

}  // namespace game
