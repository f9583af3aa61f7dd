/*
 * Loads the "playerinfo" table into a map keyed by the ID column and looks up rows there; until
 * the load has completed there is nothing to find.
 */
#include "features/character/creation/PlayerInfoData.h"

#include "config/ConfigFile.h"

namespace game {

void PlayerInfoData::Init() {
  PATCHABLE(this);
  LoadConfig("playerinfo", LoadDataComplete);
}

void PlayerInfoData::Clear() {
  PATCHABLE(this);
  ClearWith(mDataDic);
}

void PlayerInfoData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mDataDic, "playerinfos/playerinfo", &PlayerInfoItem::JobId);
}

PlayerInfoItem* PlayerInfoData::GetPlayInfoItem(const std::string& id) {
  PATCHABLE(id);
  return mDataDic.Find(id);
}

}  // namespace game
